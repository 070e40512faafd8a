#include "netbase/forms/NetTable.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "users/base/I_GestionBaseUtilisateurs.h"
#include "users/tables/TableUTI_Utilisateur.h"

struct TXiCopieGroupeUtilisateur;

struct TNetCopieUtilisateur : NetTable<TypeCopieUtilisateur> {
    // The original is an article of the user base. Without that base a copy has none.
    static Cardinal NumeroOriginal(Cardinal AIdent) {
        return GetXiUtilisateur() ? GetXiUtilisateur()->NumeroDIdent(AIdent) : 0;
    }
    static Cardinal IdentOriginal(Cardinal ANumero) {
        return GetXiUtilisateur() ? GetXiUtilisateur()->IdentDeNumero(ANumero) : 0;
    }

    // clang-format off
    Champs Debut{"Ident", Converti<Cardinal>("NoOriginal", NumeroOriginal, IdentOriginal), "Nom"};
    Champs CopieGroupe{IdentDe("NoCopieGroupe", Table<TXiCopieGroupeUtilisateur>, {.Lecture = Facultatif.Sinon(0), .Ecriture = Facultatif})};

    Forme Courante{*this, 20, {Debut, "Prenom", CopieGroupe}};
    Forme Avant10_0_0{*this, Avant(10, 0, 0), 16, {Debut, CopieGroupe}};

    Sql Export{*this, "SYV_COPIEUTILISATEUR",
        {{"IDENT", "Ident", NonNul}, {"NOM", "Nom", 80}, {"IDENTCOPIEGROUPEUTILISATEUR", "NoCopieGroupe"}},
        {ClePrimaire("PK_SYV_COPIEUTILISATEUR"), IndexUnique("IX_SYV_COPIEUTILISATEUR", {"NOM"})}};
    // clang-format on

    // A user who has been renamed since is somebody else.
    void ApresLecture(TypeCopieUtilisateur& ACopie, LectureArticle& ALecture) override {
        if (ALecture.Operation != OA_Creation || !ACopie.NoOriginal)
            return;
        const TypeUtilisateur& original = GetXiUtilisateur()->GetArticleOuErreur(ACopie.NoOriginal);
        if (original.Nom != ACopie.Nom || original.Prenom != ACopie.Prenom)
            ACopie.NoOriginal = 0;
    }
};
CLASSE_NET_TABLE(TNetCopieUtilisateur, TXiCopieUtilisateur, "COPIEUTILISATEUR", 8, 0, 0, 0)
