#include "platform/network/AdresseIp.h"

#include <arpa/inet.h>

#include <charconv>

#include "platform/text/Format.h"
#include "platform/text/Texte.h"

namespace {

TEXTE_TRADUISIBLE(AdresseIp, AdresseInvalide, u"la chaîne %s n'est pas une adresse valide");

}  // namespace

std::optional<TIPAddress> TIPAddress::Parse(VueChaine ATexte) {
    std::string texte;
    for (Char c : ATexte) {
        if (c != u' ')
            texte += c > u' ' && c < 127 ? char(c) : '?';
    }
    in_addr adresse;
    if (!inet_aton(texte.c_str(), &adresse))
        return std::nullopt;
    return TIPAddress(adresse.s_addr);
}

std::optional<TIPAddress> TIPAddress::TryParse(VueChaine ATexte, Chaine& AErreur) {
    std::optional<TIPAddress> adresse = Parse(ATexte);
    if (!adresse)
        AErreur = RS_AdresseInvalide.Formater(ATexte);
    return adresse;
}

// By hand: the system's function costs more than all else that a journal writes of a request.
Chaine TIPAddress::ToString() const {
    char texte[16];
    char* fin = texte;
    for (Byte nombre : Nombres()) {
        fin = std::to_chars(fin, std::end(texte), nombre).ptr;
        *fin++ = '.';
    }
    return Chaine(texte, fin - 1);
}
