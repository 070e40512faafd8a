#pragma once
// One timetable alone, for another site to show in a frame: "zod?genre=SALLE&identifiant=A101". The settings say which kinds may
// be shown so. The identifier is the one for exchanges with other systems: neither the login nor the ident.
#include "web/pages/TraitementRequeteSyHtml.h"

class TTraitementRequeteZod : public TTraitementRequeteSyHtml {
public:
    TTraitementRequeteZod(IServeurHttpSy& AServeur, TypeHttpEspace AGenreEspace)
        : TTraitementRequeteSyHtml(AServeur), FGenreEspace(AGenreEspace) {}

protected:
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;

private:
    const TypeHttpEspace FGenreEspace;
};
