#include "foundation/lifecycle/ServicesApplication.h"

#include <gtest/gtest.h>

#include <thread>

#include "foundation/tracing/ServiceVerifiables.h"

namespace {

using Services = TServicesApplication;

class TServiceDEssai : public TServiceOrvane {
public:
    TServiceDEssai(Chaine ANom, std::function<Ref<IErreur>()> ATravail)
        : TServiceOrvane(std::move(ANom)), FTravail(std::move(ATravail)) {}

protected:
    Ref<IErreur> Executer() override { return FTravail(); }

private:
    std::function<Ref<IErreur>()> FTravail;
};

TEST(ServicesApplication, ParPrioritePuisDansLOrdreDArrivee) {
    std::string journal;
    std::vector<Ref<IServiceOrvane>> services;
    for (char nom : std::string_view("abcd"))
        services.push_back(Creer<TServiceDEssai>(Chaine(1, Char(nom)), [&, nom] { return journal += nom, nullptr; }));

    EXPECT_TRUE(Services::Ajouter(services[0], Services::S_OnIdle, Services::PS_2, true));
    EXPECT_TRUE(Services::Ajouter(services[1], Services::S_OnIdle, Services::PS_1, true));
    EXPECT_TRUE(Services::Ajouter(services[2], Services::S_OnIdle, Services::PS_1, true));
    EXPECT_TRUE(Services::Ajouter(services[3], Services::S_OnIdle, Services::PS_3, false));
    Services::Invoquer(Services::S_OnIdle);
    EXPECT_EQ(journal, "bca");

    EXPECT_FALSE(Services::Ajouter(services[1], Services::S_Defaut, Services::PS_3, true));
    services[2]->SetInvoquerUneSeuleFois(true);
    journal.clear();
    Services::Invoquer(Services::S_Defaut);
    Services::Invoquer(Services::S_OnIdle);
    Services::Invoquer(Services::S_OnIdle);
    EXPECT_EQ(journal, "bcaa");

    Services::Arreter();
    for (auto& service : services) {
        EXPECT_FALSE(service->GetServiceActif());
        EXPECT_TRUE(Services::Enlever(service));
        EXPECT_FALSE(Services::Enlever(service));
    }
}

TEST(ServicesApplication, UnServiceQuiEchoueReviendraEtLaisseLeurTourAuxAutres) {
    int essais = 0, autres = 0;
    Ref<IServiceOrvane> service;
    service = Creer<TServiceDEssai>(u"echec", [&]() -> Ref<IErreur> {
        ++essais;
        EXPECT_FALSE(service->Invoquer());  // under way: not twice
        throw Exception(u"en panne");
    });
    Ref<IServiceOrvane> autre = Creer<TServiceDEssai>(u"autre", [&] { return ++autres, nullptr; });
    Services::Ajouter(service, Services::S_Defaut, Services::PS_1, true);
    Services::Ajouter(autre, Services::S_Defaut, Services::PS_1, true);

    testing::internal::CaptureStderr();
    Services::Invoquer(Services::S_Defaut);
    Services::Invoquer(Services::S_Defaut);
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "en panne\nen panne\n");
    EXPECT_EQ(essais, 2);
    EXPECT_EQ(autres, 2);
    Services::Enlever(service);
    Services::Enlever(autre);
}

class TVerifiable : public Implemente<TObjetInterfacable, IVerifiable> {
public:
    Ref<IResultat> Verifier() override { return Probleme; }
    Ref<IResultat> Probleme;
};

struct Ecouteur {
    TableauChaine Recues;
    void SurErreur(const Ref<IErreur>& AErreur) {
        for (auto& resultat : AErreur->GetResultats())
            Recues.push_back(resultat->Libelle());
    }
};

TEST(ServiceVerifiables, LesErreursSontRassembleesEtSignalees) {
    Ecouteur ecouteur;
    auto& evenement = TSingletonEvenements::Objet().Event<TErreurVerificationEvent>();
    evenement.Add(Lier<&Ecouteur::SurErreur>(&ecouteur));

    TServiceVerifiables& service = *TSingletonVerifiables::Objet().Service;
    Ref<TVerifiable> sain = Creer<TVerifiable>(), malade = Creer<TVerifiable>();
    malade->Probleme = Creer<TErreur>(u"trou");
    EXPECT_FALSE(service.Ajouter(Creer<TServiceDEssai>(u"", nullptr)));
    EXPECT_TRUE(service.Ajouter(sain));
    EXPECT_FALSE(service.Ajouter(sain));
    EXPECT_FALSE(service.Invoquer());
    EXPECT_TRUE(service.Ajouter(malade));
    // Another thread has objects of its own, none here.
    std::thread([&] { EXPECT_FALSE(service.Enlever(malade)); }).join();
    EXPECT_TRUE(service.Invoquer());
    EXPECT_EQ(ecouteur.Recues, TableauChaine{u"trou"});
    EXPECT_TRUE(service.Enlever(malade));
    EXPECT_TRUE(service.Enlever(sain));
    evenement.Remove(Lier<&Ecouteur::SurErreur>(&ecouteur));
}

TEST(StockageParThread, LesDonneesPartentApresLeurThread) {
    TStockageParThread<int> stockage;
    int& miennes = stockage.GetDonnees();
    std::thread([&] { EXPECT_NE(&stockage.GetDonnees(), &miennes); }).join();
    EXPECT_EQ(&stockage.GetDonnees(), &miennes);
    EXPECT_EQ(stockage.GetNombreThreads(), 2u);
    stockage.Nettoyer();
    EXPECT_EQ(stockage.GetNombreThreads(), 1u);
    EXPECT_EQ(&stockage.GetDonnees(), &miennes);
}

}  // namespace
