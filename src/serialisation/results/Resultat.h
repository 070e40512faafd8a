#pragma once
// What a business operation answers instead of a status code: whether it failed or was cancelled, a message for people, and
// the results of the operations it was made of. Results cross the network and are raised there as exceptions.
#include "serialisation/formatters/ObjetSerialisable.h"
#include "serialisation/results/ExceptionSerialisable.h"

struct IResultat : virtual IInterface {
    static constexpr TGUID Id = "AC15BF1D-9D54-4066-8558-52E28EF62EC8"_guid;

    virtual Chaine Libelle() const = 0;
    virtual bool EstEchec() const = 0;
    virtual bool EstAnnulation() const = 0;

    virtual Integer GetNbResultats() const = 0;
    virtual std::vector<Ref<IResultat>> GetResultats() const = 0;
    // At any depth, each before its own.
    virtual std::vector<Ref<IResultat>> GetTousLesResultats() const = 0;

    // Raises the result, failure or not: EResultatAnnulation for a cancellation, else EResultat.
    [[noreturn]] void Declencher() {
        Lever();
        std::terminate();
    }

    // Both ignore an empty reference.
    virtual void AjouterResultat(const Ref<IResultat>& AResultat) = 0;
    virtual void AjouterA(const Ref<IResultat>& AResultat) = 0;

protected:
    // What Declencher does: a descendant may raise an exception of its own.
    virtual void Lever() = 0;
};

// A success without message.
class TResultat : public Implemente<TObjetSerialisable, IResultat> {
    CLASSE(TResultat, TObjetSerialisable)
public:
    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

    Chaine Libelle() const override { return {}; }
    bool EstEchec() const override { return false; }
    bool EstAnnulation() const override { return false; }
    Integer GetNbResultats() const override { return Integer(FResultats.size()); }
    std::vector<Ref<IResultat>> GetResultats() const override { return FResultats; }
    std::vector<Ref<IResultat>> GetTousLesResultats() const override;
    void AjouterResultat(const Ref<IResultat>& AResultat) override;
    void AjouterA(const Ref<IResultat>& AResultat) override;

protected:
    void Lever() override;

private:
    std::vector<Ref<IResultat>> FResultats;
};

struct IErreur : virtual IResultat {
    static constexpr TGUID Id = "7EDE7C0D-59E9-48A2-9F86-DB5750D81117"_guid;

    // Gathers errors under one result: makes it, a TErreur with this message, when there is none yet.
    virtual void AjouterAuResultat(Ref<IResultat>& AResultat, const Chaine& AMessage) = 0;
};

class TErreur_ : public Implemente<TResultat, IErreur> {
    CLASSE(TErreur_, TResultat)
public:
    bool EstEchec() const override { return true; }
    void AjouterAuResultat(Ref<IResultat>& AResultat, const Chaine& AMessage) override;
};

// The usual failure: Creer<TErreur>(u"…").
class TErreur : public TErreur_ {
    CLASSE(TErreur, TErreur_)
public:
    explicit TErreur(Chaine AMessage = {}) : FLibelle(std::move(AMessage)) {}

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    Chaine Libelle() const override { return FLibelle; }

private:
    Chaine FLibelle;
};

class TErreurAnnulation : public TErreur {
    CLASSE(TErreurAnnulation, TErreur)
public:
    using TErreur::TErreur;
    bool EstAnnulation() const override { return true; }
};

// A result raised as an exception; the message is the result's own.
class EResultat : public EExceptionSerialisable {
    CLASSE_EXCEPTION_SERIALISABLE(EResultat, EExceptionSerialisable)
    explicit EResultat(Ref<IResultat> AResultat = nullptr);

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) const override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

    const Ref<IResultat>& GetResultat() const { return FResultat; }
    // Puts the result under another one, which the exception carries from then on.
    void AjouterResultatParent(const Ref<IResultat>& AResultat);

private:
    Ref<IResultat> FResultat;
};

EXCEPTION_SERIALISABLE(EResultatAnnulation, EResultat);
