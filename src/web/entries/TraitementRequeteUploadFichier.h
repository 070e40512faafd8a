#pragma once
// Takes the file that a session has announced, for one of its entries. The answer is that of a call: the file's name when it
// is kept, else nothing.
#include "web/session/TraitementsAppel.h"

class TTraitementRequeteUploadFichier : public TTraitementRequeteAppelFonction {
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
};
