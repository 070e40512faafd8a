#pragma once
// What describes a column of one of the product's lists, on screen or in print.
#include "foundation/objects/Description.h"

ENUMERATION(TypeGenreInfosColonne, Affichage, Impression)

// Whether the user may have the column, sees it, may edit its cells, and may hide it.
ENUMERATION(TypeAttributColonne, ColAutorise, ColVisible, ColEditable, ColSupprimable)
using TypeAttributsColonne = Ensemble<TypeAttributColonne>;

ENUMERATION(TypeGenreResolution, TailleMini, Taille640X480, Taille800X600, Taille1024X768, Taille1152X864,
            Taille1280X1024, Taille1600X1200, TailleImp)
using TypeTableauTaille = Tableau<TypeGenreResolution, Integer>;

ENUMERATION(TypeEnumereListe, ListeAffichageMatiere, ListeImpressionMatiere, ListeAffichageModule,
            ListeImpressionModule, ListeAffichageCursus, ListeImpressionCursus, ListeAffichageProf, ListeImpressionProf,
            ListeAffichageGroupe, ListeImpressionGroupe, ListeAffichageClasse, ListeImpressionClasse,
            ListeAffichageSalle, ListeImpressionSalle, ListeAffichageEleve, ListeImpressionEleve, ListeAffichageParents,
            ListeImpressionParents, ListeAffichageCours, ListeImpressionCours, ListeAffichageCoursPourAbsences,
            ListeImpressionCoursPourAbsences, ListeAffichageServiceMatiere, ListeImpressionServiceMatiere,
            ListeAffichageServiceProf, ListeImpressionServiceProf, ListeAffichageServiceClasse,
            ListeImpressionServiceClasse, ListeAffichageServiceSalle, ListeImpressionServiceSalle,
            ListeAffichageDemandeReservation, ListeImpressionDemandeReservation, ListeAffichageSuiviDeDemandes,
            ListeImpressionSuiviDeDemandes, ListeAffichageCourrier, ListeAffichageArchiveCourrier,
            ListeImpressionDebutCours, ListeAffichageArchiveSMS, ListeAffichageAbsenceEleve,
            ListeImpressionAbsenceEleve, ListeAffichageCoursAppelOblig, ListeAffichageAppelsNonFaits,
            ListeAffichageGrilleAbsenceEleve, ListeAffichageCoursManques, ListeAffichageCoursNonPlaces,
            ListeAffichageEntreprise, ListeImpressionEntreprise, ListeAffichageMaitreDeStage,
            ListeImpressionMaitreDeStage, ListeAffichageStage, ListeImpressionStage, ListeAffichageAbsenteisme,
            ListeImpressionAbsenteisme)

struct TypeInfosColonne {
    TypeGenreInfosColonne Genre = {};
    TypeEnumereListe Liste = {};
    Chaine NomColonne;
    TypeAttributsColonne Attributs;
    Chaine LibelleCourt;  // empty for that of the helper
    Chaine LibelleLong;
    Integer Rang = 0;            // from 1; 0 until it is placed
    Cardinal NumeroFamille = 0;  // whose values it shows, in the lists of services
    TypeTableauTaille Taille;
};
DECRIRE(TypeInfosColonne, Genre, Liste, NomColonne, Attributs, LibelleCourt, LibelleLong, Rang, NumeroFamille, Taille)
