#include "serialisation/containers/FluxSerialisable.h"

REALISER_CLASSE(TFluxSerialisable)

namespace {

IBinaryFormatter& Binaire(IFormatter& AFormatter) {
    void* binaire = AFormatter.QueryInterface(IBinaryFormatter::Id);
    if (!binaire)
        ErreurInterface();
    return *static_cast<IBinaryFormatter*>(binaire);
}

}  // namespace

void TFluxSerialisable::Serialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    IBinaryFormatter& formatter = Binaire(AFormatter);
    const Int64 position = Position();
    try {
        formatter.WriteStream(*this);
    } catch (...) {
        DefinirPosition(position);
        throw;
    }
    DefinirPosition(position);
    formatter.WriteInt64(position);
}

void TFluxSerialisable::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    IBinaryFormatter& formatter = Binaire(AFormatter);
    formatter.ReadStream(*this);
    Int64 position = 0;
    formatter.ReadInt64(position);
    DefinirPosition(std::min(position, Taille()));
}
