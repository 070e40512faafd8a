#include <iostream>

#include "Fenetres.h"
#include "platform/text/Texte.h"
#include "printing/CibleRapportImprimante.h"
#include "printing/Rapport.h"

namespace {

// Five pages, the second and the fourth of which lie across.
class TImprimableEnCinqPages : public TImprimable {
    void Vider() override { FPage = 1; }
    bool Imprimer(TBlocImpression& ABloc, bool) override {
        return EcrireLignes(ABloc, TableauChaine{Formater(u"Feuille%d", FPage)});
    }
    void Avancer() override { ++FPage; }
    bool EstEpuise() const override { return FPage > 5; }
    TPrinterOrientation GetOrientationCourante() const override { return FPage % 2 ? poPortrait : poLandscape; }
    Chaine NouveauDocument(Integer ANumeroPage) const override { return ANumeroPage < 3 ? u"TD 1" : u"TD 2"; }

    Integer FPage = 1;
};

}  // namespace

// The other side of imprimante_test.py, which is the printer. Each line holds the paper, the copies, the range of pages and
// whether each document is a job; the answer is what the user is told.
TEST(Imprimante, DISABLED_RepondAuScript) {
    Integer papier, copies, premiere, derniere, parDocument;
    while (std::cin >> papier >> copies >> premiere >> derniere >> parDocument) {
        TRapport rapport;
        TCibleRapportImprimante cible(rapport);
        rapport.SetCibleRapport(&cible, impCibleImprimante);
        rapport.AjouterImprimable(std::make_unique<TImprimableEnCinqPages>());
        rapport.Options.NomDuJob = u"Semaine d'été";
        cible.OptionsImprimante().FormatPapier = SmallInt(papier);
        cible.OptionsImprimante().NbCopies = copies;
        cible.OptionsImprimante().UnDocumentParRessource = parDocument;
        std::string reponse;
        try {
            rapport.LancerApercu();
            rapport.SetRangePage(premiere, derniere);
            reponse = rapport.Lancer() ? "imprimé" : "rien";
            EXPECT_EQ(rapport.NumeroDernierePage(), 5);  // the preview is still open
        } catch (const Exception& e) {
            reponse = EnUtf8(e.Message());
        }
        std::cout << "\n= " << reponse << std::endl;
    }
}
