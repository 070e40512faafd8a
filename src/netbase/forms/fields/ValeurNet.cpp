/*
 * Chooses how a type's value is stored, and turns stored values back into text or integers for
 * callers that need them whole.
 */
#include "netbase/forms/fields/ValeurNet.h"

#include "serialisation/containers/ChaineCourte.h"
#include "serialisation/results/NetException.h"

TEXTE_TRADUISIBLE(ValeurNet, SuiteIncomplete, u"Un ensemble annonce %d éléments, et n'en contient que %d");

// A test that matches ends the search, and a type that fits none is kept as its raw bytes.
FormatNet FormatNet::De(const DescriptionType& AType) {
    if (AType.Sorte == tkUString)
        return {Texte, 4};
    if (AType.Sorte == tkDynArray)
        return {Liste, 4, AType.Element->Taille};
    if (AType.Liste)
        return {Suite, 8, AType.Element->Taille};
    if (std::string_view(AType.Nom) == "TypeChaineCourte")
        return {AType.Champs.front().Type->Taille == 1 ? CourteAnsi : CourteLarge, AType.Taille};
    return {Brut, AType.Taille};
}

Chaine ValeurNet::EnTexte() const {
    if (Format.Stockage == FormatNet::CourteAnsi)
        return LireChaineCourte(VueOctets(Place + 1, Format.Taille - 1), *Place);
    if (Format.Stockage != FormatNet::CourteLarge)
        return Texte;
    // The Word in front is the length: with a Taille of 42, 20 units of 2 bytes follow it.
    Chaine unites(Format.Taille / 2 - 1, 0);
    std::memcpy(unites.data(), Place + sizeof(Word), Format.Taille - sizeof(Word));
    unites.resize(LireChaineCourte(unites, Comme<Word>()).size());
    return unites;
}

std::vector<Integer> ValeurNet::EnEntiers() const {
    Cardinal nombre = Comme<Cardinal>();
    std::size_t longueur = Liste.size() / sizeof(Integer);
    // Surplus elements are dropped: a count of 3 over a list of 5 keeps the first 3. A count above
    // the list raises before anything is copied.
    if (nombre > longueur)
        throw EExceptionDeserialisationArticle(Creer<TErreur>(RS_SuiteIncomplete.Formater(nombre, longueur)));
    std::vector<Integer> entiers(nombre);
    std::copy_n(Liste.data(), nombre * sizeof(Integer), reinterpret_cast<Byte*>(entiers.data()));
    return entiers;
}
