/*
 * Chooses how many columns and rows a number of copies needs, from a fixed table of upright grids
 * that is turned for landscape.
 */
#include "printing/RepartiteurBloc.h"

namespace {

struct TypeGrille {
    Integer Colonnes, Lignes;
    Integer NbBlocs() const { return Colonnes * Lignes; }
};

// Upright. A number of copies takes the first one that holds them.
constexpr TypeGrille Grilles[] = {{1, 1}, {1, 2}, {1, 3}, {2, 2}, {2, 3}, {2, 4}, {3, 3}, {2, 5}, {3, 4},
                                  {3, 5}, {4, 4}, {3, 6}, {4, 5}, {5, 5}, {6, 6}, {7, 7}, {8, 8}};

}  // namespace

QSize TRepartiteurBloc::RepartirBlocs(Integer ANbBlocs, TPrinterOrientation AOrientation) const {
    // The first match is the smallest only while the table rises in number of blocks. 5 copies
    // take 2 by 3 with one cell empty, or 3 by 2 in landscape; more than 64 get 1 by 1.
    auto grille = std::ranges::find_if(Grilles, [&](const TypeGrille& x) { return x.NbBlocs() >= ANbBlocs; });
    if (grille == std::end(Grilles))
        return {1, 1};
    QSize taille(grille->Colonnes, grille->Lignes);
    return AOrientation == poLandscape ? taille.transposed() : taille;
}

std::vector<Integer> TRepartiteurBloc::NbExactsPourRepartirBlocs() const {
    std::vector<Integer> nombres;
    for (const TypeGrille& grille : Grilles)
        nombres.push_back(grille.NbBlocs());
    return nombres;
}
