#pragma once
#include "transport/orders/CommandeReseau.h"

// What is answered in place of an order that raised. Executing it raises the exception again: as its own class when it is a
// serialisable one, else as an EExceptionSerialisable with the same message.
class TOrdreDeclencherException : public TCommandeReseau {
    CLASSE(TOrdreDeclencherException, TCommandeReseau)
public:
    TOrdreDeclencherException() = default;
    TOrdreDeclencherException(const std::exception& AException, Ref<IInterlocuteur> AInterlocuteur);

    Ref<IResultat> TraiterReponse() override { return Traiter(); }

    void EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void EcrireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

protected:
    Ref<IResultat> Traiter() override { FException->Lever(); }

private:
    void LireException(IFormatter& AFormatter, const TFormatSerialisation& AFormat);

    Ref<TExceptionSerialisee> FException;
};
