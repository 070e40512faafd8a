#pragma once
// The program as a whole: what it does from its command line to its orderly stop.
//
// Executer creates what the program is made of (InitialiserApplication), sets it to work (LancerApplication), turns the main
// loop and removes everything again (TerminerApplication), whatever went wrong before. A start that fails is told and ends the
// process with status 1. In a terminal Ctrl+C stops it; as a service, the service manager does.
#include "foundation/events/MulticastEvent.h"
#include "foundation/lifecycle/ServiceNTOrvane.h"
#include "foundation/objects/Classe.h"

struct IErreur;

TYPE_METHODE(TNotifFermetureApplication, void());

class TApplicationOrvane : public TObjet {
    CLASSE_RACINE(TApplicationOrvane)
public:
    // The first one stays the current application until it dies.
    void DevenirCourante();
    // Answers the exit status of the process.
    Integer Executer();

    // Events of this run, the closing among them. Components get the manager from whoever creates them.
    TMulticastEventsManager& GestionnaireEvenements() { return FGestionnaireEvenements; }
    // Runs each time the loop has nothing left to do; answers false to be called again at once.
    void DefinirOnIdleSupplementaire(std::function<bool()> AHandler) { FOnIdleSupplementaire = std::move(AHandler); }

    bool EstSurDisqueDistant() const;
    // Folders of the system for this version of the program, made where they are missing. They end with "\".
    Chaine GetRepertoireDonnees() const;
    Chaine GetRepertoireTemporaire() const;

    // For a text that may be long, such as all that is wrong with a base.
    virtual void AfficherMessage(const Chaine& ATitre, const Chaine& AMessage);

    // What the program is called as a service. To be filled anew when that changes.
    virtual void InitialiserServiceNT() {}
    TServiceNTOrvane& ServiceNT() { return FServiceNT; }

protected:
    void ApresConstruction() override;
    void AvantDestruction() override;

    virtual void InitialiserApplication() = 0;
    virtual void LancerApplication() = 0;
    virtual void TerminerApplication() = 0;

private:
    bool Demarrer();
    void BouclePrincipale();
    Chaine Repertoire(VueChaine AParent) const;
    void SurErreurVerification(const Ref<IErreur>& AErreur);

    TServiceNTOrvane FServiceNT;
    TMulticastEventsManager FGestionnaireEvenements;
    std::function<bool()> FOnIdleSupplementaire;
};

// The current application; Exception when there is none.
TApplicationOrvane& ApplicationOrvane();
