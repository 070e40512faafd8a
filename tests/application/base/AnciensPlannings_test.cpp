// The program's side of anciens_plannings_test.py: opens plannings of older versions.
#include "application/base/I_EcransPlanning.h"
#include "application/base/PlanningVerifie.h"
#include "foundation/messages/GestionMessageSimpleSansEcran.h"
#include "foundation/messages/PileGestionMessageSimple.h"
#include "netbase/lifecycle/ParametrageCreationBase.h"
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

// The version that wrote it can still open it.
TEST_F(AnciensPlannings, LeFichierDUneAncienneVersionEstGardeTelQuel) {
    struct Dialogue : Implemente<TObjetInterfacable, IDialogueFichiers> {
        std::optional<Chaine> ChoisirFichierPourSauvegarde(VueChaine, VueChaine, VueChaine, VueChaine) override {
            return Reponse;
        }
        Chaine Reponse = u"\\Nouveau.syv";
    };
    Ref<Dialogue> dialogue = Creer<Dialogue>();
    const Publiee<IDialogueFichiers> publie{dialogue};
    auto courant = [] { return CreerGestionnaireFichier({}, *GetNetBaseCourante()); };
    Ref<TParametrageCreationBase> grille = Creer<TParametrageCreationBase>();
    ASSERT_TRUE(CreerGestionnaireFichier({}, GetListeNetBases().Instancier(0))->CreerBase(u"\\Lycee.syv", *grille));
    courant()->Fermer();
    Octets ancien = *LireFichier(u"\\Lycee.syv");
    ancien[268] = 4;  // version 10.0.4
    RemplacerFichier(u"\\Lycee.syv", ancien);

    ASSERT_TRUE(CreerGestionnaireFichier(u"\\Lycee.syv", GetListeNetBases().Instancier(0))->Ouvrir(false));
    ASSERT_TRUE(courant()->EnregistrerSous({})) << Journal->Texte;
    EXPECT_EQ(LireFichier(u"\\Lycee_V_10_0_4.syv"), ancien);

    dialogue->Reponse = u"\\Encore.syv";
    ASSERT_TRUE(courant()->EnregistrerSous({})) << Journal->Texte;
    EXPECT_FALSE(FichierExiste(u"\\Nouveau_V_10_0_4.syv"));
}
