#pragma once
// The small pages around the spaces: for the digital workspace, for trying the site, and for watching it.
#include "web/pages/TraitementRequeteSyHtml.h"

// The hidden frame of a digital workspace, whose name is the secret of a token: it keeps that for the client beside it.
class TTraitementtRequetePourUtilisationJeton : public TTraitementRequeteHttp {
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
};

// Plays that workspace with a real token, hence for the server's own machine only.
class TTraitementRequeteTestJeton : public TTraitementRequeteSyHtml {
public:
    explicit TTraitementRequeteTestJeton(IServeurHttpSy& AServeur);

private:
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
};

// The browser's name and the server's time.
class TTraitementRequeteTest : public TTraitementRequeteHttp {
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
};

// The warning that an unknown browser would get on the home page.
class TTraitementRequeteNavigateurNonCompatible : public TTraitementRequeteSyHtml {
public:
    using TTraitementRequeteSyHtml::TTraitementRequeteSyHtml;

private:
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
};

// The mobile twin of a space, in the picture of a phone, with its address.
class TTraitementRequetePageMobile : public TTraitementRequeteHttp {
public:
    explicit TTraitementRequetePageMobile(TypeHttpEspace AGenreEspace) : FGenreEspace(AGenreEspace) {}

private:
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;

    const TypeHttpEspace FGenreEspace;
};

// The scores of the clients' addresses, for the server's own machine.
class TTraitementRequeteBlacklistEnCours : public TTraitementRequeteHttp {
public:
    TTraitementRequeteBlacklistEnCours() { DefinirIpsAutorisees(); }

private:
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
};
