#include "interfaces/establishment/ServiceSy_Civilite.h"
#include "netbase/forms/NetTable.h"
#include "objects/tables/establishment/TableSy_Civilite.h"
#include "transport/services/ProxyServiceInvocable.h"

TEXTE_TRADUISIBLE(NetTableSy_Civilite, CiviliteMonsieur, u"M.");
TEXTE_TRADUISIBLE(NetTableSy_Civilite, CiviliteMademoiselle, u"Mlle");
TEXTE_TRADUISIBLE(NetTableSy_Civilite, CiviliteMadame, u"Mme");

struct TGestionnaireArticlesInitiauxCivilite : TGestionnaireArticlesInitiauxSy {
    void CreerArticlesParDefaut(Cardinal ANombreArticles) override {
        if (ANombreArticles)
            return;
        for (Chaine nom : {RS_CiviliteMonsieur, RS_CiviliteMademoiselle, RS_CiviliteMadame}) {
            Cardinal numero = Xi<TXiCivilite>().ParNom.Chercher({.Nom = nom});
            if (!numero)
                Essayer([&] { GetService<IServiceCivilite>(Base().Proxies())->Creer(nom, numero); });
        }
    }
};

// clang-format off
struct TNetCivilite : NetTable<TypeCivilite> {
    Forme Courante{*this, 8, {"Ident", "Nom"}};
    Forme Avant10_0_2{*this, Avant(10, 0, 2), 16, {"Ident", Courte("Nom", 5)}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 10, {"Ident", Ansi("Nom", 5)}};

    Sql Export{*this, "SYV_CIVILITE",
        {{"IDENT", "Ident", NonNul}, {"NOM", "Nom", 25}},
        {ClePrimaire("PK_SYV_CIVILITE"), IndexUnique("IX_SYV_CIVILITE", {"NOM"})}};

    ArticlesInitiaux<TGestionnaireArticlesInitiauxCivilite> Initiaux{*this};
};
// clang-format on
CLASSE_NET_TABLE(TNetCivilite, TXiCivilite, "CIVILITE")
