#pragma once
// Streams read and written as one text, whose encoding is told by its first bytes.
#include "platform/files/Flux.h"
#include "platform/text/Encodage.h"

// Reads the whole stream. Without a mark the default encoding holds; the one that served is given back, unless the stream is
// empty. Answers the stream's size in bytes.
Integer LireTexteFlux(TFlux& AFlux, Chaine& AContenu, Encodage AEncodageParDefaut,
                      Encodage* AEncodageEffectif = nullptr);

// Replaces the whole stream by the encoding's mark and the text; an empty text gives an empty stream. Answers the bytes
// written.
Integer EcrireTexteFlux(TFlux& AFlux, VueChaine AContenu, Encodage AEncodage);

template <class Flux>
class TFluxTexte : public Flux {
public:
    using Flux::Flux;

    Integer LireContenu(Chaine& AContenu, Encodage AEncodageParDefaut, Encodage* AEncodageEffectif = nullptr) {
        return LireTexteFlux(*this, AContenu, AEncodageParDefaut, AEncodageEffectif);
    }
    Integer EcrireContenu(VueChaine AContenu, Encodage AEncodage) {
        return EcrireTexteFlux(*this, AContenu, AEncodage);
    }
};
using TFichierTexte = TFluxTexte<TFluxFichier>;
using TFluxMemoireTexte = TFluxTexte<TFluxMemoire>;
