#pragma once
// The columns of the product's lists. The first of each is a dummy, which stands for none. Preferences keep a sort column
// by its rank here, and the settings of a column by its name, which isn't always the same (VocabulaireColonnes.cpp).
#include "foundation/objects/Description.h"

ENUMERATION(TypeColonneMatiere, ColMatiereBidon, ColMatiereCouleur, ColMatiereCode, ColMatiereLibelle,
            ColMatiereFamille, ColMatiereImprimable, ColMatiereCoeff, ColMatiereMHJ, ColMatiereMHH,
            ColMatiereLibelleLong, ColMatiereProprietaire, ColMatiereProfil, ColMatiereVisible, ColMatierePubliable,
            ColMatiereIdentifiant)

ENUMERATION(TypeColonneModule, ColModuleBidon, ColModuleCode, ColModuleLibelle, ColModuleFamille, ColModuleDuree,
            ColModuleCursus, ColModuleProprietaire, ColModuleProfil, ColModuleVisible)

ENUMERATION(TypeColonneCursus, ColCursusBidon, ColCursusCode, ColCursusLibelle, ColCursusFamille, ColCursusDuree,
            ColCursusPromotions, ColCursusProprietaire, ColCursusProfil, ColCursusVisible)

ENUMERATION(TypeColonneProf, ColProfBidon, ColProfCivilite, ColProfCode, ColProfNom, ColProfNomComplet, ColProfPrenom,
            ColProfEmail, ColProfNbMois, ColProfQuotiteMensuelle, ColProfModeCalcul, ColProfT1, ColProfStatut,
            ColProfCoefficient, ColProfT2Th, ColProfT3, ColProfT1MaxHebdo, ColProfT1MaxCycle, ColProfT1Annuel,
            ColProfT2ThAnnuel, ColProfT3AnnuelPourHS, ColProfA1, ColProfT1Disponible, ColProfT3Disponible,
            ColProfTempDisponible, ColProfHSS, ColProfHSA, ColProfA2, ColProfHC, ColProfT1Realise, ColProfT2ThRealise,
            ColProfT3Realise, ColProfA1Realise, ColProfTotal1Realise, ColProfA2Realise, ColProfT1Restant,
            ColProfT2ThRestant, ColProfT3Restant, ColProfA1Restant, ColProfA2Restant, ColProfFamille, ColProfMHJ,
            ColProfMHH, ColProfApportAnnuel, ColProfOccAnnuel, ColProfPond, ColProfOccPond, ColProfEcartAnnuel,
            ColProfOccPeriode, ColProfNbJoursPresent, ColProfPresents, ColProfMotDePasse, ColProfT1Periode,
            ColProfT2ThPeriode, ColProfT2ThRealisePeriode, ColProfT3RealisePeriode, ColProfProprietaire, ColProfProfil,
            ColProfMatiere, ColProfVisible, ColProfPubliable, ColProfIdentifiant, ColProfIdentifiantCAS,
            ColProfIdentifiantConnexion, ColProfJoursParAnMaximum, ColProfJoursParSemaineMaximum,
            ColProfDemiJoursParSemaineMaximum, ColProfDiplomes, ColProfSMS, ColProfCout)

ENUMERATION(TypeColonneGroupe, ColGroupeBidon, ColGroupeCouleur, ColGroupeCode, ColGroupeNom, ColGroupeOccAnnuelle,
            ColGroupeOccPeriode, ColGroupeEffSaisi, ColGroupeEffCalcule, ColGroupeProprietaire, ColGroupeProfil,
            ColGroupeVisible, ColGroupeIdentifiant)

ENUMERATION(TypeColonneClasse, ColClasseBidon, ColClasseCouleur, ColClasseCode, ColClasseNom, ColClasseNomComplet,
            ColClasseCursus, ColClasseFamille, ColClasseEffectif, ColClasseEffSaisi, ColClasseEffCalcule, ColClasseMHJ,
            ColClasseMHH, ColClasseOccAnnuel, ColClasseOccPeriode, ColClasseCalendrier, ColClasseHE,
            ColClasseNbJoursPresent, ColClassePresents, ColClasseLibelleLong, ColClasseProprietaire, ColClasseProfil,
            ColClasseLiensEleve, ColClasseVisible, ColClassePubliable, ColClasseIdentifiant, ColClasseNbProfs)

ENUMERATION(TypeColonneSalle, ColSalleBidon, ColSalleCode, ColSalleNom, ColSalleNomComplet, ColSalleSite,
            ColSalleLibelleLong, ColSalleFamille, ColSalleEff, ColSalleNb, ColSalleOccAnnuelle, ColSalleOccPeriode,
            ColSalleAcces, ColSalleProfil, ColSalleVisible, ColSallePubliable, ColSalleIdentifiant,
            ColSalleAccessibleALaReservation, ColSalleReservationEnAttente, ColSalleDocumentJoint, ColSalleAppariteurs)

ENUMERATION(TypeColonneEleve, ColEleveBidon, ColEleveNom, ColElevePrenom, ColEleveNaissance, ColEleveSexe,
            ColEleveClasse, ColEleveTD, ColEleveOption, ColEleveMajeur, ColEleveNoNation, ColEleveFamille,
            ColEleveGroupes, ColEleveProprietaire, ColEleveProfil, ColEleveNbJoursPresent, ColElevePresents,
            ColEleveVisible, ColElevePubliable, ColEleveEmail, ColEleveMotDePasse, ColEleveIdentifiant,
            ColEleveIdentifiantCAS, ColEleveIdentifiantConnexion, ColEleveSMS, ColEleveCivilite, ColEleveDateEntree,
            ColEleveDateSortie)

ENUMERATION(TypeColonneParents, ColParentsBidon, ColParentsCivilite, ColParentsNom, ColParentsPrenom,
            ColParentsProfession, ColParentsSituation, ColParentsAdresse, ColParentsCodePostal, ColParentsVille,
            ColParentsPays, ColParentsTelFixe, ColParentsTelPortIndicatif, ColParentsTelPort, ColParentsTelBureau,
            ColParentsEmail, ColParentsDestinataireAbsence, ColParentsSMSAutorise, ColParentsProvince)

ENUMERATION(TypeColonneCours, ColCoursBidon, ColCoursRegroupement, ColCoursDuree, ColCoursDureePlaceeSurPeriode,
            ColCoursDureeAnnuelle, ColCoursPeriode, ColCoursPeriodeAnnuelle, ColCoursJourHeure, ColCoursFractionnement,
            ColCoursMobile, ColCoursNbSeance, ColCoursEtat, ColCoursTypologie, ColCoursFamille, ColCoursMatiere,
            ColCoursProf, ColCoursClasse, ColCoursSalle, ColCoursSite, ColCoursEff, ColCoursEffCalcule, ColCoursPond,
            ColCoursPondT2, ColCoursProprietaire, ColCoursProfil, ColCoursMemo, ColCoursDemandeReservation,
            ColCoursStatusExportVindalor, ColCoursCreateur, ColCoursDernierModifiant, ColCoursDateModif,
            ColCoursDerniereModif, ColCoursRespecterPause, ColCoursNbSeancesPlacables, ColCoursAppelOblig,
            ColCoursCursus)

ENUMERATION(TypeColonneDemandeReservation, ColBidonDR, ColDateDR, ColEnseignantDR, ColDureeDR, ColPlaceDR,
            ColTypologieDR, ColDiplomeDR, ColMatiereDR, ColCapaciteDR, ColFamilleDR, ColSiteDR,
            ColCalendrierEtPeriodeDR, ColSalleDR, ColCompareSalleDR, ColSalleAffecteesDR, ColDestinataireDR, ColEtatDR,
            ColDateTraitement, ColTraiterPar, ColCommentaireDemandeur, ColMotifTransfert, ColTransfererPar)

ENUMERATION(TypeColonneSuiviDeDemandes, ColBidonSD, ColDateSD, ColDureeSD, ColPeriodeSD, ColCreneauSD, ColTypologieSD,
            ColDiplomeSD, ColMatiereSD, ColCapaciteSD, ColFamilleSD, ColSiteSD, ColSalleSD, ColCommentaireSD,
            ColValidationSD, ColDestinataireSD)

ENUMERATION(TypeColonneAbsenceEleve, ColAbsenceEleveBidon, ColAbsenceEleveEtudiant, ColAbsenceElevePromotion,
            ColAbsenceEleveDateEtHeure, ColAbsenceEleveHCours, ColAbsenceEleveHOblig, ColAbsenceEleveMotif,
            ColAbsenceEleveCourrier, ColAbsenceEleveSms, ColAbsenceEleveJustif)

// Only the other programs know what the last three show.
ENUMERATION(TypeColonneEntreprise, ColEntrepriseBidon, ColEntrepriseNom, ColEntrepriseAdresse1, ColEntrepriseAdresse2,
            ColEntrepriseAdresse3, ColEntrepriseAdresse4, ColEntrepriseCodePostal, ColEntrepriseVille,
            ColEntrepriseProvince, ColEntreprisePays, ColEntrepriseTelephoneFixe, ColEntrepriseTelephonePortable,
            ColEntrepriseFax, ColEntrepriseActivite, ColEntrepriseAPE, ColEntrepriseCiviliteResponsable,
            ColEntrepriseNomResponsable, ColEntreprisePrenomsResponsable, ColEntrepriseFonctionResponsable,
            ColEntrepriseEmailResponsable, ColEntreprise20, ColEntreprise21, ColEntreprise22)

ENUMERATION(TypeColonneMaitreDeStage, ColMaitreDeStageBidon, ColMaitreDeStageCivilite, ColMaitreDeStageNom,
            ColMaitreDeStagePrenoms, ColMaitreDeStageEmail, ColMaitreDeStageTelephoneFixe,
            ColMaitreDeStageTelephonePortable, ColMaitreDeStageFax, ColMaitreDeStageEntreprise,
            ColMaitreDeStageFonction)

ENUMERATION(TypeColonneStage, ColStageBidon, ColStageEtudiant, ColStagePromoEtudiant, ColStageDates, ColStageEntreprise,
            ColStageMaitreDeStage, ColStageSujet, ColStagePieceJointe)

ENUMERATION(TypeChampsDuTriSallesLibres, BidonSL, TriSelectSL, TriNomSL, TriAccesSL, TriCapaciteSL, TriDomaineSL)

ENUMERATION(TypeColonneCoursManques, ColCoursManquesBidon, ColCoursManquesEtudiant, ColCoursManquesMatiere,
            ColCoursManquesType, ColCoursManquesEnseignant, ColCoursManquesPromotion, ColCoursManquesDate,
            ColCoursManquesHCours, ColCoursManquesHOblig, ColCoursManquesJustif, ColCoursManquesMotif)

ENUMERATION(TypeColonneGrilleAbsenceEleve, ColGrilleAbsenceEleveBidon, ColGrilleAbsenceEleveEtudiant,
            ColGrilleAbsenceEleveDateEtHeure, ColGrilleAbsenceEleveHCours, ColGrilleAbsenceEleveHOblig,
            ColGrilleAbsenceEleveMotif, ColGrilleAbsenceEleveCourrier, ColGrilleAbsenceEleveSms,
            ColGrilleAbsenceEleveJustif)
