#include "objects/values/web/Type_HttpContenuCours.h"

#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(Type_HttpContenuCours, Matiere, u"Matière");
TEXTE_TRADUISIBLE(Type_HttpContenuCours, Enseignant, u"Enseignant");
TEXTE_TRADUISIBLE(Type_HttpContenuCours, AutresEnseignants, u"Autres enseignants");
TEXTE_TRADUISIBLE(Type_HttpContenuCours, Public, u"Public");
TEXTE_TRADUISIBLE(Type_HttpContenuCours, AutrePublic, u"Autre public");
TEXTE_TRADUISIBLE(Type_HttpContenuCours, Salle, u"Salle");
TEXTE_TRADUISIBLE(Type_HttpContenuCours, AutresSalles, u"Autres salles");
TEXTE_TRADUISIBLE(Type_HttpContenuCours, Ponderation, u"Pondération");
TEXTE_TRADUISIBLE(Type_HttpContenuCours, Memo, u"Mémo");
TEXTE_TRADUISIBLE(Type_HttpContenuCours, NumSeance, u"N° de la session");
TEXTE_TRADUISIBLE(Type_HttpContenuCours, Typologie, u"Type");
TEXTE_TRADUISIBLE(Type_HttpContenuCours, Dates, u"Dates des sessions");
TEXTE_TRADUISIBLE(Type_HttpContenuCours, Site, u"Site");
TEXTE_TRADUISIBLE(Type_HttpContenuCours, Programme, u"Contenus des cours");

TypeHttpContenuCours THttpContenuCours::GetGenreContenuDeGenreRessource(TypeGenreRessource AGenreRessource) {
    switch (AGenreRessource) {
        case Groupe:
            return HttpContenuCours_Groupe;
        case Classe:
            return HttpContenuCours_Classe;
        case TD:
            return HttpContenuCours_TD;
        case Option:
            return HttpContenuCours_Option;
        case Salle:
            return HttpContenuCours_Salle;
        default:
            return HttpContenuCours_Enseignant;
    }
}

TypeGenreFamilles THttpContenuCours::GetGenreFamille(TypeHttpContenuCours AGenreContenu) {
    switch (AGenreContenu) {
        case HttpContenuCours_Enseignant:
            return GF_Professeurs;
        case HttpContenuCours_Salle:
        case HttpContenuCours_DemandeSalle:
            return GF_Salles;
        case HttpContenuCours_Classe:
        case HttpContenuCours_TD:
        case HttpContenuCours_Option:
            return GF_Classes;
        default:
            return GF_Matieres;
    }
}

TypeGenreAffichageCouleurCours THttpContenuCours::GetGenreAffichageCouleurCours(TypeHttpContenuCours AGenreContenu) {
    switch (AGenreContenu) {
        case HttpContenuCours_Typologie:
            return ACP_Typologie;
        case HttpContenuCours_Site:
            return ACP_Site;
        case HttpContenuCours_Classe:
            return ACP_Classe;
        default:
            return ACP_Matiere;
    }
}

Chaine THttpContenuCours::StrParametreCours(TypeHttpContenuCours AGenreContenu,
                                            TypeHttpRessourceInternet AGenreRessource) {
    switch (AGenreContenu) {
        case HttpContenuCours_Matiere:
            return RS_Matiere;
        case HttpContenuCours_Enseignant:
            return AGenreRessource == RessourceInternetEnseignants ? RS_AutresEnseignants : RS_Enseignant;
        case HttpContenuCours_Public:
            return AGenreRessource == RessourceInternetDiplomes ? RS_AutrePublic : RS_Public;
        case HttpContenuCours_Salle:
            return AGenreRessource == RessourceInternetSalles ? RS_AutresSalles : RS_Salle;
        case HttpContenuCours_Ponderation:
            return RS_Ponderation;
        case HttpContenuCours_Memo:
            return RS_Memo;
        case HttpContenuCours_NumSeance:
            return RS_NumSeance;
        case HttpContenuCours_Typologie:
            return RS_Typologie;
        case HttpContenuCours_Dates:
            return RS_Dates;
        case HttpContenuCours_Site:
            return RS_Site;
        case HttpContenuCours_Programme:
            return RS_Programme;
        case HttpContenuCours_AutrePublic:
            return RS_AutrePublic;
        default:
            return {};
    }
}
