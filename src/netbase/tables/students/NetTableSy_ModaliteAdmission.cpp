#include "netbase/forms/NetTable.h"
#include "objects/tables/students/TableSy_ModaliteAdmission.h"

// clang-format off
struct TNetModaliteAdmission : NetTable<TypeModaliteAdmission> {
    Forme Courante{*this, 126, {"Ident", "Libelle"}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 65, {"Ident", Ansi("Libelle", 60)}};

    Sql Export{*this, "SYV_MODALITEADMISSION",
        {{"IDENT", "Ident", NonNul}, {"LIBELLE", "Libelle", 60, NonNul}},
        {ClePrimaire("PK_SYV_MODALITEADMISSION"), IndexUnique("IX_SYV_MODALITEADMISSION", {"LIBELLE"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetModaliteAdmission, TXiModaliteAdmission, "MODALITEADMISSION", 4, 0, 6, 0)
