#include "netbase/forms/NetTable.h"
#include "objects/tables/resources/TableSy_Site.h"

TEXTE_TRADUISIBLE(NetTableSy_Site, SitePrincipal, u"Principal");

struct TGestionnaireArticlesInitiauxSite : TGestionnaireArticlesInitiauxSy {
    void AssurerArticlesPermanents(bool AInterdireCreation) override {
        TXiSite& sites = Xi<TXiSite>();
        if (AInterdireCreation || sites.SiteParDefaut(SitePourModele))
            return;
        TypeSite principal{.Nom = RS_SitePrincipal.Texte(), .Couleur = clBtnFace, .EstParDefaut = true};
        sites.Creer(principal);
    }
};

struct TNetSite : NetTable<TypeSite> {
    // clang-format off
    Forme Courante{*this, 71, {"Ident", "Nom", "Couleur", "EstParDefaut"}};
    Forme Avant8_0_6{*this, Avant(8, 0, 6), 70, {"Ident", "Nom", "Couleur"}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 39, {"Ident", Ansi("Nom", 30), "Couleur"}};

    Sql Export{*this, "SYV_SITE",
        {{"IDENT", "Ident", NonNul}, {"NOM", "Nom", 30, NonNul}, {"COULEUR", "Couleur", EnCouleur},
         {"PARDEFAUT", "EstParDefaut"}},
        {ClePrimaire("PK_SYV_SITE"), IndexUnique("IX_SYV_SITE", {"NOM"})}};

    ArticlesInitiaux<TGestionnaireArticlesInitiauxSite> Initiaux{*this};
    // clang-format on

    void ApresLecture(TypeSite& ASite, LectureArticle&) override {
        if (LitAuPlus(Avant8_0_6))
            ASite.EstParDefaut = ASite.Nom == RS_SitePrincipal.Texte();
    }
};
CLASSE_NET_TABLE(TNetSite, TXiSite, "SITE", 5, 0, 0, 0)
