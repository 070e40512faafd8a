// A minimal stream comes from the data server, and the copy that completes it from the disk. An input is the length of the
// copy in two bytes, the copy, then the stream; pieces are of 16 bytes, so that small inputs have several.
#include "netbase/file/SupFormatters.h"
#include "netbase/transfer/UtilitairesSqueletteNetFichier.h"

extern "C" int LLVMFuzzerTestOneInput(const Byte* ADonnees, std::size_t ATaille) {
    if (ATaille < 2)
        return 0;
    const Byte* debutMinimal = ADonnees + std::min<std::size_t>(2 + ADonnees[0] + 256 * ADonnees[1], ATaille);
    TFluxMemoire copie(Octets(ADonnees + 2, debutMinimal));
    TFluxMemoire minimal(Octets(debutMinimal, ADonnees + ATaille));

    Cardinal tailleEmpreinte = 0;
    TUtilitairesSqueletteNetFichier::DeserialiserEmpreintes(*CreerUnique<TBinaryFormatter>(minimal), tailleEmpreinte);
    try {
        TSqueletteNetFichier squelette = CreerUnique<TSupFormatterSyvMonoFichier>(copie, nullptr)
                                             ->ConstruireSquelette(Creer<TDecoupeurDonneesBrutesStandard>(16).Get());
        TUtilitairesSqueletteNetFichier::SerialiserEmpreintes(squelette);
        TUtilitairesSqueletteNetFichier::ReconstituerFluxComplet(minimal.Contenu(), copie.Contenu(), squelette);
    } catch (const Exception&) {
        // Refused: the expected end of most.
    }
    return 0;
}
