// Comparing texts orders every index: French names against each other, beside a comparison of their bytes.
#include "platform/text/Texte.h"

#include <benchmark/benchmark.h>

namespace {

const Chaine Noms[] = {u"Durand", u"DUPONT", u"Dupond", u"Dumas Élise", u"Léger", u"Legrand", u"Leroy", u"d'Orme"};

template <int (*Comparer)(VueChaine, VueChaine)>
void Comparaison(benchmark::State& AEtat) {
    std::size_t i = 0;
    for (auto _ : AEtat) {
        benchmark::DoNotOptimize(Comparer(Noms[i % 8], Noms[i / 8 % 8]));
        ++i;
    }
}
BENCHMARK(Comparaison<ComparerOrdinal>);
BENCHMARK(Comparaison<ComparerSansCasse>);
BENCHMARK(Comparaison<ComparerAvecCasse>);

// A page of the web client, beside a copy of as many characters.
const Chaine Page = [] {
    Chaine page;
    while (page.size() < 100'000)
        page += u"<ressource nom=\"Dupont Élise\" jour=\"3\" place=\"14\"/>";
    return page;
}();
void PageEnUtf8(benchmark::State& AEtat) {
    for (auto _ : AEtat)
        benchmark::DoNotOptimize(EnUtf8(Page));
}
void PageCopiee(benchmark::State& AEtat) {
    for (auto _ : AEtat)
        benchmark::DoNotOptimize(Chaine(Page));
}
BENCHMARK(PageEnUtf8);
BENCHMARK(PageCopiee);

}  // namespace
BENCHMARK_MAIN();
