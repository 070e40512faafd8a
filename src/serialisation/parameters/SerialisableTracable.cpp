/*
 * Traces an object through the tracer's TracerObjet; the summary is the incomplete form, sent to
 * the default tracer.
 */
#include "serialisation/parameters/SerialisableTracable.h"

Chaine TSerialisableTracable::TracerContenu(TCustomTraceur&) {
    return {};
}
Chaine TSerialisableTracable::TracerParametres(bool, TCustomTraceur&) {
    return {};
}

Chaine TSerialisableTracable::Tracer(bool AComplet, TCustomTraceur& ATraceur) {
    return ATraceur.TracerObjet(Classe(), *this, AComplet);
}
Chaine TSerialisableTracable::TracerResume() {
    return Tracer(false, TraceurParDefaut());
}
