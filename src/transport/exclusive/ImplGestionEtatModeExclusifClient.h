#pragma once
// Keeps the exclusive mode as the data server announces it: the server's own mode and lock, and those of this connection. All
// four fall without an event when the connection, or its login, ends.
#include "transport/clients/OvClient.h"
#include "transport/exclusive/I_ManipulationEtatModeExclusif.h"

class TGestionEtatModeExclusifClient
    : public Implemente<TObjetInterfacable, IConsultationEtatModeExclusif, IManipulationEtatModeExclusif> {
public:
    TGestionEtatModeExclusifClient(TMulticastEventsManager& AGestionnaireEvenements, Ref<TOvClient> AClient)
        : FGestionnaireEvenements(AGestionnaireEvenements), FClient(std::move(AClient)) {}

    bool GetModeExclusif() const override { return FServeur.Mode; }
    bool GetVerrouModeExclusif() const override { return FServeur.Verrou; }
    bool GetModeExclusifClient() const override { return FConnexion.Mode; }
    bool GetVerrouModeExclusifClient() const override { return FConnexion.Verrou; }
    bool GetModeExclusifNonGere() const override { return false; }
    bool GetVerrouNonGere() const override { return false; }
    TypeActionExclusive GetAction() const override { return FAction; }
    bool GetModificationsValidees() const override { return FModificationsValidees; }
    Integer GetIdentDemandeur() const override { return FIdentDemandeur; }

    // The server's mode can't change while its lock holds.
    bool ChangerModeExclusif(bool AModeExclusif, TypeGenreProcess AGenreProcess, Integer AIdentConnexion) override;
    // The lock of connection 0 is that of every client.
    bool ChangerVerrouModeExclusif(bool AVerrou, TypeGenreProcess AGenreProcess, Integer AIdentConnexion) override;
    void SetAction(TypeActionExclusive AAction) override { FAction = AAction; }
    void SetModificationsValidees(bool AValidees) override { FModificationsValidees = AValidees; }
    void SetIdentDemandeur(Integer AIdent) override { FIdentDemandeur = AIdent; }

protected:
    void ApresConstruction() override { SuivreClient(true); }
    void AvantDestruction() override { SuivreClient(false); }

private:
    struct Etat {
        bool Mode = false;
        bool Verrou = false;
    };

    void SuivreClient(bool ASuivre);
    void Reinitialiser(TPublisher& ASender, std::span<const Chaine> AEvenement, const void* AArg);
    void SurChangementStatut(TPublisher& ASender, std::span<const Chaine> AEvenement, const void* AArg);

    TMulticastEventsManager& FGestionnaireEvenements;
    const Ref<TOvClient> FClient;
    Etat FServeur;
    Etat FConnexion;
    TypeActionExclusive FAction = AE_ChangementManuelMode;
    bool FModificationsValidees = false;
    Integer FIdentDemandeur = 0;
};
