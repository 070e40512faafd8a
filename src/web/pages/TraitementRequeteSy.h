#pragma once
// The base of the treatments that read the planning. While none is published they are never asked: the client is told to come
// back.
#include "http/core/routing/TraitementRequeteHttp.h"
#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(TraitementRequeteSy, AffichageImpossible, u"Impossible d'afficher la page");
TEXTE_TRADUISIBLE(TraitementRequeteSy, PageIndisponible,
                  u"La page que vous recherchez est actuellement indisponible ou inexistante");

class TTraitementRequeteSy : public TTraitementRequeteHttp {
protected:
    bool Verifier(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
    Chaine ComposerErreur(VueChaine ATitre, VueChaine AMessage) override;

    Chaine ComposerPageIndisponible();
    Chaine ComposerPageNonTrouvee(VueChaine ATexte);
};
