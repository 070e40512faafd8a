#pragma once
// Answers with a file, or with "not modified" to a browser that holds it already.
#include "http/core/routing/TraitementRequeteHttp.h"

class TTraitementRequeteHttpFichier : public TTraitementRequeteHttp {
protected:
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;

    // The system's own path. Empty, or the name of no file, is answered "not found".
    virtual Chaine GetNomFichier(const TOvConnexionHttp& AConnexion) const = 0;
    // By the extension, unless the treatment knows better.
    virtual std::string GetTypeMime(const TOvConnexionHttp& AConnexion, VueChaine ANomFichier) const;

    // Whether what is of that local date is newer than what the browser says it holds.
    static bool EstModifieDepuis(const TOvConnexionHttp& AConnexion, TDateTime ADate);
};
