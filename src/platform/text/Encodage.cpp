#include "platform/text/Encodage.h"

#include "platform/text/Texte.h"

namespace {

constexpr Byte MarqueUtf8[] = {0xEF, 0xBB, 0xBF};
constexpr Byte MarqueUtf16[] = {0xFF, 0xFE};
constexpr Byte MarqueUtf16GrosBoutiste[] = {0xFE, 0xFF};

}  // namespace

Octets Encoder(VueChaine ATexte, Encodage AEncodage) {
    if (AEncodage == Encodage::Utf8)
        return EnOctetsUtf8(ATexte);
    if (AEncodage == Encodage::Ansi || AEncodage == Encodage::Ascii) {
        std::string octets = EnAnsi(ATexte);
        for (char& octet : octets) {
            if (AEncodage == Encodage::Ascii && Byte(octet) >= 0x80)
                octet = '?';
        }
        return {octets.begin(), octets.end()};
    }
    bool inverse = AEncodage == Encodage::Utf16GrosBoutiste;
    Octets octets(2 * ATexte.size());
    for (std::size_t i = 0; i < ATexte.size(); ++i) {
        octets[2 * i + inverse] = Byte(ATexte[i]);
        octets[2 * i + !inverse] = Byte(ATexte[i] >> 8);
    }
    return octets;
}

Chaine Decoder(VueOctets AOctets, Encodage AEncodage) {
    if (AEncodage == Encodage::Utf8)
        return DeUtf8(TexteDe(AOctets));
    if (AEncodage == Encodage::Ansi || AEncodage == Encodage::Ascii)
        return DeAnsi(TexteDe(AOctets));
    bool inverse = AEncodage == Encodage::Utf16GrosBoutiste;
    Chaine texte(AOctets.size() / 2, u'\0');
    for (std::size_t i = 0; i < texte.size(); ++i)
        texte[i] = Char(AOctets[2 * i + inverse] | AOctets[2 * i + !inverse] << 8);
    return texte;
}

Chaine ConvertirParEncodage(VueChaine ATexte, Encodage AEncodage) {
    return Decoder(Encoder(ATexte, AEncodage), AEncodage);
}

VueOctets MarqueEncodage(Encodage AEncodage) {
    switch (AEncodage) {
        case Encodage::Utf8:
            return MarqueUtf8;
        case Encodage::Utf16:
            return MarqueUtf16;
        case Encodage::Utf16GrosBoutiste:
            return MarqueUtf16GrosBoutiste;
        case Encodage::Ansi:
        case Encodage::Ascii:
            break;
    }
    return {};
}

std::size_t DetecterEncodage(VueOctets AOctets, Encodage& AEncodage, Encodage AParDefaut) {
    for (Encodage encodage : {Encodage::Utf8, Encodage::Utf16, Encodage::Utf16GrosBoutiste}) {
        VueOctets marque = MarqueEncodage(encodage);
        if (AOctets.size() >= marque.size() && std::equal(marque.begin(), marque.end(), AOctets.begin())) {
            AEncodage = encodage;
            return marque.size();
        }
    }
    AEncodage = AParDefaut;
    return 0;
}
