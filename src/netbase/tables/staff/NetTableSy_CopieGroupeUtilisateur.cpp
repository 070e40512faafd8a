#include "netbase/forms/NetTable.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "users/base/I_GestionBaseUtilisateurs.h"

struct TNetCopieGroupeUtilisateur : NetTable<TypeCopieGroupeUtilisateur> {
    // clang-format off
    Forme Courante{*this, 12, {"Ident", "IdentOriginal", "Nom"}};

    Sql Export{*this, "SYV_CopieGroupeUtilisateur",
        {{"IDENT", "Ident", NonNul}, {"NOM", "Nom", 80}},
        {ClePrimaire("PK_SYV_CopieGroupeUtilisateur"), IndexUnique("IX_SYV_CopieGroupeUtilisateur", {"NOM"})}};
    // clang-format on

    void ApresLecture(TypeCopieGroupeUtilisateur& ACopie, LectureArticle& ALecture) override {
        if (ALecture.Operation == OA_Creation)
            DetacherSiRenomme(ACopie);
    }
};
CLASSE_NET_TABLE(TNetCopieGroupeUtilisateur, TXiCopieGroupeUtilisateur, "CopieGroupeUtilisateur", 8, 0, 0, 0)
