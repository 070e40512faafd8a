#include "netbase/forms/NetTable.h"
#include "objects/tables/resources/TableSy_Site.h"
#include "objects/tables/resources/TableSy_TrajetSite.h"

// The ways from the default site to each of the others, and back.
struct TGestionnaireArticlesInitiauxTrajetSite : TGestionnaireArticlesInitiauxSy {
    void AssurerArticlesPermanents(bool AInterdireCreation) override {
        Cardinal defaut = Xi<TXiSite>().SiteParDefaut(SitePourModele);
        if (AInterdireCreation || !defaut)
            return;
        for (Cardinal site : Xi<TXiSite>().TousLesNumeros()) {
            if (site == defaut)
                continue;
            Assurer({.NumeroSiteA = defaut, .NumeroSiteB = site});
            Assurer({.NumeroSiteA = site, .NumeroSiteB = defaut});
        }
    }

    void Assurer(TypeTrajetSite ATrajet) const {
        TXiTrajetSite& trajets = Xi<TXiTrajetSite>();
        if (!trajets.ParSitesAB.Chercher(ATrajet))
            trajets.Creer(ATrajet);
    }
};

// clang-format off
struct TNetTrajetSite : NetTable<TypeTrajetSite> {
    Forme Courante{*this, 16, {"Ident",
        IdentDe("NumeroSiteA", Table<TXiSite>, Obligatoire),
        IdentDe("NumeroSiteB", Table<TXiSite>, Obligatoire), "DureeTrajet"}};

    Sql Export{*this, "SYV_TRAJETSITE",
        {{"IDENT", "Ident", NonNul}, {"IDENTSITEA", "NumeroSiteA", NonNul, CleEtrangere("FK_TRAJETSITESITEA")},
         {"IDENTSITEB", "NumeroSiteB", NonNul, CleEtrangere("FK_TRAJETSITESITEB")}, {"DUREETRAJET", "DureeTrajet"}},
        {ClePrimaire("PK_SYV_TRAJETSITE"), IndexUnique("IX_SYV_TRAJETSITE", {"IDENTSITEA", "IDENTSITEB"})}};

    ArticlesInitiaux<TGestionnaireArticlesInitiauxTrajetSite> Initiaux{*this};
};
// clang-format on
CLASSE_NET_TABLE(TNetTrajetSite, TXiTrajetSite, "TRAJETSITE", 5, 0, 0, 0)
