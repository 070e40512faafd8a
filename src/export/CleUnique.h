#pragma once
// The names under which an export presents its owner, its establishment, classes and rooms. What doesn't exist has none.
#include "platform/Types.h"

// Texts that people can read and that tell namesakes apart.
class TCleUnique {
public:
    static Chaine StrEleve(Cardinal ANumeroEleve, VueChaine ASeparateur);
    static Chaine StrRessource(Cardinal ANumeroRessource, VueChaine ASeparateur);
};

class TEtablissement {
public:
    // Never empty.
    static Chaine StrNomEtablissementPrincipal();
    static Chaine StrNumeroRNE(Cardinal ANumeroEtablissement);
};

// A part counts as a class.
Cardinal NumeroLibelleClasse(Cardinal ANumeroClasse);
Chaine NomCompletClasse(Cardinal ANumeroArticle);
Chaine NomCompletSalle(Cardinal ANumeroArticle);
