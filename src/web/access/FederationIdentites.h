#pragma once
// Finds in the planning somebody whom CAS has logged in: by his CAS identifier, else by his names. One who is found by his names
// is given that identifier, by an entry for the data server.
#include "web/access/GestionnaireCAS.h"
#include "web/functions/ConteneurHttp.h"

inline constexpr Integer GenreSaisieFederation = 4;

// What it asks of the queue of the entries, which publishes this.
struct IFileDesFederations : virtual IInterface {
    static constexpr TGUID Id = "6D0B47E2-91AC-4F35-B8D3-2E7C5A14F960"_guid;

    // The bridge's request with its "_Signature_", as an entry that belongs to no session. Answers its number, 0 when refused.
    virtual Cardinal EcrireFederation(Chaine ARequeteSignee) = 0;
};
ACCESSEUR_EXTENSION(FileDesFederations)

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
