#include "foundation/product/TypeVersion.h"

#include "platform/text/Nombres.h"

TypeVersion TypeVersion::Couper(std::size_t ANombreNumeros) const {
    TypeVersion resultat = *this;
    resultat.Numeros.resize(ANombreNumeros);
    return resultat;
}

Chaine TypeVersion::EnChaine(VueChaine ASeparateur, std::size_t ACommencerA) const {
    Chaine resultat;
    for (std::size_t i = ACommencerA; i < Numeros.size(); ++i) {
        if (i > ACommencerA)
            resultat += ASeparateur;
        resultat += CardinalEnTexte(Numeros[i]);
    }
    return resultat;
}

bool TypeVersion::operator==(const TypeVersion& AAutre) const {
    return Numeros == AAutre.Numeros;
}

std::strong_ordering TypeVersion::operator<=>(const TypeVersion& AAutre) const {
    return Numeros <=> AAutre.Numeros;
}
