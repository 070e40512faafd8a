#pragma once
// The first call of a session, which fixes its space and answers what the client builds its pages from.
#include "web/functions/FonctionHttp.h"

class TRequeteHttpParametres : public TConteneurHttp {
public:
    using TConteneurHttp::TConteneurHttp;

    // Whether the space is open. The flag tells that the CAS bridge vouches for somebody.
    bool Executer(TNoeudXml AReponse, TNoeudXml ARequete, TypeParametresHttpSession& ASession, bool AParCas) const;
};
