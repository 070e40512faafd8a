#pragma once
// Arrays that cross the network as objects: of article numbers above all, which service calls take and return. On
// request they keep themselves sorted and refuse duplicates.
//
// An index out of bounds is no error: reading answers the empty value, writing does nothing. Texts are compared
// ignoring case.
#include "serialisation/formatters/ObjetSerialisable.h"
#include "serialisation/parameters/Methodes.h"

class TCustomArray : public Implemente<TObjetSerialisable, ITracable> {
    CLASSE(TCustomArray, TObjetSerialisable)
public:
    struct TypeReglages {
        bool Trie = true;
        Integer ModeComparaison = 0;  // of that order; 1 is descending, and objects may know others
        bool ToujoursTrie = false;
        bool DoublonsAutorises = true;
        bool TracageActif = true;
        // These three mean something to older peers only, and travel with the array.
        Integer IncrementTaille = 100;
        bool LibererElements = false;
        Ref<IInterface> ParamComparaison;
    };
    const TypeReglages& Reglages() const { return FReglages; }

    virtual Integer GetNombreElements() const = 0;
    virtual void Vider() = 0;

    // An array with equal elements allows duplicates from then on.
    virtual void Trier(Integer AMode = 0) = 0;
    virtual bool ContientDoublons() const = 0;
    // Sorts at once. What is added then goes to its place, and nothing can be put at an index any more.
    void SetToujoursTrie(bool AToujoursTrie);
    // Refusing duplicates keeps the array sorted. It goes on allowing them when it holds some.
    void SetDoublonsAutorises(bool ADoublonsAutorises);

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

    bool GetTraceActive() const override { return FReglages.TracageActif; }
    void SetTraceActive(bool AActive) override { FReglages.TracageActif = AActive; }
    Chaine TracerContenu(TCustomTraceur& ATraceur) override;
    Chaine TracerParametres(bool AAvecParametres, TCustomTraceur& ATraceur) override;
    Chaine Tracer(bool AAvecParametres, TCustomTraceur& ATraceur) override;
    Chaine TracerResume() override;

protected:
    virtual void SerialiserElements(IFormatter& AFormatter, const TFormatSerialisation& AFormat) = 0;
    virtual void DeserialiserElements(IFormatter& AFormatter, const TFormatSerialisation& AFormat) = 0;
    virtual Chaine TracerElement(Integer AIndice, bool AComplet, TCustomTraceur& ATraceur) = 0;

    TypeReglages FReglages;
};

template <class T>
class ArrayDe : public TCustomArray {
public:
    Integer GetNombreElements() const override { return Integer(FElements.size()); }
    const std::vector<T>& Elements() const { return FElements; }
    const T& GetElement(Integer AIndice) const;

    // Answers the index where the value is: that of an equal one when duplicates are refused.
    Integer Ajouter(T AValeur);
    void AjouterTableau(const ArrayDe& ATableau);
    void SetElement(Integer AIndice, T AValeur);
    void Inserer(T AValeur, Integer AIndice);

    void Supprimer(Integer AIndice);
    // Answers how many were removed; all of them with ANombre at -1.
    Integer Retirer(const T& AValeur, Integer ANombre = -1);
    void RetirerTableau(const ArrayDe& ATableau);
    void Vider() override { FElements.clear(); }

    void Echanger(Integer AIndice1, Integer AIndice2);
    void Deplacer(Integer AIndice1, Integer AIndice2);
    void Assigner(const ArrayDe& ASource);

    // Looks from ADepart to the end, or back to the start, and gives the index of the first equal element met. When
    // there is none, AIndice is where the search ended: going forward in a sorted array, where the value belongs.
    bool Chercher(const T& AValeur, Integer& AIndice, Integer ADepart = 0, bool AEnAvant = true) const;

    void Trier(Integer AMode = 0) override;
    bool ContientDoublons() const override;

protected:
    void SerialiserElements(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void DeserialiserElements(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    Chaine TracerElement(Integer AIndice, bool AComplet, TCustomTraceur& ATraceur) override;

    std::vector<T> FElements;

private:
    bool Existe(Integer AIndice) const { return AIndice >= 0 && AIndice < GetNombreElements(); }
};

#define DECLARER_ARRAY(Nom, T)      \
    class Nom : public ArrayDe<T> { \
        CLASSE(Nom, TCustomArray)   \
    };
DECLARER_ARRAY(TArrayOfString, Chaine)
DECLARER_ARRAY(TArrayOfObject, RefObjet)
DECLARER_ARRAY(TArrayOfCardinal, Cardinal)
DECLARER_ARRAY(TArrayOfDomaine, TypeDomaine)
#undef DECLARER_ARRAY

class TArrayOfNumero : public TArrayOfCardinal {
    CLASSE(TArrayOfNumero, TArrayOfCardinal)
public:
    explicit TArrayOfNumero(bool ADoublonsAutorises = true, bool AToujoursTrie = false);

    const TableauCardinal& GetNumeros() const { return Elements(); }
    void SetNumeros(TableauCardinal ANumeros);
};
