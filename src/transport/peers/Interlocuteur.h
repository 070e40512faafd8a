/*
 * Holds what an order asks of its peer: the channel's kind, the behaviour to use when the order is
 * given none, the context and the service lists. Descendants add the sending and may fill the
 * peer's own list.
 */
#pragma once
// A peer by itself: it keeps a context and lists of services, and sends nothing.
#include <unordered_map>

#include "transport/peers/I_Interlocuteur.h"

class TInterlocuteur : public Implemente<TObjetInterfacable, IInterlocuteur> {
public:
    TInterlocuteur(Integer AGenre, TComportementCS AComportement);
    ~TInterlocuteur() override;

    Ref<IInterface> GetContexte() const override { return FContexte; }
    void SetContexte(Ref<IInterface> AContexte) override { FContexte = std::move(AContexte); }
    Integer GetGenre() const override { return FGenre; }
    TComportementCS GetComportement() const override { return FComportement; }
    void SetComportement(TComportementCS AComportement) override { FComportement = AComportement; }

    TListeProxiesServicesInvocables* GetListeProxies() override { return FListeProxies.get(); }
    TListeProxiesServicesInvocables& GetListeProxiesReseau(const TGUID& AIdentifiant) override;
    void AjouterListeProxies(TListeProxiesServicesInvocables* AListe) override;
    void RetirerListeProxies(TListeProxiesServicesInvocables* AListe) override;

protected:
    // Owned here, and null until a descendant fills it.
    std::unique_ptr<TListeProxiesServicesInvocables> FListeProxies;

private:
    const Integer FGenre;
    TComportementCS FComportement;
    Ref<IInterface> FContexte;
    // Whoever adds a list must remove it before destroying it, or a later lookup would meet a dead
    // pointer.
    std::unordered_map<TGUID, TListeProxiesServicesInvocables*> FListesProxiesReseau;
};
