// Week domains are combined everywhere: the same set operations on them and on plain 64-bit integers.
#include "serialisation/values/Domaine.h"

#include <benchmark/benchmark.h>

namespace {

UInt64 Union(UInt64 A, UInt64 B) {
    return A | B;
}
UInt64 Intersection(UInt64 A, UInt64 B) {
    return A & B;
}
UInt64 Difference(UInt64 A, UInt64 B) {
    return A & ~B;
}
bool Inclus(UInt64 A, UInt64 B) {
    return !(A & ~B);
}
TypeDomaine Union(TypeDomaine A, TypeDomaine B) {
    return A + B;
}
TypeDomaine Intersection(TypeDomaine A, TypeDomaine B) {
    return A * B;
}
TypeDomaine Difference(TypeDomaine A, TypeDomaine B) {
    return A - B;
}
bool Inclus(TypeDomaine A, TypeDomaine B) {
    return A <= B;
}

// The weeks that courses take from a resource: what is free, what is asked for, what is left.
template <class T>
void Operations(benchmark::State& AEtat) {
    std::vector<T> libres(4096), cours(libres.size());
    for (std::size_t i = 0; i < cours.size(); ++i) {
        libres[i] = std::bit_cast<T>(i * 0x9E37'79B9'7F4A'7C15 & TypeDomaine::Masque);
        cours[i] = std::bit_cast<T>(~i * 0xC2B2'AE3D'27D4'EB4F & TypeDomaine::Masque);
    }
    T annee = std::bit_cast<T>(TypeDomaine::Masque);
    for (auto _ : AEtat) {
        Cardinal possibles = 0;
        for (std::size_t i = 0; i < cours.size(); ++i) {
            possibles += Inclus(cours[i], libres[i]);
            T pris = Intersection(cours[i], libres[i]);
            libres[i] = Union(Difference(annee, libres[i]), pris);
        }
        benchmark::DoNotOptimize(possibles);
        benchmark::ClobberMemory();
    }
}
BENCHMARK(Operations<UInt64>);
BENCHMARK(Operations<TypeDomaine>);

}  // namespace
BENCHMARK_MAIN();
