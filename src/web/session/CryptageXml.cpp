#include "web/session/CryptageXml.h"

#include <charconv>

#include "foundation/credentials/CryptageInternet.h"
#include "foundation/text/ChainesUtiles.h"
#include "platform/codecs/Cryptographie.h"
#include "platform/text/Texte.h"
#include "web/xml/XmlUtilitaireProduit.h"

namespace {

constexpr std::size_t LongueurSel = 16;
constexpr std::size_t LongueurMarque = 8;
constexpr std::size_t LongueurControle = 4;
constexpr std::size_t LongueurCode = LongueurControle + 2 * sizeof(Cardinal);
using OctetsNumero = std::array<Byte, sizeof(Cardinal)>;

// By its second character: the first, a "#", stands all over these texts.
std::size_t ChercherMarque(std::string_view ATexte, std::string_view AMarque) {
    for (std::size_t rang = 0; (rang = ATexte.find(AMarque[1], rang + 1)) != ATexte.npos;) {
        if (ATexte.substr(rang - 1).starts_with(AMarque))
            return rang - 1;
    }
    return ATexte.npos;
}

// The text, in which the function has appended something else for each piece between a mark and the next end.
std::string Reecrire(std::string_view ATexte, std::string_view AMarque, std::string_view AFin, auto AFonction) {
    std::string texte;
    texte.reserve(2 * ATexte.size());
    for (std::size_t debut = ChercherMarque(ATexte, AMarque); debut != ATexte.npos;) {
        texte.append(ATexte.substr(0, debut + AMarque.size()));
        ATexte.remove_prefix(debut + AMarque.size());
        debut = ChercherMarque(ATexte, AMarque);
        if (std::size_t fin = ATexte.substr(0, debut).find(AFin); fin != ATexte.npos && fin > 0) {
            AFonction(texte, ATexte.substr(0, fin));
            ATexte.remove_prefix(fin);
            debut -= debut == ATexte.npos ? 0 : fin;
        }
    }
    return std::move(texte.append(ATexte));
}

char* EcrireHexa(char* ATexte, VueOctets AOctets) {
    constexpr char chiffres[] = "0123456789ABCDEF";
    for (Byte octet : AOctets) {
        *ATexte++ = chiffres[octet / 16];
        *ATexte++ = chiffres[octet % 16];
    }
    return ATexte;
}

// Each number is encrypted from the start of the key stream, so these four bytes are all that the key ever gives.
Cardinal TirerMasque() {
    OctetsNumero masque;
    TChiffreurRC4().Chiffrer(OctetsNumero(), masque);
    return std::bit_cast<Cardinal>(masque);
}

CleSipHash TirerCle() {
    std::array<Byte, sizeof(CleSipHash)> cle;
    RemplirAleatoire(cle);
    return std::bit_cast<CleSipHash>(cle);
}

// Depth first, until the function answers true.
bool ChercherElement(TNoeudXml ANoeud, auto& AFonction) {
    if (ANoeud.Type() == TypeNoeudXml::Element && AFonction(ANoeud))
        return true;
    for (TNoeudXml enfant = ANoeud.PremierEnfant(); enfant; enfant = enfant.Suivant()) {
        if (ChercherElement(enfant, AFonction))
            return true;
    }
    return false;
}

}  // namespace

TCryptageXml::TCryptageXml(Cardinal ANumeroSession, bool AActif)
    : FSessionDesLiens(CardinalEnTexte(ANumeroSession) + u'-' + TCryptageInternet::GenererAleas(LongueurMarque)),
      FActif(AActif),
      FMasque(TirerMasque()),
      FCleDesControles(TirerCle()),
      AleaHashMD5(TCryptageInternet::GenererAleas(LongueurSel)) {}

std::string TCryptageXml::ChiffrementNumeroRessourceDansXML(TNoeudXml ARacineXML) const {
    if (!FActif)
        return ARacineXML.EnXml();
    std::string code;
    return ARacineXML.EnXml([&](TNoeudXml AElement, std::string_view ANom, std::string_view AValeur) {
        code = ANom.size() == 1 ? ValeurChiffree(AElement, ANom[0], AValeur) : std::string();
        return code.empty() ? AValeur : code;
    });
}

std::string TCryptageXml::ValeurChiffree(TNoeudXml AElement, char ANom, std::string_view AValeur) const {
    std::string code;
    if (ANom == 'N') {
        AjouterCode(code, AValeur);
    } else if (ANom == 'D' && AValeur.find('#') != AValeur.npos) {
        code = ChiffrementNumerosDansTexte(AValeur);
    } else if (ANom == 'C' && Byte(TXml::GetNombre(AElement, "C")) == HttpChiffrement_Url) {
        // The address is written after the attributes.
        if (TNoeudXml adresse = AElement.PremierEnfant())
            adresse.DefinirValeur(ChiffrementUrl(adresse.Valeur()));
    }
    return code;
}

// What is no positive number stays as it is.
void TCryptageXml::AjouterCode(std::string& ATexte, std::string_view ANumero) const {
    UInt64 numero = 0;
    if (std::from_chars(ANumero.begin(), ANumero.end(), numero).ptr == ANumero.end() && Cardinal(numero))
        AjouterCode(ATexte, Cardinal(numero));
    else
        ATexte += ANumero;
}

void TCryptageXml::AjouterCode(std::string& ATexte, Cardinal ANumero) const {
    const UInt64 empreinte = CalculerSipHash(FCleDesControles, ANumero);
    const std::array<Byte, LongueurControle / 2> controle = {Byte(empreinte), Byte(empreinte >> 8)};
    char code[LongueurCode];
    ATexte.append(code, EcrireHexa(EcrireHexa(code, controle), std::bit_cast<OctetsNumero>(ANumero ^ FMasque)));
}

std::string TCryptageXml::ChiffrementNumerosDansTexte(std::string_view ATexte) const {
    std::string texte = Reecrire(ATexte, "#N#", "/", [&](std::string& ACode, std::string_view AMorceau) {
        auto chiffres = std::size_t(std::ranges::find_if(AMorceau, EstChiffre) - AMorceau.begin());
        AjouterCode(ACode.append(AMorceau.substr(0, chiffres)), AMorceau.substr(chiffres));
    });
    if (ChercherMarque(texte, "#URL#") == texte.npos)
        return texte;
    return Reecrire(texte, "#URL#", "#/URL#",
                    [&](std::string& ACode, std::string_view AUrl) { ACode += EnUtf8(ChiffrementUrl(DeUtf8(AUrl))); });
}

bool TCryptageXml::DeChiffrementNumeroRessourceDansXML(TNoeudXml ARacineXML) const {
    auto estFaux = [&](TNoeudXml AElement) {
        const std::string_view code = AElement.AttributUtf8("N");
        if (code.empty())
            return AElement.Attribut(u"N").has_value();
        if (!EstNumeroChiffre(code))
            return false;
        const std::optional<Cardinal> numero = DechiffrerNumero(code);
        AElement.DefinirAttributUtf8("N", std::to_string(numero.value_or(0)));
        return !numero;
    };
    return FActif && ChercherElement(ARacineXML, estFaux);
}

std::optional<Cardinal> TCryptageXml::DeChiffrementNumeroRessource(VueChaine AStrIdentHexaChiffre) const {
    if (!FActif)
        return Cardinal(LireEntier(AStrIdentHexaChiffre).value_or(0));
    const std::string code = EnUtf8(AStrIdentHexaChiffre);
    return EstNumeroChiffre(code) ? DechiffrerNumero(code) : 0;
}

Chaine TCryptageXml::ChiffrementUrl(VueChaine AUrl) const {
    if (!FActif)
        return {};
    return TCryptageInternet::ChiffrementURL_PieceJointe(AUrl, AleaHashMD5) + u"?Session=" + FSessionDesLiens;
}

std::optional<Chaine> TCryptageXml::DechiffrementUrl(VueChaine AUrlChiffre) const {
    return FActif ? TCryptageInternet::DechiffrementURL_piecejointe(AUrlChiffre, AleaHashMD5) : Chaine();
}

Chaine TCryptageXml::ChiffrerNumero(Cardinal ANumero) const {
    std::string code;
    AjouterCode(code, ANumero);
    return DeAscii(code);
}

std::optional<Cardinal> TCryptageXml::DechiffrerNumero(std::string_view ACode) const {
    if (ACode.size() != LongueurCode)
        return std::nullopt;
    OctetsNumero chiffre;
    for (std::size_t rang = 0; rang < chiffre.size(); ++rang) {
        const char* chiffres = ACode.data() + LongueurControle + 2 * rang;
        if (std::from_chars(chiffres, chiffres + 2, chiffre[rang], 16).ptr != chiffres + 2)
            return std::nullopt;
    }
    const Cardinal numero = std::bit_cast<Cardinal>(chiffre) ^ FMasque;
    std::string code;
    AjouterCode(code, numero);
    return EgauxSansCasseAscii(std::string_view(code), ACode) ? std::optional(numero) : std::nullopt;
}
