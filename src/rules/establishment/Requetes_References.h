#pragma once
// Whether a place, a country, a province or a type of course is still in use.
#include "rules/RequetesXi.h"

struct TRequetesLieu : TRequetesXi {
    using TRequetesXi::TRequetesXi;
    bool LieuInutilise(Cardinal ALieu) const;
};

struct TRequetesPays : TRequetesXi {
    using TRequetesXi::TRequetesXi;
    bool PaysInutilise(Cardinal APays) const;
};

struct TRequetesTypologieCours : TRequetesXi {
    using TRequetesXi::TRequetesXi;
    // Never the type "Aucun".
    bool TypologieSupprimable(Cardinal ATypologie) const;
};

// Only other programs of the product need what follows.
struct TRequetesProvince : TRequetesXi {
    using TRequetesXi::TRequetesXi;
    bool ProvinceInutilisee(Cardinal AProvince) const;
};
