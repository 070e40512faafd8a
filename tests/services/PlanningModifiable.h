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

        // From now on somebody is connected whose group has these alone.
        void DonnerDroits(TypeEnsembleDroits ADroits) {
            ADroits.Ajouter({54});  // or older rights would imply newer ones
            TypeGroupeUtilisateurs groupe = *Groupes.GetArticle(Modification);
            groupe.Droits = EnsembleDroitsVersTableau(ADroits);
            Groupes.ModifierArticle(Modification, groupe);
            if (!Affectations.NbArticles())
                Affecter(*Base, 1, Claire, Lettres, Modification);
            GetGestionUtilisateurConnecte()->SetUtilisateurConnecte(AutoriseModif, 0, 13, 0);
            MettreAJourGlobalesTablesXi(true);
        }
    };

    PlanningModifiable() { NetBase->SetProxiesLocaux(std::make_unique<TProxiesServicesLocauxSy>(*Base, *NetBase)); }

    template <class I>
    Ref<I> Service() const {
        return GetService<I>(*NetBase->GetProxiesLocaux());
    }

    Administrateur Connecte;
    const std::unique_ptr<TNetBaseDesAppels> NetBase =
        CreerUnique<TNetBaseDesAppels>(TypeCreationNetBase{.BaseXi = Base.get()});
};
