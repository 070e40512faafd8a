/*
 * Keeps the description of a table together with the one row being written. A caller makes a table
 * for a dialect, gives it columns, then adds constraints that point at those columns; for each row
 * it sets the values and reads back the literals. The table owns its columns, while indexes and
 * keys merely borrow them, so a table must outlive whatever refers to it, including the foreign
 * keys of other tables.
 */
#pragma once
// A table as a relational export sees it: typed columns, a primary key, indexes and foreign keys. The columns also hold
// one row: each is given its value, and answers it as a literal of the dialect.
#include "foundation/containers/EnsembleTrie.h"
#include "objects/parameters/Type_ImportExport.h"
#include "serialisation/values/Domaine.h"

// A column takes the values of its own kind, and ignores the others.
class TStructureChamp {
public:
    explicit TStructureChamp(Chaine ANom) : Nom(std::move(ANom)) {}
    virtual ~TStructureChamp() = default;

    Chaine GetDeclaration() const;  // "VARCHAR (50) NOT NULL"
    virtual Chaine GetValeur() const = 0;

    // The overload is chosen by the argument's static type. A value of the wrong kind lands in one
    // of these empty bodies and silently leaves the previous value in place, so callers cast to
    // the exact type.
    virtual void SetValeur(VueChaine) {}
    virtual void SetValeur(Cardinal) {}
    virtual void SetValeur(Integer) {}
    virtual void SetValeur(Double) {}  // dates too
    virtual void SetValeur(Boolean) {}
    virtual void SetValeur(TypeDomaine) {}
    virtual void SetValeur(const TypeEnsembleInteger&) {}
    // A pointer converts to bool by a built-in conversion, which C++ ranks above building a view,
    // so texts need an overload of their own.
    void SetValeur(const Char* ATexte) { SetValeur(VueChaine(ATexte)); }

    const Chaine Nom;
    bool NullInterdit = false;

protected:
    virtual Chaine TypeSQL() const = 0;

    // Set by TStructureTable::AjouterChamp, which is why that class is a friend.
    TypeFormatSpecifiqueSQL FFormatSQL = FSSQL_Aucun;

private:
    friend class TStructureTable;
};

// V is what the column keeps and Argument how it is passed; Argument must match one of the base
// overloads exactly or the override won't compile. The using line keeps the other overloads
// visible, which this override would otherwise hide.
template <class V, class Argument = V>
class StructureChampDe : public TStructureChamp {
public:
    using TStructureChamp::SetValeur;
    using TStructureChamp::TStructureChamp;

    void SetValeur(Argument AValeur) override { FValeur = AValeur; }

protected:
    // Zero or empty until first set, and kept from one row to the next until set again. A
    // reference that is never filled thus reads NULL.
    V FValeur = {};
};

// The macro is variadic because a base with two template arguments contains a comma, which would
// otherwise split it into two macro arguments.
#define STRUCTURE_CHAMP(T, ...)                   \
    class T : public __VA_ARGS__ {                \
    public:                                       \
        using StructureChampDe::StructureChampDe; \
        Chaine GetValeur() const override;        \
                                                  \
    protected:                                    \
        Chaine TypeSQL() const override;          \
    }
STRUCTURE_CHAMP(TStructureChampCardinal, StructureChampDe<Cardinal>);
STRUCTURE_CHAMP(TStructureChampInteger, StructureChampDe<Integer>);
// Shares Integer storage with the plain integer column, and differs in how a negative value is
// written.
STRUCTURE_CHAMP(TStructureChampCouleur, StructureChampDe<Integer>);
STRUCTURE_CHAMP(TStructureChampDouble, StructureChampDe<Double>);
// Takes its value through the Double overload, as a date is a Double here.
STRUCTURE_CHAMP(TStructureChampDate, StructureChampDe<Double>);
STRUCTURE_CHAMP(TStructureChampDomaine, StructureChampDe<TypeDomaine>);
STRUCTURE_CHAMP(TStructureChampEnsembleInteger, StructureChampDe<TypeEnsembleInteger, const TypeEnsembleInteger&>);
#undef STRUCTURE_CHAMP

// 0 is NULL.
class TStructureChampReference : public TStructureChampCardinal {
public:
    using TStructureChampCardinal::TStructureChampCardinal;
    // Only the literal differs: the SQL type is inherited, so a reference is declared like any
    // Cardinal.
    Chaine GetValeur() const override;
};

class TStructureChampChaine : public StructureChampDe<Chaine, VueChaine> {
public:
    // The size goes into the declaration only; the value is kept at full length.
    TStructureChampChaine(Chaine ANom, Integer ATaille) : StructureChampDe(std::move(ANom)), FTaille(ATaille) {}
    Chaine GetValeur() const override;

protected:
    Chaine TypeSQL() const override;

private:
    const Integer FTaille;
};

class TStructureChampBoolean : public StructureChampDe<Boolean> {
public:
    // The default size of 3 fits the default texts; other texts need a size that fits the longer
    // one.
    explicit TStructureChampBoolean(Chaine ANom, Chaine AVrai = u"oui", Chaine AFaux = u"non", Integer ATaille = 3)
        : StructureChampDe(std::move(ANom)), FVrai(std::move(AVrai)), FFaux(std::move(AFaux)), FTaille(ATaille) {}
    Chaine GetValeur() const override;

protected:
    Chaine TypeSQL() const override;

private:
    const Chaine FVrai;
    const Chaine FFaux;
    const Integer FTaille;
};

class TStructureTable;

struct TStructureIndex {
    Chaine Nom;
    bool Unique;
    // Borrowed from the table, in the order of the index.
    std::vector<const TStructureChamp*> Champs;
};

struct TStructureContraintePK {
    Chaine Nom;
    std::vector<const TStructureChamp*> Champs;
};

// ChampFK belongs to TableFK, the table referred to, whereas Champ is the referring column in the
// table that holds this key.
struct TStructureContrainteFK {
    Chaine Nom;
    const TStructureChamp* ChampFK;  // in the other table
    const TStructureTable* TableFK;
    const TStructureChamp* Champ;
};

class TStructureTable {
public:
    explicit TStructureTable(TypeFormatSpecifiqueSQL AFormatSQL = FSSQL_Aucun) : FFormatSQL(AFormatSQL) {}

    TStructureChamp& AjouterChamp(std::unique_ptr<TStructureChamp> AChamp);
    Integer NombreChamps() const { return Integer(FChamps.size()); }
    // An index out of range raises through at; a negative one becomes a huge unsigned number and
    // raises too.
    TStructureChamp& GetChampDepuisIndex(Integer AIndex) const { return *FChamps.at(std::size_t(AIndex)); }
    // Letter case aside; null when there is none, where the second raises.
    TStructureChamp* GetChampDepuisNom(VueChaine ANom) const;
    TStructureChamp& GetChamp(VueChaine ANom) const;

    // Replaces any earlier primary key, whereas indexes and foreign keys accumulate.
    void SetContraintePK(TStructureContraintePK ACle) { FContraintePK = std::move(ACle); }
    void AjouterIndex(TStructureIndex AIndex) { FIndex.push_back(std::move(AIndex)); }
    void AjouterContrainteFK(TStructureContrainteFK ACle) { FContraintesFK.push_back(std::move(ACle)); }
    // One that is added when all tables exist.
    void AjouterContrainteAlterFK(TStructureContrainteFK ACle) { FContraintesAlterFK.push_back(std::move(ACle)); }

    // Empty as long as no primary key has been set.
    const std::optional<TStructureContraintePK>& ContraintePK() const { return FContraintePK; }
    const std::vector<TStructureIndex>& Index() const { return FIndex; }
    const std::vector<TStructureContrainteFK>& ContraintesFK() const { return FContraintesFK; }
    const std::vector<TStructureContrainteFK>& ContraintesAlterFK() const { return FContraintesAlterFK; }

    Chaine NomTable;

private:
    // Fixed at construction, so that all columns of a table share one dialect.
    const TypeFormatSpecifiqueSQL FFormatSQL;
    // Held by pointer so that a column's address survives the growth of the vector; constraints
    // and the references returned by AjouterChamp rely on this.
    std::vector<std::unique_ptr<TStructureChamp>> FChamps;
    std::optional<TStructureContraintePK> FContraintePK;
    std::vector<TStructureIndex> FIndex;
    std::vector<TStructureContrainteFK> FContraintesFK;
    std::vector<TStructureContrainteFK> FContraintesAlterFK;
};
