#pragma once
#include "foundation/objects/Description.h"

// The maker's products, by the number that files and peers carry.
ENUMERATION(TypeProduitOrvane, PQ_NONASSIGNE, PQ_MAELTRA, PQ_TARVEL, PQ_VINDALOR, PQ_SYLVARO, PQ_BASEUTILISATEUR,
            PQ_CSTEST, PQ_OUTIL)

// Empty for those that aren't sold under a name.
constexpr VueChaine LibelleProduit(TypeProduitOrvane AProduit) {
    return AProduit == PQ_TARVEL     ? u"TARVEL"
           : AProduit == PQ_VINDALOR ? u"VINDALOR"
           : AProduit == PQ_SYLVARO  ? u"SYLVARO"
                                     : u"";
}
