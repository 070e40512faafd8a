#pragma once
// A field that names an article of a table. It is declared with its table (TableXi.h), bound to its destination once
// all tables of the base exist, and from then on keeps the destination's articles from being deleted while it names
// them.
#include "objects/engine/IndexXi.h"
#include "objects/engine/RecordXi.h"

class TBaseXi;
class TXiClientServeur_;

enum ModeZero : bool { ZeroInterdit, ZeroPermis };

// A table named where its class isn't known, by an address that is its own. The class is declared at file level first:
//     struct TXiPays;
//     … Table<TXiPays> …
struct TypeMarqueTable {
    mutable Cardinal Rang = 0;  // where all bases keep that table, from when the first has one
};
using CleTable = const TypeMarqueTable*;
template <class T>
inline TypeMarqueTable MarqueTable;
template <class T>
inline constexpr CleTable Table = &MarqueTable<T>;

struct DeclarationReference {
    const char* Champ;  // "[*]" stands for each element of an array, a reference of its own
    ModeZero Zero;
    bool ParIdent = false;                   // the field holds the article's ident, not its number
    CleTable Destination = nullptr;          // or, for a table that depends on a kind:
    const DescriptionType* Genre = nullptr;  // the enumeration of the kinds
    const char* ChampGenre = nullptr;        // the field that holds one
};

class TReferencement {
public:
    // AChamp is the declared field, or an element of it. Raises when the base lacks the destination.
    TReferencement(TXiClientServeur_& AOwner, const DeclarationReference& ADeclaration, std::string AChamp,
                   const TBaseXi& ABase);

    bool ReferenceValide(const void* ARecord) const;
    bool MemeReference(const void* AGauche, const void* ADroite) const;
    // In a record of another copy of the base, where ASource is this reference: names the same article here, or none.
    void Traduire(void* ARecord, const TReferencement& ASource) const;

    // The table and the article that a record names: null and 0 for a kind without a table.
    const TXiClientServeur_* TableDestination(const void* ARecord) const;
    Cardinal NumeroReference(const void* ARecord) const;
    // Where there is a table, the field takes what the function answers: a number, or an ident when AParIdent.
    using Remplacement = std::function<Cardinal(const TXiClientServeur_& ATable, Cardinal ANumero, bool AParIdent)>;
    void RemplacerReference(void* ARecord, const Remplacement& AFonction) const;

    const std::string& NomChamp() const { return FChamp; }
    // By kind, or the only one; null where there is none.
    const std::vector<TXiClientServeur_*>& Tables() const { return FTables; }
    const TXiClientServeur_& Owner() const { return FOwner; }

    // The owner's articles that name that one, and how many they are. An article that names itself doesn't count.
    TableauCardinal ListeNumerosReferencant(const TXiClientServeur_& ATableDest, Cardinal ANumero) const;
    Cardinal NbReferencants(const TXiClientServeur_& ATableDest, Cardinal ANumero) const;

    Chaine Texte() const;  // "TXiLieu : (null_ok) NumeroPays -> TXiPays"
    Chaine ToStringAvecNumeros(const TableauCardinal& ANumeros) const;

private:
    Cardinal Valeur(const void* ARecord) const;
    std::size_t Genre(const void* ARecord) const;
    template <class F>
    void PourChaqueCle(const TXiClientServeur_& ATableDest, Cardinal ANumero, F&& AFonction) const;

    TXiClientServeur_& FOwner;
    const std::string FChamp;
    const DeclarationReference FDeclaration;
    const ChampTrouve FPlace;
    const ChampTrouve FPlaceGenre;
    const std::vector<TXiClientServeur_*> FTables;
    const TIndexComparaison_& FIndexRecherche;
    const RecordXi FCle;  // a key of that index
};
