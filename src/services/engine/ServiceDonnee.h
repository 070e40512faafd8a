#pragma once
// What the services of resources and partitions share.
#include "objects/tables/courses/TableSy_Cours.h"
#include "rules/walkers/Parcours.h"
#include "services/engine/Disponibilites.h"
#include "services/engine/ServiceSy.h"

class TServiceDonnee : public TServiceSy {
public:
    using TServiceSy::TServiceSy;

protected:
    TDisponibilites<TXiDisponibiliteRessource> Disponibilites() const {
        return TDisponibilites<TXiDisponibiliteRessource>(Base());
    }

    // A callback for a walk over courses, which gives each that mark and never stops it.
    TypeRappel MarquerCours(Boolean TypeCours::*AMarque, Boolean AValeur);

    // Successive partitions that have parts take turns with two colours.
    void RecolorerPartitionsDeClasse(Cardinal AClasse);
};
