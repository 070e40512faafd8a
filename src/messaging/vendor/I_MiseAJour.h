#pragma once
#include "foundation/objects/DictionnaireExtensions.h"
#include "foundation/product/TypeVersion.h"

// Offers an update to whoever sits before the window. Without one there is nobody to agree, and the verb "MettreAJour" remains.
struct IMiseAJour : virtual IInterface {
    static constexpr TGUID Id = "5C2B8F10-93D7-4E5B-8A64-D1F07C3E92AB"_guid;

    // Returns at once; nothing happens while another one is being offered.
    virtual void Proposer(const TypeVersion& AVersion) = 0;
};
ACCESSEUR_EXTENSION(MiseAJour)
