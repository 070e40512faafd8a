#include "objects/values/web/Type_HttpEspace.h"

bool THttpEspace::EstUnEspaceAvecIdentification(TypeHttpEspace AHttpEspace) {
    return Ensemble<TypeHttpEspace>{HttpEspace_Enseignants, HttpEspace_Etudiants, HttpEspace_Secretariat,
                                    HttpEspace_Appariteur}
        .Contient(AHttpEspace);
}

TypeHttpEspace THttpEspace::EspaceMobileToEspace(TypeHttpEspace AHttpEspace) {
    switch (AHttpEspace) {
        case HttpMobile_Enseignants:
            return HttpEspace_Enseignants;
        case HttpMobile_Etudiants:
            return HttpEspace_Etudiants;
        case HttpMobile_Appariteur:
            return HttpEspace_Appariteur;
        default:
            return AHttpEspace;
    }
}

TypeHttpEspace THttpEspace::EspaceToEspaceMobile(TypeHttpEspace AHttpEspace) {
    switch (AHttpEspace) {
        case HttpEspace_Enseignants:
            return HttpMobile_Enseignants;
        case HttpEspace_Etudiants:
            return HttpMobile_Etudiants;
        case HttpEspace_Appariteur:
            return HttpMobile_Appariteur;
        default:
            return AHttpEspace;
    }
}
