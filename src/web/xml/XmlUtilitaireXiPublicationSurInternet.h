#pragma once
// The publication settings of a space as the web client reads them: the published part of their tree, without the other
// spaces and without the tabs that make no sense in this planning or for this way of logging in.
#include "foundation/containers/Memoire.h"
#include "objects/tables/BaseXiSy.h"
#include "web/xml/XmlUtilitaireProduit.h"

struct TXiPublicationSurInternet;
struct TypePublicationSurInternet;

class TXmlUtilitaireXiPublicationSurInternet {
public:
    explicit TXmlUtilitaireXiPublicationSurInternet(const TBaseXiSy& ABaseXi);

    // What stands under that category, 0 for the root. An identification is external when CAS or a token gives it.
    // Every visit begins with these 25 KB, so they are written once, and again after a change. They name no article.
    void AjouterParametres(TNoeudXml ANoeud, TypeHttpEspace AGenreEspace, Cardinal AIdentPere,
                           bool AAvecIdentificationExterne) const;

private:
    void Composer(TNoeudXml ANoeud, TypeHttpEspace AGenreEspace, Cardinal AIdentPere,
                  bool AAvecIdentificationExterne) const;
    void PrendreDeLEspace(TNoeudXml AEspaceMobile, TypeHttpEspace AGenreEspace) const;
    bool EstGardee(const TypePublicationSurInternet& ACategorie, TypeHttpEspace AGenreEspace,
                   bool AAvecIdentificationExterne) const;

    const TBaseXiSy& FBaseXi;
    const TXiPublicationSurInternet& FXi;
    TMemoire<std::tuple<TypeHttpEspace, Cardinal, bool, bool>, std::string> FEcrits;
};
