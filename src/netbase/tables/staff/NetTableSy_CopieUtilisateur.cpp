#include "netbase/forms/NetTable.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "users/base/I_GestionBaseUtilisateurs.h"
#include "users/tables/TableUTI_Utilisateur.h"

struct TXiCopieGroupeUtilisateur;

struct TNetCopieUtilisateur : NetTable<TypeCopieUtilisateur> {
    // clang-format off
    Champs Debut{"Ident", "IdentOriginal", "Nom"};
    Champs CopieGroupe{IdentDe("NoCopieGroupe", Table<TXiCopieGroupeUtilisateur>, {.Lecture = Facultatif.Sinon(0), .Ecriture = Facultatif})};

    Forme Courante{*this, 20, {Debut, "Prenom", CopieGroupe}};
    Forme Avant10_0_0{*this, Avant(10, 0, 0), 16, {Debut, CopieGroupe}};

    Sql Export{*this, "SYV_COPIEUTILISATEUR",
        {{"IDENT", "Ident", NonNul}, {"NOM", "Nom", 80}, {"IDENTCOPIEGROUPEUTILISATEUR", "NoCopieGroupe"}},
        {ClePrimaire("PK_SYV_COPIEUTILISATEUR"), IndexUnique("IX_SYV_COPIEUTILISATEUR", {"NOM"})}};
    // clang-format on

    // A user who has been renamed since is somebody else.
    void ApresLecture(TypeCopieUtilisateur& ACopie, LectureArticle& ALecture) override {
        const Cardinal original = ALecture.Operation == OA_Creation ? NumeroOriginal(ACopie) : 0;
        if (!original)
            return;
        const TypeUtilisateur& utilisateur = *GetXiUtilisateur()->GetArticle(original);
        if (utilisateur.Nom != ACopie.Nom || utilisateur.Prenom != ACopie.Prenom)
            ACopie.IdentOriginal = 0;
    }
};
CLASSE_NET_TABLE(TNetCopieUtilisateur, TXiCopieUtilisateur, "COPIEUTILISATEUR", 8, 0, 0, 0)
