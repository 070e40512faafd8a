#pragma once
// A link of the digital workspace to one tab of somebody's own space: the token in "identifiant" says who, and where.
#include "web/pages/TraitementRequeteSyHtml.h"

class TTraitementRequeteDirect : public TTraitementRequeteSyHtml {
public:
    using TTraitementRequeteSyHtml::TTraitementRequeteSyHtml;

protected:
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
};
