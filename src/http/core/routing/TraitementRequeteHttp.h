#pragma once
// The answer to one kind of request: each route has its own. The base checks where the client stands.
//
// A treatment may wait for the data server, which turns the loop: other requests are answered meanwhile, and the client may
// be gone in the end. The connection it was given remains valid, and so does what the request holds.
#include "http/core/routing/PlagesAdressesIp.h"

class TOvConnexionHttp;
class TReponseHttp;

class TTraitementRequeteHttp {
public:
    virtual ~TTraitementRequeteHttp() = default;

    // Who may ask besides the machine itself, as TPlagesAdressesIp reads it; everybody may until it is called.
    void DefinirIpsAutorisees(VueChaine APlages = {});

    void VerifierEtComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse);
    // Whether it answers a POST at once, whose body is then dropped as it comes.
    virtual bool RepondSansLeCorps() const { return false; }

protected:
    // False when the request is refused: AReponse then says why.
    virtual bool Verifier(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse);
    virtual void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) = 0;
    // The page of an error, made of two texts.
    virtual Chaine ComposerErreur(VueChaine ATitre, VueChaine AMessage);

private:
    std::optional<TPlagesAdressesIp> FIpsAutorisees;
};
