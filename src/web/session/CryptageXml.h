#pragma once
// Replaces the idents in a session's answers by codes of that session, and the addresses of documents by checked links, so
// that its client can name only what it has been given. A coder that isn't active changes nothing.
#include "platform/codecs/SipHash.h"
#include "platform/text/Xml.h"

class TCryptageXml {
public:
    TCryptageXml(Cardinal ANumeroSession, bool AActif);

    // The node as TNoeudXml::EnXml gives it, but coded.
    std::string ChiffrementNumeroRessourceDansXML(TNoeudXml ARacineXML) const;
    // True when it has stopped at a wrong code.
    bool DeChiffrementNumeroRessourceDansXML(TNoeudXml ARacineXML) const;
    // None for a wrong code.
    std::optional<Cardinal> DeChiffrementNumeroRessource(VueChaine AStrIdentHexaChiffre) const;

    // Both are empty when the coder isn't active; the second is none for a link that doesn't check. A link ends with its
    // session's number and mark, since the number soon is another's.
    Chaine ChiffrementUrl(VueChaine AUrl) const;
    bool ACodeLeLien(VueChaine ASessionDuLien) const { return ASessionDuLien == FSessionDesLiens; }
    std::optional<Chaine> DechiffrementUrl(VueChaine AUrlChiffre) const;

    // Four digits of a keyed digest, then the encrypted number.
    Chaine ChiffrerNumero(Cardinal ANumero) const;
    std::optional<Cardinal> DechiffrerNumero(std::string_view ACode) const;
    // 0 and the client's own negative numbers travel as they are.
    static bool EstNumeroChiffre(std::string_view AValeur) { return !AValeur.starts_with('-') && AValeur != "0"; }

private:
    // Empty where the value has nothing to code.
    std::string ValeurChiffree(TNoeudXml AElement, char ANom, std::string_view AValeur) const;
    // What follows each "#N#", and what stands between "#URL#" and "#/URL#". In UTF-8, as documents hold it.
    std::string ChiffrementNumerosDansTexte(std::string_view ATexte) const;
    void AjouterCode(std::string& ATexte, std::string_view ANumero) const;
    void AjouterCode(std::string& ATexte, Cardinal ANumero) const;

    const Chaine FSessionDesLiens;
    const bool FActif;
    const Cardinal FMasque;
    const CleSipHash FCleDesControles;
    const Chaine AleaHashMD5;
};
