#pragma once
// The links between parts that may share students. The mother of a part is its class.
#include "rules/RequetesXi.h"

class TRequetesLiensPartie : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    bool SontLiees(Cardinal APartie1, Cardinal APartie2) const;
    // They share a student, and their class, or the planning for two classes, lets that count. Never true of an option.
    bool SontLiesSelonEleves(Cardinal APartie1, Cardinal APartie2) const;
    bool LienEntreMeresDifferentes(Cardinal ALien) const;
    // Never a class and its own part; and those of two classes only for the students that they share.
    bool PeuventEtreLiees(Cardinal APartie1, Cardinal APartie2) const;

    // The links that begin with the part, then those that end with it.
    TableauCardinal ListeLiensDeLaRessource(Cardinal APartie, bool AAutreMereSeulement) const;
    TableauCardinal ListeLiensEntreMeresDifferentes() const;
    // The parts at their other ends.
    TableauCardinal ListeRessourcesLiees(Cardinal APartie, bool AMemeMereSeulement, bool AAutreMereSeulement) const;

    // Only other programs of the product need what follows.
    bool SontLieesEtSelonEleves(Cardinal APartie1, Cardinal APartie2, bool& ASelonEleves) const;
};
