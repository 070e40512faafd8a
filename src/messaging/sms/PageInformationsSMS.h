#pragma once
// What the maker tells of its SMS on the web.
#include "platform/Types.h"

// For this product and the language of the interface; empty where the maker's pages aren't known.
Chaine UrlInformationsSMS();
// In the user's browser; without a screen nothing happens.
void OuvrirPageInformationsSMS();
