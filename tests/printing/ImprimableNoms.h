/*
 * Prints a list of strings one by one, each in a block that asks for a new page, so that a test
 * knows beforehand how many pages come out and what each document is called.
 */
#pragma once
#include "printing/Rapport.h"

// A page for each name, which is its document too.
class TImprimableNoms : public TImprimable {
public:
    explicit TImprimableNoms(TableauChaine ANoms) : FNoms(std::move(ANoms)) {}

protected:
    void Vider() override { FRang = 0; }
    TypeDemandeBloc DemanderBloc(bool APageVierge, bool AModeRenvois) override {
        TypeDemandeBloc demande = TImprimable::DemanderBloc(APageVierge, AModeRenvois);
        demande.Options += obSautDePage;
        return demande;
    }
    bool Imprimer(TBlocImpression& ABloc, bool) override { return EcrireLignes(ABloc, {&FNoms[FRang], 1}); }
    void Avancer() override { ++FRang; }
    bool EstEpuise() const override { return FRang == FNoms.size(); }
    // Pages count from 1, so page 1 takes FNoms[0].
    Chaine NouveauDocument(Integer ANumeroPage) const override { return FNoms[std::size_t(ANumeroPage) - 1]; }

private:
    TableauChaine FNoms;
    std::size_t FRang = 0;
};
