#pragma once
// What the web site can show of a course: a line of its box, a column of a list.
#include "objects/values/resources/Type_GenreFamilles.h"
#include "objects/values/web/Type_GenreAffichageCouleurCours.h"
#include "objects/values/web/Type_HttpRessourceInternet.h"

ENUMERATION(TypeHttpContenuCours, HttpContenuCours_Matiere, HttpContenuCours_Enseignant, HttpContenuCours_Public,
            HttpContenuCours_Salle, HttpContenuCours_Ponderation, HttpContenuCours_Memo, HttpContenuCours_NumSeance,
            HttpContenuCours_Typologie, HttpContenuCours_Dates, HttpContenuCours_Horaires, HttpContenuCours_Site,
            HttpContenuCours_Programme, HttpContenuCours_Groupe, HttpContenuCours_Classe, HttpContenuCours_TD,
            HttpContenuCours_Option, HttpContenuCours_AutrePublic, HttpContenuCours_DemandeSalle,
            HttpContenuCours_MotifAnnulationCours)
using TypeHttpContenusCours = Ensemble<TypeHttpContenuCours>;

struct THttpContenuCours {
    static TypeHttpContenuCours GetGenreContenuDeGenreRessource(TypeGenreRessource AGenreRessource);
    // Both answer that of the subjects for a content that has none of its own.
    static TypeGenreFamilles GetGenreFamille(TypeHttpContenuCours AGenreContenu);
    static TypeGenreAffichageCouleurCours GetGenreAffichageCouleurCours(TypeHttpContenuCours AGenreContenu);

    // The caption of the column on the page of that kind: "Autres salles" on a room's. Some have none.
    static Chaine StrParametreCours(TypeHttpContenuCours AGenreContenu, TypeHttpRessourceInternet AGenreRessource);
};
