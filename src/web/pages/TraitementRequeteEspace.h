#pragma once
// The page of a space, or the home page. With "identifiant", a token opens it for somebody whom the digital workspace knows.
// What is refused gets the page that says it isn't available, under status 200.
#include "web/pages/TraitementRequeteSyHtml.h"

class TTraitementRequeteEspace : public TTraitementRequeteSyHtml {
public:
    TTraitementRequeteEspace(IServeurHttpSy& AServeur, TypeHttpEspace AGenreEspace)
        : TTraitementRequeteSyHtml(AServeur), FGenreEspace(AGenreEspace) {}

protected:
    bool Verifier(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;

private:
    bool EstOuvert() const;

    const TypeHttpEspace FGenreEspace;
};
