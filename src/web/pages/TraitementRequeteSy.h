#pragma once
// The base of the treatments that read the planning. While none is published they are never asked: the client is told to come
// back.
#include "http/core/routing/TraitementRequeteHttp.h"

class TTraitementRequeteSy : public TTraitementRequeteHttp {
protected:
    bool Verifier(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
    Chaine ComposerErreur(VueChaine ATitre, VueChaine AMessage) override;

    Chaine ComposerPageIndisponible();
    Chaine ComposerPageNonTrouvee(VueChaine ATexte);
};
