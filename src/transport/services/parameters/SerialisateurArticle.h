#pragma once
// A whole article. It travels in the network form of its table, so that the references inside it become idents too.
#include "transport/services/parameters/SerialisateurParametre.h"
#include "transport/services/parameters/TableDeParametre.h"

class TSerialisateurArticle : public TSerialisateurParametreRaw {
    CLASSE(TSerialisateurArticle, TSerialisateurParametreRaw)
public:
    TSerialisateurArticle() = default;
    explicit TSerialisateurArticle(const TableDeParametre& ATable)
        : TSerialisateurParametreRaw(ATable.TailleRecord()), FTable(ATable) {}

    // The size that it carries is that of a record in memory.
    std::optional<Int64> OctetsBruts() const override { return {}; }
    bool Convient(const DescriptionType& AType, const IFormatter& AFormatter) const override;
    void Ecrire(ValeurParametre AValeur, EchangeParametres& AEchange) const override;
    void Lire(ValeurParametre AValeur, EchangeParametres& AEchange) const override;

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Tracer(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

private:
    TableDeParametre FTable;
};
