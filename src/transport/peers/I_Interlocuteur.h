#pragma once
// A peer stands for the other side of a channel. It gives the orders that belong to it their behaviour, the context in which
// they are written and read, and the lists of services that can be reached through it.
#include "transport/orders/ComportementCS.h"
#include "transport/peers/CommuniquantReseau.h"

class TListeProxiesServicesInvocables;

struct IInterlocuteur : virtual IInterface {
    static constexpr TGUID Id = "C9C09F2B-DEB1-4224-B008-D7852952F4A4"_guid;

    virtual Ref<IInterface> GetContexte() const = 0;
    virtual void SetContexte(Ref<IInterface> AContexte) = 0;
    // The channel's kind, which travels with each order.
    virtual Integer GetGenre() const = 0;
    virtual TComportementCS GetComportement() const = 0;
    virtual void SetComportement(TComportementCS AComportement) = 0;

    // The peer's own list, null when it has none. That of a server is asked of it at the first use and goes with the
    // connection: don't keep it across a synchronous order.
    virtual TListeProxiesServicesInvocables* GetListeProxies() = 0;
    // By network identifier, the null one being the own list as it stands. Raises when there is none.
    virtual TListeProxiesServicesInvocables& GetListeProxiesReseau(const TGUID& AIdentifiant) = 0;
    // Both ignore null. The list isn't owned; a second one of the same identifier raises EListError.
    virtual void AjouterListeProxies(TListeProxiesServicesInvocables* AListe) = 0;
    virtual void RetirerListeProxies(TListeProxiesServicesInvocables* AListe) = 0;
};

struct IInterlocuteurReseau : virtual IInterlocuteur {
    static constexpr TGUID Id = "15410B8F-CC05-4502-9145-121E290C774E"_guid;

    virtual bool EstConnecte() const = 0;
    // Empty when there is none through which to send.
    virtual Ref<ICommuniquantReseau> GetCommuniquant() const = 0;
};

struct IInterlocuteurServeur : virtual IInterlocuteurReseau {
    static constexpr TGUID Id = "6C2C21FA-D26E-498E-9326-4F05CA428523"_guid;

    // What the server calls this program's connection; 0 without one.
    virtual Integer GetIdentConnexion() const = 0;
    virtual void SetIdentConnexion(Integer AIdentConnexion) = 0;
};
