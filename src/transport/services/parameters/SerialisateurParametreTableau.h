#pragma once
// Arrays, element after element. The three kinds differ by what stands in front: a dynamic array sends its count, an open
// one its count less one, one of fixed size nothing.
#include "transport/services/parameters/SerialisateurParametre.h"

class TSerialisateurParametreTableau : public TSerialisateurParametre {
    CLASSE(TSerialisateurParametreTableau, TSerialisateurParametre)
public:
    explicit TSerialisateurParametreTableau(TInfoParametreServiceInvocable AInfoElements = {})
        : FInfoElements(std::move(AInfoElements)) {}

    // The first part of the name stands for the elements, whatever it is.
    TInfoParametreServiceInvocable* GetSousParametre(VueChaine ANom) override;

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Tracer(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

protected:
    void EcrireElements(ValeurParametre APremier, std::size_t ANombre, EchangeParametres& AEchange) const;
    void LireElements(ValeurParametre APremier, std::size_t ANombre, EchangeParametres& AEchange) const;

    TInfoParametreServiceInvocable FInfoElements;
};

class TSerialisateurParametreTableauDynamique : public TSerialisateurParametreTableau {
    CLASSE(TSerialisateurParametreTableauDynamique, TSerialisateurParametreTableau)
public:
    using TSerialisateurParametreTableau::TSerialisateurParametreTableau;

    bool Convient(const DescriptionType& AType, const IFormatter& AFormatter) const override;
    void Ecrire(ValeurParametre AValeur, EchangeParametres& AEchange) const override;
    void Lire(ValeurParametre AValeur, EchangeParametres& AEchange) const override;

protected:
    // What the number in front lacks to be the count.
    virtual Integer Manque() const { return 0; }
};

class TSerialisateurParametreTableauOuvert : public TSerialisateurParametreTableauDynamique {
    CLASSE(TSerialisateurParametreTableauOuvert, TSerialisateurParametreTableau)
public:
    using TSerialisateurParametreTableauDynamique::TSerialisateurParametreTableauDynamique;

private:
    Integer Manque() const override { return 1; }
};

class TSerialisateurParametreTableauTailleFixe : public TSerialisateurParametreTableau {
    CLASSE(TSerialisateurParametreTableauTailleFixe, TSerialisateurParametreTableau)
public:
    explicit TSerialisateurParametreTableauTailleFixe(TInfoParametreServiceInvocable AInfoElements = {},
                                                      Integer ANombreElements = 0)
        : TSerialisateurParametreTableau(std::move(AInfoElements)), FNombreElements(ANombreElements) {}

    std::optional<Int64> OctetsBruts() const override;
    bool Convient(const DescriptionType& AType, const IFormatter& AFormatter) const override;
    void Ecrire(ValeurParametre AValeur, EchangeParametres& AEchange) const override;
    void Lire(ValeurParametre AValeur, EchangeParametres& AEchange) const override;

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Tracer(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

private:
    Integer FNombreElements;
};
