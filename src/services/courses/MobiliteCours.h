#pragma once
// How freely courses move among their weeks: whether they may be split, whether their weeks are chosen, and whether their
// parts may take the same ones. A family shares all three. These steps ask for no right.
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/values/courses/Type_MobiliteCours.h"

TypeMobiliteCours MobiliteCours(const TypeCours& ACours);
bool EstFractionnable(const TypeCours& ACours);

// False for a child, when nothing would change, and when the sessions wouldn't fit.
bool ProprietesPlacementModifiables(Cardinal ACours, bool AFractionnable, TypeMobiliteCours AMobilite);
// Raises when the course can't become so.
void ChangerProprietesPlacement(Cardinal ACours, bool AFractionnable, TypeMobiliteCours AMobilite);
// Children that have come together become all alike; each keeps its resources.
void AccorderFamille(Cardinal APere, TypeGenreFractionnement AFractionnement, bool AMobile);
