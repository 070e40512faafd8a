#pragma once
// What the services of resources and partitions share.
#include "services/engine/Disponibilites.h"
#include "services/engine/ServiceSy.h"

class TServiceDonnee : public TServiceSy {
public:
    using TServiceSy::TServiceSy;

protected:
    TDisponibilites<TXiDisponibiliteRessource> Disponibilites() const {
        return TDisponibilites<TXiDisponibiliteRessource>(Base());
    }

    // Successive partitions that have parts take turns with two colours.
    void RecolorerPartitionsDeClasse(Cardinal AClasse);
};
