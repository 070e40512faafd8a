#pragma once
// The campuses on which rooms stand and courses take place.
#include "foundation/values/TypesGraphiques.h"
#include "objects/engine/TableXi.h"
#include "serialisation/containers/ChaineCourte.h"

struct TypeSite {
    Cardinal Ident = 0;
    TypeChaineCourte30 Nom;
    TColor Couleur = 0;
    Boolean EstParDefaut = false;
};
DECRIRE(TypeSite, Ident, Nom, Couleur, EstParDefaut)

// What is about to be made, and asks for a site.
enum TypeUsageSite : Byte { SitePourModele, SitePourCours, SitePourSalle };

struct TXiSite : TXiClientServeur<TypeSite> {
    Index ParNom{*this, {"Nom"}, Unique};
    Index ParDefaut{*this, {"EstParDefaut"}};

    void ViderContenu(TypeSite& ARecord) const override { ARecord = {.Couleur = clBtnFace}; }
    bool EstSupprimable(Cardinal ANumero) const override { return !EstSiteParDefaut(ANumero); }

    // A new course has none.
    Cardinal SiteParDefaut(TypeUsageSite AUsage) const {
        return AUsage == SitePourCours ? 0 : ParDefaut.Chercher({.EstParDefaut = true});
    }
    bool EstSiteParDefaut(Cardinal ASite) const { return GetArticleOuVide(ASite).EstParDefaut; }
    Chaine NomSite(Cardinal ASite) const { return GetArticleOuVide(ASite).Nom; }
    TColor CouleurSite(Cardinal ASite) const { return Existe(ASite) ? GetArticle(ASite)->Couleur : clBtnFace; }
};
