// Small lists and settings, and what they refuse.
#include "interfaces/courses/ServiceSy_Ponderation.h"
#include "interfaces/establishment/ServiceSy_DemiPension.h"
#include "interfaces/establishment/ServiceSy_Province.h"
#include "objects/parameters/ParametresSy_DemiPension.h"
#include "objects/tables/establishment/TableSy_Province.h"
#include "services/PlanningAvecServices.h"

namespace {

using ListesDuPlanning = PlanningAvecServices;

TEST_F(ListesDuPlanning, UnePonderationEstUneFractionDAuPlusDix) {
    Ref<IServicePonderation> service = Service<IServicePonderation>();
    Cardinal numero = 0;
    // 11/1 is above ten. 1,000,000/200,000 is only 5, yet it is refused, so the terms are limited
    // as well as their ratio; the last has a zero denominator.
    for (auto [numerateur, denominateur] : {std::pair(11, 1), {1'000'000, 200'000}, {1, 1'000'000}, {1, 0}})
        EXPECT_THROW(service->CreerPonderation(numerateur, denominateur, numero), EResultat) << numerateur;
    // Exactly ten is still accepted.
    service->CreerPonderation(10, 1, numero);
    // A course now uses the weighting, which therefore can't be deleted.
    Changer<TXiCours>(Poser(0, Semaines(1, 1), {}), [&](TypeCours& ACours) { ACours.NumeroPonderationT2 = numero; });
    EXPECT_THROW(service->SupprimerPonderation(numero), EResultat);
    // The weighting that stands for one can't be changed.
    EXPECT_THROW(service->ModifierPonderation(Xi<TXiPonderation>().NumeroPonderationUnite, 1, 2), EResultat);
}

TEST_F(ListesDuPlanning, LaDemiPensionSuitCeuxQuElleConcerne) {
    Ref<IServiceDemiPension> service = Service<IServiceDemiPension>();
    TParametresDemiPension& reglages = Base->Parametres<TParametresDemiPension>();
    // Activation follows the set of genres: on when it holds one, off when it is empty.
    service->ModifierGenresRessources({EleveEx});
    EXPECT_TRUE(reglages.Activation);
    service->ModifierGenresRessources({});
    EXPECT_FALSE(reglages.Activation);

    // Pauses are counted from 1, so pause 4 is Pauses[3]. 255 is the last place accepted.
    service->ModifierPausePlace(4, 255);
    EXPECT_EQ(reglages.Pauses[3].Place, 255);
    EXPECT_THROW(service->ModifierPausePlace(4, 256), EResultat);
    // The numbers just outside the range, on either side of 1 to 4.
    for (Byte pause : {0, 5})
        EXPECT_THROW(service->ModifierPauseActive(pause, true), EResultat);
}

TEST_F(ListesDuPlanning, UneProvinceResteTantQuUneAdresseLaNomme) {
    Cardinal province = 0;
    Service<IServiceProvince>()->Creer(u"Québec", province);
    Changer<TXiEleve>(Alice, [&](TypeEleve& A) { A.Adresse.NumeroProvince = province; });
    // Refused while Alice's address names the province; once that number is back to 0, the same
    // call succeeds.
    EXPECT_THROW(Service<IServiceProvince>()->Supprimer(province), EResultat);
    Changer<TXiEleve>(Alice, [&](TypeEleve& A) { A.Adresse.NumeroProvince = 0; });
    Service<IServiceProvince>()->Supprimer(province);
    EXPECT_EQ(Xi<TXiProvince>().NbArticles(), 0u);
}

}  // namespace
