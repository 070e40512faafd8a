#include "netbase/forms/ConversionGrille.h"
#include "netbase/forms/NetTable.h"
#include "netbase/tables/establishment/ArticlesInitiauxPublication.h"
#include "serialisation/values/HttpChaine.h"

struct TNetPublicationSurInternet : NetTable<TypePublicationSurInternet> {
    static void RemplirType(const ValeurNet& AValeur, TStructureChamp& AColonne) {
        AColonne.SetValeur(THttpChaine::NomTypeHttpVariable(AValeur.Comme<TypeHttpVariable>()));
    }

    // clang-format off
    Forme Courante{*this, 30, {"Ident", "IdentPere", "Nom", En4Octets("TypeVariable"), "Indice", "Valeur", "ValeurParDefaut",
        "Publie", "Modifie"}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 560, {"Ident", "IdentPere", Ansi("Nom", 30), Trou(1), "Indice",
        Ansi("Valeur", 255), Ansi("ValeurParDefaut", 255), "TypeVariable", "Publie", "Modifie", Trou(1)}};

    Sql Export{*this, "SYV_PUBLICATIONSURINTERNET",
        {{"IDENT", "Ident", NonNul}, {"IDENTPERE", "IdentPere", EnReference}, {"NOM", "Nom", 30, NonNul},
         {"INDICE", "Indice", NonNul}, {"VALEUR", "Valeur", 255}, {"VALEURPARDEFAUT", "ValeurParDefaut", 255},
         {"TYPEVARIABLE", "TypeVariable", 50, Remplie(RemplirType)}, {"PUBLIE", "Publie"}, {"MODIFIE", "Modifie"}},
        {ClePrimaire("PK_SYV_PUBLICATIONSURINTERNET"),
         IndexUnique("IX_SYV_PUBLICATIONSURINTERNET", {"NOM", "IDENTPERE", "INDICE"})}};
    // clang-format on

    ArticlesInitiaux<TGestionnaireArticlesInitiauxPublicationSurInternet> Initiaux{*this};

    // Two settings hold places of the day.
    void ConvertirGrilleHoraire(TypePublicationSurInternet& ANoeud, const TConversionGrille& AGrille) override {
        if (!Lit(Courante) || (ANoeud.Nom != u"HorairesGrille" && ANoeud.Nom != u"HorairesPlanning"))
            return;
        TypeEnsembleCardinal anciennes, places;
        THttpChaine::StringToEnsembleCardinal(ANoeud.Valeur, anciennes);
        for (Cardinal place : anciennes)
            places.Add(Cardinal(AGrille.EnPlaces(Integer(place % Cardinal(AGrille.Source.PlacesParJour)))));
        ANoeud.Valeur = THttpChaine::EnsembleCardinalToString(places);
    }
};
CLASSE_NET_TABLE(TNetPublicationSurInternet, TXiPublicationSurInternet, "PUBLICATIONSURINTERNET")
