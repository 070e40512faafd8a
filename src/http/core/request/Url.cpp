#include "http/core/request/Url.h"

#include "platform/text/Texte.h"

Chaine DecoderUrl(std::string_view ATexte) {
    if (ATexte.find('%') == ATexte.npos && ATexte.find('+') == ATexte.npos)
        return DeUtf8OuAnsi(ATexte);
    std::string octets;
    octets.reserve(ATexte.size());
    for (std::size_t i = 0; i < ATexte.size(); ++i) {
        int haut = -1, bas = -1;
        if (ATexte[i] == '%' && i + 2 < ATexte.size()) {
            haut = ChiffreHexa(ATexte[i + 1]);
            bas = ChiffreHexa(ATexte[i + 2]);
        }
        if (haut >= 0 && bas >= 0) {
            octets += char(haut << 4 | bas);
            i += 2;
        } else {
            octets += ATexte[i] == '+' ? ' ' : ATexte[i];
        }
    }
    return DeUtf8OuAnsi(octets);
}

Chaine DecoderUrl(VueChaine ATexte) {
    return ATexte.find_first_of(u"%+") == ATexte.npos ? Chaine(ATexte) : DecoderUrl(EnUtf8(ATexte));
}
