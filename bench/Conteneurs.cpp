// Sorted sets of numbers beside std::set and a sorted std::vector kept by hand.
#include <set>

#include <benchmark/benchmark.h>

#include "foundation/containers/EnsembleTrie.h"

namespace {

// The plain alternatives, with the operations that the set has.
struct SetStandard {
    std::set<Cardinal> Valeurs;
    // insert leaves the set as it is when the value is already there, as Add of VecteurTrie does.
    void Add(Cardinal AValeur) { Valeurs.insert(AValeur); }
    bool Contains(Cardinal AValeur) const { return Valeurs.count(AValeur); }
    auto begin() const { return Valeurs.begin(); }
    auto end() const { return Valeurs.end(); }
};
struct VecteurTrie {
    std::vector<Cardinal> Valeurs;
    void Add(Cardinal AValeur) {
        // The first value that isn't smaller marks the place, which keeps the vector sorted and
        // without duplicates. In {2, 5, 9}, 6 goes before the 9 and moves it along, while 5 is
        // found and nothing changes.
        auto place = std::lower_bound(Valeurs.begin(), Valeurs.end(), AValeur);
        if (place == Valeurs.end() || *place != AValeur)
            Valeurs.insert(place, AValeur);
    }
    bool Contains(Cardinal AValeur) const { return std::binary_search(Valeurs.begin(), Valeurs.end(), AValeur); }
    auto begin() const { return Valeurs.begin(); }
    auto end() const { return Valeurs.end(); }
};

// Never the same series twice: the processor learns the branches of a search that is repeated.
Cardinal Hasard() {
    // Shared by all the measures and never reset, so each goes on where the last one stopped.
    static UInt64 etat = 1;
    etat = etat * 6364136223846793005u + 1442695040888963407u;
    // The upper 24 bits, from 0 to 16,777,215: in such a generator the low bits repeat after short
    // periods.
    return Cardinal(etat >> 40);
}

template <class E>
E Remplir(std::int64_t ANombre) {
    E ensemble;
    // ANombre counts the draws, not the values kept: a number drawn twice is stored once, which is
    // rare for 1,000 draws among 16 million.
    for (; ANombre > 0; --ANombre)
        ensemble.Add(Hasard());
    return ensemble;
}

template <class E>
void Ajouter(benchmark::State& AEtat) {
    for (auto _ : AEtat)
        benchmark::DoNotOptimize(Remplir<E>(AEtat.range(0)));
}

template <class E>
void AjouterEnOrdre(benchmark::State& AEtat) {
    for (auto _ : AEtat) {
        E ensemble;
        // Rising values all go at the end, so the vector has nothing to move, unlike in Ajouter.
        for (Cardinal valeur = 0; valeur < AEtat.range(0); ++valeur)
            ensemble.Add(valeur);
        benchmark::DoNotOptimize(ensemble);
    }
}

template <class E>
void Chercher(benchmark::State& AEtat) {
    E ensemble = Remplir<E>(AEtat.range(0));
    // Nearly all these searches fail: with 1,000 values, about one draw in 16,777 is in the set.
    // The draw is timed too, equally for the three containers.
    for (auto _ : AEtat)
        benchmark::DoNotOptimize(ensemble.Contains(Hasard()));
}

template <class E>
void Parcourir(benchmark::State& AEtat) {
    E ensemble = Remplir<E>(AEtat.range(0));
    for (auto _ : AEtat) {
        Cardinal somme = 0;
        for (Cardinal valeur : ensemble)
            somme += valeur;
        benchmark::DoNotOptimize(somme);
    }
}

#define COMPARER(Mesure)                                          \
    BENCHMARK(Mesure<TypeEnsembleCardinal>)->Arg(10)->Arg(1'000); \
    BENCHMARK(Mesure<VecteurTrie>)->Arg(10)->Arg(1'000);          \
    BENCHMARK(Mesure<SetStandard>)->Arg(10)->Arg(1'000)
COMPARER(Ajouter);
COMPARER(AjouterEnOrdre);
COMPARER(Chercher);
COMPARER(Parcourir);

}  // namespace
BENCHMARK_MAIN();
