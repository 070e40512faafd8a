#pragma once
// What a table's file includes. Such a file says only what is the table's own:
//
//     struct TXiPays;
//
//     struct TXiLieu : TXiClientServeur<TypeLieu> {
//         Index ParPays{*this, {"NumeroPays"}};
//         Index ParLibelle{*this, {"Libelle"}, Unique};
//         Reference Pays{*this, "NumeroPays", Table<TXiPays>, ZeroPermis};
//     };
//
// and its .cpp CLASSE_TABLE(TXiLieu). The record's members are initialised to zeros and empty texts, which is what an
// article that doesn't exist reads as; what a new one starts with is said by ViderContenu.
#include "objects/engine/GestionCourant.h"
#include "objects/engine/XiClientServeur.h"

// A walk along an index, from the article of a rank on. It may go on when its current article has changed.
template <class T>
class ParcoursIndex {
public:
    ParcoursIndex(const TXi_& AXi, const TIndexXi& AIndex, Cardinal ARang = 1)
        : FXi(&AXi), FIndex(&AIndex), FRang(ARang), FNumero(AIndex.NumeroDeRang(ARang)) {}

    // False at the end.
    bool Suivant() {
        if (FCommence)
            FIndex->Suivant(FRang, FNumero);
        FCommence = true;
        return Article();
    }
    bool SuivantEtLire(T& ARecord) {
        bool trouve = Suivant();
        ARecord = trouve ? *Article() : T();
        return trouve;
    }

    Cardinal Numero() const { return FNumero; }
    const T* Article() const { return static_cast<const T*>(FXi->GetArticle(FNumero)); }  // null at the end

private:
    const TXi_* FXi;
    const TIndexXi* FIndex;
    Cardinal FRang;
    Cardinal FNumero;
    bool FCommence = false;
};

// A key is a record whose first fields, in the order of the index, are set: ParNom.Chercher({.Nom = u"Paris"}). ANombre
// says how many count, 0 for all.
template <class T>
class TIndexComparaison : public TIndexComparaison_ {
public:
    using Filtre = bool (*)(const T& ARecord);
    using Comparaison = int (*)(const T& AGauche, const T& ADroite, Cardinal ANombre);

    // "!" in front of a field reverses its order. With a filter, only the articles for which it answers true are
    // members.
    TIndexComparaison(TXi_& AXi, std::initializer_list<NomChamp<T>> AChamps, ModeIndex AMode = NonUnique,
                      Filtre AFiltre = nullptr)
        : TIndexComparaison_(AXi, {&AChamps.begin()->Nom, AChamps.size()}, AMode, {Code(AFiltre), Filtrer}) {}
    // In an order of its own: negative, 0 or positive, for the first ANombre fields of its key.
    TIndexComparaison(TXi_& AXi, Comparaison AComparaison, ModeIndex AMode = NonUnique, Filtre AFiltre = nullptr)
        : TIndexComparaison_(AXi, {Code(AComparaison), Comparer}, AMode, {Code(AFiltre), Filtrer}) {}

    // The first article with that key, 0 when there is none.
    Cardinal Chercher(const T& ACle, Cardinal ANombre = 0) const {
        return TIndexComparaison_::Chercher(&ACle, ANombre);
    }
    // Reads it into the key, which stays as it is when there is none.
    Cardinal ChercherEtLire(T& ACle, Cardinal ANombre = 0) const {
        Cardinal numero = Chercher(ACle, ANombre);
        if (numero)
            FXi.Lire(numero, &ACle);
        return numero;
    }
    TableauCardinal ListeNumeros(const T& ACle, Cardinal ANombre = 0) const {
        return TIndexComparaison_::ListeNumeros(&ACle, ANombre);
    }
    // They last until the next change of the table.
    std::vector<const T*> ListeArticles(const T& ACle, Cardinal ANombre = 0) const {
        std::vector<const T*> articles;
        for (Cardinal numero : ListeNumeros(ACle, ANombre))
            articles.push_back(static_cast<const T*>(FXi.GetArticle(numero)));
        return articles;
    }
    Recherche Rechercher(const T& ACle, Cardinal ANombre = 0) const {
        return TIndexComparaison_::Rechercher(&ACle, ANombre);
    }
    Cardinal NbArticlesCle(const T& ACle, Cardinal ANombre = 0) const {
        return TIndexComparaison_::NbArticlesCle(&ACle, ANombre);
    }

    // From the first article that isn't before the key, on to the end of the index.
    ParcoursIndex<T> ParcoursCle(const T& ACle, Cardinal ANombre = 0) const {
        return {FXi, *this, Rechercher(ACle, ANombre).Rang};
    }
    ParcoursIndex<T> ParcoursTous() const { return {FXi, *this, 1}; }

private:
    // The engine holds both functions without their types, and calls them through these.
    static auto Code(auto AFonction) { return reinterpret_cast<void (*)()>(AFonction); }
    static bool Filtrer(void (*AFiltre)(), const void* ARecord) {
        return reinterpret_cast<Filtre>(AFiltre)(*static_cast<const T*>(ARecord));
    }
    static int Comparer(void (*AComparaison)(), const void* AGauche, const void* ADroite, Cardinal ANombre) {
        return reinterpret_cast<Comparaison>(AComparaison)(*static_cast<const T*>(AGauche),
                                                           *static_cast<const T*>(ADroite), ANombre);
    }
};

template <class T>
class TGestionCourant : public TGestionCourant_ {
public:
    explicit TGestionCourant(TXi_& AXi) : TGestionCourant_(AXi, &Contenu) {}

    T Contenu = {};  // the window
};

// The operations of the engine with the table's own type; Base is TXi_ or an heir.
template <class T, class Base>
class TXiType : public Base {
public:
    using Index = TIndexComparaison<T>;

    const T* GetArticle(Cardinal ANumero) const { return static_cast<const T*>(Base::GetArticle(ANumero)); }
    const T& GetArticleOuErreur(Cardinal ANumero) const {
        this->VerifierExistence(ANumero);
        return *GetArticle(ANumero);
    }
    // All zeros when there is none.
    const T& GetArticleOuVide(Cardinal ANumero) const {
        static const T vide = {};
        const T* article = GetArticle(ANumero);
        return article ? *article : vide;
    }
    // Answers whether the article exists; the record is all zeros when it doesn't.
    bool Lire(Cardinal ANumero, T& ARecord) const {
        const T* article = GetArticle(ANumero);
        ARecord = article ? *article : GetArticleOuVide(0);
        return article;
    }
    void LireOuErreur(Cardinal ANumero, T& ARecord) const { ARecord = GetArticleOuErreur(ANumero); }

    Cardinal CreerArticle(const T& ARecord) { return Base::CreerArticle(&ARecord); }
    bool ModifierArticle(Cardinal ANumero, const T& ARecord) { return Base::ModifierArticle(ANumero, &ARecord); }

    // Those that exist and pass the filter, in that order; equal ones by increasing numbers.
    TableauCardinal TrierNumeros(const TableauCardinal& ANumeros, bool ASansDoublons,
                                 const std::function<int(const T& AGauche, const T& ADroite)>& AComparaison,
                                 const std::function<bool(Cardinal ANumero, const T& ARecord)>& AFiltre = {}) const {
        TableauCardinal numeros = ANumeros;
        std::erase_if(numeros, [&](Cardinal N) { return !GetArticle(N) || (AFiltre && !AFiltre(N, *GetArticle(N))); });
        return Base::TrierNumeros(std::move(numeros), ASansDoublons, [&](const void* AGauche, const void* ADroite) {
            return AComparaison(*static_cast<const T*>(AGauche), *static_cast<const T*>(ADroite));
        });
    }
    // Those that exist and whose record the filter accepts, in their order.
    TableauCardinal Selectionner(TableauCardinal ANumeros, auto AFiltre) const {
        std::erase_if(ANumeros, [&](Cardinal ANumero) {
            const T* article = GetArticle(ANumero);
            return !article || !AFiltre(*article);
        });
        return ANumeros;
    }
    // In place of each number, what that article holds in a field: Valeurs(relations, &TypeRelation::NumeroEleve).
    TableauCardinal Valeurs(TableauCardinal ANumeros, Cardinal T::*AChamp) const {
        for (Cardinal& numero : ANumeros)
            numero = GetArticleOuVide(numero).*AChamp;
        return ANumeros;
    }

    // What a new article starts with.
    virtual void ViderContenu(T& ARecord) const { ARecord = {}; }
    void InitialiserContenu(void* ARecord) const final { ViderContenu(*static_cast<T*>(ARecord)); }

    // By increasing numbers.
    TIndexCreation_ ParNumero{*this};

protected:
    TXiType() : Base(RecordDe<T>) { static_assert(alignof(T) <= 8, "the engine aligns records on 8 bytes"); }
};

// A working table, with neither idents nor references; TXiC has a current article too.
template <class T>
class TXi : public TXiType<T, TXi_> {};

template <class T>
class TXiC : public TXi<T> {
public:
    TGestionCourant<T> Courant{*this};
};

// In the place of the index of idents, where the record has none.
struct SansIndexIdent {
    SansIndexIdent(TXi_&, std::initializer_list<const char*>, ModeIndex) {}
};

// A table of a base.
template <class T>
class TXiClientServeur : public TXiType<T, TXiClientServeur_> {
public:
    using typename TXiType<T, TXiClientServeur_>::Index;

    std::conditional_t<AvecIdent(Decrit<T>::Type), Index, SansIndexIdent> ParIdent{*this, {"Ident"}, Unique};
    TGestionCourant<T> Courant{*this};

    // Checked changes: each raises and changes nothing when it can't be done.
    Cardinal Creer(T& ARecord) { return TXiClientServeur_::Creer(&ARecord); }  // gives the record its ident
    void Modifier(Cardinal ANumero, const T& ARecord) { TXiClientServeur_::Modifier(ANumero, &ARecord); }
    void VerifierReferences(const T& ARecord) const { TXiClientServeur_::VerifierReferences(&ARecord); }

protected:
    // Members of a table that say what its fields name. "Champ[*]" declares one for each element of an array.
    struct Reference {
        Reference(TXiClientServeur& AXi, NomChampCardinal<T> AChamp, CleTable ADestination,
                  ModeZero AZero = ZeroInterdit) {
            AXi.DeclarerReference({.Champ = AChamp.Nom, .Zero = AZero, .Destination = ADestination});
        }
    };
    // The field holds the ident of the article.
    struct ReferenceParIdent {
        ReferenceParIdent(TXiClientServeur& AXi, NomChampCardinal<T> AChamp, CleTable ADestination,
                          ModeZero AZero = ZeroInterdit) {
            AXi.DeclarerReference({.Champ = AChamp.Nom, .Zero = AZero, .ParIdent = true, .Destination = ADestination});
        }
    };
    // The table depends on a kind that the record holds in another field; the base says which (DeclarerTableDuGenre).
    template <class E, bool AParIdent = false>
    struct ReferenceParGenre {
        ReferenceParGenre(TXiClientServeur& AXi, NomChamp<T> AChampGenre, NomChampCardinal<T> AChamp,
                          ModeZero AZero = ZeroInterdit) {
            AXi.DeclarerReference({.Champ = AChamp.Nom,
                                   .Zero = AZero,
                                   .ParIdent = AParIdent,
                                   .Genre = &Decrit<E>::Type,
                                   .ChampGenre = AChampGenre.Nom});
        }
    };
    template <class E>
    using ReferenceParGenreEtIdent = ReferenceParGenre<E, true>;

private:
    const TIndexComparaison_* IndexIdent() const final {
        if constexpr (AvecIdent(Decrit<T>::Type))
            return &ParIdent;
        else
            return nullptr;
    }
};

// In the .cpp of each table: what the ordered list of a base names. A table that extends others names them all,
// since references may lead to any of them: CLASSE_TABLE(TXiLettreType, TXiLettreTypeCP).
#define CLASSE_TABLE(T, ...)          \
    extern const ClasseXi Classe_##T; \
    const ClasseXi Classe_##T{#T, Table<T>, ClesDesTables<__VA_ARGS__>, CreerTable<T>};

template <class... T>
inline constexpr std::array<CleTable, sizeof...(T)> ClesDesTables = {Table<T>...};

template <class T>
std::unique_ptr<TXiClientServeur_> CreerTable() {
    return std::make_unique<T>();
}
