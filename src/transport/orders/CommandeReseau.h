#pragma once
#include "transport/orders/OrdreReseau.h"

// An order that gets no answer, unless it is executed synchronously.
class TCommandeReseau : public TOrdreReseau {
    CLASSE(TCommandeReseau, TOrdreReseau)
public:
    explicit TCommandeReseau(Ref<IInterlocuteur> AInterlocuteur = nullptr)
        : TOrdreReseau(std::move(AInterlocuteur), false) {}

protected:
    TCommandeReseau(Ref<IInterlocuteur> AInterlocuteur, bool AReponseAttendueParDefaut)
        : TOrdreReseau(std::move(AInterlocuteur), AReponseAttendueParDefaut) {}
};
