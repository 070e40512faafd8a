#pragma once
// Finds in the planning somebody whom CAS has logged in: by his CAS identifier, else by his names. One who is found by his names
// is given that identifier, by an entry for the data server.
#include "web/access/GestionnaireCAS.h"
#include "web/functions/ConteneurHttp.h"

class TFederationIdentites : public TConteneurHttp {
public:
    using TConteneurHttp::TConteneurHttp;

    // Adds an element to the answer for each space that is asked, the guests' aside. It succeeds only when exactly one of them
    // has him. The request may be left signed.
    TypeCodeCAS Federer(TXmlUtilitaireDonnee& ARequete, TNoeudXml AReponse) const;

    // How the people of one space are searched.
    struct Annuaire;

private:
    TypeCodeCAS FedererDansEspace(const Annuaire& AAnnuaire, TXmlUtilitaireDonnee& ARequete, TNoeudXml AEspace) const;
    Cardinal TrouverParIdentifiantCAS(const Annuaire& AAnnuaire, const Chaine& ALogin) const;
    bool EstAutorise(const Annuaire& AAnnuaire, Cardinal APersonne) const;
    Cardinal Signer(const Annuaire& AAnnuaire, Cardinal APersonne, TXmlUtilitaireDonnee& ARequete) const;
};
