#pragma once
// The refusals of an operation on a table. They cross the network, and a remote caller gets the same class and text:
//
//     Creer<TResultatBaseArticleInexistant>()->Declencher();
#include "serialisation/results/Resultat.h"

class TResultatBase : public TErreur_ {
    CLASSE(TResultatBase, TErreur_)
};

class TResultatBaseOperationTable : public TResultatBase {
    CLASSE(TResultatBaseOperationTable, TResultatBase)
public:
    // The name of the network table concerned, which doesn't travel.
    explicit TResultatBaseOperationTable(Chaine ANomTable = {}) : FNomTable(std::move(ANomTable)) {}

    const Chaine& GetNomTable() const { return FNomTable; }

private:
    const Chaine FNomTable;
};

struct IBaseArticleInexistant : virtual IInterface {
    static constexpr TGUID Id = "9FB55C4A-5A37-429F-B84B-40BDEACD8CC8"_guid;
};

class TResultatBaseArticleInexistant : public Implemente<TResultatBaseOperationTable, IBaseArticleInexistant> {
    CLASSE(TResultatBaseArticleInexistant, TResultatBaseOperationTable)
public:
    using Implemente::Implemente;
    Chaine Libelle() const override;
};

// A refusal that may come from a unique index.
class TResultatBaseInfosIndex : public TResultatBaseOperationTable {
    CLASSE(TResultatBaseInfosIndex, TResultatBaseOperationTable)
public:
    explicit TResultatBaseInfosIndex(Chaine ANomTable = {}, Chaine AInfosIndex = {})
        : TResultatBaseOperationTable(std::move(ANomTable)), FInfosIndex(std::move(AInfosIndex)) {}

    const Chaine& GetInfosIndex() const { return FInfosIndex; }
    bool AvecInfosIndex() const { return !FInfosIndex.empty(); }

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

protected:
    // The text, followed by the index and the table in diagnostic mode.
    Chaine AvecDiagnostic(Chaine ATexte) const;

private:
    Chaine FInfosIndex;
};

// These two are cancellations when an index has refused: the user asked for a duplicate, and nothing is broken.
class TResultatBaseCreationImpossible : public TResultatBaseInfosIndex {
    CLASSE(TResultatBaseCreationImpossible, TResultatBaseInfosIndex)
public:
    using TResultatBaseInfosIndex::TResultatBaseInfosIndex;
    Chaine Libelle() const override;
    bool EstAnnulation() const override { return AvecInfosIndex(); }
};

class TResultatBaseModificationImpossible : public TResultatBaseInfosIndex {
    CLASSE(TResultatBaseModificationImpossible, TResultatBaseInfosIndex)
public:
    using TResultatBaseInfosIndex::TResultatBaseInfosIndex;
    Chaine Libelle() const override;
    bool EstAnnulation() const override { return AvecInfosIndex(); }
};

class TResultatBaseSuppressionImpossible : public TResultatBaseOperationTable {
    CLASSE(TResultatBaseSuppressionImpossible, TResultatBaseOperationTable)
public:
    using TResultatBaseOperationTable::TResultatBaseOperationTable;
    Chaine Libelle() const override;
};

class TResultatBaseArticleParDefaut : public TResultatBaseOperationTable {
    CLASSE(TResultatBaseArticleParDefaut, TResultatBaseOperationTable)
public:
    using TResultatBaseOperationTable::TResultatBaseOperationTable;
    Chaine Libelle() const override;
};

struct IAbandonLectureArticle : virtual IErreur {
    static constexpr TGUID Id = "4400596D-8305-4A5E-9609-E67E28546F7B"_guid;
};

// What the conversion of an old record answers to have its article left out, without an error, when a base is read.
class TErreurAbandonLectureArticle : public Implemente<TErreur, IAbandonLectureArticle> {
    CLASSE(TErreurAbandonLectureArticle, TErreur)
public:
    using Implemente::Implemente;
};
