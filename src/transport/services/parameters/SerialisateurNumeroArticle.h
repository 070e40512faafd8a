#pragma once
// An article's number is its place in one copy of the base: it travels as the article's ident. 0 stays 0; a number or an
// ident without an article raises EExceptionArticleInexistant.
#include "transport/services/parameters/SerialisateurParametre.h"
#include "transport/services/parameters/TableDeParametre.h"

class TSerialisateurParametreCardinal : public TSerialisateurParametre {
    CLASSE(TSerialisateurParametreCardinal, TSerialisateurParametre)
public:
    bool Convient(const DescriptionType& AType, const IFormatter&) const override {
        return AType.Sorte == tkInteger && AType.Taille == sizeof(Cardinal);
    }
};

class TSerialisateurNumeroArticle : public TSerialisateurParametreCardinal {
    CLASSE(TSerialisateurNumeroArticle, TSerialisateurParametreCardinal)
public:
    TSerialisateurNumeroArticle() = default;
    explicit TSerialisateurNumeroArticle(TableDeParametre ATable) : FTable(std::move(ATable)) {}

    void Ecrire(ValeurParametre AValeur, EchangeParametres& AEchange) const override;
    void Lire(ValeurParametre AValeur, EchangeParametres& AEchange) const override;

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Tracer(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

private:
    TableDeParametre FTable;
};

// The table is chosen by another value of the call, the genre, which is written again in front of the ident. The numbers of
// a genre without a table travel as they are; a genre beyond the tables raises ERangeError.
class TSerialisateurNumeroEtGenreArticle : public TSerialisateurParametreCardinal {
    CLASSE(TSerialisateurNumeroEtGenreArticle, TSerialisateurParametreCardinal)
public:
    explicit TSerialisateurNumeroEtGenreArticle(Chaine ANomParametreGenre = {},
                                                std::vector<TableDeParametre> ATables = {})
        : FNomParametreGenre(std::move(ANomParametreGenre)), FTables(std::move(ATables)) {}

    void Ecrire(ValeurParametre AValeur, EchangeParametres& AEchange) const override;
    void Lire(ValeurParametre AValeur, EchangeParametres& AEchange) const override;

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Tracer(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

private:
    Byte ValeurGenre(const EchangeParametres& AEchange) const;
    const TXiClientServeur_* TableDuGenre(Byte AGenre, const IFormatter& AFormatter) const;

    Chaine FNomParametreGenre;  // its full name
    std::vector<TableDeParametre> FTables;
};
