/*
 * Describes the snapshot of a course that a booking request keeps, with its single file layout,
 * its SQL export and its conversion to another time grid.
 */
#include "netbase/forms/NetTable.h"
#include "netbase/tables/bookings/SupConvertionDemandeReservationAvant900.h"

// The five fields take 4 bytes each, which gives the 20 of the layout. The typology and the
// subject may be missing, so their columns in the export have no NonNul.
struct TNetDemandeReservationHistoriqueCours : NetTable<TypeDemandeReservationHistoriqueCours> {
    // clang-format off
    Forme Courante{*this, 20, {"Ident", "DureeDemande",
        IdentDe("NumeroTypologie", Table<TXiTypologieCours>, Facultatif),
        IdentDe("NumeroMatiere", Table<TXiMatiere>, Facultatif), "Place"}};

    Sql Export{*this, "SYV_DEMANDERESERVATIONHISCOURS",
        {{"IDENT", "Ident", NonNul}, {"DUREEDEMANDE", "DureeDemande"},
         {"IDENTTYPOLOGIE", "NumeroTypologie", CleEtrangere("FK_DEMANDEHISTORIQUETYPO")},
         {"IDENTMATIERE", "NumeroMatiere", CleEtrangere("FK_DEMANDEHISTORIQUEMATIERE")}, {"PLACE", "Place"}},
        {ClePrimaire("PK_SYV_DEMANDERESERVATIONHIS")}};
    // clang-format on

    void ConvertirGrilleHoraire(TypeDemandeReservationHistoriqueCours& ACours,
                                const TConversionGrille& AGrille) override {
        // Shares its rules with the snapshots that are made from old requests, so both end up with
        // the same duration and place.
        ConvertirHistorique(ACours, AGrille);
    }
};
CLASSE_NET_TABLE(TNetDemandeReservationHistoriqueCours, TXiDemandeReservationHistoriqueCours, "DEMRESHISTORIQUECOURS",
                 9, 0, 0, 0)
