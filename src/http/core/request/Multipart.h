#pragma once
// The parts of a "multipart/form-data" body, found in place: nothing is copied.
#include "platform/Types.h"

struct PartieMultipart {
    std::string_view NomFichier;  // in UTF-8; empty when the part is no file
    std::string_view Contenu;
};

// The first part whose name begins with ANom, whatever its case.
std::optional<PartieMultipart> LirePartieMultipart(std::string_view ACorps, std::string_view ABoundary,
                                                   std::string_view ANom);
