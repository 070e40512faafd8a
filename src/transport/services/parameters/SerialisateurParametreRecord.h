#pragma once
// A record, field after field, without padding. When all its fields are raw it also fits a flat value of that many bytes
// whose own fields are cut otherwise or hidden, such as a GUID or a domain of weeks.
#include "transport/services/parameters/SerialisateurParametre.h"

class TSerialisateurParametreRecord : public TSerialisateurParametre {
    CLASSE(TSerialisateurParametreRecord, TSerialisateurParametre)
public:
    explicit TSerialisateurParametreRecord(Integer ATaille = 0, TListeInfoParametresServiceInvocable AInfoChamps = {})
        : FTaille(ATaille), FInfoChamps(std::move(AInfoChamps)) {}

    TInfoParametreServiceInvocable* GetSousParametre(VueChaine ANom) override { return FInfoChamps.GetParametre(ANom); }
    std::optional<Int64> OctetsBruts() const override;
    bool Convient(const DescriptionType& AType, const IFormatter& AFormatter) const override;
    void NoterGenres(ValeurParametre AValeur, EchangeParametres& AEchange) const override;
    void Ecrire(ValeurParametre AValeur, EchangeParametres& AEchange) const override;
    void Lire(ValeurParametre AValeur, EchangeParametres& AEchange) const override;

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Tracer(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

private:
    bool ChampsConviennent(const DescriptionType& AType, const IFormatter& AFormatter) const;

    Integer FTaille;  // in the memory of whoever described it
    TListeInfoParametresServiceInvocable FInfoChamps;
};
