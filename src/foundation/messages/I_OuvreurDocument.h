#pragma once
#include "foundation/objects/DictionnaireExtensions.h"

// Opens a file, given by the system's own path, or a web address before whoever sits before the program, as their
// desktop would. Without a screen there is none.
struct IOuvreurDocument : virtual IInterface {
    static constexpr TGUID Id = "B7C1E2F4-6D0A-4C39-9E57-21A8F3D46B90"_guid;

    virtual void Ouvrir(VueChaine ADocument) = 0;
};
ACCESSEUR_EXTENSION(OuvreurDocument)

// For an address that another machine has sent: one that doesn't lead to the web, but to a file or a program, isn't opened.
void OuvrirAdresseWeb(VueChaine AAdresse);
