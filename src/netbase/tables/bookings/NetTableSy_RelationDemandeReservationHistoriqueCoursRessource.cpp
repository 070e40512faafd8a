/*
 * Describes the link between the snapshot of a course and one of its resources, with the domain
 * for which the resource was taken.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationHistoriqueCoursRessource.h"

// clang-format off
struct TNetRelationDemandeReservationHistoriqueCoursRessource : NetTable<TypeRelationDemandeReservationHistoriqueCoursRessource> {
    // Three numbers of 4 bytes and a domain of 8 give the 20 bytes. Both links are mandatory,
    // which the export repeats with NonNul. Records of this kind also arise without being read:
    // the conversion of bases older than 9.0.0 creates them through the booking service.
    Forme Courante{*this, 20, {"Ident",
        IdentDe("NumeroDemandeReservationHistoriqueCours", Table<TXiDemandeReservationHistoriqueCours>, Obligatoire),
        IdentDe("NumeroRessource", Table<TXiRessource>, Obligatoire), "DomaineRessource"}};

    Sql Export{*this, "SYV_REL_DEMANDERESHISTCOURSRES",
        {{"IDENT", "Ident", NonNul},
         {"IDENTDEMANDERESHISTOCOURS", "NumeroDemandeReservationHistoriqueCours", NonNul, CleEtrangere("FK_REL_DEMRESHISTOHISTO")},
         {"IDENTRESSOURCE", "NumeroRessource", NonNul, CleEtrangere("FK_REL_DEMRESHISTORESS")},
         {"DOMAINERESSOURCE", "DomaineRessource"}},
        {ClePrimaire("PK_SYV_REL_DEMRESHISTO")}};
};
// clang-format on
CLASSE_NET_TABLE(TNetRelationDemandeReservationHistoriqueCoursRessource,
                 TXiRelationDemandeReservationHistoriqueCoursRessource,
                 "RELATIONDEMANDERESERVATIONHISTORIQUECOURSRESSOURCE", 9, 0, 0, 0)
