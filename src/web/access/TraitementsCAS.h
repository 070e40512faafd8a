#pragma once
// Where the CAS bridge posts its requests, in the parameter "ParametresCAS".
#include "web/pages/TraitementRequeteSy.h"

// Whether the digital workspace is turned on, and that client is at one of its addresses.
bool EstLePontCAS(const TOvConnexionHttp& AConnexion);

// Open to anybody, so it answers nothing but the initialisation.
class TTraitementRequeteInitCAS : public TTraitementRequeteSy {
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
};

// For the addresses of the settings, and for requests encrypted with their key.
class TTraitementRequeteProxyCAS : public TTraitementRequeteSy {
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
};
