// Everything that leaves the process goes through a formatter: a record of ten integers and a name, each beside the plain
// append of the same bytes.
#include <benchmark/benchmark.h>

#include "serialisation/formatters/BinaryFormatter.h"

namespace {

// Times the same data going through TBinaryFormatter and through Ajouter, which copies raw bytes
// to the end of a buffer. The record is written and read by separate measures, the name in one
// round trip. Buffers are reused and start again once they pass TailleMax, so memory stays bounded
// however many rounds run.
constexpr Int64 TailleMax = 1 << 20;

struct TypeDixEntiers {
    std::array<Integer, 10> Valeurs = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10};
};

// Kept out of line, as Ecrire and Lire are, so that each side pays for a real call.
[[gnu::noinline]] void Ajouter(Octets& AOctets, const void* ADonnees, std::size_t ATaille) {
    const Byte* donnees = static_cast<const Byte*>(ADonnees);
    AOctets.insert(AOctets.end(), donnees, donnees + ATaille);
}

[[gnu::noinline]] void Ecrire(IFormatter& AFormatter, const TypeDixEntiers& ARecord) {
    // Unpacks the array into ten calls, which the comma keeps in the order of the elements; Lire
    // must follow the same order.
    std::apply([&](auto... AValeurs) { (AFormatter.WriteInteger(AValeurs), ...); }, ARecord.Valeurs);
}

[[gnu::noinline]] void Lire(IFormatter& AFormatter, TypeDixEntiers& ARecord) {
    std::apply([&](auto&... AValeurs) { (AFormatter.ReadInteger(AValeurs), ...); }, ARecord.Valeurs);
}

void DixEntiersAjoutes(benchmark::State& AEtat) {
    TypeDixEntiers record;
    Octets octets;
    for (auto _ : AEtat) {
        // clear keeps the capacity, so once the buffer has reached its full size the appends no
        // longer allocate.
        if (octets.size() > TailleMax)
            octets.clear();
        Ajouter(octets, &record, sizeof record);
    }
}
BENCHMARK(DixEntiersAjoutes);

void DixEntiersEcrits(benchmark::State& AEtat) {
    TypeDixEntiers record;
    TFluxMemoire flux;
    auto formatter = CreerUnique<TBinaryFormatter>(flux);
    for (auto _ : AEtat) {
        if (flux.Position() > TailleMax)
            flux.DefinirTaille(0);
        Ecrire(*formatter, record);
    }
}
BENCHMARK(DixEntiersEcrits);

void DixEntiersLus(benchmark::State& AEtat) {
    TypeDixEntiers record;
    TFluxMemoire flux{Octets(TailleMax)};
    auto formatter = CreerUnique<TBinaryFormatter>(flux);
    for (auto _ : AEtat) {
        // Goes back to the start when less than a record is left. With integers of 4 bytes, 26,214
        // records are read and the last 16 bytes are skipped.
        if (flux.Reste() < Int64(sizeof record))
            flux.DefinirPosition(0);
        Lire(*formatter, record);
        benchmark::DoNotOptimize(record);
    }
}
BENCHMARK(DixEntiersLus);

constexpr VueChaine Nom = u"Mathématiques appliquées";

void NomAjoute(benchmark::State& AEtat) {
    Octets octets;
    for (auto _ : AEtat) {
        if (octets.size() > TailleMax)
            octets.clear();
        Ajouter(octets, Nom.data(), Nom.size() * sizeof(Char));
    }
}
BENCHMARK(NomAjoute);

template <bool Ascii>
void NomEcritEtLu(benchmark::State& AEtat) {
    Chaine nom(Nom), lu;
    // Replaces both accents and keeps the 24 characters, so the two variants differ by content and
    // not by length.
    if (Ascii)
        std::replace(nom.begin(), nom.end(), u'é', u'e');
    TFluxMemoire flux;
    auto formatter = CreerUnique<TBinaryFormatter>(flux);
    for (auto _ : AEtat) {
        // Each round writes over the last one, then goes back to read what it has just written.
        flux.DefinirPosition(0);
        formatter->WriteString(nom);
        flux.DefinirPosition(0);
        formatter->ReadString(lu);
    }
}
BENCHMARK(NomEcritEtLu<true>);
BENCHMARK(NomEcritEtLu<false>);

}  // namespace
BENCHMARK_MAIN();
