#pragma once
// What sorted sets (EnsembleTrie.h) and lists (Liste.h) share: values side by side, reached by their position.
//
// A negative position counts from the end: -1 is the last element. A range holds ADebut and ends before AApresFin,
// where 0 means the end.
//
// Copies share their values until one of them changes, and so does a loop: it sees the container as it was when it
// began, whatever is done to it meanwhile.
#include "foundation/containers/IterateurEpingle.h"
#include "foundation/objects/Description.h"
#include "platform/Erreurs.h"

template <class X>
class SuiteValeurs {
public:
    using value_type = X;
    using const_iterator = IterateurEpingle<X>;
    // Empty, it accepts every element.
    using TypeMethodeFiltre = std::function<bool(const X&)>;

    Integer Count() const { return Integer(Lus().size()); }

    const_iterator begin() const { return {Lus().data(), FItems}; }
    const_iterator end() const { return {Lus().data() + Lus().size(), FItems}; }
    // For a loop from the last element to the first.
    struct TIterateurRev {
        const std::vector<X>& Elements;
        std::shared_ptr<const void> Epingle;
        auto begin() const { return Elements.rbegin(); }
        auto end() const { return Elements.rend(); }
    };
    TIterateurRev Rev() const { return {Lus(), FItems}; }

    // Raises ERangeError out of bounds; GetVal doesn't look.
    const X& operator[](Integer APosition) const { return Lus()[Indice(APosition)]; }
    const X& GetVal(Integer AIndice) const { return Lus()[std::size_t(AIndice)]; }

    // A copy, or what a container that isn't needed any more held.
    std::vector<X> Items() const& { return Lus(); }
    std::vector<X> Items() && { return std::move(Ecrits()); }
    const std::vector<X>& _ItemsByRef() const { return Lus(); }

    bool IsEqual(const std::vector<X>& AValeurs) const { return Lus() == AValeurs; }
    // A total order: the difference of the counts; at one count -1, 0 or 1 by the first elements that differ.
    static Integer CompareTotal(const SuiteValeurs& A1, const SuiteValeurs& A2);

    void Init() { FItems = nullptr; }
    void Clear();  // keeps the memory
    // Makes room for ALength elements, and drops those beyond.
    void Grow(Integer ALength);

    // Answers the element removed.
    X Delete(Integer APosition);
    void Delete(Integer ADebut, Integer AApresFin);

protected:
    SuiteValeurs() = default;
    explicit SuiteValeurs(std::vector<X> AValeurs) { Remplacer(std::move(AValeurs)); }

    const std::vector<X>& Lus() const {
        static const std::vector<X> vide;
        return FItems ? *FItems : vide;
    }
    // The values, which nobody else sees from then on.
    std::vector<X>& Ecrits() {
        if (FItems.use_count() != 1)
            FItems = std::make_shared<std::vector<X>>(Lus());
        return *FItems;
    }
    void Remplacer(std::vector<X> AValeurs) {
        FItems = AValeurs.empty() ? nullptr : std::make_shared<std::vector<X>>(std::move(AValeurs));
    }

    std::size_t Indice(Integer APosition) const {
        std::size_t indice = std::size_t(APosition < 0 ? APosition + Count() : APosition);
        if (indice >= Lus().size())
            ErreurEtendue();
        return indice;
    }
    // The same for a place between elements, which may be the end.
    std::size_t Borne(Integer APosition) const {
        std::size_t borne = std::size_t(APosition < 0 ? APosition + Count() : APosition);
        if (borne > Lus().size())
            ErreurEtendue();
        return borne;
    }
    std::size_t BorneFin(Integer AApresFin) const { return AApresFin ? Borne(AApresFin) : Lus().size(); }

    void Inserer(std::size_t AIndice, const X& AValeur) {
        std::vector<X>& valeurs = Ecrits();
        if (!valeurs.capacity())
            valeurs.reserve(8);
        valeurs.insert(valeurs.begin() + std::ptrdiff_t(AIndice), AValeur);
    }

private:
    template <class S>
    friend struct Decrit;

    std::shared_ptr<std::vector<X>> FItems;  // null while there have been none
};

// As a record's field, either reads as the number of its elements followed by their list.
template <class S>
    requires std::is_base_of_v<SuiteValeurs<typename S::value_type>, S>
struct Decrit<S> {
    using X = typename S::value_type;
    static constexpr OperationsListe Operations{
        [](const void* ASuite) { return static_cast<const S*>(ASuite)->_ItemsByRef().size(); },
        [](const void* ASuite) {
            return static_cast<const void*>(static_cast<const S*>(ASuite)->_ItemsByRef().data());
        },
        [](void* ASuite, std::size_t ANombre) {
            SuiteValeurs<X>& suite = *static_cast<S*>(ASuite);
            if (!ANombre) {
                suite.Init();
                return static_cast<void*>(nullptr);
            }
            return OperationsVecteur<X>.Redimensionner(&suite.Ecrits(), ANombre);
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
    for (auto x1 = A1.Lus().begin(), x2 = A2.Lus().begin(); x1 != A1.Lus().end(); ++x1, ++x2) {
        if (avant(*x1, *x2))
            return -1;
        if (avant(*x2, *x1))
            return 1;
    }
    return 0;
}

template <class X>
void SuiteValeurs<X>::Clear() {
    if (FItems.use_count() == 1)
        FItems->clear();
    else
        Init();
}

template <class X>
void SuiteValeurs<X>::Grow(Integer ALength) {
    if (ALength < Count())
        Delete(ALength, 0);
    Ecrits().reserve(std::size_t(ALength));
}

template <class X>
X SuiteValeurs<X>::Delete(Integer APosition) {
    auto place = Ecrits().begin() + std::ptrdiff_t(Indice(APosition));
    X resultat = std::move(*place);
    FItems->erase(place);
    return resultat;
}

template <class X>
void SuiteValeurs<X>::Delete(Integer ADebut, Integer AApresFin) {
    std::size_t debut = Borne(ADebut), fin = BorneFin(AApresFin);
    if (debut >= fin)
        return;
    std::vector<X>& valeurs = Ecrits();
    valeurs.erase(valeurs.begin() + std::ptrdiff_t(debut), valeurs.begin() + std::ptrdiff_t(fin));
}
