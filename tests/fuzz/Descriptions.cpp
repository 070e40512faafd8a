// The description of a service comes from the data server, and so does each answer: whatever they hold, reading the first,
// tracing it, and calling every method through it end in values or in an exception.
//
//     CXX=clang++-16 cmake -S . -B build-fuzz -G Ninja -DFUZZERS=ON -DSANITIZE=ON && ninja -C build-fuzz fuzz_Descriptions
//     build-fuzz/fuzz_Descriptions -max_len=8192 -rss_limit_mb=1024 -malloc_limit_mb=64 /tmp/corpus tests/fuzz/Descriptions
#include "../transport/services/CopieDEssai.h"
#include "../transport/services/ServiceDEssai.h"
#include "serialisation/formatters/FormateurTexte.h"
#include "transport/services/DescriptionService.h"

DECRIRE_SERVICE(IServiceSimple)
DECRIRE_SERVICE(IServiceDEssai, IServiceSimple)

namespace {

void AppelerTout(IServiceDEssai& AService) {
    TypeCivilite article;
    Cardinal premier;
    Chaine second;
    AService.Tout(TableauCardinal{1, 0}, {}, article, 1, GC_Civilite, premier, second);
}

void Lister(IServiceDEssai& AService) {
    TableauChaine noms;
    TypeGenreCible genre;
    Boolean complet;
    AService.Lister(noms, genre, complet);
}

constexpr void (*Appels[])(IServiceDEssai&) = {
    AppelerTout,
    Lister,
    [](IServiceDEssai& s) { s.Compter(u"texte"); },
    [](IServiceDEssai& s) {
        s.Identifier({1, 2});
    },
    [](IServiceDEssai& s) {
        s.Viser({{1, GC_Civilite}, {7, GC_SansTable}});
    },
    [](IServiceDEssai& s) { s.Joindre(Creer<TFluxSerialisable>()); },
    [](IServiceDEssai& s) { s.Finir(); },
};

const CopieDEssai& Copie() {
    static const CopieDEssai* copie = [] {
        auto* nouvelle = new CopieDEssai(0x40);
        nouvelle->AjouterCivilite(u"M.");
        nouvelle->AjouterCivilite(u"Mme");
        return nouvelle;
    }();
    return *copie;
}

// A proxy, then the bytes that answer each of its calls.
void Lire(TFluxMemoire& AFlux) {
    auto formatter = CreerUnique<TBinaryFormatter>(AFlux);
    formatter->SetContexte(Copie().Contexte);
    Ref<IInterface> objet;
    formatter->ReadInterface(objet, TFSComplet);
    Ref<IProxyServiceInvocable> proxy = objet.Exiger<IProxyServiceInvocable>();
    proxy->SetGUID(IServiceDEssai::Id);
    TFSTraceInfoInvocation.Serialiser(*proxy, *CreerUnique<TFormateurTexte>());

    Ref<TInvocateurDEssai> invocateur = Creer<TInvocateurDEssai>(Copie().Contexte);
    invocateur->Repondre = [&] { return Octets(AFlux.Contenu().end() - AFlux.Reste(), AFlux.Contenu().end()); };
    proxy->SetInvocateur(invocateur);
    Ref<IServiceDEssai> service = proxy.Exiger<IServiceDEssai>();
    for (auto appel : Appels) {
        try {
            appel(*service);
        } catch (const Exception&) {
            // The other methods still have to work.
        }
    }
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const Byte* ADonnees, std::size_t ATaille) {
    TFluxMemoire flux(Octets(ADonnees, ADonnees + ATaille));
    try {
        Lire(flux);
    } catch (const Exception&) {
        // A description that is refused: the expected end of most.
    }
    return 0;
}
