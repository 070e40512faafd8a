/*
 * Reads, writes and exports the availability ranges of courses. When the time grid changes, a
 * range is converted in place, and one that has no counterpart in the new grid is rejected with an
 * exception. Changes to a range are passed on to its course through ReecrireCours, called on both
 * sides of the operation.
 */
#include "netbase/forms/ConversionGrille.h"
#include "netbase/forms/NetTable.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_DisponibiliteCours.h"
#include "serialisation/results/NetException.h"

TEXTE_TRADUISIBLE(NetTableSy_DisponibiliteCours, DisponibiliteCoursHorsGrille, u"Disponibilité hors grille");

struct TNetDisponibiliteCours : NetTable<TypeDisponibiliteCours> {
    // clang-format off
    Forme Courante{*this, 25, {"Ident",
        IdentDe("NumeroCours", Table<TXiCours>, Obligatoire), "Genre", "PlaceDebut", "PlaceFin",
        "DomaineDisponibilite"}};

    Sql Export{*this, "SYV_DISPONIBILITECOURS",
        {{"IDENT", "Ident", NonNul},
         {"IDENTARTICLE", "NumeroCours", NonNul, CleEtrangere("FK_DISPONIBILITECOURSCOURS")}, {"GENRE", "Genre", 50},
         {"PLACEDEBUT", "PlaceDebut"}, {"PLACEFIN", "PlaceFin"}, {"DOMAINEDISPONIBILITE", "DomaineDisponibilite"}},
        {ClePrimaire("PK_SYV_DISPONIBILITECOURS")}};
    // clang-format on

    void ConvertirGrilleHoraire(TypeDisponibiliteCours& APlage, const TConversionGrille& AGrille) override {
        if (!AGrille.ConvertirIntervallePlaces(APlage.PlaceDebut, APlage.PlaceFin))
            throw EExceptionDeserialisationArticle(Creer<TErreur>(RS_DisponibiliteCoursHorsGrille));
    }

    // A change of an availability is one of its course.
    void AvantOperationArticle(TypeOperationArticle AOperation, Cardinal ANumero, const void* AArticle) override {
        NetTable::AvantOperationArticle(AOperation, ANumero, AArticle);
        // Before the operation the range still names the course it had; ApresOperationArticle
        // covers the one it names afterwards.
        ReecrireCours(ANumero);
    }
    void ApresOperationArticle(TypeOperationArticle AOperation, Cardinal ANumero) override {
        NetTable::ApresOperationArticle(AOperation, ANumero);
        ReecrireCours(ANumero);
    }
    void ReecrireCours(Cardinal ANumero) const {
        // A range that isn't in the table at that moment, as after its removal, has no course to
        // rewrite.
        if (const TypeDisponibiliteCours* plage = Xi<TXiDisponibiliteCours>().GetArticle(ANumero))
            Xi<TXiCours>().ReecrireCours(plage->NumeroCours);
    }
};
CLASSE_NET_TABLE(TNetDisponibiliteCours, TXiDisponibiliteCours, "DISPONIBILITECOURS")
