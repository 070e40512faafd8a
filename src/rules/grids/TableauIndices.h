#pragma once
// Article numbers that can cross a stream, kept sorted by whoever only uses the sorted operations. Searches answer positions
// from 1.
#include "serialisation/formatters/ObjetSerialisable.h"

// Only other programs of the product need what follows.
class TTableauIndices : public TObjetSerialisable {
    CLASSE(TTableauIndices, TObjetSerialisable)
public:
    // Where it is, or where it would go.
    bool Chercher(Cardinal AValeur, Integer& APosition) const;
    // False when it is there already.
    bool AjouterTrie(Cardinal AValeur);

    void Ajouter(Cardinal AValeur) { FElements.push_back(AValeur); }
    void Copier(const TTableauIndices& ASource) { FElements = ASource.FElements; }
    void Vider() { FElements.clear(); }

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

    const TableauCardinal& VersTableau() const { return FElements; }
    Cardinal GetElement0(Integer AIndice) const;  // raises ERangeError
    void AjouterTableauTrie(std::span<const Cardinal> AValeurs);
    bool ChercherLineaire(Cardinal AValeur, Integer& APosition) const;
    void Concatener(const TTableauIndices& ASource);
    void SupprimerDoublons();  // the first of each stays

private:
    TableauCardinal FElements;
};
