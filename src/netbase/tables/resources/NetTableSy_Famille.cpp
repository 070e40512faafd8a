#include "netbase/forms/NetTable.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/resources/TableSy_Famille.h"

// The family of the apprenticeship mode, which was once called "CCCA".
struct TGestionnaireArticlesInitiauxFamille : TGestionnaireArticlesInitiauxSy {
    void AssurerArticlesPermanents(bool AInterdireCreation) override {
        const Chaine nom = u"CFA";
        TXiFamille& familles = Xi<TXiFamille>();
        if (familles.FamilleConcerneGenre(familles.ParNom.Chercher({.Nom = u"CCCA"}), GF_Matieres))
            return SignalerSansService(familles, nom);
        if (!Base().Parametres<TParametresConfiguration>().ActivationCFA)
            return;
        Cardinal numero = familles.ParNom.Chercher({.Nom = nom});
        if (!AInterdireCreation && !familles.FamilleConcerneGenre(numero, GF_Matieres))
            SignalerSansService(familles, nom);
        else if (numero)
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
