// The program's side of anciens_plannings_test.py: opens plannings of older versions.
#include "application/base/PlanningVerifie.h"
#include "foundation/messages/GestionMessageSimpleSansEcran.h"
#include "foundation/messages/PileGestionMessageSimple.h"
#include "serialisation/options/OptionsLibrairies.h"

using AnciensPlannings = PlanningVerifie;

TEST_F(AnciensPlannings, DISABLED_RepondAuScript) {
    OptionsLibrairies.netbase.verificationpostlecture = true;
    for (std::string fichier; std::getline(std::cin, fichier);) {
        Journal->Texte.clear();
        Ouvrir(fichier);
        std::cerr << fichier << "\n" << Journal->Texte;
        Verifier(fichier, AvecExtraction);
        Copier(fichier);
        CreerGestionnaireFichier({}, *GetNetBaseCourante())->Fermer();
    }
}

// Whoever won't lose requests keeps his file as it is.
TEST_F(AnciensPlannings, DISABLED_Refuse) {
    struct TRefus : TGestionMessageSimpleSansEcran {
        ReponseMessage AfficherMessage(const TypeMessageSimple& AMessage) override {
            std::cerr << EnUtf8(AMessage.Texte) << "\n";
            return ReponseMessage::Non;
        }
    };
    const Publiee<IPileGestionMessageSimple> messages{Creer<TPileGestionMessageSimple>(Creer<TRefus>())};
    std::string fichier;
    std::getline(std::cin, fichier);
    std::filesystem::rename(fichier, DossierProgramme() + "/Planning.syv");
    EXPECT_FALSE(CreerGestionnaireFichier(u"\\Planning.syv", GetListeNetBases().Instancier(0))->Ouvrir(false));
    std::filesystem::rename(DossierProgramme() + "/Planning.syv", fichier);
}
