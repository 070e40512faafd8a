#include "interfaces/resources/ServiceSy_SousFamille.h"
#include "netbase/forms/NetTable.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "objects/tables/resources/TableSy_SousFamille.h"
#include "transport/services/ProxyServiceInvocable.h"

// Those that the apprenticeship mode needs.
struct TGestionnaireArticlesInitiauxSousFamille : TGestionnaireArticlesInitiauxSy {
    void AssurerArticlesPermanents(bool AInterdireCreation) override {
        Cardinal famille = Xi<TXiFamille>().NumeroFamilleCFA;
        if (!Base().Parametres<TParametresConfiguration>().ActivationCFA || !famille)
            return;
        TXiSousFamille& sousFamilles = Xi<TXiSousFamille>();
        for (const Char* nom : {u"T1", u"T2", u"T3", u"A1", u"A2"}) {
            Cardinal numero = sousFamilles.ParFamilleNom.Chercher({.NumeroFamille = famille, .Nom = nom});
            if (!numero && !AInterdireCreation)
                Essayer([&] { GetService<IServiceSousFamille>(Base().Proxies())->Creer(nom, famille, numero); });
            if (numero)
                sousFamilles.ProtegerSousFamille(numero);
        }
    }
};

// clang-format off
struct TNetSousFamille : NetTable<TypeSousFamille> {
    Champs Debut{"Ident", IdentDe("NumeroFamille", Table<TXiFamille>, Obligatoire)};

    Forme Courante{*this, 12, {Debut, "Nom"}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 39, {Debut, Ansi("Nom", 30)}};

    Sql Export{*this, "SYV_SOUSFAMILLE",
        {{"IDENT", "Ident", NonNul}, {"NOM", "Nom", 30, NonNul},
         {"IDENTFAMILLE", "NumeroFamille", NonNul, CleEtrangere("FK_SOUSFAMILLEFAMILLE")}},
        {ClePrimaire("PK_SYV_SOUSFAMILLE"), IndexUnique("IX_SYV_SOUSFAMILLE", {"NOM", "IDENTFAMILLE"})}};

    ArticlesInitiaux<TGestionnaireArticlesInitiauxSousFamille> Initiaux{*this};
};
// clang-format on
CLASSE_NET_TABLE(TNetSousFamille, TXiSousFamille, "SOUSFAMILLE")
