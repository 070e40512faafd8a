// The stand-in's large sample, 40,000 students and 300,000 sessions: loading it, beside inflating it and filling the same
// tables with records that are ready, and writing it.
#include <benchmark/benchmark.h>
#include <zlib.h>

#include "../tests/Dossier.h"
#include "../tests/netbase/forms/FichiersDeLaDoublure.h"
#include "../tests/netbase/forms/PlanningStocke.h"
#include "platform/codecs/Compression.h"

namespace {

const Octets& GrandFichier() {
    static const Octets fichier = [] {
        DossierDEssai dossier;
        ExecuterDoublure("ecrire --source grande grande.syv");
        return FichierDeLaDoublure("grande.syv");
    }();
    return fichier;
}

void Charger(const PlanningStocke& APlanning) {
    // Charger reports a failure as text. The exception isn't caught here, so a sample that doesn't
    // load ends the run instead of giving a time.
    if (std::string erreurs = APlanning.Charger(GrandFichier()); !erreurs.empty())
        throw std::runtime_error(erreurs);
}

// Neither making the empty planning nor freeing it counts.
void Mesurer(benchmark::State& AEtat, auto ARemplir) {
    std::optional<PlanningStocke> planning;
    for (auto _ : AEtat) {
        AEtat.PauseTiming();
        // emplace frees the planning of the round before, then makes the new one, both while the
        // clock is stopped. The last one is freed after the loop.
        planning.emplace();
        AEtat.ResumeTiming();
        ARemplir(*planning);
    }
}

void Chargement(benchmark::State& AEtat) {
    // This also makes the sample before the loop; otherwise the first timed round could pay for
    // writing it.
    AEtat.counters["octets"] = Double(GrandFichier().size());
    Mesurer(AEtat, Charger);
}

void RemplissageDirect(benchmark::State& AEtat) {
    PlanningStocke modele;
    Charger(modele);
    Mesurer(AEtat, [&](const PlanningStocke& APlanning) {
        // Tables are paired by index, which needs both bases to list the same tables in the same
        // order.
        for (Cardinal i = 0; i < modele.Base->NbTables(); ++i) {
            TXiClientServeur_ &source = modele.Base->GetTableFromIndex(i),
                              &table = APlanning.Base->GetTableFromIndex(i);
            for (Cardinal numero : source.TousLesNumeros())
                table.CreerArticle(source.GetArticle(numero));
        }
    });
}

void Decompression(benchmark::State& AEtat) {
    const Octets compresse = CompresserZlib(GrandFichier());
    for (auto _ : AEtat) {
        // uncompress reads the room available from taille and writes the size obtained back into
        // it, so it is set again each round.
        uLongf taille = GrandFichier().size();
        auto fichier = std::make_unique_for_overwrite<Byte[]>(taille);
        if (uncompress(fichier.get(), &taille, compresse.data(), compresse.size()) != Z_OK)
            AEtat.SkipWithError("uncompress");
    }
}

void Ecriture(benchmark::State& AEtat) {
    PlanningStocke planning;
    Charger(planning);
    for (auto _ : AEtat)
        benchmark::DoNotOptimize(planning.Ecrire());
}

}  // namespace

BENCHMARK(Chargement)->Unit(benchmark::kMillisecond);
BENCHMARK(RemplissageDirect)->Unit(benchmark::kMillisecond);
BENCHMARK(Decompression)->Unit(benchmark::kMillisecond);
BENCHMARK(Ecriture)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
