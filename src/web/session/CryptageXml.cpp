#include "web/session/CryptageXml.h"

#include "foundation/credentials/CryptageInternet.h"
#include "platform/codecs/Cryptographie.h"
#include "platform/text/Texte.h"
#include "web/xml/XmlUtilitaireProduit.h"

namespace {

constexpr std::size_t LongueurControle = 4;
using OctetsNumero = std::array<Byte, sizeof(Cardinal)>;

// The text, in which each piece between a mark and the next end has gone through the function.
Chaine Reecrire(VueChaine ATexte, VueChaine AMarque, VueChaine AFin, auto AFonction) {
    Chaine texte;
    for (std::size_t debut; (debut = ATexte.find(AMarque)) != ATexte.npos;) {
        texte.append(ATexte.substr(0, debut + AMarque.size()));
        ATexte.remove_prefix(debut + AMarque.size());
        VueChaine jusquALaMarqueSuivante = ATexte.substr(0, ATexte.find(AMarque));
        if (std::size_t fin = jusquALaMarqueSuivante.find(AFin); fin != ATexte.npos && fin > 0) {
            texte += AFonction(ATexte.substr(0, fin));
            ATexte.remove_prefix(fin);
        }
    }
    return std::move(texte.append(ATexte));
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
    : FNumeroSession(ANumeroSession), FActif(AActif), AleaHashMD5(TCryptageInternet::GenererAleas(16)) {}

void TCryptageXml::ChiffrementNumeroRessourceDansXML(TNoeudXml ARacineXML) const {
    auto chiffrer = [&](TNoeudXml AElement) { return ChiffrerElement(AElement), false; };
    if (FActif)
        ChercherElement(ARacineXML, chiffrer);
}

void TCryptageXml::ChiffrerElement(TNoeudXml AElement) const {
    if (std::string_view numero = AElement.AttributUtf8("N"); !numero.empty() && !numero.starts_with('-'))
        AElement.DefinirAttributUtf8("N", EnUtf8(ChiffrerNumeroEcrit(DeAscii(numero))));
    if (std::string_view donnees = AElement.AttributUtf8("D"); donnees.find('#') != donnees.npos)
        AElement.DefinirAttributUtf8("D", EnUtf8(ChiffrementNumerosDansTexte(DeUtf8(donnees))));
    if (Byte(TXml::GetNombre(AElement, "C")) == HttpChiffrement_Url) {
        if (TNoeudXml adresse = AElement.PremierEnfant())
            adresse.DefinirValeur(ChiffrementUrl(adresse.Valeur()));
    }
}

Chaine TCryptageXml::ChiffrerNumeroEcrit(VueChaine ATexte) const {
    Cardinal numero = Cardinal(LireEntier(ATexte).value_or(0));
    return numero ? ChiffrerNumero(numero) : Chaine(ATexte);
}

Chaine TCryptageXml::ChiffrementNumerosDansTexte(VueChaine ATexte) const {
    Chaine texte = Reecrire(ATexte, u"#N#", u"/", [&](VueChaine AMorceau) {
        std::size_t chiffres = std::min(AMorceau.find_first_of(u"0123456789"), AMorceau.size());
        return Chaine(AMorceau.substr(0, chiffres)) + ChiffrerNumeroEcrit(AMorceau.substr(chiffres));
    });
    return Reecrire(texte, u"#URL#", u"#/URL#", [&](VueChaine AUrl) { return ChiffrementUrl(AUrl); });
}

bool TCryptageXml::DeChiffrementNumeroRessourceDansXML(TNoeudXml ARacineXML) const {
    auto estFaux = [&](TNoeudXml AElement) {
        std::optional<Chaine> code = AElement.Attribut(u"N");
        if (!code || !EstNumeroChiffre(*code))
            return false;
        std::optional<Cardinal> numero = DechiffrerNumero(*code);
        AElement.DefinirAttribut(u"N", CardinalEnTexte(numero.value_or(0)));
        return !numero;
    };
    return FActif && ChercherElement(ARacineXML, estFaux);
}

std::optional<Cardinal> TCryptageXml::DeChiffrementNumeroRessource(VueChaine AStrIdentHexaChiffre) const {
    if (!FActif)
        return Cardinal(LireEntier(AStrIdentHexaChiffre).value_or(0));
    return EstNumeroChiffre(AStrIdentHexaChiffre) ? DechiffrerNumero(AStrIdentHexaChiffre) : 0;
}

Chaine TCryptageXml::ChiffrementUrl(VueChaine AUrl) const {
    if (!FActif)
        return {};
    return TCryptageInternet::ChiffrementURL_PieceJointe(AUrl, AleaHashMD5) + u"?Session=" +
           CardinalEnTexte(FNumeroSession);
}

std::optional<Chaine> TCryptageXml::DechiffrementUrl(VueChaine AUrlChiffre) const {
    return FActif ? TCryptageInternet::DechiffrementURL_piecejointe(AUrlChiffre, AleaHashMD5) : Chaine();
}

Chaine TCryptageXml::ChiffrerNumero(Cardinal ANumero) const {
    OctetsNumero chiffre;
    FChiffreurRC4.Chiffrer(std::bit_cast<OctetsNumero>(ANumero), chiffre);
    return EmpreinteMD5EnHexa(CalculerMD5(AleaHashMD5 + CardinalEnTexte(ANumero))).substr(0, LongueurControle) +
           OctetsEnHexa(chiffre);
}

std::optional<Cardinal> TCryptageXml::DechiffrerNumero(VueChaine ACode) const {
    const Chaine code = EnMajuscules(ACode);
    OctetsNumero chiffre, clair;
    if (code.size() < LongueurControle || !EssayerHexaEnOctets(VueChaine(code).substr(LongueurControle), chiffre) ||
        !FChiffreurRC4.TryDechiffrer(chiffre, clair))
        return std::nullopt;
    Cardinal numero = std::bit_cast<Cardinal>(clair);
    return ChiffrerNumero(numero) == code ? std::optional(numero) : std::nullopt;
}
