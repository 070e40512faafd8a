/*
 * Holds a list of numbers that serves as a sorted set or as a plain sequence. The sorted
 * operations rest on a binary search and need the order kept; Ajouter and Concatener append
 * without regard to it, after which only the linear search can be relied on.
 */
#include "rules/grids/TableauIndices.h"

#include "foundation/containers/EnsembleTrie.h"
#include "serialisation/formatters/Formatter.h"

REALISER_CLASSE(TTableauIndices)

Cardinal TTableauIndices::GetElement0(Integer AIndice) const {
    // A negative index turns into a huge one and raises too.
    if (std::size_t(AIndice) >= FElements.size())
        ErreurEtendue();
    return FElements[std::size_t(AIndice)];
}

// In 3, 7, 9, looking for 8 gives false and position 3, so AjouterTrie inserts at offset 2, before
// the 9.
bool TTableauIndices::Chercher(Cardinal AValeur, Integer& APosition) const {
    auto place = std::ranges::lower_bound(FElements, AValeur);
    APosition = Integer(place - FElements.begin() + 1);
    return place != FElements.end() && *place == AValeur;
}

bool TTableauIndices::AjouterTrie(Cardinal AValeur) {
    Integer position;
    if (Chercher(AValeur, position))
        return false;
    FElements.insert(FElements.begin() + (position - 1), AValeur);
    return true;
}

// The values may come in any order, as each is searched for and placed separately.
void TTableauIndices::AjouterTableauTrie(std::span<const Cardinal> AValeurs) {
    for (Cardinal valeur : AValeurs)
        AjouterTrie(valeur);
}

// When the value is absent, the position is one past the last element.
bool TTableauIndices::ChercherLineaire(Cardinal AValeur, Integer& APosition) const {
    auto place = std::ranges::find(FElements, AValeur);
    APosition = Integer(place - FElements.begin() + 1);
    return place != FElements.end();
}

void TTableauIndices::Concatener(const TTableauIndices& ASource) {
    TableauCardinal suite = ASource.FElements;  // which may be these
    FElements.insert(FElements.end(), suite.begin(), suite.end());
}

void TTableauIndices::SupprimerDoublons() {
    TypeEnsembleCardinal vus;
    std::erase_if(FElements, [&](Cardinal AValeur) { return !vus.Add(AValeur); });
}

void TTableauIndices::Serialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    AFormatter.WriteInteger(Integer(FElements.size()));
    for (Cardinal element : FElements)
        AFormatter.WriteCardinal(element);
}

// Replaces the contents and keeps the order of the stream, without sorting.
void TTableauIndices::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    FElements.resize(std::size_t(LireNombre(AFormatter, sizeof(Cardinal))));
    for (Cardinal& element : FElements)
        AFormatter.ReadCardinal(element);
}
