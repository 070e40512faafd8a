#pragma once
// The three round trips of a login. The password never travels: it is part of the key of the second one.
//
//     identification     a mask, under the logins               ->  who that is, and a challenge under the passwords
//     authentication     the challenge, hidden as the mask says ->  the key of the session
//     login, encrypted   the planning and the status wanted     ->  the status granted
//
// A block of an answer whose sizes don't fit raises EExceptionChiffrement or EMauvaisFormat.
#include "foundation/credentials/Autorisation.h"
#include "transport/clients/Type_ResultatReponseLogin.h"
#include "transport/links/ChiffrementClientServeur.h"

enum TypeModeDeLogin : Byte { ML_ModeAdministratif, ML_ModeEnseignant, ML_VieScolaire };

// The low five bits of each byte tell where that byte of the challenge hides among 32.
using TypeMasqueCryptage = std::array<Byte, 16>;
using TypeChallenge = std::array<Byte, 16>;

TypeMasqueCryptage TirerMasque();
Octets DemandeIdentification(TypeModeDeLogin AMode, const TypeMasqueCryptage& AMasque,
                             const TypeIdentiteConnexion& AIdentite);

struct TypeReponseIdentification {
    TypeResultatReponseLogin Resultat = LoginOk;
    Byte GenreUtilisateur = 0;
    Cardinal IdentUtilisateur = 0;
    Cardinal IdentEtendu = 0;
    TypeChallenge Challenge = {};  // zeros when it doesn't decrypt: that is how a wrong password looks

    // Nothing for a payload too short to be an answer.
    static std::optional<TypeReponseIdentification> Lire(VueOctets AParametre, const TypeIdentiteConnexion& AIdentite);
};

Octets DemandeAuthentification(const TypeChallenge& AChallenge, const TypeMasqueCryptage& AMasque,
                               const TypeIdentiteConnexion& AIdentite);

struct TypeReponseAuthentification {
    TypeResultatReponseLogin Resultat = LoginOk;
    Chaine CleSession;

    // Also raises EExceptionChiffrement for a key that doesn't decrypt: whoever sent it doesn't know the password.
    static TypeReponseAuthentification Lire(VueOctets AParametre, const TypeIdentiteConnexion& AIdentite);
};

Octets DemandeLogin(Cardinal AProfilServeur, TypeStatutConnection AStatut);

struct TypeReponseLogin {
    TypeStatutConnection Statut = NonAutorise;
    TypeResultatReponseLogin Resultat = LoginOk;

    static TypeReponseLogin Lire(VueOctets AParametre);
};
