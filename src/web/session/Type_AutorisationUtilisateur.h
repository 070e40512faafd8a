#pragma once
// What a web session may consult and enter: one value for each kind of access.
#include "foundation/objects/Description.h"

ENUMERATION(TypeGenreAccesSurSite, AccesSurRien, AccesSurSiteOnglet_ListeRessourceEnseignant,
            AccesSurSiteOnglet_ListeRessourceEtudiant, AccesSurSiteOnglet_Compte,
            AccesSurSiteOnglet_EmploiDuTempsPersonel, AccesSurSiteOnglet_SaisieIndisponibilite,
            AccesSurSiteOnglet_SaisieProgramme, AccesSurSiteOnglet_SaisieAbsence,
            AccesSurSiteOnglet_HistoriqueDemandeSalle, AccesSurSiteOnglet_EmploiDuTempsEnseignant,
            AccesSurSiteOnglet_EmploiDuTempsDiplome, AccesSurSiteOnglet_EmploiDuTempsEtudiant,
            AccesSurSiteOnglet_EmploiDuTempsSalle, AccesSurSiteOnglet_EmploiDuTempsMatiere,
            AccesSurSiteOnglet_SallesLibres, AccesSurSiteOnglet_DebutDesCoursPersonnel,
            AccesSurSiteOnglet_DebutDesCoursEnseignant, AccesSurSiteOnglet_DebutDesCoursDiplome,
            AccesSurSiteOnglet_DebutDesCoursEtudiant, AccesSurSiteOnglet_ReleveAbsencePersonnel,
            AccesSurSiteOnglet_ReleveAbsence, AccesSurSiteOnglet_InfoPersonnelle, AccesSurSiteOnglet_ListeIntervenant,
            AccesSurSiteOnglet_ListeEtudiant, AccesSurSiteOnglet_ScolariteEtudiant,
            AccesSurSiteOnglet_IndisponibilitesEnGrille_Enseignant, AccesSurSiteOnglet_IndisponibilitesEnGrille_Diplome,
            AccesSurSiteOnglet_IndisponibilitesEnGrille_Salle, AccesSurSiteOnglet_SallesAOuvrir,
            AccesSurSiteOnglet_SallesAttitrees, SaisieSurServeur_SaisieIndisponibilite,
            SaisieSurServeur_ReservationDeSalle, SaisieSurServeur_Programme, SaisieSurServeur_ChangerMotDePasse,
            SaisieSurServeur_Absence, SaisieSurServeur_Cours, SaisieSurServeur_InfosPerso,
            SaisieSurServeur_IndisponibiliteEnGrille, SaisieSurServeur_DemandeParametreUtilisateur)
using TypeGenresAccesSurSite = Ensemble<TypeGenreAccesSurSite>;

// A login turns each "ApresAuthentification" into the right itself. A record that nobody has filled grants nothing.
enum TypeValeurAcces : Byte {
    Acces_ConsultationInterdite = 1,
    Acces_ConsultationApresAuthentification = 2,
    Acces_Consultation = 8,
    Acces_SaisieInterdite = 32,
    Acces_SaisieApresAuthentification = 64,
    Acces_Saisie = 128,
};

using TypeAutorisationUtilisateur = Tableau<TypeGenreAccesSurSite, TypeValeurAcces>;
