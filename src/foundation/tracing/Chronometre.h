#pragma once
// A stopwatch that tells its time in words.
#include "foundation/tracing/Trace.h"

class TChronometre : public TCustomTracable {
    CLASSE(TChronometre, TCustomTracable)
public:
    explicit TChronometre(Chaine ANom) : FNom(std::move(ANom)) {}

    // A second call in a row does nothing.
    void Demarrer();
    void Arreter();

    // "1,235 ms": in the largest unit that gives at least 1, seconds at the most.
    static Chaine TexteDuree(Int64 ATics);

    Chaine TracerContenu(TCustomTraceur& ATraceur) override;
    // The time so far and the name; a running stopwatch goes on.
    Chaine TracerResume() override;

private:
    const Chaine FNom;
    bool FDemarre = false;
    Int64 FDebut = 0;
    Int64 FFin = 0;
};
