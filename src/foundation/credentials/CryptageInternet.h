#pragma once
// Texts coded under a key text, so that they can be checked when they come back: the MD5 of text and key, the text's length
// in ten digits, then the payload. A text that doesn't check raises EExceptionChiffrement; one that should be hexadecimal and
// isn't, EConvertError.
#include "platform/codecs/Chiffreur.h"

class TCustomCodage {
public:
    // For people to read: no character looks like another. Repetitions are avoided only while the alphabet is long enough.
    static Chaine GetRandomString(std::size_t ANombreCaracteres, bool ASansRepetition, bool AAvecChiffres,
                                  bool AMelangerMinEtMaj);
};

// Where a link that doesn't check leads.
inline constexpr VueChaine CheminExpire = u"/cheminexpire.htm";

class TCryptageInternet {
public:
    // The payload is the hexadecimal of the text's UTF-8, completed with zeros and encrypted by AES in ECB mode.
    static Chaine FluxCrypteString(VueChaine AFluxACrypter, VueChaine ACle);
    static Chaine FluxDecrypteString(VueChaine AFluxADecrypter, VueChaine ACle);
    static bool AFormeAES(VueChaine ATexte);  // by its length alone
    // The hexadecimal of the text, lengthened to a multiple of 16 characters.
    static Chaine FluxStringToHexadecimal(VueChaine AFluxACrypter, VueChaine ACle);
    static Chaine FluxHexadecimalToString(VueChaine AFluxADecrypter, VueChaine ACle);
    // The text with its characters raised by 1 and by 2 in turn, which hides nothing. What follows it isn't read.
    // The first is in UTF-8, and written behind what the frame holds already: it is the way of all answers.
    static std::string FluxServeurVersClientLeger(std::string_view AFluxACrypter, VueChaine ACle,
                                                  std::string ATrame = {});
    static Chaine FluxClientLegerVersServeur(VueChaine AFluxADecrypter, VueChaine ACle);
    // Like the first, but in Base64, under a cipher, and with the digest of the text alone.
    static Chaine FluxCrypteStringWebService(VueChaine AFluxACrypter, const TChiffreurAES128& AChiffreur);
    static Chaine FluxDecrypteStringWebService(VueChaine AFluxADecrypter, const TChiffreurAES128& AChiffreur);

    // An empty text in place of EExceptionChiffrement.
    static Chaine TryFluxDecrypteString(VueChaine AFluxADecrypter, VueChaine ACle);
    static Chaine TryFluxHexadecimalToString(VueChaine AFluxADecrypter, VueChaine ACle);
    static Chaine TryFluxClientLegerVersServeur(VueChaine AFluxADecrypter, VueChaine ACle);
    static Chaine TryFluxDecrypteStringWebService(VueChaine AFluxADecrypter, const TChiffreurAES128& AChiffreur);

    // No check: the hexadecimal of a text's UTF-8; and that of its encryption, behind its length in five digits.
    static Chaine CodageStringToHexadecimal(VueChaine ATexte);
    static Chaine CodageHexadecimalToString(VueChaine ATexte);
    static Chaine ChiffrementURL(VueChaine AUrlACrypter, const TChiffreurAES128& AChiffreur);
    static Chaine DechiffrementURL(VueChaine AUrlADecrypter, const TChiffreurAES128& AChiffreur);

    // The path of a document as "cheminsecurise<check><path>/<name>", which only who knows the salt can make. The reader
    // answers the path from the root, and nothing for a link that doesn't check.
    static Chaine ChiffrementURL_PieceJointe(VueChaine AUrl, VueChaine AAlea);
    static std::optional<Chaine> DechiffrementURL_piecejointe(VueChaine AUrl, VueChaine AAlea);

    // Letters and digits, fit for keys.
    static Chaine GenererAleas(std::size_t ANbrCar);
    static Chaine CompleterAvecTexteAleatoire(Chaine ATexte);  // to a multiple of 16 characters
    // Not each other's reverse: the server puts a random character after each true one, and the client before.
    static Chaine AjouterTexteAleatoire(VueChaine ADonnees);
    static Chaine EnleverTexteAleatoire(VueChaine ADonnees);

    // Scrambles, or restores, the identity with which the server logs in: the first form, put through a hundred rounds of keys
    // derived from ACle.
    static Chaine CryptageStringService(VueChaine ATexte, bool ACryptage, VueChaine ACle);
};
