#pragma once
// How the rest of the program reaches the user base. Its tables are freed and made anew at each connection: ask for
// them each time, and keep no pointer across a turn of the loop.
#include "foundation/objects/DictionnaireExtensions.h"
#include "users/tables/BaseXiUtilisateurs.h"

struct IGestionBaseUtilisateurs : virtual IInterface {
    static constexpr TGUID Id = "56456DC1-F35D-45B6-9B82-E6DA9D29EDFE"_guid;

    // Null while there is none.
    virtual TBaseXiUtilisateurs* GetBaseXi() const = 0;
};

ACCESSEUR_EXTENSION(GestionBaseUtilisateurs)

struct TypeCopieGroupeUtilisateur;
struct TypeCopieUtilisateur;

// All are null without a manager or a base.
TBaseXiUtilisateurs* GetBaseXiUtilisateurs();
TXiProfilServeur* GetXiProfilServeur();
TXiGroupeUtilisateurs* GetXiGroupeUtilisateurs();
TXiUtilisateur* GetXiUtilisateur();
TXiAffectationUtilisateur* GetXiAffectationUtilisateur();
TXiLiveEdu* GetXiLiveEdu();
bool EssayerGetXiProfilServeur(TXiProfilServeur*& ATable);
// By their names; none without a base.
std::vector<TypeProfilServeur> ProfilsServeur();

// For whom a planning's copy stands: his present number, 0 when he is gone.
Cardinal NumeroOriginal(const TypeCopieGroupeUtilisateur& ACopie);
Cardinal NumeroOriginal(const TypeCopieUtilisateur& ACopie);
// A user or a group who has been renamed since is somebody else. To be asked whenever a planning or the users are read: a
// change that arrives afterwards is the same one's.
void DetacherSiRenomme(TypeCopieGroupeUtilisateur& ACopie);
void DetacherSiRenomme(TypeCopieUtilisateur& ACopie);
void DetacherRenommes(TBaseXi& APlanning);  // all its copies

// The server profile to which the program is attached, by the ident that the controller gave; 0 for none.
void SetNumeroProfilServeurCourant(Cardinal AIdent);
Cardinal GetNumeroProfilServeurCourant();
// Its number in the table of profiles.
Cardinal ProfilServeurCourant();
