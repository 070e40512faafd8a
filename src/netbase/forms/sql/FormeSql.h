#pragma once
// What a table says of its SQL form. A column takes one value of the current stored record, so references are idents,
// and its kind follows from that value's type:
//
//     a text, a short text                  VARCHAR: give its width
//     an enumeration or a set               with a width its text, without one its number
//     an ident                              a reference, NULL for 0
//     Cardinal, Integer, Double, a date, Boolean, a domain, a set of integers      the column of that name
//
// The options below say what the type can't.
#include <map>

#include "netbase/forms/FormeNet.h"
#include "netbase/forms/sql/StructureTable.h"

enum SorteColonne : Byte {
    SC_SelonLeType,
    SC_Chaine,
    SC_Cardinal,
    SC_Reference,
    SC_Integer,
    SC_Couleur,
    SC_Double,
    SC_Date,
    SC_Boolean,
    SC_Domaine,
    SC_EnsembleInteger,
};

using RemplissageColonne = void (*)(const ValeurNet& AValeur, TStructureChamp& AColonne);

struct OptionsColonne {
    Integer Largeur = 0;
    bool NullInterdit = false;
    SorteColonne Sorte = SC_SelonLeType;
    const DescriptionType* Type = nullptr;  // in place of the value's own
    const Char* Vrai = nullptr;
    const Char* Faux = nullptr;
    RemplissageColonne Remplir = nullptr;
    const char* CleEtrangere = nullptr;
    CleTable Table = nullptr;
};

// One of them, or a width.
struct OptionColonne : OptionsColonne {
    constexpr OptionColonne(const OptionsColonne& AOptions = {}) : OptionsColonne(AOptions) {}
    constexpr OptionColonne(Integer ALargeur) : OptionsColonne{.Largeur = ALargeur} {}
};

constexpr OptionsColonne NonNul{.NullInterdit = true};
constexpr OptionsColonne EnCardinal{.Sorte = SC_Cardinal};
constexpr OptionsColonne EnReference{.Sorte = SC_Reference};
constexpr OptionsColonne EnInteger32{.Sorte = SC_Integer};
constexpr OptionsColonne EnCouleur{.Sorte = SC_Couleur};
// "oui" and "non", or these texts in the column's width.
constexpr OptionsColonne EnBoolean(const Char* AVrai = nullptr, const Char* AFaux = nullptr) {
    return {.Sorte = SC_Boolean, .Vrai = AVrai, .Faux = AFaux};
}
// For a number whose low byte holds an enumeration or a set.
template <class E>
constexpr OptionsColonne TextesDe{.Type = TypeDe<E>()};
// A value that has to be worked out. With a width and no other kind, the column is a text.
constexpr OptionsColonne Remplie(RemplissageColonne ARemplir) {
    return {.Remplir = ARemplir};
}
// A column that rows leave empty.
constexpr OptionsColonne SansValeur = Remplie([](const ValeurNet&, TStructureChamp&) {});
// To the column "IDENT" of the table that the ident leads to, or of the one given.
constexpr OptionsColonne CleEtrangere(const char* ANom, CleTable ATable = nullptr) {
    return {.CleEtrangere = ANom, .Table = ATable};
}
// The columns of a TypeAdministre. With a width alone it gives its genre.
extern const OptionsColonne SiUtilisateur;
extern const OptionsColonne SiGroupe;

struct ColonneSql {
    ColonneSql(const char* ANom, const char* AValeur, const OptionColonne& A1, const OptionColonne& A2,
               const OptionColonne& A3);

    const char* Nom;
    const char* Valeur;  // with "[*]", a column for each element: their names end with 1, 2…
    OptionsColonne Options;
};

struct ContrainteSql {
    enum Sorte : Byte { Primaire, IndexSimple, IndexSansDoublon, OrdreEtrangeres };

    Sorte Genre;
    const char* Nom;
    std::array<const char*, 12> Noms;
};
constexpr ContrainteSql ClePrimaire(const char* ANom) {
    return {ContrainteSql::Primaire, ANom, {"IDENT"}};
}
constexpr ContrainteSql IndexUnique(const char* ANom, std::array<const char*, 12> AColonnes) {
    return {ContrainteSql::IndexSansDoublon, ANom, AColonnes};
}
constexpr ContrainteSql IndexNonUnique(const char* ANom, std::array<const char*, 12> AColonnes) {
    return {ContrainteSql::IndexSimple, ANom, AColonnes};
}
// Where the foreign keys aren't declared in the order of their columns: these come last, in this order.
constexpr ContrainteSql DernieresCles(std::array<const char*, 12> ANoms) {
    return {ContrainteSql::OrdreEtrangeres, nullptr, ANoms};
}

// The tables that have been described so far, by the class of their object table.
using TStructuresDecrites = std::map<CleTable, const TStructureTable*>;

class TFormeSql {
public:
    TFormeSql(const char* ANom, std::span<const ContrainteSql> AContraintes);
    ~TFormeSql();
    void Ajouter(const ColonneSql& AColonne);

    // AForme is the current layout of ARecord. Raises for a foreign key to a table that isn't described yet.
    void Decrire(const DescriptionType& ARecord, const TFormeNet& AForme, const TStructuresDecrites& ADecrites,
                 TStructureTable& ATable) const;
    // ALigne has been described by this form.
    void Remplir(const DescriptionType& ARecord, const TFormeNet& AForme, const TEnregistrementNet& AEnregistrement,
                 TStructureTable& ALigne) const;

private:
    struct ColonneLiee;
    const std::vector<ColonneLiee>& Colonnes(const DescriptionType& ARecord, const TFormeNet& AForme) const;

    const char* const FNom;
    std::vector<ColonneSql> FDeclarations;
    const std::vector<ContrainteSql> FContraintes;
    mutable std::vector<ColonneLiee> FColonnes;  // worked out when first asked for
};

// A column for values of that type, and such a value put into it. The parameter blocks use them too.
std::unique_ptr<TStructureChamp> CreerColonne(Chaine ANom, const DescriptionType& AType,
                                              const OptionsColonne& AOptions);
void RemplirColonne(TStructureChamp& AColonne, const ValeurNet& AValeur, const DescriptionType& AType,
                    const OptionsColonne& AOptions);
