#include "objects/values/Type_RessourceEx.h"

#include "foundation/text/ChainesUtiles.h"
#include "platform/text/Texte.h"
#include "serialisation/values/Domaine.h"

template class EnsembleTrie<TypeRessourceEx>;
template class Liste<TypeRessourceEx>;

Chaine GenresRessourcesExEnChaine(TypeGenresRessourcesEx AGenres) {
    TableauChaine noms;
    for (Cardinal genre : BitsPresents(AGenres.EnBits()))
        noms.push_back(DeAscii(NomValeur(*TypeDe<TypeGenreRessourceEx>(), genre)));
    return JoindreChaines(u", ", noms);
}
