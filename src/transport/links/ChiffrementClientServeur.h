#pragma once
// The cipher of the links. A block carries its own initialisation vector, its sizes and the MD5 of the plain bytes, so that
// the receiver knows whether it has the right key.
#include "foundation/credentials/Type_LoginCrypte.h"
#include "foundation/credentials/Type_MotDePasseCrypte.h"
#include "platform/codecs/Chiffreur.h"

// Who logs in: a first account, usually the guest's, and the one that counts.
struct TypeIdentiteConnexion {
    TypeLoginCrypte Login;
    TypeMotDePasseCrypte MotDePasse;
    TypeLoginCrypte LoginEtendu;
    TypeMotDePasseCrypte MotDePasseEtendu;
};

class TChiffreurClientServeur {
public:
    // For the frames of a session, for the identification, for the authentication.
    explicit TChiffreurClientServeur(VueChaine ACle) : FChiffreur(ACle, ModeChiffrement::CBC) {}
    TChiffreurClientServeur(const TypeLoginCrypte& ALogin, const TypeLoginCrypte& ALoginEtendu);
    explicit TChiffreurClientServeur(const TypeIdentiteConnexion& AIdentite);

    static std::size_t TailleApresChiffrement(std::size_t ATailleDonneesEnClair);
    // Raises EExceptionChiffrement when the sizes that the block tells don't fit it, as do the two that decrypt.
    static std::size_t TailleApresDechiffrement(VueOctets ADonneesChiffrees);

    Octets Chiffrer(VueOctets AAChiffrer);
    // Under a wrong key, or altered, a block gives nothing, or raises.
    std::optional<Octets> TryDechiffrer(VueOctets AADechiffrer);
    Octets Dechiffrer(VueOctets AADechiffrer);

private:
    TChiffreurAES128 FChiffreur;
};
