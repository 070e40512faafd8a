#include "netbase/forms/NetTable.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "users/base/I_GestionBaseUtilisateurs.h"
#include "users/tables/TableUTI_GroupeUtilisateurs.h"

struct TNetCopieGroupeUtilisateur : NetTable<TypeCopieGroupeUtilisateur> {
    // clang-format off
    Forme Courante{*this, 12, {"Ident", "IdentOriginal", "Nom"}};

    Sql Export{*this, "SYV_CopieGroupeUtilisateur",
        {{"IDENT", "Ident", NonNul}, {"NOM", "Nom", 80}},
        {ClePrimaire("PK_SYV_CopieGroupeUtilisateur"), IndexUnique("IX_SYV_CopieGroupeUtilisateur", {"NOM"})}};
    // clang-format on

    // A group that has been renamed since is another one.
    void ApresLecture(TypeCopieGroupeUtilisateur& ACopie, LectureArticle& ALecture) override {
        const Cardinal original = ALecture.Operation == OA_Creation ? NumeroOriginal(ACopie) : 0;
        if (original && GetXiGroupeUtilisateurs()->GetArticle(original)->Nom != ACopie.Nom)
            ACopie.IdentOriginal = 0;
    }
};
CLASSE_NET_TABLE(TNetCopieGroupeUtilisateur, TXiCopieGroupeUtilisateur, "CopieGroupeUtilisateur", 8, 0, 0, 0)
