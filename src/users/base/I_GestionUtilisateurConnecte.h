#pragma once
// Who is connected to the data server through this program: the server's own login, never a user of the web.
#include "foundation/credentials/Autorisation.h"
#include "foundation/credentials/Type_LoginCrypte.h"
#include "foundation/credentials/Type_MotDePasseCrypte.h"
#include "foundation/objects/DictionnaireExtensions.h"
#include "transport/clients/Type_ResultatReponseLogin.h"

// As the answer to an identification gives it.
struct TypeInfosConnexion {
    TypeStatutConnection Statut = NonAutorise;
    Byte GenreIdentite = 0;  // 0 for a user of the user base
    Cardinal IdentUtilisateur = 0;
    Cardinal IdentUtilisateurEtendu = 0;
};

struct IGestionUtilisateurConnecte : virtual IInterface {
    static constexpr TGUID Id = "67DCD5DF-C569-45F7-A1B5-102C96758BC6"_guid;

    // The user's login is looked up at that moment; it stays empty when the user base doesn't know him.
    virtual void SetUtilisateurConnecte(TypeStatutConnection AStatut, Byte AGenreIdentite, Cardinal AIdentUtilisateur,
                                        Cardinal AIdentUtilisateurEtendu) = 0;
    virtual void ConnecterSuperUtilisateur() = 0;
    virtual void Deconnecter() = 0;

    // Zeros, and an empty login, while nobody is connected.
    virtual TypeInfosConnexion GetInfosConnexion() const = 0;
    TypeStatutConnection GetStatutConnexion() const { return GetInfosConnexion().Statut; }
    Byte GetGenreIdentite() const { return GetInfosConnexion().GenreIdentite; }
    Cardinal GetIdentUtilisateurConnecte() const { return GetInfosConnexion().IdentUtilisateur; }
    Cardinal GetIdentUtilisateurEtendu() const { return GetInfosConnexion().IdentUtilisateurEtendu; }
    Cardinal GetIdentUtilisateurEffectif() const {
        return GetGenreIdentite() ? GetIdentUtilisateurEtendu() : GetIdentUtilisateurConnecte();
    }
    virtual Cardinal GetNumeroUtilisateurConnecte() const = 0;
    virtual TypeLoginCrypte GetLoginConnecte() const = 0;

    virtual bool EstSuperUtilisateur() const = 0;
    virtual bool EstAdministrateurDuProfil(Cardinal ANumeroProfil) const = 0;

    // Of any user of the base. The number is that of the login's owner, even when the password is wrong.
    virtual bool VerifierMotDePasse(const TypeLoginCrypte& ALogin, const TypeMotDePasseCrypte& AMotDePasse,
                                    Cardinal& ANumeroUtilisateur, TypeResultatReponseLogin& ACode) const = 0;
};

ACCESSEUR_EXTENSION(GestionUtilisateurConnecte)
