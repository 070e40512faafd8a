#pragma once
// Which program this is, on paper.
#include "printing/Imprimable.h"

TableauChaine LignesAPropos();

class TImprimableAPropos : public TImprimable {
protected:
    void Vider() override { FFini = false; }
    bool Imprimer(TBlocImpression& ABloc, bool) override { return EcrireLignes(ABloc, LignesAPropos()); }
    void Avancer() override { FFini = true; }
    bool EstEpuise() const override { return FFini; }

private:
    bool FFini = false;
};
