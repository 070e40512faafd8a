#pragma once
// Opens and closes the planning to the web side, and keeps back what must wait for that side's inputs to have left.
#include <deque>

#include "foundation/objects/ObjetInterfacable.h"
#include "platform/system/Boucle.h"
#include "transport/connection/I_Publication.h"

class TFicheServeurHttp : public Implemente<TObjetInterfacable, IPublication> {
public:
    // False when the administrator has stopped it or, with a line in the log, when the settings forbid it.
    bool Activation(const Chaine& APlanning, const Chaine& AIdentifiantBase);
    void DesActivationServiceWeb();
    // Until the next base is there, or the server is lost.
    void Figer(bool AFigee) { FFigee = AFigee; }
    // The administrator's own stop: no reload publishes again before its end.
    void Suspendre();
    void Reprendre() { FSuspendue = false; }
    // The same, and inputs can't leave any more.
    void SurPerteDuServeur();

    bool EstPubliee() const override { return FPubliee; }
    bool EstFigee() const override { return FPubliee && FFigee; }
    TMulticastEvent<TEvenementPublication>& SurPublication() override { return FSurPublication; }
    TMulticastEvent<TEvenementBaseChargee>& SurBaseChargee() override { return FSurBaseChargee; }

    const Chaine& IdentifiantBase() const override { return FIdentifiantBase; }
    bool SaisiesPeuventPartir() const override { return FServeurJoint; }

    // Runs the task once the queue of inputs is empty, and outside any wait; such tasks keep their order.
    void ApresLesSaisies(TBoucle::Tache ATache);
    void SignalerFileVide() override;
    static bool SaisiesEnAttente();

private:
    void ExecuterProchaineTache();

    bool FPubliee = false;
    bool FSuspendue = false;
    bool FServeurJoint = false;
    bool FFigee = false;
    Chaine FIdentifiantBase;
    TMulticastEvent<TEvenementPublication> FSurPublication;
    TMulticastEvent<TEvenementBaseChargee> FSurBaseChargee;
    std::deque<TBoucle::Tache> FApresLesSaisies;
};

// The one that is published.
TFicheServeurHttp& FicheServeurHttp();
