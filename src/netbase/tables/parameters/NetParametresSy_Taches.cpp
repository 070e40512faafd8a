#include "netbase/forms/NetParametresBaseSy.h"
#include "objects/parameters/ParametresSy_Taches.h"
#include "platform/text/Texte.h"

class TNetParametresTaches : public NetParametres<TParametresTaches> {
public:
    using NetParametres::NetParametres;

    void Echanger(TEchangeParametres& AFlux) override {
        auto tache = [&](auto& ATache) { AFlux.Valeur(ATache, [&](auto& AValeur) { Echanger(AFlux, AValeur); }); };
        auto premieres = [&]<class E, class T>(TachesParGenre<E, T>& ATaches, E ADerniere) {
            for (Byte genre = 0; genre <= ADerniere; ++genre)
                tache(ATaches[E(genre)]);
        };
        if (AFlux.Depuis(5, 0, 4))
            tache(Bloc.ExportAutoVindalor);
        AFlux.Canari();
        tache(Bloc.Sauvegarde);
        AFlux.Canari();
        tache(Bloc.Archivage);
        AFlux.Canari();
        if (AFlux.Depuis(8, 0, 4)) {
            premieres(Bloc.ExportAutoASCII, AFlux.Depuis(10)  ? teaStage
                                            : AFlux.Depuis(9) ? teaParents
                                                              : teaMatieresPerso);
            premieres(Bloc.ImportAutoASCII, AFlux.Depuis(10)  ? tiaStage
                                            : AFlux.Depuis(9) ? tiaParents
                                                              : tiaLienTDOptions);
            premieres(Bloc.ExportAutoICAL, AFlux.Depuis(10) ? MaitreDeStageImp : ParentImp);
        } else if (AFlux.Depuis(7)) {
            tache(Bloc.ExportAutoASCII[teaCours]);
            tache(Bloc.ImportAutoASCII[tiaEnseignant]);
        }
        if (AFlux.Depuis(7, 0, 7)) {
            AFlux(Bloc.SauvegardeAutomatiqueActive, Bloc.RepertoireSauvegardeAutomatique,
                  Bloc.FrequenceSauvegardeAutomatique, Bloc.DateProchaineSauvegardeAutomatique);
            tache(Bloc.ExportAutoSQL);
        }
    }

    void Exporter(TExportParametres& ASql) const override {
        Exporter(ASql, u"EXPORTAUTOVINDALOR_", Bloc.ExportAutoVindalor.Get());
        Exporter(ASql, u"SAUVSERVEUR_", Bloc.Sauvegarde.Get());
        Exporter(ASql, u"ARCHSERVEUR_", Bloc.Archivage.Get());
        for (Byte rang = 0; rang <= teaStage; ++rang) {
            auto genre = TypeExportAsciiAutomatique(rang);
            Exporter(ASql, Formater(u"EXPORAUTO%.10s_", NomsExportAsciiAutomatique[genre]),
                     Bloc.ExportAutoASCII[genre].Get());
        }
        for (Byte rang = 0; rang <= tiaStage; ++rang) {
            auto genre = TypeImportAsciiAutomatique(rang);
            Exporter(ASql, Formater(u"IMPORAUTO%.10s_", NomsImportAsciiAutomatique[genre]),
                     Bloc.ImportAutoASCII[genre].Get());
        }
        Exporter(ASql, u"EXPORTAUTOSQL_", Bloc.ExportAutoSQL.Get());
    }

private:
    // The stored form of each task.

    static void EchangerHoraire(TEchangeParametres& AFlux, TParametresImportExportAuto& ATache) {
        AFlux(ATache.Actif);
        AFlux.Comme<ShortInt>(ATache.Frequence);
        AFlux(ATache.Heure, ATache.Intervalle);
    }
    static void Echanger(TEchangeParametres& AFlux, TParametresExportAutoVindalor& ATache) {
        AFlux(ATache.Repertoire);
        EchangerHoraire(AFlux, ATache);
        if (AFlux.Depuis(6, 0, 5))
            AFlux.Comme<ShortInt>(ATache.GestionGroupe);
        else
            ATache.GestionGroupe = GGEV_ConservationDansListeGroupe;
    }
    static void Echanger(TEchangeParametres& AFlux, TypeParametresSauvegarde& ATache) {
        AFlux(ATache.SauvegardeActive, ATache.FrequenceSauvegarde, ATache.RepertoireSauvegarde,
              ATache.DateProchaineSauvegarde);
        ATache.RepertoireSauvegarde = Chaine(SansBlancs(ATache.RepertoireSauvegarde));
        ATache.FrequenceSauvegarde = std::max<Cardinal>(ATache.FrequenceSauvegarde, 1);
    }
    static void Echanger(TEchangeParametres& AFlux, TypeParametresArchivage& ATache) {
        AFlux(ATache.ArchivageActif, ATache.HeureArchivage, ATache.NombreArchives, ATache.RepertoireArchivage,
              ATache.DateProchainArchivage);
        ATache.RepertoireArchivage = Chaine(SansBlancs(ATache.RepertoireArchivage));
        if (AFlux.Depuis(7))
            AFlux(ATache.AvecFichierExterne);
        else
            ATache.AvecFichierExterne = false;
    }
    static void Echanger(TEchangeParametres& AFlux, TParametresExportAutoASCII& ATache) {
        if (AFlux.Depuis(8, 0, 4))
            AFlux(ATache.NomFormat);
        AFlux(ATache.Repertoire, ATache.NomFichier, ATache.Extension);
        EchangerHoraire(AFlux, ATache);
    }
    static void Echanger(TEchangeParametres& AFlux, TParametresImportAutoASCII& ATache) {
        if (AFlux.Depuis(8, 0, 4))
            AFlux(ATache.NomFormat);
        AFlux(ATache.Repertoire);
        EchangerHoraire(AFlux, ATache);
    }
    static void Echanger(TEchangeParametres& AFlux, TParametresExportAutoICAL& ATache) {
        AFlux(ATache.Repertoire, ATache.NomFichier, ATache.Extension);
        EchangerHoraire(AFlux, ATache);
        AFlux(ATache.NomFichierAvecUID, ATache.NomFichierAvecCleUnique);
    }
    static void Echanger(TEchangeParametres& AFlux, TParametresExportAutoSQL& ATache) {
        AFlux(ATache.Repertoire);
        EchangerHoraire(AFlux, ATache);
        AFlux.Comme<ShortInt>(ATache.Format);
        AFlux(ATache.NomFichier);
        if (AFlux.Depuis(10))
            AFlux.Comme<ShortInt>(ATache.Encodage);
        else
            ATache.Encodage = TEF_Utf8;
    }

    // Their columns, whose names all begin with ANom.

    static void ExporterHoraire(TExportParametres& ASql, const Chaine& ANom,
                                const TParametresImportExportAuto& ATache) {
        ASql.Colonne(ANom + u"ACTIF", ATache.Actif);
        ASql.Colonne(ANom + u"FREQUENCE", ATache.Frequence, 50);
        ASql.Colonne(ANom + u"HEURE", ATache.Heure);
        ASql.Colonne(ANom + u"INTERVALLE", ATache.Intervalle);
    }
    static void Exporter(TExportParametres& ASql, const Chaine& ANom, const TParametresExportAutoVindalor& ATache) {
        ASql.Colonne(ANom + u"REPERTOIRE", ATache.Repertoire, 255);
        ExporterHoraire(ASql, ANom, ATache);
        ASql.Colonne(ANom + u"GESTIONGP", ATache.GestionGroupe, 50);
    }
    static void Exporter(TExportParametres& ASql, const Chaine& ANom, const TypeParametresSauvegarde& ATache) {
        ASql.Colonne(ANom + u"SAUVEGARDEACTIVE", ATache.SauvegardeActive);
        ASql.Colonne(ANom + u"FREQUENCESAUV", ATache.FrequenceSauvegarde);
        ASql.Colonne(ANom + u"REPERTOIRESAUV", ATache.RepertoireSauvegarde, 255);
        ASql.Colonne(ANom + u"DATEPROCHAINESAUV", ATache.DateProchaineSauvegarde);
    }
    static void Exporter(TExportParametres& ASql, const Chaine& ANom, const TypeParametresArchivage& ATache) {
        ASql.Colonne(ANom + u"ARCHIVAGEACTIF", ATache.ArchivageActif);
        ASql.Colonne(ANom + u"HEUREARCHIVAGE", ATache.HeureArchivage);
        ASql.Colonne(ANom + u"NOMBREARCHIVES", ATache.NombreArchives);
        ASql.Colonne(ANom + u"REPERTOIREARCH", ATache.RepertoireArchivage, 255);
        ASql.Colonne(ANom + u"DATEPROCHAINARCH", ATache.DateProchainArchivage);
        ASql.Colonne(ANom + u"AVECFICHIEREXTERNE", ATache.AvecFichierExterne);
    }
    static void Exporter(TExportParametres& ASql, const Chaine& ANom, const TParametresExportAutoASCII& ATache) {
        ASql.Colonne(ANom + u"FORMAT", ATache.NomFormat, 255);
        ASql.Colonne(ANom + u"REPERTOIRE", ATache.Repertoire, 255);
        ASql.Colonne(ANom + u"NOMFICHIER", ATache.NomFichier, 255);
        ASql.Colonne(ANom + u"EXTENSION", ATache.Extension, 255);
        ExporterHoraire(ASql, ANom, ATache);
    }
    static void Exporter(TExportParametres& ASql, const Chaine& ANom, const TParametresImportAutoASCII& ATache) {
        ASql.Colonne(ANom + u"FORMAT", ATache.NomFormat, 255);
        ASql.Colonne(ANom + u"REPERTOIRE", ATache.Repertoire, 255);
        ExporterHoraire(ASql, ANom, ATache);
    }
    static void Exporter(TExportParametres& ASql, const Chaine& ANom, const TParametresExportAutoSQL& ATache) {
        ASql.Colonne(ANom + u"REPERTOIRE", ATache.Repertoire, 255);
        ExporterHoraire(ASql, ANom, ATache);
        ASql.Colonne(ANom + u"FORMAT", ATache.Format, 50);
        ASql.Colonne(ANom + u"NOMFICHIER", ATache.NomFichier, 255);
        ASql.Colonne(ANom + u"EXTENTION", Chaine(), 255);
    }
};
CLASSE_NET_PARAMETRES(TNetParametresTaches, "PT", "TACHES")
