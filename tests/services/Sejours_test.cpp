// The memberships of students: the program's side of sejours_test.py. Each line of the standard input is a verb and numbers,
// dates being days; the answer is 1, or 0 for a refusal, and then all periods and all links between two classes.
#include <iostream>
#include <sstream>

#include "interfaces/students/ServiceSy_Eleve.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "services/PlanningAvecServices.h"

namespace {

struct Sejours : PlanningAvecServices {
    Sejours() {
        Base->Parametres<TParametresConfiguration>().GestionParEleves = true;
        Base->Parametres<TParametresConfiguration>().LienSelonAutresClasses = true;
        for (Cardinal lien : Xi<TXiLiensPartie>().TousLesNumeros())
            Xi<TXiLiensPartie>().Supprimer(lien);
    }

    Cardinal Relation(Cardinal AEleve, Cardinal ARessource, Integer ARang) {
        Numeros relations = Xi<TXiRelationRessourceEleve>().RelationsEleveRessource(AEleve, ARessource);
        std::ranges::sort(relations, {}, [&](Cardinal A) { return Lire<TXiRelationRessourceEleve>(A).DateEntree; });
        return relations.at(ARang);
    }

    void Changer(const std::string& AVerbe, Cardinal AEleve, Cardinal ARessource, Integer ADate, Integer ARang) {
        Ref<IServiceEleve> eleves = Service<IServiceEleve>();
        Cardinal numero = 0;
        if (AVerbe == "inserer")
            eleves->InsererDansLaRessource(AEleve, ARessource, ADate, numero);
        else if (AVerbe == "sortir")
            eleves->ModifierPromotionsTableau(Numeros{AEleve}, ADate, {}, {}, {}, Numeros{ARessource},
                                              OOT_AnnulerSiErreur);
        else if (AVerbe == "entree")
            eleves->ModifierDateEntreeDansLaPromoEleve(Relation(AEleve, ARessource, ARang), ADate);
        else if (AVerbe == "sortie")
            eleves->ModifierDateSortieDansLaPromoEleve(Relation(AEleve, ARessource, ARang), ADate);
        else if (AVerbe == "retirer")
            eleves->SupprimerTableauRelationsRessourceEleve(Numeros{Relation(AEleve, ARessource, ARang)},
                                                            OOT_AnnulerSiErreur);
        else
            FAIL() << AVerbe;
    }
};

TEST_F(Sejours, DISABLED_RepondAuScript) {
    std::string ligne, verbe;
    while (std::getline(std::cin, ligne)) {
        std::istringstream mots(ligne);
        Integer eleve = 0, ressource = 0, date = 0, rang = 0;
        mots >> verbe >> eleve >> ressource >> date >> rang;
        bool accepte = true;
        const std::string avant = Etat();
        try {
            Changer(verbe, eleve, ressource, date, rang);
        } catch (const EResultat&) {
            accepte = false;
            EXPECT_EQ(Etat(), avant);
        }
        std::cout << "\n= " << accepte;
        for (Cardinal numero : Xi<TXiRelationRessourceEleve>().TousLesNumeros()) {
            const TypeRelationRessourceEleve& relation = Lire<TXiRelationRessourceEleve>(numero);
            std::cout << " s," << relation.NumeroEleve << ',' << relation.NumeroRessource << ','
                      << Integer(relation.DateEntree) << ',' << Integer(relation.DateSortie);
        }
        for (Cardinal numero : Xi<TXiLiensPartie>().TousLesNumeros())
            std::cout << " l," << Lire<TXiLiensPartie>(numero).NumeroRessource1 << ','
                      << Lire<TXiLiensPartie>(numero).NumeroRessource2;
        std::cout << '\n';
    }
}

}  // namespace
