#pragma once
// The calendar files to which people subscribe: "/Telechargements/ical/<any name>.ics?version=…&idICal=<key>".
//
// The key alone says whose calendar it is, and lasts for ever; the weeks that may be seen are worked out at each request.
// "d" narrows them, "fh=1" asks for hours in UTC, and the three digits of "f" add a class's parts, a part's class and the
// parts linked to it. "info" may hold all these in hexadecimal.
#include "http/core/routing/AiguilleurHttp.h"
#include "web/pages/TraitementRequeteSy.h"

struct TFiltreRequeteFichierCalendrier : TFiltreTraitementRequeteHttp {
    TFiltreRequeteFichierCalendrier() : TFiltreTraitementRequeteHttp(GRH_Get) {}
    bool EstConcernePar(VueChaine AChemin) const override;
};

class TTraitementRequeteFichierCalendrier : public TTraitementRequeteSy {
protected:
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
};
