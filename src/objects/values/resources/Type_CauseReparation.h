#pragma once
// What the consistency check of a base may find wrong with a course or a resource.
#include "foundation/objects/Description.h"

ENUMERATION(TypeCauseReparation, ParenteInvalide, PlaceInvalide, PlacePereInvalide, DureeInvalide, EtatInvalide,
            EtatPereInvalide, CompactageInvalide, CompactabiliteInvalide, DomaineHorsPlein, DomaineCoursInvalide,
            DomainePotentielInvalide, MobiliteInvalide, FractionnementInvalide, NombreSeancesInvalide,
            MatiereCoursInvalide, ProtectionInvalide, CoursSansRessource, CoursPereMonoFils, Superposition,
            DomaineRelationInvalide, DomaineRelationFilsInvalide, RelationFilsManquante, RelationRessourceInvalide,
            RelationParenteInvalide, DoublonRelationCours, NumeroPartitionInvalide, NomRessourceVide, PrenomInvalide,
            RelationCoursInvalide, NumeroCoursPereNul, NumeroCoursPereInvalide, PartitionOptionManquante, GenreInvalide,
            LiensPartieInvalide, IndisponibiliteInvalide, ProctectionCoursSurCoursFils, ProtectionCoursSansCours)
using TypeCausesReparation = Ensemble<TypeCauseReparation>;
