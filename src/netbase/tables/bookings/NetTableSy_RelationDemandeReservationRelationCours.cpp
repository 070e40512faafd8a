/*
 * Describes the plain link between a booking request and a relation of courses, which has one
 * layout and no conversion.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationRelationCours.h"

// clang-format off
struct TNetRelationDemandeReservationRelationCours : NetTable<TypeRelationDemandeReservationRelationCours> {
    // Three numbers of 4 bytes give the 12. Both links are mandatory, so the tables of the
    // requests and of the course relations have to be read before this one.
    Forme Courante{*this, 12, {"Ident",
        IdentDe("NumeroDemandeReservation", Table<TXiDemandeReservation>, Obligatoire),
        IdentDe("NumeroRelationCours", Table<TXiRelationCours>, Obligatoire)}};

    Sql Export{*this, "SYV_REL_DEMRESERVRELCOURS",
        {{"IDENT", "Ident", NonNul},
         {"IDENTDEMANDERESERVATION", "NumeroDemandeReservation", NonNul, CleEtrangere("FK_REL_DEMRESDEMANDE")},
         {"IDENTRELATIONCOURS", "NumeroRelationCours", NonNul, CleEtrangere("FK_REL_DEMRESRELATIONCOURS")}},
        {ClePrimaire("PK_SYVREL_DEMRESRELCOURS")}};
};
// clang-format on
CLASSE_NET_TABLE(TNetRelationDemandeReservationRelationCours, TXiRelationDemandeReservationRelationCours,
                 "RELATIONDEMANDERESERVATIONRELATIONCOURS", 9, 0, 0, 0)
