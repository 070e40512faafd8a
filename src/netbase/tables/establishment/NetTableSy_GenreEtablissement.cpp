#include "interfaces/establishment/ServiceSy_GenreEtablissement.h"
#include "netbase/forms/NetTable.h"
#include "objects/tables/establishment/TableSy_GenreEtablissement.h"
#include "transport/services/ProxyServiceInvocable.h"

TEXTE_TRADUISIBLE(NetTableSy_GenreEtablissement, CentreDeFormation, u"Centre de formation");
TEXTE_TRADUISIBLE(NetTableSy_GenreEtablissement, Universite, u"Université");
TEXTE_TRADUISIBLE(NetTableSy_GenreEtablissement, Lycee, u"Lycée");

struct TGestionnaireArticlesInitiauxGenreEtablissement : TGestionnaireArticlesInitiauxSy {
    void CreerArticlesParDefaut(Cardinal ANombreArticles) override {
        if (ANombreArticles)
            return;
        for (Chaine libelle : {RS_CentreDeFormation, RS_Universite, RS_Lycee}) {
            Cardinal numero = 0;
            Essayer([&] { GetService<IServiceGenreEtablissement>(Base().Proxies())->Creer(libelle, numero); });
        }
    }
};

// clang-format off
struct TNetGenreEtablissement : NetTable<TypeGenreEtablissement> {
    Forme Courante{*this, 56, {"Ident", "Libelle"}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 30, {"Ident", Ansi("Libelle", 25)}};

    Sql Export{*this, "SYV_GENREETABLISSEMENT",
        {{"IDENT", "Ident", NonNul}, {"LIBELLE", "Libelle", 25}},
        {ClePrimaire("PK_SYV_GENREETABLISSEMENT"), IndexUnique("IX_SYV_LIBELLE", {"LIBELLE"})}};

    ArticlesInitiaux<TGestionnaireArticlesInitiauxGenreEtablissement> Initiaux{*this};
};
// clang-format on
CLASSE_NET_TABLE(TNetGenreEtablissement, TXiGenreEtablissement, "GENREETABLISSEMENT", 7, 0, 0, 0)
