#pragma once
// The queue of requested states, which drives itself from the loop. A descendant says what entering each one does.
#include "foundation/objects/ObjetInterfacable.h"
#include "foundation/tracing/TraceSimple.h"
#include "platform/system/Boucle.h"
#include "transport/connection/I_MachineEtatClient.h"

class TImplMachineEtatClients : public Implemente<TObjetInterfacable, IMachineEtatClients> {
public:
    explicit TImplMachineEtatClients(TBoucle& ABoucle = TBoucle::Principale());

    TypeEtatClient GetEtat() const override { return FEtat; }
    void DemanderPassage(TypeEtatClient AEtat) override;
    void ForcerChangementEtatClient() override;
    bool TraiterEtat() override;
    void Arreter() override;

protected:
    // It may wait for a peer, and request further states.
    virtual void Entrer(TypeEtatClient AEtat) = 0;

private:
    void Ajouter(TypeEtatClient AEtat);
    bool AppliquerPassage();
    void TracerEtatsTransitoires();

    TBoucle& FBoucle;
    TTraceSimple FTrace;
    TypeEtatClient FEtat = EHC_SuspendreRechercheControleur;
    TypeSuiteEtatsClient FEtatsTransitoires;
    bool FArretee = false;
};
