#pragma once
// The documents attached to resources, and the names that the copy of a file may take.
#include "rules/RequetesXi.h"

// What takes the number of a document raises when there is none.
class TDocumentJoint {
public:
    static Chaine StrNomDocument(Cardinal ANumero);

    // Only other programs of the product need what follows.
    static TableauCardinal ListeDocumentsJointsDeRessource(Cardinal ANumeroRessource);
    static Chaine CheminRelatifDocument(Cardinal ANumero, bool AAvecRepertoireGenre);
    static Int64 TailleFichier(Cardinal ANumero);
    static bool IlYAUnDocumentJointDeProfesseurEtNom(Cardinal ANumeroProfesseur, const Chaine& ANomDocumentJoint);
    static Chaine StrDocumentsJointsRessourceNumero(Cardinal ANumeroRessource);
    static Integer RangDocumentJoint(Cardinal ANumero);
};

// "Plan - Copie", then "Plan - Copie  (2)"; or with numbers only "Plan (1)", "Plan (2)".
class TNomCopie {
public:
    TNomCopie(Chaine ANomOrigine, Integer ATailleMaxi, Integer ANombreMaxEssai, bool AUniquementNumero);

    // The original name is cut to make room. Empty when there is too little.
    Chaine ProchainNomDestination();
    bool NombreMaximalEssaiAtteint() const { return FEssai >= FNombreMaxEssai; }

private:
    const Chaine FNomOrigine;
    const Chaine FChaineCopie;
    const Integer FTailleMaxi;
    const Integer FNombreMaxEssai;
    Integer FEssai = 0;
};
