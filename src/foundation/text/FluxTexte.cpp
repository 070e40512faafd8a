/*
 * Moves a whole stream to and from one text. Reading rewinds, loads all the bytes, lets the
 * leading mark choose the encoding and decodes the rest; writing empties the stream, then puts the
 * mark and the encoded text.
 */
#include "foundation/text/FluxTexte.h"

Integer LireTexteFlux(TFlux& AFlux, Chaine& AContenu, Encodage AEncodageParDefaut, Encodage* AEncodageEffectif) {
    AContenu.clear();
    AFlux.DefinirPosition(0);
    Octets octets(std::size_t(AFlux.Taille()));
    if (octets.empty())
        return 0;
    AFlux.LireTout(octets.data(), octets.size());
    Encodage encodage;
    // The mark's length in bytes, which the decoding below skips so that the mark doesn't become a
    // character.
    std::size_t marque = DetecterEncodage(octets, encodage, AEncodageParDefaut);
    AContenu = Decoder(VueOctets(octets).subspan(marque), encodage);
    if (AEncodageEffectif)
        *AEncodageEffectif = encodage;
    return Integer(octets.size());
}

Integer EcrireTexteFlux(TFlux& AFlux, VueChaine AContenu, Encodage AEncodage) {
    AFlux.DefinirTaille(0);
    AFlux.DefinirPosition(0);
    if (AContenu.empty())
        return 0;
    VueOctets marque = MarqueEncodage(AEncodage);
    Octets octets = Encoder(AContenu, AEncodage);
    AFlux.EcrireTout(marque.data(), marque.size());
    AFlux.EcrireTout(octets.data(), octets.size());
    return Integer(marque.size() + octets.size());
}
