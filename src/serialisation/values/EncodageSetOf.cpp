/*
 * Converts a set of numbers from 0 to 255 to and from interval text. Number n is bit n % 8 of byte
 * n / 8, so 10 is bit 2 of byte 1.
 */
#include "serialisation/values/EncodageSetOf.h"

#include "foundation/text/Intervalles.h"
#include "platform/text/Texte.h"

Chaine TEncodageSetOf::EncoderSetOfEnCHaine(const TypeByteSet& ASetOf) {
    TTexteIntervalles texte;
    for (Cardinal i = 0; i < 256; ++i) {
        if (ASetOf[i / 8] >> i % 8 & 1)
            texte.Ajouter(i);
    }
    return texte.Terminer();
}

bool TEncodageSetOf::DecoderChaineEnSetOf(VueChaine AChaine, TypeByteSet& ASetOf) {
    ASetOf = {};
    auto ajouter = [&](Integer ADebut, Integer AFin) {
        // Refuses the whole item before any bit is set; a bound outside the range would index
        // outside the set.
        if (ADebut < 0 || AFin < 0 || ADebut > 255 || AFin > 255)
            return false;
        for (Integer i = ADebut; i <= AFin; ++i)
            ASetOf[std::size_t(i) / 8] |= Byte(1 << i % 8);
        return true;
    };
    return LireIntervalles(SansBlancs(AChaine), ajouter, BlancsApresNombre::Admis);
}
