/*
 * Describes the link between a booking request and a subfamily. The current layout and the one
 * before 8.0.0 share their fields, and old records whose request can't be found are abandoned
 * before they are read.
 */
#include "netbase/forms/NetTable.h"
#include "netbase/tables/bookings/SupConvertionDemandeReservationAvant900.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationSousFamille.h"

struct TNetRelationDemandeReservationSousFamille : NetTable<TypeRelationDemandeReservationSousFamille> {
    // clang-format off
    Champs Relation{"Ident", IdentDe("NumeroDemandeReservation", Table<TXiDemandeReservation>, Obligatoire),
        IdentDe("NumeroSousFamille", Table<TXiSousFamille>, Obligatoire)};

    Forme Courante{*this, 12, {Relation}};
    // The old layout puts a position of 4 bytes in front of the same 12, hence 16. It is passed
    // over, as the record has no field for it.
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 16, {SansChamp<Integer>("Position"), Relation}};

    // The unique index allows a subfamily once per request, so a pair that occurs twice would be
    // refused by the exported table.
    Sql Export{*this, "SYV_REL_DEMANDERESSOUSFAMILLE",
        {{"IDENT", "Ident", NonNul},
         {"IDENTDEMANDERESERVATION", "NumeroDemandeReservation", NonNul, CleEtrangere("FK_DEMRESFAMILLEDEMRES")},
         {"IDENTSOUSFAMILLE", "NumeroSousFamille", NonNul, CleEtrangere("FK_DEMRESFAMILLESOUSFAMILLE")}},
        {ClePrimaire("PK_SYV_DEMRESFAMILLE"),
         IndexUnique("IX_SYV_DEMRESFAMILLE", {"IDENTDEMANDERESERVATION", "IDENTSOUSFAMILLE"})}};
    // clang-format on

    void AvantLecture(TypeRelationDemandeReservationSousFamille&, LectureArticle& ALecture) override {
        // Later layouts skip this test and go straight to the mandatory rule.
        if (Lit(Avant8_0_0))
            AbandonnerSansDemande(Base(), ALecture);
    }
};
CLASSE_NET_TABLE(TNetRelationDemandeReservationSousFamille, TXiRelationDemandeReservationSousFamille,
                 "DEMRESERVATIONFAMILLE", 7, 0, 0, 0)
