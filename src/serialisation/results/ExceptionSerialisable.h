#pragma once
// Exceptions that cross the network and are raised again, as their own class, on the other side.
//
// They are thrown and caught by value, like any other. A stream carries them in a counted object, TExceptionSerialisee:
//     catch (const EExceptionSerialisable& e) { formatter.WriteInterface(e.EnObjet(), TFSComplet); }
//
// One line declares a class in a header, another one in the .cpp makes it known to streams:
//     EXCEPTION_SERIALISABLE(EResultatAnnulation, EResultat);
//     REALISER_EXCEPTION_SERIALISABLE(EResultatAnnulation)
#include "serialisation/formatters/ObjetSerialisable.h"

class TExceptionSerialisee;

class EExceptionSerialisable : public Exception {
    CLASSE_RACINE(EExceptionSerialisable)
public:
    explicit EExceptionSerialisable(Chaine AMessage = {}) : Exception(std::move(AMessage)) {}

    Ref<TExceptionSerialisee> EnObjet() const;

    // The message; a descendant adds what it carries.
    virtual void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) const;
    virtual void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat);

    // Both as the exception's own class, whatever the type through which it is known.
    virtual void Lever() const { throw *this; }
    virtual std::unique_ptr<EExceptionSerialisable> Copier() const {
        return std::make_unique<EExceptionSerialisable>(*this);
    }
};

class TExceptionSerialisee : public TObjetSerialisable {
public:
    explicit TExceptionSerialisee(std::unique_ptr<EExceptionSerialisable> AException)
        : FException(std::move(AException)) {}

    const EExceptionSerialisable& GetException() const { return *FException; }
    [[noreturn]] void Lever() const {
        FException->Lever();
        std::terminate();
    }

    const DescriptionClasse& Classe() const override { return FException->Classe(); }
    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

private:
    std::unique_ptr<EExceptionSerialisable> FException;
};

// For a class with members of its own. It needs a constructor without arguments.
#define CLASSE_EXCEPTION_SERIALISABLE(E, Base)                        \
    CLASSE(E, Base)                                                   \
    void Lever() const override {                                     \
        throw *this;                                                  \
    }                                                                 \
    std::unique_ptr<EExceptionSerialisable> Copier() const override { \
        return std::make_unique<E>(*this);                            \
    }

#define EXCEPTION_SERIALISABLE(E, Base)        \
    class E : public Base {                    \
        CLASSE_EXCEPTION_SERIALISABLE(E, Base) \
        using Base::Base;                      \
    }

#define REALISER_EXCEPTION_SERIALISABLE(E) DECRIRE_CLASSE(E, &E::ClasseParente::Description, InstancierException<E>)
template <class E>
Ref<IInterface> InstancierException() {
    return Creer<TExceptionSerialisee>(std::make_unique<E>());
}
