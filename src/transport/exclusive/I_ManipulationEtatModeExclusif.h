#pragma once
// How the orders of the exclusive mode change its state, and who is told. Everybody else reads that state through
// IConsultationEtatModeExclusif.
#include "foundation/events/Methode.h"
#include "foundation/transactions/I_ConsultationEtatModeExclusif.h"
#include "transport/links/Type_GenreProcess.h"

struct IManipulationEtatModeExclusif : virtual IInterface {
    static constexpr TGUID Id = "FE9833B7-E6DB-4998-92D9-3CCF50C0B12D"_guid;

    // Of the server, or of the client of that connection. Both answer whether the state has changed.
    virtual bool ChangerModeExclusif(bool AModeExclusif, TypeGenreProcess AGenreProcess, Integer AIdentConnexion) = 0;
    virtual bool ChangerVerrouModeExclusif(bool AVerrou, TypeGenreProcess AGenreProcess, Integer AIdentConnexion) = 0;
    // What the next change of mode is told with.
    virtual void SetAction(TypeActionExclusive AAction) = 0;
    virtual void SetModificationsValidees(bool AValidees) = 0;
    virtual void SetIdentDemandeur(Integer AIdent) = 0;
};
ACCESSEUR_EXTENSION(ManipulationEtatModeExclusif)

struct TypeChangementModeExclusif {
    bool ModeExclusif = false;
    TypeGenreProcess GenreProcess = GP_Inconnu;
    Integer IdentConnexion = 0;
    bool ModificationsValidees = false;  // the base has changed meanwhile, and nothing of it was broadcast
    TypeActionExclusive Action = AE_ChangementManuelMode;
    Integer IdentDemandeur = 0;
};

struct TypeChangementVerrouModeExclusif {
    bool VerrouModeExclusif = false;
    TypeGenreProcess GenreProcess = GP_Inconnu;
    Integer IdentConnexion = 0;
};

TYPE_METHODE(TEvenementChangementModeExclusif, void(const TypeChangementModeExclusif& AChangement));
TYPE_METHODE(TEvenementChangementVerrouModeExclusif, void(const TypeChangementVerrouModeExclusif& AChangement));

// Other programs of the product publish these two: who passes the changes on, and who can ask for the mode.
struct IEcouteModeExclusif : virtual IInterface {
    static constexpr TGUID Id = "4A744D0C-ADC7-431C-A7F9-5D5CD8F1E2D1"_guid;

    virtual void SurChangementMode(const TypeChangementModeExclusif& AChangement) = 0;
    virtual void SurChangementVerrou(const TypeChangementVerrouModeExclusif& AChangement) = 0;
};
ACCESSEUR_EXTENSION(EcouteModeExclusif)

struct IDemandeModeExclusif : virtual IInterface {
    static constexpr TGUID Id = "B9381B9B-E4D7-4B4B-A182-AC66487D57A4"_guid;

    virtual bool DemanderModeExclusif(TypeActionExclusive AAction) = 0;
};
ACCESSEUR_EXTENSION(DemandeModeExclusif)
