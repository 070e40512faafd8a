#pragma once
// The families that classify each kind of element, and the relations that place elements in them.
#include "objects/values/resources/Type_GenreFamilles.h"
#include "rules/walkers/Parcours.h"

// Only other programs of the product need what follows.

struct TRequetesFamille : TRequetesXi {
    using TRequetesXi::TRequetesXi;
    Cardinal FamilleDeLaSousFamille(Cardinal ASousFamille) const;
};

// By sub-family.
bool ParcourirRelationsFamille(Cardinal AFamille, const TypeRappel& ARappel);

TypeEnsembleCardinal FamillesDuGenre(TypeGenreFamilles AGenre);

Cardinal NumeroRelationFamille(Cardinal ASousFamille, Cardinal AElement, TypeGenreFamilles AGenre);
bool ParcourirRelationsFamilleCourante(const TypeRappel& ARappel);
// Ignoring case. When there is none, the current family stays.
bool AccederFamilleDeNom(const Chaine& ANom, TypeGenreFamilles AGenre);
// By name. Without ARestaurer, the last one reached stays current.
bool ParcourirFamillesDuGenre(TypeGenreFamilles AGenre, bool ARestaurer, const TypeRappel& ARappel);
// Through the planning's service. False when some couldn't be deleted.
bool SupprimerRelationsFamille(const TableauCardinal& ARelations);
