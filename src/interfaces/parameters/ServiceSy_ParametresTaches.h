#pragma once
// Changes the settings of the tasks that a planning carries out by itself: exports, imports, backups and archives.
#include "objects/parameters/Type_ImportExport.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceParametresTaches(M) \
    M(void, ModifierParametresExportAutoSQL, (const Chaine&) ARepertoire, (Boolean) AActif, \
      (TypeFrequenceImportExport) AFrequence, (TDateTime) AHeure, (Integer) AIntervalle, \
      (TypeFormatSpecifiqueSQL) AFormat, (const Chaine&) ANomFichier, (TypeEncodageFichier) AEncodage) \
    M(void, ModifierParametresExportationVindalor, (const Chaine&) ARepertoire, (Boolean) AActif, \
      (TypeFrequenceImportExport) AFrequence, (TDateTime) AHeure, (Integer) AIntervalle, \
      (TypeGestionGroupeExportVersVindalor) AGestionGroupe) \
    M(void, ModifierParametresExportICAL, (TypeGenreRessourceGrilleImp) ATypeExport, (const Chaine&) ARepertoire, \
      (const Chaine&) ANomFichier, (const Chaine&) AExtension, (Boolean) AActif, \
      (TypeFrequenceImportExport) AFrequence, (TDateTime) AHeure, (Integer) AIntervalle, \
      (Boolean) ANomFichierAvecUID, (Boolean) ANomFichierAvecCleUnique) \
    M(void, ModifierParametresExportASCII, (TypeExportAsciiAutomatique) ATypeExport, (const Chaine&) AFormat, \
      (const Chaine&) ARepertoire, (const Chaine&) ANomFichier, (const Chaine&) AExtension, (Boolean) AActif, \
      (TypeFrequenceImportExport) AFrequence, (TDateTime) AHeure, (Integer) AIntervalle) \
    M(void, ModifierParametresImportASCII, (TypeImportAsciiAutomatique) ATypeImport, (const Chaine&) AFormat, \
      (const Chaine&) ARepertoire, (Boolean) AActif, (TypeFrequenceImportExport) AFrequence, (TDateTime) AHeure, \
      (Integer) AIntervalle) \
    M(void, ModifierParametresSauvegardeServeur, (Boolean) AActive, (Cardinal) AFrequence, \
      (const Chaine&) ARepertoire, (TDateTime) ADateProchaine) \
    M(void, ModifierParametresArchivageServeur, (Boolean) AActive, (TDateTime) AHeure, (Cardinal) ANombreArchives, \
      (const Chaine&) ARepertoire, (TDateTime) ADateProchaine, (Boolean) AAvecFichierExterne)
// clang-format on
INTERFACE_SERVICE(IServiceParametresTaches, IInterface, "EE6C9E3E-A405-45F4-8A54-FDC794D72136")
