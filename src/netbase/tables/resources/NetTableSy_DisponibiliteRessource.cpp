#include "netbase/forms/ConversionGrille.h"
#include "netbase/forms/NetTable.h"
#include "objects/tables/resources/TableSy_DisponibiliteRessource.h"
#include "serialisation/results/NetException.h"

TEXTE_TRADUISIBLE(NetTableSy_DisponibiliteRessource, DisponibiliteRessourceHorsGrille, u"Disponibilité hors grille");

struct TNetDisponibiliteRessource : NetTable<TypeDisponibiliteRessource> {
    // clang-format off
    Forme Courante{*this, 25, {"Ident",
        IdentDe("NumeroRessource", Table<TXiRessource>, Obligatoire), "Genre", "PlaceDebut", "PlaceFin",
        "DomaineDisponibilite"}};

    Sql Export{*this, "SYV_DISPONIBILITERESSOURCE",
        {{"IDENT", "Ident", NonNul},
         {"IDENTARTICLE", "NumeroRessource", NonNul, CleEtrangere("FK_DISPONIBILITERESSOURCERESS")},
         {"GENRE", "Genre", 50}, {"PLACEDEBUT", "PlaceDebut"}, {"PLACEFIN", "PlaceFin"},
         {"DOMAINEDISPONIBILITE", "DomaineDisponibilite"}},
        {ClePrimaire("PK_SYV_DISPONIBILITERESSOURCE")}};
    // clang-format on

    void ConvertirGrilleHoraire(TypeDisponibiliteRessource& APlage, const TConversionGrille& AGrille) override {
        if (!AGrille.ConvertirIntervallePlaces(APlage.PlaceDebut, APlage.PlaceFin))
            throw EExceptionDeserialisationArticle(Creer<TErreur>(RS_DisponibiliteRessourceHorsGrille));
    }
};
CLASSE_NET_TABLE(TNetDisponibiliteRessource, TXiDisponibiliteRessource, "DISPONIBILITERESSOURCE")
