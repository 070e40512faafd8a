#pragma once
// The base of the treatments that answer with the page of a space: one shell, which loads the web client and starts it.
#include "objects/values/web/Type_HttpOngletInternet.h"
#include "web/pages/TraitementRequeteSy.h"

struct IServeurHttpSy;

inline constexpr VueChaine DoctypeXhtmlTransitionnel =
    uR"(<!DOCTYPE html PUBLIC "-//W3C//DTD XHTML 1.0 Transitional//EN" "http://www.w3.org/TR/xhtml1/DTD/xhtml1-transitional.dtd">)";

// What the client is started with.
struct TypeDemarrageEspace {
    TypeHttpEspace Espace;
    Cardinal GenreAcces = 0;
    Cardinal Onglet = 0;
    Cardinal SousOnglet = 0;
    Cardinal NumeroRessource = 0;  // the ident of whom the page shows, or the number of a token
    Chaine NomAffiche;
    Chaine LibelleRecherche;

    // The tabs that were asked for, unless one of them is none: then those with which the space opens.
    void ChoisirOnglets(Cardinal AOnglet = OngletInternetAucun, Cardinal ASousOnglet = OngletInternetAucun);
    // Whom it shows, by the number of an article of that kind. False when there is none.
    bool Designer(TypeHttpRessourceInternet AGenre, Cardinal ANumero);
};

class TTraitementRequeteSyHtml : public TTraitementRequeteSy {
public:
    // The server owns its treatments.
    explicit TTraitementRequeteSyHtml(IServeurHttpSy& AServeur) : FServeurHttpSy(AServeur) {}

protected:
    // Or the warning, for a browser that is too old and doesn't insist with "FD=1".
    void ComposerPageEspace(const TOvConnexionHttp& AConnexion, TReponseHttp& AReponse,
                            const TypeDemarrageEspace& ADemarrage);

    IServeurHttpSy& FServeurHttpSy;
};
