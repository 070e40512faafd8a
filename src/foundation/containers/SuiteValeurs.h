#pragma once
// What sorted sets (EnsembleTrie.h) and lists (Liste.h) share: values side by side, reached by their position.
//
// A negative position counts from the end: -1 is the last element. A range holds ADebut and ends before AApresFin,
// where 0 means the end. A loop reads the elements where they stand: to change the container inside it, walk over
// Items().
#include "foundation/objects/Description.h"
#include "platform/Erreurs.h"

template <class X>
class SuiteValeurs {
public:
    using value_type = X;
    using const_iterator = const X*;
    // Empty, it accepts every element.
    using TypeMethodeFiltre = std::function<bool(const X&)>;

    Integer Count() const { return Integer(FItems.size()); }

    const X* begin() const { return FItems.data(); }
    const X* end() const { return FItems.data() + FItems.size(); }
    // For a loop from the last element to the first.
    struct TIterateurRev {
        const std::vector<X>& Elements;
        auto begin() const { return Elements.rbegin(); }
        auto end() const { return Elements.rend(); }
    };
    TIterateurRev Rev() const { return {FItems}; }

    // Raises ERangeError out of bounds; GetVal doesn't look.
    const X& operator[](Integer APosition) const { return FItems[Indice(APosition)]; }
    const X& GetVal(Integer AIndice) const { return FItems[std::size_t(AIndice)]; }

    // A copy, or what a container that isn't needed any more held.
    std::vector<X> Items() const& { return FItems; }
    std::vector<X> Items() && { return std::move(FItems); }
    const std::vector<X>& _ItemsByRef() const { return FItems; }

    bool IsEqual(const std::vector<X>& AValeurs) const { return FItems == AValeurs; }
    // A total order: the difference of the counts; at one count -1, 0 or 1 by the first elements that differ.
    static Integer CompareTotal(const SuiteValeurs& A1, const SuiteValeurs& A2);

    void Init() { FItems = {}; }
    void Clear() { FItems.clear(); }  // keeps the memory
    // Makes room for ALength elements, and drops those beyond.
    void Grow(Integer ALength);

    // Answers the element removed.
    X Delete(Integer APosition);
    void Delete(Integer ADebut, Integer AApresFin);

protected:
    SuiteValeurs() = default;
    explicit SuiteValeurs(std::vector<X> AValeurs) : FItems(std::move(AValeurs)) {}

    std::size_t Indice(Integer APosition) const {
        std::size_t indice = std::size_t(APosition < 0 ? APosition + Count() : APosition);
        if (indice >= FItems.size())
            ErreurEtendue();
        return indice;
    }
    // The same for a place between elements, which may be the end.
    std::size_t Borne(Integer APosition) const {
        std::size_t borne = std::size_t(APosition < 0 ? APosition + Count() : APosition);
        if (borne > FItems.size())
            ErreurEtendue();
        return borne;
    }
    std::size_t BorneFin(Integer AApresFin) const { return AApresFin ? Borne(AApresFin) : FItems.size(); }

    void Inserer(std::size_t AIndice, const X& AValeur) {
        if (!FItems.capacity())
            FItems.reserve(8);
        FItems.insert(FItems.begin() + std::ptrdiff_t(AIndice), AValeur);
    }

    std::vector<X> FItems;

private:
    template <class S>
    friend struct Decrit;
};

// As a record's field, either reads as the number of its elements followed by their list.
template <class S>
    requires std::is_base_of_v<SuiteValeurs<typename S::value_type>, S>
struct Decrit<S> {
    using X = typename S::value_type;
    static constexpr OperationsListe Operations{
        [](const void* ASuite) { return static_cast<const S*>(ASuite)->_ItemsByRef().size(); },
        [](const void* ASuite) { return static_cast<const void*>(static_cast<const S*>(ASuite)->begin()); },
        [](void* ASuite, std::size_t ANombre) {
            SuiteValeurs<X>& suite = *static_cast<S*>(ASuite);
            return OperationsVecteur<X>.Redimensionner(&suite.FItems, ANombre);
        }};
    static constexpr DescriptionType Type{.Nom = "TypeSuiteValeurs",
                                          .Sorte = tkRecord,
                                          .Taille = sizeof(S),
                                          .Element = TypeDe<X>(),
                                          .Liste = &Operations};
};

template <class X>
Integer SuiteValeurs<X>::CompareTotal(const SuiteValeurs& A1, const SuiteValeurs& A2) {
    if (A1.Count() != A2.Count())
        return A1.Count() - A2.Count();
    std::less<X> avant;
    for (const X *x1 = A1.begin(), *x2 = A2.begin(); x1 != A1.end(); ++x1, ++x2) {
        if (avant(*x1, *x2))
            return -1;
        if (avant(*x2, *x1))
            return 1;
    }
    return 0;
}

template <class X>
void SuiteValeurs<X>::Grow(Integer ALength) {
    if (ALength < Count())
        FItems.erase(FItems.begin() + ALength, FItems.end());
    FItems.reserve(std::size_t(ALength));
}

template <class X>
X SuiteValeurs<X>::Delete(Integer APosition) {
    auto place = FItems.begin() + std::ptrdiff_t(Indice(APosition));
    X resultat = std::move(*place);
    FItems.erase(place);
    return resultat;
}

template <class X>
void SuiteValeurs<X>::Delete(Integer ADebut, Integer AApresFin) {
    std::size_t debut = Borne(ADebut), fin = BorneFin(AApresFin);
    if (debut < fin)
        FItems.erase(FItems.begin() + std::ptrdiff_t(debut), FItems.begin() + std::ptrdiff_t(fin));
}
