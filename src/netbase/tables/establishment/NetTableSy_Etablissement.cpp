#include "netbase/forms/NetTable.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/establishment/TableSy_Etablissement.h"

struct TGestionnaireArticlesInitiauxEtablissement : TGestionnaireArticlesInitiauxSy {
    void AssurerArticlesPermanents(bool AInterdireCreation) override {
        TXiEtablissement& etablissements = Xi<TXiEtablissement>();
        Cardinal principal = etablissements.ParRang.Chercher({.RangEtablissement = 0});
        etablissements.NumeroEtablissementPrincipal = principal || AInterdireCreation ? principal : CreerPrincipal();
    }

    Cardinal CreerPrincipal() const {
        TypeEtablissement principal;
        Xi<TXiEtablissement>().ViderContenu(principal);
        const Chaine& nom = Base().Parametres<TParametresConfiguration>().NomEtablissementSPR;
        if (!nom.empty())
            principal.Nom = nom;
        return Xi<TXiEtablissement>().Creer(principal);
    }
};

struct TNetEtablissement : NetTable<TypeEtablissement> {
    // clang-format off
    Champs Genre{IdentDe("NumeroGenreEtablissement", Table<TXiGenreEtablissement>, Facultatif)};
    Champs Debut{"Ident", "Nom", "RangEtablissement", "Adresse", Genre, "NumeroRNE", "CP", "Ville", "TelSecretariat",
        "Fax", "Sensible", En4Octets("OrigineConstruction"), "CheminExportationVindalor"};

    Forme Courante{*this, 53, {Debut, "NumeroHebergement"}};
    Forme Avant9_0_0{*this, Avant(9, 0, 0), 49, {Debut, Vaut("NumeroHebergement", u"")}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 870, {"Ident", Ansi("Nom", 255), "RangEtablissement", Ansi("Adresse", 255),
        Genre, Ansi("NumeroRNE", 8), Ansi("CP", 5), Ansi("Ville", 30), Ansi("TelSecretariat", 20), Ansi("Fax", 20),
        "Sensible", "OrigineConstruction", Ansi("CheminExportationVindalor", 255), Vaut("NumeroHebergement", u"")}};

    Sql Export{*this, "SYV_ETABLISSEMENT",
        {{"IDENT", "Ident", NonNul}, {"NOM", "Nom", 255},
         {"RANGETABLISSEMENT", "RangEtablissement", 50, Remplie(RemplirRang)}, {"ADRESSE", "Adresse", 255},
         {"IDENTGENREETABLISSEMENT", "NumeroGenreEtablissement", CleEtrangere("FK_ETABLISSEMENTGENREETABL")},
         {"NUMERORNE", "NumeroRNE", 8}, {"CP", "CP", 5}, {"VILLE", "Ville", 30},
         {"TELSECRETARIAT", "TelSecretariat", 20}, {"FAX", "Fax", 20}, {"SENSIBLE", "Sensible"},
         {"ORIGINECONSTRUCTION", "OrigineConstruction", 50},
         {"CHEMINEXPORTATIONVINDALOR", "CheminExportationVindalor", 255},
         {"NUMEROHEBERGEMENT", "NumeroHebergement", 255}},
        {ClePrimaire("PK_SYV_ETABLISSEMENT"), IndexUnique("IX_SYV_NUMERORNE", {"NUMERORNE"})}};

    ArticlesInitiaux<TGestionnaireArticlesInitiauxEtablissement> Initiaux{*this};
    // clang-format on

    static void RemplirRang(const ValeurNet& AValeur, TStructureChamp& AColonne) {
        AColonne.SetValeur(RangEtablissementEnChaine(AValeur.Comme<Cardinal>()));
    }
};
CLASSE_NET_TABLE(TNetEtablissement, TXiEtablissement, "ETABLISSEMENT", 7, 0, 0, 0)
