/*
 * Applies set operations on weeks to an array of domains, one for each index. Changer does the
 * work at chosen indexes and Combiner between two arrays, while the folds reduce the array to a
 * single domain.
 */
#include "rules/grids/TableauDomaine.h"

#include <numeric>

// Bits outside the year don't survive, since the result is taken from DomaineAnnee.
void TTableauDomaine::Inverser() {
    for (TypeDomaine& element : FTabDomaines)
        element = DomaineAnnee - element;
}

void TTableauDomaine::Ajouter(TypeDomaine ADomaine) {
    for (TypeDomaine& element : FTabDomaines)
        element.AjouterDomaine(ADomaine);
}

void TTableauDomaine::Enlever(TypeDomaine ADomaine) {
    for (TypeDomaine& element : FTabDomaines)
        element.EnleverDomaine(ADomaine);
}

TypeDomaine TTableauDomaine::DomaineAuxIndices(const TableauCardinal& AIndices) const {
    TypeDomaine semaines;
    for (Cardinal indice : AIndices)
        semaines.AjouterDomaine(GetDomaine(indice));
    return semaines;
}

// Starts from the whole year and takes away each element's weeks, so an array without elements
// answers the whole year.
TypeDomaine TTableauDomaine::DomaineSansIndice() const {
    return std::accumulate(FTabDomaines.begin(), FTabDomaines.end(), DomaineAnnee, std::minus());
}

TypeDomaine TTableauDomaine::IntersectionElements() const {
    return std::accumulate(FTabDomaines.begin(), FTabDomaines.end(), DomaineAnnee, std::multiplies());
}

void TTableauDomaine::Changer(const TableauCardinal& AIndices, const std::function<void(TypeDomaine&)>& AChangement) {
    for (Cardinal indice : AIndices) {
        if (indice < FTabDomaines.size())
            AChangement(FTabDomaines[indice]);
    }
}

// Elements past the end of the shorter array keep their weeks.
void TTableauDomaine::Combiner(const TTableauDomaine& AAutre,
                               const std::function<TypeDomaine(TypeDomaine, TypeDomaine)>& AOperation) {
    for (std::size_t i = 0; i < std::min(FTabDomaines.size(), AAutre.FTabDomaines.size()); ++i)
        FTabDomaines[i] = AOperation(FTabDomaines[i], AAutre.FTabDomaines[i]);
}
