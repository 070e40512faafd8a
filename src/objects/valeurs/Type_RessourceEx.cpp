#include "objects/valeurs/Type_RessourceEx.h"

#include "foundation/ChainesUtiles.h"
#include "platform/Texte.h"
#include "serialisation/Domaine.h"

template class EnsembleTrie<TypeRessourceEx>;
template class Liste<TypeRessourceEx>;

Chaine GenresRessourcesExEnChaine(TypeGenresRessourcesEx AGenres) {
    TableauChaine noms;
    for (Cardinal genre : BitsPresents(AGenres.EnBits()))
        noms.push_back(DeAscii(NomValeur(*TypeDe<TypeGenreRessourceEx>(), genre)));
    return JoindreChaines(u", ", noms);
}
