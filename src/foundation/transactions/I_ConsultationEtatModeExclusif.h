#pragma once
// The exclusive mode, in which one client of the data server works alone and everybody else only reads.
#include "foundation/objects/DictionnaireExtensions.h"

enum TypeActionExclusive : Byte { AE_ChangementManuelMode, AE_ChangementConnexion };

struct IConsultationEtatModeExclusif : virtual IInterface {
    static constexpr TGUID Id = "19A0488E-871A-4A51-95C1-8135CB9E4BCD"_guid;

    virtual bool GetModeExclusif() const = 0;
    virtual bool GetModeExclusifNonGere() const = 0;
    // Whether this client is the one that works.
    virtual bool GetModeExclusifClient() const = 0;
    virtual bool GetVerrouModeExclusif() const = 0;
    virtual bool GetVerrouNonGere() const = 0;
    virtual bool GetVerrouModeExclusifClient() const = 0;
    // What caused the last change, and who asked for it.
    virtual TypeActionExclusive GetAction() const = 0;
    virtual bool GetModificationsValidees() const = 0;
    virtual Integer GetIdentDemandeur() const = 0;
};

ACCESSEUR_EXTENSION(ConsultationEtatModeExclusif)

enum class GenreModeExclusif { Consultable, DeCeClient, DUnAutreClient };

// False when nobody publishes the state.
bool ConsulterModeExclusif(GenreModeExclusif AGenre);
