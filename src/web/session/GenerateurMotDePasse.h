#pragma once
#include "foundation/credentials/CryptageInternet.h"
#include "netbase/forms/I_GenerateurMotDePasse.h"

class TGenerateurMotDePasse : public Implemente<TObjetInterfacable, IGenerateurMotDePasse> {
public:
    Chaine MotDePasseAleatoire(Cardinal ALongueur) override {
        return TCustomCodage::GetRandomString(ALongueur, true, true, true);
    }
};
