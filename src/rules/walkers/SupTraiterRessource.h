#pragma once
// The cousins of a resource: those with which it shares students or rooms, so that their courses compete.
#include "rules/walkers/Parcours.h"

ENUMERATION(TypeOptionCousinsRessource, ocAvecComposantes, ocAvecPartitions, ocSalleAvecGroupe, ocGroupeAvecSalles)
using TypeOptionsCousinsRessource = Ensemble<TypeOptionCousinsRessource>;

// The resource is among them; one may come several times. A class always brings its parts, a part its class.
TableauCardinal ListeCousinsRessource(Cardinal ANumero, TypeOptionsCousinsRessource AOptions);
TableauCardinal ListeCousinsRessourceSelon(Cardinal ANumero, bool AAvecComposantes, bool AAvecPartitions);
TableauCardinal ListeCousinsComposante(Cardinal ANumero, bool AAvecPartitions);

// What is reached as a component comes once; a class may come again. A room is alone.
bool ParcourirCousinsRessourceCourante(bool AAvecComposantes, bool AAvecPartitions, const TypeRappel& ARappel);
