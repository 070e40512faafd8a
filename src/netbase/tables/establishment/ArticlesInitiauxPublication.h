#pragma once
// Brings the settings of the web site into the shape of the default tree, in a new base and in one that is read from a
// file: what is missing is made, what nobody has changed returns to its default, and what the tree no longer has goes. A
// base that the data server has sent stays as it is.
#include <set>

#include "netbase/forms/GestionnaireArticlesInitiauxSy.h"
#include "netbase/tables/establishment/ArbrePublication.h"
#include "objects/tables/establishment/TableSy_PublicationSurInternet.h"

struct IServicePublicationSurInternet;

class TGestionnaireArticlesInitiauxPublicationSurInternet : public TGestionnaireArticlesInitiauxSy {
public:
    void AssurerArticlesPermanents(bool AInterdireCreation) override;

private:
    // With all that stands under it, unless it can't be made.
    void AssurerNoeud(Cardinal AIdentPere, const NoeudPublication& ANoeud);
    void Reinitialiser(Cardinal ANumero, const NoeudPublication& ANoeud);
    void ConvertirParametresAffichageAvant10_0_0();
    void ConvertirModeAffichage(Cardinal AIdentGenre);
    void SupprimerNoeudsObsoletes();

    bool EstConserve(Cardinal AIdent) const { return FConserves.contains(Noeuds().NumeroDIdent(AIdent)); }
    const TXiPublicationSurInternet& Noeuds() const { return Xi<TXiPublicationSurInternet>(); }
    Ref<IServicePublicationSurInternet> Service() const;

    std::set<Cardinal> FConserves;  // the numbers of the nodes that the tree has
};
