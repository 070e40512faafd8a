// The program's side of anciens_plannings_test.py: opens plannings of older versions.
#include "application/base/PlanningVerifie.h"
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
