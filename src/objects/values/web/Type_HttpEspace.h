#pragma once
// The spaces of the web site. Teachers, students and appariteurs have a second one, for mobile phones.
#include "foundation/objects/Description.h"

ENUMERATION(TypeHttpEspace, HttpEspace_Enseignants, HttpEspace_Etudiants, HttpEspace_Invites, HttpEspace_Accueil,
            HttpEspace_ZOD, HttpMobile_Enseignants, HttpMobile_Etudiants, HttpEspace_Secretariat, HttpEspace_Appariteur,
            HttpMobile_Appariteur)

struct THttpEspace {
    static bool EstUnEspaceMobile(TypeHttpEspace AHttpEspace) {
        return EspaceMobileToEspace(AHttpEspace) != AHttpEspace;
    }
    // These two are false for all mobile spaces.
    static bool EstUnEspaceAvecIdentification(TypeHttpEspace AHttpEspace);
    static bool EstUnEspaceAvecAutorisations(TypeHttpEspace AHttpEspace) {
        return AHttpEspace == HttpEspace_Enseignants;
    }

    // A space without such a twin stays as it is.
    static TypeHttpEspace EspaceMobileToEspace(TypeHttpEspace AHttpEspace);
    static TypeHttpEspace EspaceToEspaceMobile(TypeHttpEspace AHttpEspace);

    // A number that is no space's gives the home page.
    static TypeHttpEspace IndiceToEspace(Cardinal AIndice) {
        return AIndice < Decrit<TypeHttpEspace>::Nombre ? TypeHttpEspace(AIndice) : HttpEspace_Accueil;
    }
    static Cardinal IndiceMobileToIndice(Cardinal AIndice) { return EspaceMobileToEspace(IndiceToEspace(AIndice)); }
};
