#pragma once
// The encodings that a client accepts, the preferred one first.
#include "platform/Types.h"

struct TFormatCompressionHttp {
    std::string Nom;  // as the client wrote it
    Double Poids;
};

class TListeFormatsCompressionHttp {
public:
    // The value of an Accept-Encoding header. "identity" is always there, last unless the client ranks or refuses it.
    explicit TListeFormatsCompressionHttp(std::string_view AValeur);

    // Whatever the case.
    bool Contient(std::string_view ANom) const;
    auto begin() const { return FFormats.begin(); }
    auto end() const { return FFormats.end(); }

private:
    void Inserer(std::string_view ANom, Double APoids);

    std::vector<TFormatCompressionHttp> FFormats;
};
