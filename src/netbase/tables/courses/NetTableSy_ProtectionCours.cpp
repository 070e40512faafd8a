/*
 * Reads, writes and exports course protections, each tying a course to a user or a group; before
 * 8.0.0 that holder was stored in ANSI form.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/courses/TableSy_ProtectionCours.h"

// clang-format off
struct TNetProtectionCours : NetTable<TypeProtectionCours> {
    Champs Debut{"Ident", IdentDe("NumeroCours", Table<TXiCours>, Obligatoire)};

    Forme Courante{*this, 13, {Debut, Administre("Administre")}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 45, {Debut, AdministreAnsi("Administre")}};

    // Administre fills three columns: its kind, and its number under the user or the group,
    // whichever it is.
    Sql Export{*this, "SYV_PROTECTIONCOURS",
        {{"IDENT", "Ident", NonNul}, {"IDENTCOURS", "NumeroCours", NonNul, CleEtrangere("FK_PROTECTIONCOURS_COURS")},
         {"GENREADMINISTRE", "Administre", 25, NonNul},
         {"IDENTUTILISATEUR", "Administre", SiUtilisateur, CleEtrangere("FK_PROTECTIONCOURS_USER")},
         {"IDENTGROUPE", "Administre", SiGroupe, CleEtrangere("FK_PROTECTIONCOURS_GRPUSER")}},
        {ClePrimaire("PK_SYV_PROTECTIONCOURS")}};
};
// clang-format on
CLASSE_NET_TABLE(TNetProtectionCours, TXiProtectionCours, "PROTECTIONCOURS")
