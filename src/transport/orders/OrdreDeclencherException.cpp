/*
 * Carries an exception across the link as an object. The constructor turns it into its serialised
 * form, and both request and answer hold that form after what the base class writes, so the
 * readings keep the same order.
 */
#include "transport/orders/OrdreDeclencherException.h"

#include "platform/text/Texte.h"

REALISER_CLASSE(TOrdreDeclencherException)

namespace {

Ref<TExceptionSerialisee> EnObjet(const std::exception& AException) {
    if (auto* serialisable = dynamic_cast<const EExceptionSerialisable*>(&AException))
        return serialisable->EnObjet();
    // The class of the original is lost here; its text is taken as UTF-8.
    return EExceptionSerialisable(DeUtf8(AException.what())).EnObjet();
}

}  // namespace

TOrdreDeclencherException::TOrdreDeclencherException(const std::exception& AException,
                                                     Ref<IInterlocuteur> AInterlocuteur)
    : TCommandeReseau(std::move(AInterlocuteur)), FException(EnObjet(AException)) {}

void TOrdreDeclencherException::EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::EcrireRequete(AFormatter, AFormat);
    AFormatter.WriteInterface(FException, AFormat);
}

void TOrdreDeclencherException::LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::LireRequete(AFormatter, AFormat);
    LireException(AFormatter, AFormat);
}

void TOrdreDeclencherException::EcrireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::EcrireReponse(AFormatter, AFormat);
    AFormatter.WriteInterface(FException, AFormat);
}

void TOrdreDeclencherException::LireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::LireReponse(AFormatter, AFormat);
    LireException(AFormatter, AFormat);
}

void TOrdreDeclencherException::LireException(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    Ref<IInterface> objet;
    AFormatter.ReadInterface(objet, AFormat);
    // The cast gives null for an object of another class and for no object at all. Both raise, so
    // that Traiter finds an exception in an order that has been read.
    FException = dynamic_cast<TExceptionSerialisee*>(objet.Get());
    if (!FException)
        ErreurConversion();
}
