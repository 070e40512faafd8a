#pragma once
// Bytes as text, in the standard alphabet, padded, on one line.
#include "platform/Types.h"

std::string EnBase64(VueOctets AOctets);
std::optional<Octets> DeBase64(std::string_view ATexte);
