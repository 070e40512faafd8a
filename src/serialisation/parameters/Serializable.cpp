/*
 * Writes, reads and traces an object by walking its parameters in the order in which they were
 * added.
 */
#include "serialisation/parameters/Serializable.h"

REALISER_CLASSE(TSerializable)

void TSerializable::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    // The loop writes no count, so the reader must hold the same parameters in the same order.
    for (const Ref<TCustomParametre>& parametre : FParametres)
        AFormat.Serialiser(*parametre, AFormatter);
}

void TSerializable::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    for (const Ref<TCustomParametre>& parametre : FParametres)
        AFormat.Deserialiser(*parametre, AFormatter);
}

Chaine TSerializable::TracerParametres(bool AComplet, TCustomTraceur& ATraceur) {
    Chaine texte;
    if (GetTraceActive()) {
        for (const Ref<TCustomParametre>& parametre : FParametres)
            texte += parametre->Tracer(AComplet, ATraceur);
    }
    return texte;
}
