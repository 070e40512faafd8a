#pragma once
// The periods that a student spends in one resource, as days: an entry date of 0 is the first day of the year, an exit date of
// 0 its last one. They neither overlap nor touch, and come one after the other.
#include "platform/Types.h"

class TBaseXi;

class TSejoursEleve {
public:
    struct Sejour {
        Cardinal Numero;  // in TXiRelationRessourceEleve
        TDateTime Entree;
        TDateTime Sortie;
    };

    TSejoursEleve(const TBaseXi& ABase, Cardinal AEleve, Cardinal ARessource);

    const std::vector<Sejour>& Tous() const { return FSejours; }
    // Both are null when there is none; the second is the first one that begins after that day.
    const Sejour* Couvrant(TDateTime AJour) const;
    const Sejour* Apres(TDateTime AJour) const;
    bool Rencontrent(const TSejoursEleve& AAutres) const;

    // Without its time of day, by which somebody would be missing on his first day.
    static TDateTime Jour(TDateTime ADate);
    // The day that a date stands for.
    TDateTime JourDEntree(TDateTime ADate) const;
    TDateTime JourDeSortie(TDateTime ADate) const;
    bool EstDansLAnnee(TDateTime AJour) const { return FPremierJour <= AJour && AJour <= FDernierJour; }

private:
    TDateTime FPremierJour;
    TDateTime FDernierJour;
    std::vector<Sejour> FSejours;
};
