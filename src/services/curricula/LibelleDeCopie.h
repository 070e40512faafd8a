#pragma once
#include "rules/curricula/SupDocumentJoint.h"

// For the copy of a curriculum or a module, which keeps the code: "Droit - Copie", then "Droit - Copie  (2)". After a hundred
// that are taken, the last one.
template <class X, class T>
Chaine LibelleDeCopie(const X& AXi, const T& AOrigine) {
    TNomCopie noms(AOrigine.Libelle, 50, 100, false);
    T copie = AOrigine;
    do
        copie.Libelle = noms.ProchainNomDestination();
    while (AXi.ParLibelleCode.Chercher(copie) && !noms.NombreMaximalEssaiAtteint());
    return copie.Libelle;
}
