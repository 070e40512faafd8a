#pragma once
// The tasks that a planning carries out by itself: when, where to and how. A new record is a task as it is by default.
#include "foundation/objects/Description.h"

// At closing, at saving, at a fixed hour, at a regular interval.
ENUMERATION(TypeFrequenceImportExport, FE_Fermeture, FE_Enregistrement, FE_HeureFixe, FE_IntervalleRegulier)
ENUMERATION(TypeGestionGroupeExportVersVindalor, GGEV_Suppression, GGEV_ConservationDansListeGroupe)
ENUMERATION(TypeFormatSpecifiqueSQL, FSSQL_Aucun, FSSQL_MySQL, FSSQL_Oracle)
ENUMERATION(TypeEncodageFichier, TEF_Utf8, TEF_Unicode, TEF_ANSI)

// What text files and iCalendar files hold.
ENUMERATION(TypeExportAsciiAutomatique, teaMatiere, teaEnseignant, teaGroupe, teaPromotion, teaSalle, teaEtudiant,
            teaCursus, teaCours, teaCalendrier, teaBaseStatutaire, teaMatieresPerso, teaParents, teaLogisticien,
            teaEntreprise, teaMaitreDeStage, teaStage)
ENUMERATION(TypeImportAsciiAutomatique, tiaMatiere, tiaEnseignant, tiaGroupe, tiaPromotion, tiaSalle, tiaEtudiant,
            tiaCursus, tiaCours, tiaCalendrier, tiaBaseStatutaire, tiaMatieresPerso, tiaLienTDOptions, tiaParents,
            tiaLogisticien, tiaEntreprise, tiaMaitreDeStage, tiaStage)
ENUMERATION(TypeGenreRessourceGrilleImp, ProfesseurImp, GroupeImp, ClasseImp, TDImp, OptionImp, SalleImp, EleveImp,
            ParentImp, PersonnelImp, RespEntrepriseImp, MaitreDeStageImp)

// What all imports and exports share.
struct TParametresImportExportAuto {
    Chaine Repertoire;
    Boolean Actif = false;
    TypeFrequenceImportExport Frequence = FE_Fermeture;
    TDateTime Heure = 18 / 24.0;
    Integer Intervalle = 12;

    bool operator==(const TParametresImportExportAuto&) const = default;
};

struct TParametresExportAutoSQL : TParametresImportExportAuto {
    TypeFormatSpecifiqueSQL Format = FSSQL_Aucun;
    Chaine NomFichier = u"_SY_SQL.sql";
    TypeEncodageFichier Encodage = TEF_Utf8;

    bool operator==(const TParametresExportAutoSQL&) const = default;
};

// To the product for school life.
struct TParametresExportAutoVindalor : TParametresImportExportAuto {
    TypeGestionGroupeExportVersVindalor GestionGroupe = GGEV_ConservationDansListeGroupe;

    bool operator==(const TParametresExportAutoVindalor&) const = default;
};

struct TParametresExportAutoASCII : TParametresImportExportAuto {
    Chaine NomFormat = u"ExportAuto.xml";  // the file that describes the format
    Chaine NomFichier;
    Chaine Extension = u".txt";

    bool operator==(const TParametresExportAutoASCII&) const = default;
};

struct TParametresImportAutoASCII : TParametresImportExportAuto {
    Chaine NomFormat = u"ImportAuto.xml";

    bool operator==(const TParametresImportAutoASCII&) const = default;
};

struct TParametresExportAutoICAL : TParametresImportExportAuto {
    TParametresExportAutoICAL() { Repertoire = u"C:\\ICAL"; }

    Chaine NomFichier;
    Chaine Extension = u".ics";
    Boolean NomFichierAvecUID = false;
    Boolean NomFichierAvecCleUnique = true;

    bool operator==(const TParametresExportAutoICAL&) const = default;
};

struct TypeParametresSauvegarde {
    Boolean SauvegardeActive = true;
    Cardinal FrequenceSauvegarde = 4;  // hours
    Chaine RepertoireSauvegarde;
    TDateTime DateProchaineSauvegarde;

    bool operator==(const TypeParametresSauvegarde&) const = default;
};

struct TypeParametresArchivage {
    Boolean ArchivageActif = true;
    Boolean AvecFichierExterne = false;
    TDateTime HeureArchivage = 8 / 24.0;
    Cardinal NombreArchives = 15;
    Chaine RepertoireArchivage;
    TDateTime DateProchainArchivage;

    bool operator==(const TypeParametresArchivage&) const = default;
};
