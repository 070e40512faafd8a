#pragma once
// Taking weeks away from courses, or courses away altogether, for the operations that do so. These steps ask for no right,
// and work on the program's planning.
#include "objects/tables/courses/TableSy_Cours.h"

// Those that the course has, or may have when they aren't chosen yet.
TypeDomaine SemainesExistence(const TypeCours& ACours);
// The course keeps some weeks. An unplaced mobile one loses the sessions for which its family has no week left.
void RetirerSemaines(Cardinal ACours, TypeDomaine ASemaines);
// Keeps what the sessions of these weeks were; nothing when there is none. Raises for a reason that doesn't exist.
void EnregistrerAnnulation(Cardinal ACours, TypeDomaine ASemaines, Cardinal AMotif);
