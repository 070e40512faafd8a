#pragma once
// Short texts scrambled into buffers of fixed size: stored logins and passwords, secrets of the settings.
//
// A buffer starts with 4 random bytes, which seed the stream that the rest is mixed with. The same text thus gives other
// bytes each time: only texts can be compared. This hides a text from a glance; it is no encryption, since whoever has
// this code can read it.
#include "platform/Types.h"

// A text longer than (size - 4) / 2 characters is cut. Raises ERangeError when the size is odd or below 4.
void CrypterChaine(VueChaine ATexte, std::span<Byte> ATampon);
Chaine DecrypterChaine(VueOctets ATampon);
// The older form, of one byte a character.
Chaine DecrypterChaineAnsi(VueOctets ATampon);

// The order of the texts, ignoring case.
int ComparerChainesCryptees(VueOctets AGauche, VueOctets ADroite);

// The same for bytes. Without AImpairPermis an odd number of them raises ERangeError; with it, the last one isn't mixed.
void CrypterTampon(VueOctets ASource, std::span<Byte> ATampon, bool AImpairPermis);
Octets DecrypterTampon(VueOctets ATampon, bool AImpairPermis);
// Mixes what follows the header, in place; once more brings it back.
void BrouillerTampon(std::span<Byte> ATampon, std::size_t ATailleEnTete, bool AImpairPermis);

// The stream itself: words drawn from a seed.
class TFluxBrouillage {
public:
    explicit TFluxBrouillage(VueOctets AGraine);

    Word MotSuivant();

private:
    Word FA, FB, FCompteurAB;
    Word FD, FE, FCompteurDE;
    std::array<Word, 146> FReserve;
};
