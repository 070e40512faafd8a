#include "serialisation/formatters/ObjetSerialisable.h"

DECRIRE_CLASSE(TObjetSerialisable, nullptr, [] { return Ref<IInterface>(Creer<TObjetSerialisable>()); })

void TObjetSerialisable::Serialiser(IFormatter&, const TFormatSerialisation&) {}
void TObjetSerialisable::Deserialiser(IFormatter&, const TFormatSerialisation&) {}

void TObjetSerialisable::SerialiserEnTete(IFormatter& AFormatter) {
    AFormatter.WriteBool(false);
}

void TObjetSerialisable::DeserialiserEnTete(IFormatter& AFormatter) {
    Boolean reserve;
    AFormatter.ReadBool(reserve);
}
