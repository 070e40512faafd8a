#pragma once
// The files that go with an entry made on the web, by the names under which its document knows them.
#include "foundation/containers/Association.h"
#include "serialisation/containers/FluxSerialisable.h"

class TDictionnaireFlux : public TObjetSerialisable {
    CLASSE(TDictionnaireFlux, TObjetSerialisable)
public:
    // Replaces the one of that key. Unless it becomes the stream's owner, it keeps a copy of the whole content.
    void AjouterFlux(const Chaine& ACle, const Ref<TFluxSerialisable>& AStream, bool ADevientProprietaire = true);

    void RetirerFlux(const Chaine& ACle) { FFlux.DissocierCle(ACle); }

    const TAssociationStringObject<Ref<TFluxSerialisable>>& Flux() const { return FFlux; }
    Int64 TailleTotale() const;

    // The formatter has to be a binary one.
    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

private:
    TAssociationStringObject<Ref<TFluxSerialisable>> FFlux;
};
