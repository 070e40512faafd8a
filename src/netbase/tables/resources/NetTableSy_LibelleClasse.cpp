#include "netbase/forms/NetTable.h"
#include "objects/tables/resources/TableSy_LibelleClasse.h"

// clang-format off
struct TNetLibelleClasse : NetTable<TypeLibelleClasse> {
    Champs Debut{"Ident", IdentDe("NumeroClasse", Table<TXiRessource>, Obligatoire)};

    Forme Courante{*this, 12, {Debut, "NomComplet"}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 82, {Debut, Ansi("NomComplet", 73)}};

    Sql Export{*this, "SYV_LIBELLECLASSE",
        {{"IDENT", "Ident", NonNul}, {"IDENTCLASSE", "NumeroClasse", NonNul, CleEtrangere("FK_LibelleClasseRESSOURCE")},
         {"NOMCOMPLET", "NomComplet", 73}},
        {ClePrimaire("PK_SYV_LIBELLECLASSE"), IndexUnique("IX_SYV_LIBELLECLASSE", {"IDENTCLASSE"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetLibelleClasse, TXiLibelleClasse, "LIBELLECLASSE")
