// The absences of a student, beside a plain table of the reason at each place of the year.
#include <random>

#include "interfaces/students/ServiceSy_AbsenceEleve.h"
#include "objects/tables/documents/TableSy_LettreType.h"
#include "objects/tables/students/TableSy_AbsenceEleve.h"
#include "objects/tables/students/TableSy_MotifAbsence.h"
#include "services/PlanningAvecServices.h"

namespace {

struct Absences : PlanningAvecServices {
    Absences() {
        for (const Char* motif : {u"Maladie", u"Grève", u"Stage"})
            Motifs.push_back(Ajouter<TXiMotifAbsence>({.Libelle = motif, .EstJustifie = motif[0] == u'M'}));
    }
    // "M 1:2-1:5 r1 2" for one that is settled, about which two letters have gone.
    std::string Toutes() const {
        std::string toutes;
        for (Cardinal numero : Xi<TXiAbsenceEleve>().AbsencesDeLEleve(Alice)) {
            const TypeAbsenceEleve& a = Lire<TXiAbsenceEleve>(numero);
            toutes += EnUtf8(Formater(u"%s %d:%d-%d:%d r%d %d, ",
                                      Lire<TXiMotifAbsence>(a.NumeroMotifAbsence).Libelle.substr(0, 1), a.SemaineDebut,
                                      a.PlaceDebut, a.SemaineFin, a.PlaceFin, a.Reglee, a.CompteurLettresEnvoyees));
        }
        return toutes;
    }

    const Ref<IServiceAbsenceEleve> Service = PlanningAvecServices::Service<IServiceAbsenceEleve>();
    Numeros Motifs;
};

TEST_F(Absences, CellesDUnMotifSeRejoignentEtCoupentLesAutres) {
    Service->AjouterPeriode(Alice, 1, 4, 1, 8, false, Motifs[0]);
    Service->ModifierCompteurLettresEnvoyees(Xi<TXiAbsenceEleve>().AbsencesDeLEleve(Alice)[0], 2);
    Service->AjouterPeriode(Alice, 1, 2, 1, 5, false, Motifs[0]);
    EXPECT_EQ(Toutes(), "M 1:2-1:8 r0 2, ");
    Service->AjouterPeriode(Alice, 1, 5, 1, 6, true, Motifs[1]);
    EXPECT_EQ(Toutes(), "M 1:2-1:4 r0 2, G 1:5-1:6 r1 0, M 1:7-1:8 r0 0, ");

    // The second and the third are joined to the first before their turn.
    Numeros absences = Xi<TXiAbsenceEleve>().AbsencesDeLEleve(Alice);
    EXPECT_FALSE(Service->ModifierMotifAbsenceTableau(absences, Motifs[0], OOT_AnnulerSiErreur));
    EXPECT_EQ(Toutes(), "M 1:2-1:8 r1 2, ");
    EXPECT_THROW(Service->ModifierReglementTableau(Numeros{99}, true, OOT_AnnulerSiErreur), EResultat);

    std::string avant = Etat();
    EXPECT_THROW(Service->AjouterPeriode(99, 1, 1, 1, 2, false, 0), EExceptionArticleInexistant);
    EXPECT_THROW(Service->AjouterPeriode(Alice, 1, 1, 1, 9, false, 99), Exception);
    EXPECT_EQ(Etat(), avant);
}

TEST_F(Absences, AuHasardCommeUneTableDeMotifs) {
    constexpr Integer Places = 120;
    Base->Parametres<TParametresTemps>().DomaineVerrouillage = TypeDomaine{2, 51};
    std::mt19937 hasard(7);
    auto tirer = [&](Integer AMax) { return Integer(hasard() % Cardinal(AMax)); };
    std::map<Integer, Cardinal> attendus;
    for (Integer tour = 0; tour < 600; ++tour) {
        Integer debut = tirer(5 * Places) + (tour % 2 ? 47 * Places : 0),
                fin = std::min(debut + tirer(200), 52 * Places - 1);
        Cardinal motif = tirer(4) ? Motifs[std::size_t(tirer(3))] : 0;
        Cardinal semaineDebut = Cardinal(debut / Places + 1), semaineFin = Cardinal(fin / Places + 1);
        if (motif)
            Service->AjouterPeriode(Alice, semaineDebut, debut % Places, semaineFin, fin % Places, tirer(2), motif);
        else
            Service->SupprimerPeriode(Alice, semaineDebut, debut % Places, semaineFin, fin % Places);
        for (Integer place = debut; place <= fin; ++place) {
            Integer semaine = place / Places + 1;
            if (semaine == 2 || semaine == 51)
                continue;
            attendus.erase(place);
            if (motif)
                attendus[place] = motif;
        }

        std::map<Integer, Cardinal> trouves;
        for (Cardinal numero : Xi<TXiAbsenceEleve>().AbsencesDeLEleve(Alice)) {
            const TypeAbsenceEleve& a = Lire<TXiAbsenceEleve>(numero);
            Integer premiere = (Integer(a.SemaineDebut) - 1) * Places + a.PlaceDebut;
            Integer derniere = (Integer(a.SemaineFin) - 1) * Places + a.PlaceFin;
            auto voisine = trouves.find(premiere - 1);
            ASSERT_TRUE(voisine == trouves.end() || voisine->second != a.NumeroMotifAbsence) << tour;
            for (Integer place = premiere; place <= derniere; ++place)
                ASSERT_TRUE(trouves.emplace(place, a.NumeroMotifAbsence).second) << tour;
        }
        ASSERT_EQ(trouves, attendus) << tour;
    }
}

}  // namespace
