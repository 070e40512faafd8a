/*
 * Lets an exception travel in a stream inside a counted object, which hands both directions to the
 * exception's own virtual methods.
 */
#include "serialisation/results/ExceptionSerialisable.h"

DECRIRE_CLASSE(EExceptionSerialisable, nullptr, InstancierException<EExceptionSerialisable>)

Ref<TExceptionSerialisee> EExceptionSerialisable::EnObjet() const {
    // Copier is virtual, so the copy keeps the derived class, and the object outlives the
    // exception that was caught.
    return Creer<TExceptionSerialisee>(Copier());
}

void EExceptionSerialisable::Serialiser(IFormatter& AFormatter, const TFormatSerialisation&) const {
    AFormatter.WriteString(Message());
}

void EExceptionSerialisable::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    Chaine message;
    AFormatter.ReadString(message);
    ChangerMessage(std::move(message));
}

void TExceptionSerialisee::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    FException->Serialiser(AFormatter, AFormat);
}

void TExceptionSerialisee::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    FException->Deserialiser(AFormatter, AFormat);
}
