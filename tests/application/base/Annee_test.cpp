// The program's side of annee_test.py: opens a base file, moves the year by some weeks, and saves the planning beside it.
#include <iostream>

#include "application/base/PlanningDuServeur.h"
#include "interfaces/parameters/ServiceSy_ParametresTemps.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_DisponibiliteCours.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/staff/TableSy_QuotitesProfesseur.h"
#include "transport/services/ProxyServiceInvocable.h"

namespace {

class Annee : public PlanningDuServeur {
protected:
    // What the stand-in's planning lacks.
    static void Completer() {
        TypeQuotitesProfesseur quotites{.NumeroProfesseur = Xi<TXiRessource>().RessourcesDuGenre(Professeur).at(0)};
        for (Cardinal semaine : DomaineAnnee)
            quotites.Quotites.SetValeur(semaine, Integer(semaine * 100));
        Xi<TXiQuotitesProfesseur>().Creer(quotites);
        Cardinal cours = Xi<TXiCours>().TousLesNumeros().back();
        for (TypeDomaine semaines : {TypeDomaine{1, 2}, {2, 3, 50}, {51, 52}}) {
            TypeDisponibiliteCours voeu{.NumeroCours = cours, .PlaceFin = 3, .DomaineDisponibilite = semaines};
            Xi<TXiDisponibiliteCours>().Creer(voeu);
        }
    }
    static void Copier(const std::string& AFichier) {
        ASSERT_TRUE(CreerGestionnaireFichier({}, *GetNetBaseCourante())->CopierBase(u"\\Copie.syv", false, {}));
        std::filesystem::rename(DossierProgramme() + "/Copie.syv", AFichier);
    }
};

TEST_F(Annee, DISABLED_RepondAuScript) {
    std::string fichier;
    Integer decalage = 0;
    while (std::cin >> fichier >> decalage) {
        std::filesystem::rename(fichier, DossierProgramme() + "/Annee.syv");
        ASSERT_TRUE(CreerGestionnaireFichier(u"\\Annee.syv", GetListeNetBases().Instancier(0))->Ouvrir(false))
            << Journal->Texte;
        Completer();
        Copier(fichier + ".avant");
        TDateTime date = BaseXiSy().Parametres<TParametresTemps>().PremiereDate.Get() + 7 * decalage;
        GetService<IServiceParametresTemps>(*GetNetBaseCourante()->GetProxiesLocaux())
            ->ModifierPremiereDate(date, decalage);
        Copier(fichier + ".apres");
        CreerGestionnaireFichier({}, *GetNetBaseCourante())->Fermer();
    }
}

}  // namespace
