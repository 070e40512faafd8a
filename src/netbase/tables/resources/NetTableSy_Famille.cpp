#include "interfaces/resources/ServiceSy_Famille.h"
#include "netbase/forms/NetTable.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "transport/services/ProxyServiceInvocable.h"

// The family of the apprenticeship mode, which was once called "CCCA".
struct TGestionnaireArticlesInitiauxFamille : TGestionnaireArticlesInitiauxSy {
    void AssurerArticlesPermanents(bool AInterdireCreation) override {
        const Chaine nom = u"CFA";
        TXiFamille& familles = Xi<TXiFamille>();
        auto service = [&] { return GetService<IServiceFamille>(Base().Proxies()); };
        Cardinal ancienne = familles.ParNom.Chercher({.Nom = u"CCCA"});
        if (familles.FamilleConcerneGenre(ancienne, GF_Matieres)) {
            // A received base is the data server's to change.
            if (AInterdireCreation)
                return SignalerSansService(familles, nom);
            Essayer([&] { service()->ModifierNom(ancienne, nom); });
            familles.NumeroFamilleCFA = ancienne;
            return;
        }
        if (!Base().Parametres<TParametresConfiguration>().ActivationCFA)
            return;
        Cardinal numero = familles.ParNom.Chercher({.Nom = nom});
        if (!numero && !AInterdireCreation)
            Essayer([&] { service()->Creer({GF_Matieres}, nom, numero); });
        else if (!AInterdireCreation && !familles.FamilleConcerneGenre(numero, GF_Matieres))
            Essayer([&] { service()->AjouterGenre(numero, GF_Matieres); });
        if (numero)
            familles.NumeroFamilleCFA = numero;
    }
};

// clang-format off
struct TNetFamille : NetTable<TypeFamille> {
    Champs Publique{Vaut("EstPublie", true), Vaut("Proprietaire", 0)};

    Forme Courante{*this, 14, {"Ident", "Genres", "Nom", "EstPublie",
        IdentDe("Proprietaire", Table<TXiCopieUtilisateur>, Facultatif)}};
    Forme Avant9_0_0{*this, Avant(9, 0, 0), 9, {"Ident", "Genres", "Nom", Publique}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 36, {"Ident", "Genres", Ansi("Nom", 30), Publique}};

    Sql Export{*this, "SYV_FAMILLE",
        {{"IDENT", "Ident", NonNul}, {"GENRES", "Genres", 255}, {"NOM", "Nom", 30, NonNul}, {"ESTPUBLIE", "EstPublie"},
         {"IDENTPROPRIO", "Proprietaire", CleEtrangere("FK_FAMILLECOPIEUTILISATEUR")}},
        {ClePrimaire("PK_SYV_FAMILLE"), IndexUnique("IX_SYV_FAMILLE", {"NOM"})}};

    ArticlesInitiaux<TGestionnaireArticlesInitiauxFamille> Initiaux{*this};
};
// clang-format on
CLASSE_NET_TABLE(TNetFamille, TXiFamille, "FAMILLE")
