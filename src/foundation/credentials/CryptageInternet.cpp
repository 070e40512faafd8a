#include "foundation/credentials/CryptageInternet.h"

#include <unicode/utf.h>

#include "platform/codecs/Base64.h"
#include "platform/codecs/Cryptographie.h"
#include "platform/text/Texte.h"

namespace {

constexpr std::size_t LongueurEmpreinte = 32;
constexpr std::size_t LongueurTaille = 10;
constexpr std::size_t LongueurEnTete = LongueurEmpreinte + LongueurTaille;

constexpr VueChaine MarqueCheminSecurise = u"cheminsecurise";
constexpr std::size_t LongueurControleUrl = 8;
constexpr VueChaine LettresEtChiffres = u"abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789";

constexpr int NombreTours = 100;
// Brings a coded text to a whole number of blocks.
constexpr VueChaine Complement = u"000000";

Chaine Empreinte(VueChaine ATexte, VueChaine ACle) {
    return EmpreinteMD5EnHexa(CalculerMD5(OctetsDe(EnUtf8(ATexte).append(EnUtf8(ACle)))));
}

Octets LireHexa(VueChaine ATexte) {
    Octets octets(ATexte.size() / 2);
    if (!EssayerHexaEnOctets(ATexte, octets))
        HexaEnOctets(EnMajuscules(ATexte), octets);
    return octets;
}

std::vector<TChiffreurAES128> ChiffreursDesTours(VueChaine ACle) {
    Chaine cle(ACle);
    std::vector<TChiffreurAES128> chiffreurs = {{cle, ModeChiffrement::ECB}};
    for (Char tour = 1; tour <= NombreTours; ++tour) {
        cle = EmpreinteMD5EnHexa(CalculerMD5(cle + tour)).append(ACle);
        chiffreurs.emplace_back(cle, ModeChiffrement::ECB);
    }
    return chiffreurs;
}

// The same ciphers in the reverse order undo it.
void Brasser(Octets& AOctets, const std::vector<TChiffreurAES128>& AChiffreurs) {
    for (std::size_t tour = 1; tour < AChiffreurs.size(); ++tour) {
        AChiffreurs[tour - 1].ChiffrerPaddingMaison(AOctets);
        AChiffreurs[tour].DechiffrerPaddingMaison(AOctets);
    }
}

Chaine EnTete(VueChaine ATexte, VueChaine ACle) {
    return Empreinte(ATexte, ACle) + Formater(u"%.10d", ATexte.size());
}

VueChaine Charge(VueChaine ATrame) {
    if (ATrame.size() < LongueurEnTete)
        throw EExceptionChiffrement();
    return ATrame.substr(LongueurEnTete);
}

Chaine Tronquer(Chaine ATexte, VueChaine ALongueur) {
    Int64 longueur = LireEntier(ALongueur).value_or(-1);
    if (longueur < 0 || longueur > std::ssize(ATexte))
        throw EExceptionChiffrement();
    ATexte.resize(std::size_t(longueur));
    return ATexte;
}

// The text of a frame, from what its payload gave.
Chaine Verifier(Chaine ACharge, VueChaine ATrame, VueChaine ACle) {
    Chaine texte = Tronquer(std::move(ACharge), ATrame.substr(LongueurEmpreinte, LongueurTaille));
    if (!EgauxSansCasseAscii(Empreinte(texte, ACle), ATrame.substr(0, LongueurEmpreinte)))
        throw EExceptionChiffrement();
    return texte;
}

Octets Chiffrer(VueChaine ATexte, const TChiffreurAES128& AChiffreur) {
    Octets octets = EnOctetsUtf8(ATexte);
    octets.resize(TChiffreurAES128::TailleAvecPaddingMaison(octets.size()));
    AChiffreur.ChiffrerPaddingMaison(octets);
    return octets;
}

Chaine Dechiffrer(Octets AOctets, const TChiffreurAES128& AChiffreur) {
    AChiffreur.DechiffrerPaddingMaison(AOctets);
    return DeUtf8(TexteDe(AOctets));
}

// Its characters are raised, or lowered, by 1 and by 2 in turn.
Chaine Decaler(Chaine ATexte, int ASens) {
    for (std::size_t rang = 0; rang < ATexte.size(); ++rang)
        ATexte[rang] = Char(ATexte[rang] + ASens * int(1 + rang % 2));
    return ATexte;
}

// Raises those of a text in UTF-8 where it lies, and answers their number. None, with the text half done, once a character
// comes that would get another number of bytes, or that counts for two.
std::optional<std::size_t> DecalerSurPlace(std::span<char> ATexte) {
    // Eight characters of ASCII at once.
    constexpr UInt64 pas[] = {0x0201'0201'0201'0201, 0x0102'0102'0102'0102}, hauts = 0x8080'8080'8080'8080;
    std::size_t nombre = 0, rang = 0;
    while (rang < ATexte.size()) {
        UInt64 bloc;
        if (rang + sizeof bloc <= ATexte.size()) {
            std::memcpy(&bloc, &ATexte[rang], sizeof bloc);
            const UInt64 decale = bloc + pas[nombre % 2];
            if (!((bloc | decale) & hauts)) {
                std::memcpy(&ATexte[rang], &decale, sizeof bloc);
                rang += sizeof bloc;
                nombre += sizeof bloc;
                continue;
            }
        }
        std::size_t debut = rang;
        UChar32 caractere;
        U8_NEXT(ATexte, rang, ATexte.size(), caractere);
        const UChar32 decale = caractere + UChar32(1 + nombre++ % 2);
        if (caractere < 0 || decale > 0xFFFF || U_IS_SURROGATE(decale) || U8_LENGTH(decale) != int(rang - debut))
            return std::nullopt;
        U8_APPEND_UNSAFE(ATexte, debut, decale);
    }
    return nombre;
}

Chaine OuVide(auto ALecture, const auto&... AArguments) {
    try {
        return ALecture(AArguments...);
    } catch (const EExceptionChiffrement&) {
        return {};
    }
}

Chaine Tirer(std::size_t ANombre, VueChaine AAlphabet, bool ASansRepetition) {
    // Bytes beyond the last whole round of the alphabet would favour its first characters.
    const std::size_t limite = 256 - 256 % AAlphabet.size();
    Chaine texte;
    while (texte.size() < ANombre) {
        std::array<Byte, 32> hasard;
        RemplirAleatoire(hasard);
        for (Byte octet : hasard) {
            Char tire = AAlphabet[octet % AAlphabet.size()];
            if (octet < limite && texte.size() < ANombre && !(ASansRepetition && texte.find(tire) != texte.npos))
                texte += tire;
        }
    }
    return texte;
}

Chaine EchapperUrl(VueChaine AUrl) {
    Chaine echappee;
    for (Byte octet : EnOctetsUtf8(AUrl)) {
        if (LettresEtChiffres.find(octet) != VueChaine::npos || VueChaine(u"-._~/").find(octet) != VueChaine::npos)
            echappee += Char(octet);
        else
            echappee += u'%' + EnHexa(octet, 2);
    }
    return echappee;
}

Chaine ControleUrl(VueChaine AUrl, VueChaine AAlea) {
    return Empreinte(EchapperUrl(AUrl), AAlea).substr(0, LongueurControleUrl);
}

}  // namespace

Chaine TCustomCodage::GetRandomString(std::size_t ANombreCaracteres, bool ASansRepetition, bool AAvecChiffres,
                                      bool AMelangerMinEtMaj) {
    Chaine alphabet = u"ABCDEFHJKMNPQRSTUVWXYZ";
    if (AAvecChiffres)
        alphabet += u"2345789";
    if (AMelangerMinEtMaj)
        alphabet += u"abcdefhjkmnpqrstuvwxyz";
    return Tirer(ANombreCaracteres, alphabet, ASansRepetition && ANombreCaracteres < alphabet.size());
}

Chaine TCryptageInternet::FluxCrypteString(VueChaine AFluxACrypter, VueChaine ACle) {
    return EnTete(AFluxACrypter, ACle) + OctetsEnHexa(Chiffrer(AFluxACrypter, {ACle, ModeChiffrement::ECB}));
}

Chaine TCryptageInternet::FluxDecrypteString(VueChaine AFluxADecrypter, VueChaine ACle) {
    return Verifier(Dechiffrer(LireHexa(Charge(AFluxADecrypter)), {ACle, ModeChiffrement::ECB}), AFluxADecrypter, ACle);
}

bool TCryptageInternet::AFormeAES(VueChaine ATexte) {
    return ATexte.size() > LongueurEnTete && Charge(ATexte).size() % TChiffreurAES128::TailleBloc == 0;
}

Chaine TCryptageInternet::FluxStringToHexadecimal(VueChaine AFluxACrypter, VueChaine ACle) {
    return EnTete(AFluxACrypter, ACle) + CodageStringToHexadecimal(CompleterAvecTexteAleatoire(Chaine(AFluxACrypter)));
}

Chaine TCryptageInternet::FluxHexadecimalToString(VueChaine AFluxADecrypter, VueChaine ACle) {
    return Verifier(CodageHexadecimalToString(Charge(AFluxADecrypter)), AFluxADecrypter, ACle);
}

std::string TCryptageInternet::FluxServeurVersClientLeger(std::string_view AFluxACrypter, VueChaine ACle,
                                                          std::string ATrame) {
    const std::size_t enTete = ATrame.size(), charge = enTete + LongueurEnTete;
    const std::string cle = EnUtf8(ACle);
    ATrame.reserve(charge + AFluxACrypter.size() + cle.size());
    ATrame.append(LongueurEnTete, ' ').append(AFluxACrypter).append(cle);
    const Chaine empreinte = EmpreinteMD5EnHexa(CalculerMD5(OctetsDe(ATrame).subspan(charge)));
    ATrame.resize(charge + AFluxACrypter.size());

    std::optional<std::size_t> nombre = DecalerSurPlace(std::span(ATrame).subspan(charge));
    if (!nombre) {
        const Chaine texte = DeUtf8(AFluxACrypter);
        ATrame.replace(charge, ATrame.npos, EnUtf8(Decaler(texte, +1)));
        nombre = texte.size();
    }
    return ATrame.replace(enTete, LongueurEnTete, EnUtf8(empreinte + Formater(u"%.10d", *nombre)));
}

Chaine TCryptageInternet::FluxClientLegerVersServeur(VueChaine AFluxADecrypter, VueChaine ACle) {
    return Verifier(Decaler(Chaine(Charge(AFluxADecrypter)), -1), AFluxADecrypter, ACle);
}

Chaine TCryptageInternet::FluxCrypteStringWebService(VueChaine AFluxACrypter, const TChiffreurAES128& AChiffreur) {
    return EnMinuscules(EnTete(AFluxACrypter, {})) + DeAscii(EnBase64(Chiffrer(AFluxACrypter, AChiffreur)));
}

Chaine TCryptageInternet::FluxDecrypteStringWebService(VueChaine AFluxADecrypter, const TChiffreurAES128& AChiffreur) {
    std::optional<Octets> octets = DeBase64(EnUtf8(Charge(AFluxADecrypter)));
    if (!octets)
        throw EExceptionChiffrement();
    return Verifier(Dechiffrer(*octets, AChiffreur), AFluxADecrypter, {});
}

Chaine TCryptageInternet::TryFluxDecrypteString(VueChaine AFluxADecrypter, VueChaine ACle) {
    return OuVide(FluxDecrypteString, AFluxADecrypter, ACle);
}

Chaine TCryptageInternet::TryFluxHexadecimalToString(VueChaine AFluxADecrypter, VueChaine ACle) {
    return OuVide(FluxHexadecimalToString, AFluxADecrypter, ACle);
}

Chaine TCryptageInternet::TryFluxClientLegerVersServeur(VueChaine AFluxADecrypter, VueChaine ACle) {
    return OuVide(FluxClientLegerVersServeur, AFluxADecrypter, ACle);
}

Chaine TCryptageInternet::TryFluxDecrypteStringWebService(VueChaine AFluxADecrypter,
                                                          const TChiffreurAES128& AChiffreur) {
    return OuVide(FluxDecrypteStringWebService, AFluxADecrypter, AChiffreur);
}

Chaine TCryptageInternet::CodageStringToHexadecimal(VueChaine ATexte) {
    return OctetsEnHexa(EnOctetsUtf8(ATexte));
}

Chaine TCryptageInternet::CodageHexadecimalToString(VueChaine ATexte) {
    return DeUtf8(TexteDe(LireHexa(ATexte)));
}

Chaine TCryptageInternet::ChiffrementURL(VueChaine AUrlACrypter, const TChiffreurAES128& AChiffreur) {
    return Formater(u"%.5d", AUrlACrypter.size()) + OctetsEnHexa(Chiffrer(AUrlACrypter, AChiffreur));
}

Chaine TCryptageInternet::DechiffrementURL(VueChaine AUrlADecrypter, const TChiffreurAES128& AChiffreur) {
    VueChaine longueur = AUrlADecrypter.substr(0, 5);
    return Tronquer(Dechiffrer(LireHexa(AUrlADecrypter.substr(longueur.size())), AChiffreur), longueur);
}

// The name is there for the browser to save the file under. Escaped, since a "#" or a "?" in it would end the path.
Chaine TCryptageInternet::ChiffrementURL_PieceJointe(VueChaine AUrl, VueChaine AAlea) {
    return Formater(u"%s%s%s/%s", MarqueCheminSecurise, ControleUrl(AUrl, AAlea), CodageStringToHexadecimal(AUrl),
                    EchapperUrl(AUrl.substr(AUrl.rfind(u'/') + 1)));
}

std::optional<Chaine> TCryptageInternet::DechiffrementURL_piecejointe(VueChaine AUrl, VueChaine AAlea) {
    Chaine code = Remplacer(AUrl.substr(0, AUrl.rfind(u'/') + 1), MarqueCheminSecurise, {});
    std::erase(code, u'/');
    if (code.size() < LongueurControleUrl)
        return std::nullopt;
    try {
        Chaine url = CodageHexadecimalToString(VueChaine(code).substr(LongueurControleUrl));
        return code.starts_with(ControleUrl(url, AAlea)) ? std::optional(u'/' + url) : std::nullopt;
    } catch (const EConvertError&) {
        return std::nullopt;
    }
}

Chaine TCryptageInternet::GenererAleas(std::size_t ANbrCar) {
    return Tirer(ANbrCar, LettresEtChiffres, false);
}

Chaine TCryptageInternet::CompleterAvecTexteAleatoire(Chaine ATexte) {
    std::size_t manquants = TChiffreurAES128::TailleAvecPaddingMaison(ATexte.size()) - ATexte.size();
    return std::move(ATexte) + TCustomCodage::GetRandomString(manquants, false, true, true);
}

Chaine TCryptageInternet::AjouterTexteAleatoire(VueChaine ADonnees) {
    Chaine texte = GenererAleas(2 * ADonnees.size());
    for (std::size_t rang = 0; rang < ADonnees.size(); ++rang)
        texte[2 * rang] = ADonnees[rang];
    return texte;
}

Chaine TCryptageInternet::EnleverTexteAleatoire(VueChaine ADonnees) {
    Chaine texte;
    for (std::size_t rang = 1; rang < ADonnees.size(); rang += 2)
        texte += ADonnees[rang];
    return texte;
}

Chaine TCryptageInternet::CryptageStringService(VueChaine ATexte, bool ACryptage, VueChaine ACle) {
    std::vector<TChiffreurAES128> chiffreurs = ChiffreursDesTours(ACle);
    if (ACryptage) {
        Octets octets = EnOctetsUtf8(FluxCrypteString(ATexte, ACle).append(Complement));
        Brasser(octets, chiffreurs);
        return OctetsEnHexa(octets);
    }
    Octets octets = LireHexa(ATexte);
    std::reverse(chiffreurs.begin(), chiffreurs.end());
    Brasser(octets, chiffreurs);
    Chaine code = DeUtf8(TexteDe(octets));
    if (!code.ends_with(Complement))
        throw EExceptionChiffrement();
    return FluxDecrypteString(VueChaine(code).substr(0, code.size() - Complement.size()), ACle);
}
