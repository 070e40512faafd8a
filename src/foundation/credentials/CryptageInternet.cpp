#include "foundation/credentials/CryptageInternet.h"

#include "platform/codecs/Cryptographie.h"
#include "platform/text/Texte.h"

namespace {

constexpr std::size_t LongueurEmpreinte = 32;
constexpr std::size_t LongueurTaille = 10;
constexpr std::size_t LongueurEnTete = LongueurEmpreinte + LongueurTaille;

constexpr int NombreTours = 100;
// Brings a coded text to a whole number of blocks.
constexpr VueChaine Complement = u"000000";

Chaine Empreinte(VueChaine ATexte, VueChaine ACle) {
    return EmpreinteMD5EnHexa(CalculerMD5(Chaine(ATexte).append(ACle)));
}

Octets LireHexa(VueChaine ATexte) {
    Octets octets(ATexte.size() / 2);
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

}  // namespace

Chaine TCryptageInternet::FluxCrypteString(VueChaine AFluxACrypter, VueChaine ACle) {
    Octets octets = EnOctetsUtf8(AFluxACrypter);
    octets.resize(TChiffreurAES128::TailleAvecPaddingMaison(octets.size()));
    TChiffreurAES128(ACle, ModeChiffrement::ECB).ChiffrerPaddingMaison(octets);
    return Empreinte(AFluxACrypter, ACle) + Formater(u"%.10d", AFluxACrypter.size()) + OctetsEnHexa(octets);
}

Chaine TCryptageInternet::FluxDecrypteString(VueChaine AFluxADecrypter, VueChaine ACle) {
    if (AFluxADecrypter.size() < LongueurEnTete)
        throw EExceptionChiffrement();
    Octets octets = LireHexa(AFluxADecrypter.substr(LongueurEnTete));
    TChiffreurAES128(ACle, ModeChiffrement::ECB).DechiffrerPaddingMaison(octets);
    Chaine texte = DeUtf8(TexteDe(octets));

    Int64 longueur = LireEntier(AFluxADecrypter.substr(LongueurEmpreinte, LongueurTaille)).value_or(-1);
    if (longueur < 0 || longueur > std::ssize(texte))
        throw EExceptionChiffrement();
    texte.resize(std::size_t(longueur));
    if (!EgauxSansCasseAscii(Empreinte(texte, ACle), AFluxADecrypter.substr(0, LongueurEmpreinte)))
        throw EExceptionChiffrement();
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
