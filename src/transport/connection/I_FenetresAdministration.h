#pragma once
// The windows of whoever administers the server, as the connection sees them. Without a screen, nothing happens.
#include "foundation/product/TypeVersion.h"
#include "transport/connection/I_MachineEtatClient.h"

struct IFenetresAdministration : virtual IInterface {
    static constexpr TGUID Id = "7C0E52B4-6A1D-4F38-9B27-D3A85E41C6F0"_guid;

    // Which windows and tabs can be used follows from the state.
    virtual void AfficherEtat(TypeEtatClient) {}
    // Whether somebody can be asked for a planning, in state 10, and for a login, in states 12 and 24.
    virtual bool PeuventDemander() const { return false; }
    // Whose login publishes the planning: a number of the user base, 0 for nobody that it knows.
    virtual void SetUtilisateurConnecte(Cardinal) {}
    // What happens to it, in one line.
    virtual void AfficherMessage(const Chaine&) {}
    // The user base, or a link, has changed.
    virtual void ActualiserFrameCourante() {}
    // With the edit that is under way in them: their base is about to go, or to become read-only.
    virtual void FermerFenetresSecondaires() {}
    // Returns at once, with whether there is somebody to agree.
    virtual bool ProposerMiseAJour(const TypeVersion&) { return false; }
};

// Those that are published; never empty.
Ref<IFenetresAdministration> FenetresAdministration();
