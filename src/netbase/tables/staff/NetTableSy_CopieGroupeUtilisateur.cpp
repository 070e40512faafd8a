#include "netbase/forms/NetTable.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "users/base/I_GestionBaseUtilisateurs.h"
#include "users/tables/TableUTI_GroupeUtilisateurs.h"

struct TNetCopieGroupeUtilisateur : NetTable<TypeCopieGroupeUtilisateur> {
    // The original is an article of the user base. Without that base a copy has none.
    static Cardinal NumeroOriginal(Cardinal AIdent) {
        return GetXiGroupeUtilisateurs() ? GetXiGroupeUtilisateurs()->NumeroDIdent(AIdent) : 0;
    }
    static Cardinal IdentOriginal(Cardinal ANumero) {
        return GetXiGroupeUtilisateurs() ? GetXiGroupeUtilisateurs()->IdentDeNumero(ANumero) : 0;
    }

    // clang-format off
    Forme Courante{*this, 12, {"Ident", Converti<Cardinal>("NoOriginal", NumeroOriginal, IdentOriginal), "Nom"}};

    Sql Export{*this, "SYV_CopieGroupeUtilisateur",
        {{"IDENT", "Ident", NonNul}, {"NOM", "Nom", 80}},
        {ClePrimaire("PK_SYV_CopieGroupeUtilisateur"), IndexUnique("IX_SYV_CopieGroupeUtilisateur", {"NOM"})}};
    // clang-format on

    // A group that has been renamed since is another one.
    void ApresLecture(TypeCopieGroupeUtilisateur& ACopie, LectureArticle& ALecture) override {
        if (ALecture.Operation != OA_Creation || !ACopie.NoOriginal)
            return;
        if (GetXiGroupeUtilisateurs()->GetArticleOuErreur(ACopie.NoOriginal).Nom != ACopie.Nom)
            ACopie.NoOriginal = 0;
    }
};
CLASSE_NET_TABLE(TNetCopieGroupeUtilisateur, TXiCopieGroupeUtilisateur, "CopieGroupeUtilisateur", 8, 0, 0, 0)
