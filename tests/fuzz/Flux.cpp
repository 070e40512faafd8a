// Streams come from peers and from files: whatever they hold, reading them ends in values or in an exception, soon and
// without much memory.
//
//     CXX=clang++-16 cmake -S . -B build-fuzz -G Ninja -DFUZZERS=ON -DSANITIZE=ON && ninja -C build-fuzz fuzz_Flux
//     build-fuzz/fuzz_Flux -rss_limit_mb=1024 -malloc_limit_mb=64 /tmp/corpus tests/fuzz/Flux
#include "serialisation/formatters/BinaryFormatter.h"
#include "serialisation/formatters/ObjetSerialisable.h"
#include "serialisation/parameters/DictionnaireParametres.h"

ENUMERATION(TypeSaison, SA_Hiver, SA_Printemps, SA_Ete, SA_Automne)

namespace {

template <class T>
void LireValeur(IFormatter& AFormatter) {
    T valeur = {};
    AFormatter.Read(&valeur, *TypeDe<T>());
}

void LireObjet(IFormatter& AFormatter) {
    Ref<IInterface> objet;
    AFormatter.ReadInterface(objet, TFSComplet);
}

void LireFlux(IFormatter& AFormatter) {
    TFluxMemoire flux;
    static_cast<IBinaryFormatter*>(AFormatter.QueryInterface(IBinaryFormatter::Id))->ReadStream(flux);
}

constexpr void (*Lectures[])(IFormatter&) = {
    LireObjet,
    LireFlux,
    [](IFormatter& f) { f.BeginReadBlock(u""); },
    [](IFormatter& f) { f.EndReadBlock(); },
    LireValeur<Chaine>,
    LireValeur<Extended>,
    LireValeur<TypeSaison>,
    LireValeur<Ensemble<TypeSaison>>,
    LireValeur<std::vector<TableauChaine>>,
    [](IFormatter& f) { TDictionnaireParametres().Deserialiser(f); },
};

// The first byte chooses the formatter; then each value has a byte in front that says what to read.
void Lire(TFluxMemoire& AFlux) {
    Byte mode = 0;
    AFlux.Lire(&mode, 1);
    std::unique_ptr<TBinaryFormatter> formatter;
    if (mode & 1)
        formatter = CreerUnique<TBinaryFormatterWithSize>(AFlux);
    else
        formatter = CreerUnique<TBinaryFormatter>(AFlux);
    formatter->SetAvecExceptions(!(mode & 2));
    for (Byte sorte; formatter->GetStream().Lire(&sorte, 1);)
        Lectures[sorte % std::size(Lectures)](*formatter);
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const Byte* ADonnees, std::size_t ATaille) {
    TFluxMemoire flux(Octets(ADonnees, ADonnees + ATaille));
    try {
        Lire(flux);
    } catch (const Exception&) {
        // A stream that is refused: the expected end of most.
    }
    return 0;
}
