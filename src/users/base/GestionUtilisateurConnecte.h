#pragma once
// The connected user, also as the tables of a planning know him. It is published under both interfaces.
#include "foundation/objects/ObjetInterfacable.h"
#include "objects/tables/staff/I_UtilisateursOriginaux.h"
#include "users/base/I_GestionBaseUtilisateurs.h"
#include "users/base/I_GestionUtilisateurConnecte.h"

class TGestionUtilisateurConnecte
    : public Implemente<TObjetInterfacable, IGestionUtilisateurConnecte, IUtilisateursOriginaux> {
public:
    explicit TGestionUtilisateurConnecte(Ref<IGestionBaseUtilisateurs> AGestionBase)
        : FGestionBase(std::move(AGestionBase)) {}

    void SetUtilisateurConnecte(TypeStatutConnection AStatut, Byte AGenreIdentite, Cardinal AIdentUtilisateur,
                                Cardinal AIdentUtilisateurEtendu) override;
    void ConnecterSuperUtilisateur() override;
    void Deconnecter() override { SetUtilisateurConnecte(NonAutorise, 0, 0, 0); }

    TypeInfosConnexion GetInfosConnexion() const override { return FInfos; }
    Cardinal GetNumeroUtilisateurConnecte() const override;
    TypeLoginCrypte GetLoginConnecte() const override { return FLogin; }

    bool EstSuperUtilisateur() const override;
    // This program administers none.
    bool EstAdministrateurDuProfil(Cardinal) const override { return false; }

    bool VerifierMotDePasse(const TypeLoginCrypte& ALogin, const TypeMotDePasseCrypte& AMotDePasse,
                            Cardinal& ANumeroUtilisateur, TypeResultatReponseLogin& ACode) const override;

    Cardinal GetIdentUtilisateurConnecte() const override { return FInfos.IdentUtilisateur; }
    Chaine CiviliteUtilisateur(Cardinal AIdent) const override;

private:
    // Both are null where there is none.
    const TXiUtilisateur* Utilisateurs() const;
    const TypeUtilisateur* Utilisateur(Cardinal ANumero) const;

    const Ref<IGestionBaseUtilisateurs> FGestionBase;
    TypeInfosConnexion FInfos;
    TypeLoginCrypte FLogin = ChaineVersLoginCrypte(u"");
};

// A step of the program's start, once the user base has its manager. Removing one interface removes both.
void PublierUtilisateurConnecte();
