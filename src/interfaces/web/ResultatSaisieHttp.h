#pragma once
// What the data server answers for an entry made on the web: a tree of results, each of which is a critical error, a
// failure, a cancellation or a success, with a code whose meaning belongs to the kind of entry. Texts are for journals;
// the browser is told by the codes.
#include "serialisation/results/Resultat.h"

class TXiClientServeur_;

struct IResultatSaisieHttp : virtual IResultat {
    static constexpr TGUID Id = "452FB69A-D354-42DB-B472-252D0A93F4F6"_guid;

    // A critical error isn't EstEchec.
    virtual bool EstErreurCritique() const = 0;
    virtual bool EstSucces() const = 0;
    virtual Cardinal GetCodeResultat() const = 0;
};

struct IResultatArticleSaisieHttp : virtual IResultatSaisieHttp {
    static constexpr TGUID Id = "EE5134E1-BAC7-4A62-97AE-07A06C2BB3BE"_guid;

    virtual Cardinal GetNumeroArticle() const = 0;  // in this copy of the base
};

// Gathers the results of one entry.
struct IResultatOperationSaisieHttp : virtual IResultat {
    static constexpr TGUID Id = "C86BBF0A-C80E-4B60-966A-BD0CCCEAFDE5"_guid;

    // Adds the result, or its own sub-results when it has some, and ignores what is of none of the four kinds. Raises the
    // whole after a failure or a critical error; false for a cancellation.
    virtual bool AjouterResultatSaisie(const Ref<IResultat>& AResultat) = 0;
    // The same with the result that the exception carries. One that has none is added as a critical error.
    virtual void AjouterException(const Exception& AException) = 0;
    // The whole; empty while it is of none of the four kinds.
    virtual Ref<IResultat> GetResultatSignificatif() = 0;
};

EXCEPTION_SERIALISABLE(EResultatSaisieHttp, EResultat);

class TResultatSaisieHttp_ : public Implemente<TResultat, IResultatSaisieHttp> {
    CLASSE(TResultatSaisieHttp_, TResultat)
public:
    explicit TResultatSaisieHttp_(Chaine AMessage = {}) : FMessage(std::move(AMessage)) {}
    TResultatSaisieHttp_(Cardinal ACode, Chaine AMessage) : FMessage(std::move(AMessage)), FCode(ACode) {}

    Chaine Libelle() const override;
    bool EstErreurCritique() const override { return false; }
    bool EstSucces() const override { return false; }
    Cardinal GetCodeResultat() const override { return FCode; }

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

protected:
    void Lever() override { throw EResultatSaisieHttp(this); }

    Chaine FMessage;

private:
    Cardinal FCode = 0;
};

// The article travels as its ident: the change that created it has to arrive before the result does.
class TResultatArticleSaisieHttp_ : public Implemente<TResultatSaisieHttp_, IResultatArticleSaisieHttp> {
    CLASSE(TResultatArticleSaisieHttp_, TResultatSaisieHttp_)
public:
    TResultatArticleSaisieHttp_() = default;
    TResultatArticleSaisieHttp_(const TXiClientServeur_& ATable, Cardinal ANumero, Cardinal ACode = 0,
                                Chaine AMessage = {})
        : Implemente(ACode, std::move(AMessage)), FTable(&ATable), FNumeroArticle(ANumero) {}

    Cardinal GetNumeroArticle() const override { return FNumeroArticle; }

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

private:
    const TXiClientServeur_* FTable = nullptr;
    Cardinal FNumeroArticle = 0;
};

// Each class, and the one question to which it answers true.
#define RESULTATS_SAISIE_HTTP(M)                                                \
    M(TErreurSaisieHttp, TResultatSaisieHttp_, EstEchec)                        \
    M(TErreurCritiqueSaisieHttp, TResultatSaisieHttp_, EstErreurCritique)       \
    M(TAnnulationSaisieHttp, TResultatSaisieHttp_, EstAnnulation)               \
    M(TSuccesSaisieHttp, TResultatSaisieHttp_, EstSucces)                       \
    M(TErreurArticleSaisieHttp, TResultatArticleSaisieHttp_, EstEchec)          \
    M(TAnnulationArticleSaisieHttp, TResultatArticleSaisieHttp_, EstAnnulation) \
    M(TSuccesArticleSaisieHttp, TResultatArticleSaisieHttp_, EstSucces)

#define DECLARER_RESULTAT_SAISIE(T, Base, Question) \
    class T : public Base {                         \
        CLASSE(T, Base)                             \
        using Base::Base;                           \
        bool Question() const override {            \
            return true;                            \
        }                                           \
    };
RESULTATS_SAISIE_HTTP(DECLARER_RESULTAT_SAISIE)
#undef DECLARER_RESULTAT_SAISIE

class TErreurCritiqueXmlSaisieHttp : public TErreurCritiqueSaisieHttp {
    CLASSE(TErreurCritiqueXmlSaisieHttp, TErreurCritiqueSaisieHttp)
public:
    using TErreurCritiqueSaisieHttp::TErreurCritiqueSaisieHttp;

    Chaine Libelle() const override { return u"Erreur deserialisation Xml " + FMessage; }
};

// Its kind comes from its direct sub-results, and each kind rules out only the next: it may be both a failure and a
// success. Ask in the order critical error, failure, cancellation, success.
class TResultatOperationSaisieHttp : public Implemente<TResultat, IResultatOperationSaisieHttp, IResultatSaisieHttp> {
    CLASSE(TResultatOperationSaisieHttp, TResultat)
public:
    Chaine Libelle() const override { return FMessage; }
    bool EstErreurCritique() const override;
    bool EstEchec() const override;
    bool EstAnnulation() const override;
    bool EstSucces() const override;
    Cardinal GetCodeResultat() const override { return 0; }

    bool AjouterResultatSaisie(const Ref<IResultat>& AResultat) override;
    void AjouterException(const Exception& AException) override;
    Ref<IResultat> GetResultatSignificatif() override;

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

protected:
    void Lever() override { throw EResultatSaisieHttp(this); }

private:
    bool Contient(bool (IResultatSaisieHttp::*AQuestion)() const) const;
    bool Contient(bool (IResultat::*AQuestion)() const) const;

    Chaine FMessage;
};
