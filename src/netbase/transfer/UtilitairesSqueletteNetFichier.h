#pragma once
// Moving only what has changed in a base file. The receiver sends the fingerprints of the copy that it holds; the producer
// answers with a minimal stream, which carries the pieces that differ; the receiver takes the others from its copy.
// Elements are matched by their positions: a copy with other items than the producer's is of no use.
#include "netbase/transfer/SqueletteNetFichier.h"

// What a minimal stream says of an element.
enum TypeStatutFluxElementSquelette : Cardinal {
    SFES_CompletClient,   // the receiver has it
    SFES_PartielClient,   // the pieces that differ follow
    SFES_CompletServeur,  // it follows
    SFES_FiltrerServeur,  // it is left out
};

struct TypeEmpreinteElementSquelette {
    Chaine Nom;
    TypeGenreElementSquelette Genre = GES_NetDonnee;
    std::vector<Octets> Empreintes;
};
using TableauEmpreintes = std::vector<TypeEmpreinteElementSquelette>;

class TUtilitairesSqueletteNetFichier {
public:
    // The receiver's side. The second raises when a count, a length or an index of the minimal stream can't be true, and
    // when the result hasn't the size or the digest announced.
    static Octets SerialiserEmpreintes(const TSqueletteNetFichier& ASquelette);
    static Octets ReconstituerFluxComplet(Octets AFluxMinimal, VueOctets ACopie,
                                          const TSqueletteNetFichier& ASquelette);

    // The producer's side. Fingerprints that can't be read are none, and none that don't fit give no stream. AEntetes are the
    // bytes in front of the first element, with a count of items that leaves out those of AExclus.
    static TableauEmpreintes DeserialiserEmpreintes(IFormatter& AFormatter, Cardinal& ATailleEmpreinte);
    static std::optional<Octets> FabriquerFluxMinimal(VueOctets ASource, const TSqueletteNetFichier& ASquelette,
                                                      const TableauEmpreintes& AEmpreintes,
                                                      const TableauChaine& AExclus, VueOctets AEntetes);
};
