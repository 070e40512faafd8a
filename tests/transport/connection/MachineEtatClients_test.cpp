#include <gtest/gtest.h>

#include "Dossier.h"
#include "transport/connection/ImplMachineEtatClients.h"

namespace {

class TMachineTemoin : public TImplMachineEtatClients {
public:
    using TImplMachineEtatClients::TImplMachineEtatClients;

    std::vector<int> Entres;

protected:
    void Entrer(TypeEtatClient AEtat) override { Entres.push_back(AEtat); }
};

struct MachineEtatClients : testing::Test {
    std::vector<int> Parcours(std::initializer_list<int> ADemandes) {
        for (int etat : ADemandes)
            Machine->DemanderPassage(TypeEtatClient(etat));
        while (Boucle.TraiterMessageEnAttente()) {
        }
        return std::exchange(Machine->Entres, {});
    }

    DossierDEssai Dossier;
    TBoucle Boucle;
    Ref<TMachineTemoin> Machine = Creer<TMachineTemoin>(Boucle);
};

TEST_F(MachineEtatClients, EntreDansLesEtatsDemandesSansSeRepeter) {
    EXPECT_EQ(Parcours({0, 3, 4, 4, 3}), std::vector({3, 4, 3}));
    Machine->ForcerChangementEtatClient();
    Machine->ForcerChangementEtatClient();
    EXPECT_EQ(Parcours({}), std::vector({3}));
}

TEST_F(MachineEtatClients, UnEchecEffaceCeQuiLePrecedeEtCeQuiLeSuit) {
    EXPECT_EQ(Parcours({27}), std::vector({27}));
    EXPECT_EQ(Parcours({28, 0, 29}), std::vector({0}));
    EXPECT_EQ(Parcours({1, 2}), std::vector({1, 2}));
}

TEST_F(MachineEtatClients, NAvancePasPendantUneAttenteNiApresLArret) {
    Machine->PasserLogue();
    EXPECT_FALSE(Boucle.AttendreQue([&] { return !Machine->Entres.empty(); }, 10));
    Machine->Arreter();
    EXPECT_TRUE(Parcours({2}).empty());
}

}  // namespace
