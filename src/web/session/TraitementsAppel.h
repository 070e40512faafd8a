#pragma once
// The routes of the web sessions.
#include "web/pages/TraitementRequeteSy.h"
#include "web/session/AnalyseRequeteXML.h"
#include "web/session/SessionErreur.h"

// Every call of the web client. Whatever goes wrong is told in a form that the client reads. A page of another site gets no
// answer: it could have its readers' address suspended.
class TTraitementRequeteAppelFonction : public TTraitementRequeteSy {
protected:
    bool Verifier(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
    Chaine ComposerErreur(VueChaine ATitre, VueChaine AMessage) override;

private:
    bool VerifierBlackList(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse);

    Objet_SessionPageCommune FSessionPageCommune;
};

// Where a call goes whose path names no running session.
class TTraitementRequeteErreurSurPost : public TTraitementRequeteHttp {
public:
    bool RepondSansLeCorps() const override { return true; }

private:
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
};

// Who is connected, for the server's own machine.
class TTraitementRequeteConnexionsEnCours : public TTraitementRequeteHttp {
public:
    TTraitementRequeteConnexionsEnCours() { DefinirIpsAutorisees(); }

private:
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
};
