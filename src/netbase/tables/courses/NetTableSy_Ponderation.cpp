/*
 * Reads, writes and exports weightings, which are fractions, and provides those a base needs. The
 * unit weighting is looked up or created and its number kept in NumeroPonderationUnite, which
 * reading a course falls back on. An empty table also gets a set of default fractions. Weightings
 * from before 10.0.0 are a single number and are turned into a reduced fraction after reading.
 */
#include <numeric>

#include "interfaces/courses/ServiceSy_Ponderation.h"
#include "netbase/forms/NetTable.h"
#include "objects/tables/courses/TableSy_Ponderation.h"
#include "transport/services/ProxyServiceInvocable.h"

// Weightings are looked for by their value: 1/1 is as good as 60/60.
struct TGestionnaireArticlesInitiauxPonderation : TGestionnaireArticlesInitiauxSy {
    static constexpr Integer Denominateur = 60;

    void AssurerArticlesPermanents(bool AInterdireCreation) override {
        Xi<TXiPonderation>().NumeroPonderationUnite = Assurer(Denominateur, AInterdireCreation);
    }
    void CreerArticlesParDefaut(Cardinal ANombreArticles) override {
        if (ANombreArticles)
            return;
        // These are sixtieths, so 15 is 1/4 and 90 is 3/2; 60 is left to
        // AssurerArticlesPermanents.
        for (Integer numerateur : {0, 15, 20, 30, 40, 45, 75, 80, 90, 100, 105, 120})
            Assurer(numerateur, false);
    }

    Cardinal Assurer(Integer ANumerateur, bool AInterdireCreation) const {
        const TXiPonderation& ponderations = Xi<TXiPonderation>();
        Cardinal numero = ponderations.ParValeur.Chercher({.Numerateur = ANumerateur, .Denominateur = Denominateur});
        if (!numero && !AInterdireCreation)
            Essayer([&] {
                GetService<IServicePonderation>(Base().Proxies())->CreerPonderation(ANumerateur, Denominateur, numero);
            });
        // This is 0 when nothing was found and creation is forbidden.
        return numero;
    }
};

struct TNetPonderation : NetTable<TypePonderation> {
    // clang-format off
    Forme Courante{*this, 12, {"Ident", "Numerateur", "Denominateur"}};
    // Valeur has no field in TypePonderation; ApresLecture takes it from the record.
    Forme Avant10_0_0{*this, Avant(10, 0, 0), 8, {"Ident", SansChamp<Cardinal>("Valeur")}};

    Sql Export{*this, "SYV_PONDERATION",
        {{"IDENT", "Ident", NonNul}, {"NUMERATEUR", "Numerateur", NonNul}, {"DENOMINATEUR", "Denominateur", NonNul}},
        {ClePrimaire("PK_SYV_PONDERATION"), IndexUnique("IX_SYV_PONDERATION", {"DENOMINATEUR", "NUMERATEUR"})}};

    ArticlesInitiaux<TGestionnaireArticlesInitiauxPonderation> Initiaux{*this};
    // clang-format on

    void ApresLecture(TypePonderation& APonderation, LectureArticle& ALecture) override {
        if (!Lit(Avant10_0_0))
            return;
        constexpr Cardinal ancienneUnite = 36000;
        auto valeur = ALecture.Valeur<Cardinal>("Valeur");
        // The divisor can't be 0 because ancienneUnite isn't: 0 gives 0/1, 18000 gives 1/2 and
        // 45000 gives 5/4.
        Cardinal diviseur = std::gcd(valeur, ancienneUnite);
        APonderation.Numerateur = Integer(valeur / diviseur);
        APonderation.Denominateur = Integer(ancienneUnite / diviseur);
    }
};
CLASSE_NET_TABLE(TNetPonderation, TXiPonderation, "PONDERATION")
