#include "http/core/response/CompresseurHttp.h"

#include <libdeflate.h>
#include <zlib.h>

#include "platform/text/Format.h"
#include "platform/text/Texte.h"

namespace {

TEXTE_TRADUISIBLE(CompresseurHttp, ErreurCompression, u"Erreur de compression.");

void Verifier(bool AReussi) {
    if (!AReussi)
        throw Exception(RS_ErreurCompression);
}

bool ContientSansCasse(std::string_view ATexte, std::string_view AMinuscules) {
    return std::search(ATexte.begin(), ATexte.end(), AMinuscules.begin(), AMinuscules.end(),
                       [](char a, char b) { return MinusculeAscii(Byte(a)) == Char(b); }) != ATexte.end();
}

}  // namespace

bool TCompresseurHttp::AccepteFormat(std::string_view, std::string_view) const {
    return false;
}

bool TCompresseurHttp::EstIncompatible(const TListeFormatsCompressionHttp& AFormats,
                                       std::string_view AUserAgent) const {
    return std::none_of(AFormats.begin(), AFormats.end(),
                        [&](auto& f) { return f.Nom != "*" && AccepteFormat(f.Nom, AUserAgent); });
}

Chaine TCompresseurHttp::CompresserChaine(VueChaine ATexte) {
    Octets texte = EnOctetsUtf8(ATexte);
    uLongf taille = compressBound(texte.size());
    std::string compresse(taille, '\0');
    Verifier(compress(reinterpret_cast<Bytef*>(compresse.data()), &taille, texte.data(), texte.size()) == Z_OK);
    return DeAscii(std::string_view(compresse).substr(0, taille));
}

TZCompresseurHttp::TZCompresseurHttp() : FCompresseur(libdeflate_alloc_compressor(1), libdeflate_free_compressor) {
    Verifier(FCompresseur != nullptr);
}

bool TZCompresseurHttp::AccepteFormat(std::string_view AFormat, std::string_view AUserAgent) const {
    if (!EgauxSansCasseAscii(AFormat, "deflate") && AFormat != "*")
        return false;
    return !ContientSansCasse(AUserAgent, "msie 6.0") &&
           !(ContientSansCasse(AUserAgent, "safari") && ContientSansCasse(AUserAgent, "version/4"));
}

Octets TZCompresseurHttp::Compresser(VueOctets AOctets) {
    Octets compresses(libdeflate_deflate_compress_bound(FCompresseur.get(), AOctets.size()));
    compresses.resize(libdeflate_deflate_compress(FCompresseur.get(), AOctets.data(), AOctets.size(), compresses.data(),
                                                  compresses.size()));
    Verifier(!compresses.empty());
    return compresses;
}

std::optional<TGestionnaireCompresseursHttp::Resultat> TGestionnaireCompresseursHttp::Choisir(
    VueOctets ACorps, const TListeFormatsCompressionHttp& AFormats, std::string_view AUserAgent) const {
    if (ACorps.empty() || ACorps.size() > TailleMaximale)
        return Resultat();
    for (const TFormatCompressionHttp& format : AFormats) {
        if (format.Poids <= 0)
            continue;
        if (EgauxSansCasseAscii(format.Nom, "identity"))
            return Resultat();
        bool tous = format.Nom == "*";
        for (const Ref<ICompresseurHttp>& compresseur : FCompresseurs) {
            bool convient = tous ? compresseur->EstIncompatible(AFormats, AUserAgent)
                                 : compresseur->AccepteFormat(format.Nom, AUserAgent);
            if (FActif && convient)
                return Resultat{tous ? std::string(compresseur->Format()) : format.Nom, compresseur.Get()};
            if (tous && !AFormats.Contient("identity"))
                return Resultat();
        }
    }
    return std::nullopt;
}
