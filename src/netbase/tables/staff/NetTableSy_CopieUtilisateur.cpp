#include "netbase/forms/NetTable.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "users/base/I_GestionBaseUtilisateurs.h"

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

    void ApresLecture(TypeCopieUtilisateur& ACopie, LectureArticle& ALecture) override {
        if (ALecture.Operation == OA_Creation)
            DetacherSiRenomme(ACopie);
    }
};
CLASSE_NET_TABLE(TNetCopieUtilisateur, TXiCopieUtilisateur, "COPIEUTILISATEUR", 8, 0, 0, 0)
