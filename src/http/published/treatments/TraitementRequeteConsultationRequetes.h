#pragma once
// The calls and answers that debug mode has saved, for whoever sits at the server's machine.
#include "http/core/routing/AiguilleurHttp.h"
#include "http/core/routing/TraitementRequeteHttpFichier.h"

struct TFiltreRequeteFichierRequetes : TFiltreTraitementRequeteHttp {
    TFiltreRequeteFichierRequetes() : TFiltreTraitementRequeteHttp(GRH_Get) {}
    bool EstConcernePar(VueChaine AChemin) const override;
};

class TTraitementRequeteConsultationRequetes : public TTraitementRequeteHttpFichier {
public:
    static constexpr VueChaine Dossier = u"\\wwwroot\\requetes\\";

    TTraitementRequeteConsultationRequetes() { DefinirIpsAutorisees(); }

protected:
    Chaine GetNomFichier(const TOvConnexionHttp& AConnexion) const override;
    std::string GetTypeMime(const TOvConnexionHttp&, VueChaine) const override { return "text/xml"; }
};
