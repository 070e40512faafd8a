#pragma once
// Weeks for each of a fixed number of indexes, the places of a grid above all. An index that it doesn't have holds no week
// and takes none.
#include "foundation/containers/EnsembleTrie.h"
#include "serialisation/values/Domaine.h"

class TTableauDomaine {
public:
    explicit TTableauDomaine(Integer ANombre) : FTabDomaines(std::size_t(std::max(ANombre, 0))) {}

    Integer GetCount() const { return Integer(FTabDomaines.size()); }
    TypeDomaine GetDomaine(Cardinal AIndice) const {
        return AIndice < FTabDomaines.size() ? FTabDomaines[AIndice] : TypeDomaine();
    }

    void Ajouter(TypeDomaine ADomaine, const TableauCardinal& AIndices) {
        Changer(AIndices, [&](TypeDomaine& A) { A.AjouterDomaine(ADomaine); });
    }

    // Only other programs of the product need what follows.

    // At every index; with another array, at those that both have.
    void Vider() { Initialiser({}); }
    void Initialiser(TypeDomaine ADomaine) { std::ranges::fill(FTabDomaines, ADomaine); }
    void Ajouter(TypeDomaine ADomaine);
    void Enlever(TypeDomaine ADomaine);
    void Copier(const TTableauDomaine& AAutre) {
        Combiner(AAutre, [](TypeDomaine, TypeDomaine B) { return B; });
    }
    void Copier(const TTableauDomaine& AAutre, TypeDomaine ADomaine) {
        Combiner(AAutre, [&](TypeDomaine, TypeDomaine B) { return B * ADomaine; });
    }
    void Enlever(const TTableauDomaine& AAutre) { Combiner(AAutre, std::minus()); }

    // At some. A single week may also be one of the bits that are no weeks of the year.
    void Ajouter(Cardinal ASemaine, const TableauCardinal& AIndices) {
        Changer(AIndices, [&](TypeDomaine& A) { A.AjouterSemaine(ASemaine); });
    }
    void Enlever(Cardinal ASemaine, const TableauCardinal& AIndices) {
        Changer(AIndices, [&](TypeDomaine& A) { A.EnleverSemaine(ASemaine); });
    }
    void Enlever(TypeDomaine ADomaine, const TableauCardinal& AIndices) {
        Changer(AIndices, [&](TypeDomaine& A) { A.EnleverDomaine(ADomaine); });
    }

    bool Present(Cardinal AIndice, Cardinal ASemaine) const { return GetDomaine(AIndice).Contient(ASemaine); }
    bool Present(Cardinal AIndice, TypeDomaine ADomaine) const { return !GetDomaine(AIndice).EstDisjoint(ADomaine); }
    TypeDomaine DomaineAuxIndices(const TableauCardinal& AIndices) const;
    void SetDomaine(Cardinal AIndice, TypeDomaine ADomaine) {
        Changer({AIndice}, [&](TypeDomaine& A) { A = ADomaine; });
    }
    void Inverser();
    void CalculerIntersection(const TTableauDomaine& AAutre) { Combiner(AAutre, std::multiplies()); }
    TypeEnsembleCardinal IndicesDeLaSemaine(Cardinal ASemaine) const { return IndicesAvec(ASemaine); }
    TypeEnsembleCardinal IndicesAuDomaine(TypeDomaine ADomaine) const { return IndicesAvec(ADomaine); }
    // The weeks of the year that none has; and those that all have.
    TypeDomaine DomaineSansIndice() const;
    TypeDomaine IntersectionElements() const;

private:
    void Changer(const TableauCardinal& AIndices, const std::function<void(TypeDomaine&)>& AChangement);
    void Combiner(const TTableauDomaine& AAutre,
                  const std::function<TypeDomaine(TypeDomaine, TypeDomaine)>& AOperation);
    template <class Semaines>
    TypeEnsembleCardinal IndicesAvec(Semaines ASemaines) const {
        TypeEnsembleCardinal indices;
        for (Cardinal indice = 0; indice < FTabDomaines.size(); ++indice) {
            if (Present(indice, ASemaines))
                indices.Add(indice);
        }
        return indices;
    }

    TDomaineDynArray FTabDomaines;
};
