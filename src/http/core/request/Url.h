#pragma once
// Percent escapes and "+" undone. Browsers escape UTF-8 and older scripts Windows-1252: both are read.
#include "platform/Types.h"

Chaine DecoderUrl(std::string_view ATexte);
Chaine DecoderUrl(VueChaine ATexte);

// 0 to 15, or -1 for what is no hexadecimal digit.
constexpr int ChiffreHexa(char AChar) {
    char minuscule = char(AChar | 0x20);
    return AChar >= '0' && AChar <= '9'           ? AChar - '0'
           : minuscule >= 'a' && minuscule <= 'f' ? minuscule - 'a' + 10
                                                  : -1;
}
