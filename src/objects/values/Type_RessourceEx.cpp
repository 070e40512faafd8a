#include "objects/values/Type_RessourceEx.h"

#include "serialisation/types/TextesEnumeration.h"

template class EnsembleTrie<TypeRessourceEx>;
template class Liste<TypeRessourceEx>;

Chaine GenresRessourcesExEnChaine(TypeGenresRessourcesEx AGenres) {
    return TexteEnsemble(AGenres);
}
