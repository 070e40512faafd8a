#include "http/journals/CustomJournal.h"

#include <gtest/gtest.h>

#include <thread>

#include "DisquePlein.h"
#include "Dossier.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

namespace {

constexpr VueChaine Dossier = u"\\Journaux\\Traces\\";

class TJournalQuotidien : public TCustomJournal {
public:
    using TCustomJournal::TCustomJournal;
    Chaine GetTypeMime() const override { return u"text/plain"; }
    Chaine GetNomFichierCourant() const override { return GetCheminFichier(FormaterDate(u"yyyy-mm-dd", Maintenant())); }

protected:
    Chaine GetEnteteFichier() const override { return u"\uFEFF--\r\n"; }
};

Ref<TJournalQuotidien> CreerJournal(VueChaine ANom = u"Traces", Integer ATailleMaximaleMo = 0) {
    return Creer<TJournalQuotidien>(Chaine(ANom), Chaine(Dossier) + u".txt", true, ATailleMaximaleMo, true);
}

std::string Lire(VueChaine ANom) {
    Octets contenu = LireFichier(Chaine(Dossier).append(ANom)).value_or(Octets());
    return {contenu.begin(), contenu.end()};
}

struct CustomJournal : testing::Test {
    DossierDEssai Racine;
    HorlogeArretee Horloge{EncoderDate(2024, 3, 1) + 0.99};
};

TEST_F(CustomJournal, UnFichierParJour) {
    CreerJournal()->Ecrire(u"un");
    auto journal = CreerJournal();
    journal->Ecrire(u"deux é");
    Horloge.Avancer(3600);
    journal->Ecrire(u"trois");
    CreerDossier(Chaine(Dossier) + u"x.txt");
    RemplacerFichier(Chaine(Dossier) + u"x.log", {});
    EXPECT_EQ(journal->GetListeFichiers(), (TableauChaine{u"2024-03-01.txt", u"2024-03-02.txt"}));
    EXPECT_EQ(Lire(u"2024-03-01.txt"), "\uFEFF--\r\nun\r\ndeux é\r\n");
    EXPECT_EQ(Lire(u"2024-03-02.txt"), "\uFEFF--\r\ntrois\r\n");

    journal->EffacerFichier(u"2024-03-02");
    EXPECT_EQ(journal->GetListeFichiers().size(), 1u);
    journal->Ecrire(u"quatre");
    SupprimerFichier(Chaine(Dossier) + u"2024-03-02.txt");  // by somebody else
    journal->Ecrire(u"cinq");
    EXPECT_EQ(Lire(u"2024-03-02.txt"), "\uFEFF--\r\ncinq\r\n");
}

TEST_F(CustomJournal, UnDisquePleinSeDit) {
    auto journal = CreerJournal();
    testing::internal::CaptureStderr();
    {
        DisquePlein disque(1000);
        journal->Ecrire(Chaine(2000, u'x'));
    }
    EXPECT_NE(testing::internal::GetCapturedStderr().find(EnUtf8(MessageSysteme(EFBIG))), std::string::npos);
}

TEST_F(CustomJournal, LesPlusAnciensFichiersPartentQuandUnAutreCommence) {
    for (auto [nom, mo] : {std::pair(u"2024-02-27.txt", 3), {u"2024-02-28.txt", 2}, {u"2024-02-29.txt", 2}})
        RemplacerFichier(Chaine(Dossier) + nom, Octets(std::size_t(mo) << 20));
    CreerJournal()->Ecrire(u"sans limite");
    EXPECT_EQ(CreerJournal()->GetListeFichiers().size(), 4u);

    auto journal = CreerJournal(u"Traces", 5);
    journal->Ecrire(u"le fichier du jour existe");
    EXPECT_EQ(journal->GetListeFichiers().size(), 4u);
    Horloge.Avancer(86'400);
    journal->Ecrire(u"x");
    EXPECT_EQ(journal->GetListeFichiers(),
              (TableauChaine{u"2024-02-28.txt", u"2024-02-29.txt", u"2024-03-01.txt", u"2024-03-02.txt"}));
}

TEST_F(CustomJournal, ParSonNomEtDePlusieursFils) {
    auto journal = CreerJournal(), homonyme = CreerJournal();
    EXPECT_EQ(TCustomJournal::TrouverJournal(u"Traces").Get(), journal.Get());
    EXPECT_FALSE(TCustomJournal::TrouverJournal(u"traces"));
    TCustomJournal::EcrireDansJournal(u"Inconnu", u"rien");
    journal->SetActif(false);
    TCustomJournal::EcrireDansJournal(u"Traces", u"rien");
    EXPECT_EQ(Lire(u"2024-03-01.txt"), "");
    journal->SetActif(true);

    auto travail = [] {
        for (int i = 0; i < 200; ++i)
            TCustomJournal::EcrireDansJournal(u"Traces", u"0123456789");
    };
    std::thread fil(travail);
    travail();
    fil.join();
    std::string attendu = "\uFEFF--\r\n";
    for (int i = 0; i < 400; ++i)
        attendu += "0123456789\r\n";
    EXPECT_EQ(Lire(u"2024-03-01.txt"), attendu);

    journal = nullptr;
    EXPECT_EQ(TCustomJournal::TrouverJournal(u"Traces").Get(), homonyme.Get());
}

TEST_F(CustomJournal, UnePanneNArreteRien) {
    RemplacerFichier(u"\\Journaux", {});
    auto journal = CreerJournal();
    journal->Ecrire(u"perdu");
    journal->Ecrire(u"perdu");
    SupprimerFichier(u"\\Journaux");
    journal->Ecrire(u"écrit");
    EXPECT_EQ(Lire(u"2024-03-01.txt"), "\uFEFF--\r\nécrit\r\n");
}

}  // namespace
