#pragma once
// Numbers written as text and read from it.
#include "platform/Types.h"

// Reading accepts leading blanks, a sign and "$" or "0x" for hexadecimal, and nothing behind the number.
Chaine EntierEnTexte(Int64 AValeur);
Chaine CardinalEnTexte(UInt64 AValeur);
Chaine EnHexa(UInt64 AValeur, unsigned AChiffres);
std::optional<Int64> LireEntier(VueChaine ATexte);
std::optional<Integer> LireInteger(VueChaine ATexte);
Integer EnInteger(VueChaine ATexte);                     // raises EConvertError
Chaine ReelEnTexte(Extended AValeur, Char ASeparateur);  // 15 significant digits at most, none without need
std::optional<Double> LireReel(VueChaine ATexte, Char ASeparateur);
Char SeparateurDecimal();   // of the locale
Char SeparateurMilliers();  // of the locale

// Bytes as two digits each, upper-case in both directions: a reader refuses any other text, and any other length than
// that of its destination. The second raises EConvertError.
Chaine OctetsEnHexa(VueOctets AOctets);
bool EssayerHexaEnOctets(VueChaine ATexte, std::span<Byte> AOctets);
void HexaEnOctets(VueChaine ATexte, std::span<Byte> AOctets);
