#pragma once
// The publication settings of a space as the web client reads them: the published part of their tree, without the other
// spaces and without the tabs that make no sense in this planning or for this way of logging in.
#include "objects/tables/BaseXiSy.h"
#include "web/xml/XmlUtilitaireProduit.h"

struct TXiPublicationSurInternet;
struct TypePublicationSurInternet;

class TXmlUtilitaireXiPublicationSurInternet {
public:
    explicit TXmlUtilitaireXiPublicationSurInternet(const TBaseXiSy& ABaseXi);

    // What stands under that category, 0 for the root. An identification is external when CAS or a token gives it.
    void AjouterParametres(TNoeudXml ANoeud, TypeHttpEspace AGenreEspace, Cardinal AIdentPere,
                           bool AAvecIdentificationExterne) const;

private:
    bool EstGardee(const TypePublicationSurInternet& ACategorie, TypeHttpEspace AGenreEspace,
                   bool AAvecIdentificationExterne) const;
    bool AvecEleves() const;

    const TBaseXiSy& FBaseXi;
    const TXiPublicationSurInternet& FXi;
};
