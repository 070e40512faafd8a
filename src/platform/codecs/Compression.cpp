#include "platform/codecs/Compression.h"

#define ZLIB_CONST
#include <zlib.h>

#include "platform/system/Memoire.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(Compression, Compression, u"Erreur de compression : %s");
TEXTE_TRADUISIBLE(Compression, Decompression, u"Erreur de décompression : %s");
TEXTE_TRADUISIBLE(Compression, FluxIncomplet, u"flux incomplet");
TEXTE_TRADUISIBLE(Compression, FluxTropLong, u"plus de %d octets");

namespace {

// The library counts in 32 bits.
uInt Borne(std::size_t ANombre) {
    return uInt(std::min<std::size_t>(ANombre, std::numeric_limits<uInt>::max()));
}

[[noreturn]] void ErreurDecompression(const Chaine& ARaison) {
    throw ECompressionError(RS_Decompression.Formater(ARaison));
}

class Decompresseur : z_stream {
public:
    explicit Decompresseur(VueOctets ASource) : z_stream{}, FSource(ASource) {
        if (inflateInit(this) != Z_OK)
            throw std::bad_alloc();
    }
    ~Decompresseur() { inflateEnd(this); }
    Decompresseur(const Decompresseur&) = delete;

    std::size_t Produits() const { return total_out; }

    // Goes on into the room given. True at the end of the stream.
    bool Avancer(std::span<Byte> APlace) {
        next_in = FSource.data() + total_in;
        avail_in = Borne(FSource.size() - total_in);
        next_out = APlace.data();
        avail_out = Borne(APlace.size());
        int etat = inflate(this, Z_NO_FLUSH);
        if (etat == Z_BUF_ERROR)
            ErreurDecompression(RS_FluxIncomplet);
        if (etat != Z_OK && etat != Z_STREAM_END)
            ErreurDecompression(DeAscii(msg ? msg : zError(etat)));
        return etat == Z_STREAM_END;
    }

private:
    VueOctets FSource;
};

}  // namespace

Octets CompresserZlib(VueOctets AOctets) {
    uLongf taille = compressBound(AOctets.size());
    Octets resultat(taille);
    int etat = compress(resultat.data(), &taille, AOctets.data(), AOctets.size());
    if (etat != Z_OK)
        throw ECompressionError(RS_Compression.Formater(DeAscii(zError(etat))));
    resultat.resize(taille);
    return resultat;
}

Octets DecompresserZlib(VueOctets AOctets, std::size_t ATailleMax) {
    Decompresseur flux(AOctets);
    // Memory costs once it is touched: much is reserved, and little of it taken at a time.
    const std::size_t pas = std::min<std::size_t>(4 * AOctets.size() + 512, 1 << 18);
    Octets resultat;
    resultat.reserve(std::min(16 * AOctets.size() + pas, ATailleMax) + 1);
    DemanderDeGrandesPages(resultat.data(), resultat.capacity());
    for (bool fini = false; !fini;) {
        // One byte more than is allowed tells a stream that passes the limit from one that ends on it.
        if (flux.Produits() == resultat.size())
            resultat.resize(std::min(resultat.size() + pas, ATailleMax) + 1);
        fini = flux.Avancer(std::span(resultat).subspan(flux.Produits()));
        if (flux.Produits() > ATailleMax)
            ErreurDecompression(RS_FluxTropLong.Formater(ATailleMax));
    }
    resultat.resize(flux.Produits());
    return resultat;
}
