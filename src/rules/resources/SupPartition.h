#pragma once
// How many rooms a room group needs for its courses, and whether the number that it stands for may change.
#include "rules/RequetesXi.h"

// The most relations that the current course has with the current room in one week.
Integer NombreAffectationsSalleCoursCourant(TypeDomaine ADomaine);
// The current course's relations with the group or its rooms, by week; answers the most.
Integer OccupationGroupeDeSallesParSemaine(Cardinal AGroupe, TypeDomaine ADomaine, TypeIntegerParSemaine& AParSemaine);
Integer NombreSallesLiees(Cardinal ASalle);
// Of the current resource.
Cardinal OccupationMaxSurPlaces(TypeDomaine ADomaine, Integer APlaceDebut, Integer APlaceFin);
Integer NombreMinimalSallesDuGroupe();

// Those from nsDansUnGroupe to nsGroupeNonVide refuse the change.
enum TypeModificationNombreSalles : Byte {
    nsSansEffet,
    nsDevientGroupe,
    nsAugmente,
    nsDiminue,
    nsDevientSalle,
    nsDansUnGroupe,
    nsPasUneSalle,
    nsTropFaible,
    nsPlusDUneSalleUtilisee,
    nsPlusDUneSalleSimultanee,
    nsGroupeNonVide,
    nsDevientGroupeAvecLogisticiens,
};
TypeModificationNombreSalles VerifierModificationNombreSalles(Cardinal ASalle, Integer ANombre);

// Only other programs of the product need what follows.

// All of the current course's relations with the group or its rooms.
Integer NombreSallesDuGroupeDansCoursCourant(Cardinal AGroupe);
bool PartitionExiste(Cardinal AClasse, const Chaine& ANom);
