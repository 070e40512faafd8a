#pragma once
// Attached documents and photos. What guards one is that the request came under a coded path, which a session has turned into
// the plain one.
#include "http/core/routing/AiguilleurHttp.h"
#include "http/core/routing/TraitementRequeteHttpFichier.h"
#include "http/published/external/GestionnaireFichiersPubliesDirevIri.h"

struct TFiltreRequeteFichiersExternes : TFiltreTraitementRequeteHttp {
    TFiltreRequeteFichiersExternes() : TFiltreTraitementRequeteHttp(GRH_Get) {}
    bool EstConcernePar(VueChaine AChemin) const override;
};

class TTraitementRequeteFichiersExternes : public TTraitementRequeteHttpFichier {
public:
    TTraitementRequeteFichiersExternes(const TGestionnaireFichiersPubliesDirevIri& AFichiers,
                                       bool ACheminSecuriseObligatoire)
        : FDeclarationFichiersExternes(AFichiers), FCheminSecuriseObligatoire(ACheminSecuriseObligatoire) {}

protected:
    bool Verifier(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
    Chaine GetNomFichier(const TOvConnexionHttp& AConnexion) const override;

private:
    const TGestionnaireFichiersPubliesDirevIri& FDeclarationFichiersExternes;
    const bool FCheminSecuriseObligatoire;
};
