/*
 * Checks how automatic tasks, each kept as a whole record in one setting, travel to a pair block
 * and which defaults they get. Assigning a record to FBloc compares it with the old one and sends
 * the fields that differ. The pair takes these and keeps its other fields. The tests then read the
 * pair, or what the witness heard, to see what arrived.
 */
#include "objects/parameters/ParametresSy_Taches.h"

#include <gmock/gmock.h>

#include "TemoinDeBloc.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

namespace {

using testing::ElementsAre;

// Also hears that only some fields of a record are sent.
struct TTemoinDesTaches : TTemoinDeBloc {
    using TTemoinDeBloc::TTemoinDeBloc;
    void NotifierModification(Integer AIndex, const TDictionnaireParametres& AParametres, Byte ACode) override {
        // Each send from a task must carry the code 1. The base class then handles it as for other
        // blocks.
        EXPECT_EQ(ACode, 1);
        TTemoinDeBloc::NotifierModification(AIndex, AParametres, ACode);
    }
};

class ParametresTaches : public testing::Test {
protected:
    ParametresTaches() { FTemoin->Pair = &FPair; }

    // Changes all fields of a task, which must arrive.
    template <class T>
    void Envoyer(Tache<T>& ATache, const Tache<T>& AChezLePair, const T& AValeur) {
        ATache = AValeur;
        EXPECT_EQ(AChezLePair.Get(), AValeur);
    }
    // Gives the fields common to the tasks values other than their defaults. A field left at its
    // default wouldn't be sent, and the test wouldn't show whether it arrives.
    template <class T>
    static T ToutAutre() {
        T tache;
        tache.Repertoire = u"D:\\Échanges";
        tache.Actif = true;
        tache.Frequence = FE_IntervalleRegulier;
        tache.Heure = 0.25;
        tache.Intervalle = 3;
        return tache;
    }

    TParametresTaches FBloc, FPair;
    std::unique_ptr<TTemoinDeBloc> FTemoin = CreerUnique<TTemoinDesTaches>(FBloc);
};

TEST_F(ParametresTaches, ChaqueChampArriveChezLePair) {
    auto vindalor = ToutAutre<TParametresExportAutoVindalor>();
    vindalor.GestionGroupe = GGEV_Suppression;
    Envoyer(FBloc.ExportAutoVindalor, FPair.ExportAutoVindalor, vindalor);

    auto sql = ToutAutre<TParametresExportAutoSQL>();
    sql.Format = FSSQL_Oracle;
    sql.NomFichier = u"a.sql";
    sql.Encodage = TEF_ANSI;
    Envoyer(FBloc.ExportAutoSQL, FPair.ExportAutoSQL, sql);

    auto texte = ToutAutre<TParametresExportAutoASCII>();
    texte.NomFormat = u"f.xml";
    texte.NomFichier = u"a";
    texte.Extension = u".csv";
    Envoyer(FBloc.ExportAutoASCII[teaStage], FPair.ExportAutoASCII[teaStage], texte);

    auto import = ToutAutre<TParametresImportAutoASCII>();
    import.NomFormat = u"f.xml";
    Envoyer(FBloc.ImportAutoASCII[tiaStage], FPair.ImportAutoASCII[tiaStage], import);

    auto ical = ToutAutre<TParametresExportAutoICAL>();
    ical.NomFichier = u"a";
    ical.Extension = u".ical";
    ical.NomFichierAvecUID = true;
    ical.NomFichierAvecCleUnique = false;
    Envoyer(FBloc.ExportAutoICAL[ClasseImp], FPair.ExportAutoICAL[ClasseImp], ical);
    // Only the element assigned may change in the pair; this one still has its defaults.
    EXPECT_EQ(FPair.ExportAutoICAL[TDImp].Get(), TParametresExportAutoICAL());

    // A braced list has no type of its own, so T comes from the two Tache arguments.
    Envoyer(FBloc.Sauvegarde, FPair.Sauvegarde, {false, 12, u"D:\\S", 45'000});
    Envoyer(FBloc.Archivage, FPair.Archivage, {false, true, 0.5, 3, u"D:\\A", 45'000});
    EXPECT_THAT(FTemoin->Entendu(), ElementsAre("copie", "envoi 0", "copie", "envoi 5", "copie", "envoi 3", "copie",
                                                "envoi 4", "copie", "envoi 6", "copie", "envoi 1", "copie", "envoi 2"));
}

TEST_F(ParametresTaches, SeulCeQuiChangeEstEnvoye) {
    TParametresImportAutoASCII chezLePair;
    chezLePair.Repertoire = u"D:\\Ailleurs";
    // The pair starts with another folder. In the record assigned to FBloc only the hour differs,
    // so only the hour is sent and this folder survives.
    FPair.ImportAutoASCII[tiaPromotion] = chezLePair;

    TParametresImportAutoASCII tache;
    tache.Heure = 0.5;
    FBloc.ImportAutoASCII[tiaPromotion] = tache;
    // A day has 86400000 milliseconds, so this adds 0.4 of one. Such a difference counts as no
    // change, and the pair stays at 0.5.
    tache.Heure += 0.4 / 86'400'000;
    FBloc.ImportAutoASCII[tiaPromotion] = tache;
    EXPECT_THAT(FTemoin->Entendu(), ElementsAre("copie", "envoi 4"));
    EXPECT_EQ(FPair.ImportAutoASCII[tiaPromotion]->Heure, 0.5);
    EXPECT_EQ(FPair.ImportAutoASCII[tiaPromotion]->Repertoire, u"D:\\Ailleurs");

    // This setting is copied but not sent.
    FBloc.FrequenceSauvegardeAutomatique = 3;
    EXPECT_THAT(FTemoin->Entendu(), ElementsAre("copie"));
}

TEST_F(ParametresTaches, CeQuUneVersionPlusRecenteEnvoieEstIgnore) {
    TDictionnaireParametres parametres;
    parametres.Ajouter(u"AC", true);
    // Cut to a byte, 256 + FE_HeureFixe would look like FE_HeureFixe. The value must be refused
    // whole, while AC beside it is taken.
    parametres.Ajouter(u"FR", Cardinal(256 + FE_HeureFixe));
    parametres.Ajouter(u"NOUVEAU", 1);
    FBloc.Affecter(0, parametres);
    EXPECT_TRUE(FBloc.ExportAutoVindalor->Actif);
    EXPECT_EQ(FBloc.ExportAutoVindalor->Frequence, FE_Fermeture);
}

TEST_F(ParametresTaches, ParDefaut) {
    const TDateTime jour = EncoderDate(2024, 9, 2);
    // Archive hours count from midnight of that day, so 32 is 8 o'clock the next morning. At 7 the
    // archive is still due at 8; at 8 exactly it already moves to the next day.
    struct {
        double Heure, Archivage;
    } const cas[] = {{7, 8}, {8, 32}, {9, 32}};
    for (auto& [heure, archivage] : cas) {
        HorlogeArretee horloge(jour + heure / 24);
        FBloc.Initialiser();
        EXPECT_NEAR(FBloc.Archivage->DateProchainArchivage, jour + archivage / 24, 1e-6) << heure;
        EXPECT_NEAR(FBloc.Sauvegarde->DateProchaineSauvegarde, jour + (heure + 4) / 24, 1e-6);
        EXPECT_NEAR(FBloc.DateProchaineSauvegardeAutomatique.Get(), jour + (heure + 1) / 24, 1e-6);
    }
    EXPECT_EQ(FBloc.Sauvegarde->RepertoireSauvegarde, u"D:\\Data\\Sauvegardes_Base 2013 ");
    EXPECT_EQ(FBloc.Archivage->RepertoireArchivage, u"D:\\Data\\Archives_Base 2013 ");
    EXPECT_EQ(FBloc.RepertoireSauvegardeAutomatique.Get(), u"D:\\Data\\");
    EXPECT_EQ(FBloc.ExportAutoASCII[teaEnseignant]->NomFichier, u"EXPAUTO_Enseignants");
    EXPECT_EQ(FBloc.ExportAutoASCII[teaStage]->NomFichier, u"EXPAUTO_Stages");
}

}  // namespace
