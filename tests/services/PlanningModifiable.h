#pragma once
// The planning of tests/rules/Faculte.h, with the services that change it, for an administrator.
#include "objects/parameters/ParametresSy_Configuration.h"
#include "rules/Faculte.h"
#include "services/ProxiesServicesLocauxSy.h"
#include "transport/services/CopieDEssai.h"
#include "users/BaseUtilisateursDEssai.h"

struct PlanningModifiable : Faculte {
    struct Administrateur : BaseUtilisateursDEssai {
        Administrateur() { GetGestionUtilisateurConnecte()->SetUtilisateurConnecte(AutoriseModif, 0, 11, 0); }
        void TestBody() override {}
    };

    PlanningModifiable() { NetBase->SetProxiesLocaux(std::make_unique<TProxiesServicesLocauxSy>(*Base, *NetBase)); }

    template <class I>
    Ref<I> Service() const {
        return GetService<I>(*NetBase->GetProxiesLocaux());
    }

    const Administrateur Connecte;
    const std::unique_ptr<TNetBaseDesAppels> NetBase =
        CreerUnique<TNetBaseDesAppels>(TypeCreationNetBase{.BaseXi = Base.get()});
};
