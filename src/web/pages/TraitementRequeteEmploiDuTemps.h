#pragma once
// The lists of all who have a direct timetable, birth dates included: for the server's own machine only.
#include "web/pages/TraitementRequeteSy.h"

class TTraitementRequeteEmploiDuTemps : public TTraitementRequeteSy {
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
};
