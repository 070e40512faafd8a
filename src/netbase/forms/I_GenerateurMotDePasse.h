#pragma once
// The passwords of the people whom the reading of an old base creates. The web layer publishes it.
#include "foundation/objects/DictionnaireExtensions.h"

struct IGenerateurMotDePasse : virtual IInterface {
    static constexpr TGUID Id = "C2479E10-7B3D-4F56-8A91-05E6D4B3F7A8"_guid;

    // Digits and letters of both cases, none of them twice.
    virtual Chaine MotDePasseAleatoire(Cardinal ALongueur) = 0;
};
ACCESSEUR_EXTENSION(GenerateurMotDePasse)
