#pragma once
// The orders by which a client asks for the exclusive mode and gives it back, and those by which the server announces it.
#include "transport/exclusive/I_ManipulationEtatModeExclusif.h"
#include "transport/orders/CommandeReseau.h"

// A request whose answer tells whether it was granted.
class TCommandeModeExclusif : public TCommandeReseau {
public:
    using TCommandeReseau::TCommandeReseau;

    TypeActionExclusive Action = AE_ChangementManuelMode;
    bool Accorde = false;

    void EcrireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
};

#define ORDRE_MODE_EXCLUSIF(T, Base)                                                          \
    CLASSE(T, TCommandeReseau)                                                                \
    using Base::Base;                                                                         \
    void EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override; \
    void LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;   \
    Ref<IResultat> Traiter() override;

class TDemanderModeExclusif : public TCommandeModeExclusif {
    ORDRE_MODE_EXCLUSIF(TDemanderModeExclusif, TCommandeModeExclusif)
};

class TLibererModeExclusif : public TCommandeModeExclusif {
    ORDRE_MODE_EXCLUSIF(TLibererModeExclusif, TCommandeModeExclusif)

    bool ModificationsValidees = false;
};

class TNotifierChangementModeExclusif : public TCommandeReseau {
    ORDRE_MODE_EXCLUSIF(TNotifierChangementModeExclusif, TCommandeReseau)

    TypeChangementModeExclusif Changement;
};

class TNotifierChangementVerrouModeExclusif : public TCommandeReseau {
    ORDRE_MODE_EXCLUSIF(TNotifierChangementVerrouModeExclusif, TCommandeReseau)

    TypeChangementVerrouModeExclusif Changement;
};

#undef ORDRE_MODE_EXCLUSIF
