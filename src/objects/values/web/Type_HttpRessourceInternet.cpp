#include "objects/values/web/Type_HttpRessourceInternet.h"

TypeHttpRessourceInternet THttpRessourceInternet::GenreRessourceInternetToGenreRessourceOnglet(
    TypeHttpRessourceInternet AGenreRessource) {
    switch (AGenreRessource) {
        case RessourceInternetDiplomes:
        case RessourceInternetEtudiants:
        case RessourceInternetSalles:
        case RessourceInternetMatiere:
            return AGenreRessource;
        case RessourceInternetTD:
        case RessourceInternetOption:
            return RessourceInternetDiplomes;
        default:
            return RessourceInternetEnseignants;
    }
}

TypeHttpRessourceInternet THttpRessourceInternet::GenreRessourceInternetDEspace(TypeHttpEspace AEspace) {
    switch (THttpEspace::EspaceMobileToEspace(AEspace)) {
        case HttpEspace_Enseignants:
            return RessourceInternetEnseignants;
        case HttpEspace_Etudiants:
            return RessourceInternetEtudiants;
        case HttpEspace_Secretariat:
            return RessourceInternetAdministratifs;
        case HttpEspace_Appariteur:
            return RessourceInternetPersonnel;
        default:
            return RessourceInternetAucune;
    }
}

TypeGenreRessourceEx THttpRessourceInternet::GetGenreRessourceEx(TypeHttpRessourceInternet AGenreRessource) {
    switch (AGenreRessource) {
        case RessourceInternetEnseignants:
            return ProfesseurEx;
        case RessourceInternetDiplomes:
            return ClasseEx;
        case RessourceInternetEtudiants:
            return EleveEx;
        case RessourceInternetSalles:
            return SalleEx;
        default:
            return InvalideEx;
    }
}

TypeHttpRessourceInternet THttpRessourceInternet::GetGenreRessourceExToHttp(TypeGenreRessourceEx AGenreRessourceEx) {
    switch (AGenreRessourceEx) {
        case ProfesseurEx:
            return RessourceInternetEnseignants;
        case GroupeEx:
        case ClasseEx:
        case PartieEx:
            return RessourceInternetDiplomes;
        case SalleEx:
            return RessourceInternetSalles;
        case EleveEx:
            return RessourceInternetEtudiants;
        case PersonnelEx:
            return RessourceInternetPersonnel;
        default:
            return RessourceInternetAucune;
    }
}

TypeHttpRessourceInternet GenreRessourceInternetDeGenreRessource(TypeGenreRessource AGenreRessource) {
    switch (AGenreRessource) {
        case Professeur:
            return RessourceInternetEnseignants;
        case TD:
            return RessourceInternetTD;
        case Option:
            return RessourceInternetOption;
        case Salle:
            return RessourceInternetSalles;
        default:
            return RessourceInternetDiplomes;
    }
}
