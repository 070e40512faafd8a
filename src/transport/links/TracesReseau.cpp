/*
 * Keeps both link traces in one singleton, so the first call to either accessor creates the two
 * and reads both switches, which aren't read again here.
 */
#include "transport/links/TracesReseau.h"

#include "foundation/objects/ClasseFinalisable.h"
#include "platform/files/Fichiers.h"
#include "serialisation/options/OptionsLibrairies.h"

namespace {

struct TTracesReseau {
    TTraceSimple Reseau{u"Reseau", CheminExecutable() + u".Reseau.traces", true, true};
    TTraceSimple Transfert{u"TraceTempsTransfertFlux", CheminExecutable() + u".TempsTransfertFlux.traces", true, true};

    TTracesReseau() {
        Reseau.ActiverSelonRegistre();
        Transfert.Activer(Integer(OptionsLibrairies.reseau.TraceChargementBase));
    }
};

}  // namespace

TTraceSimple& TraceReseau() {
    return TSingleton<TTracesReseau>::Objet().Reseau;
}

TTraceSimple& TraceTempsTransfertFlux() {
    return TSingleton<TTracesReseau>::Objet().Transfert;
}

TEtapeTracee::TEtapeTracee(Chaine AOperation, VueChaine AArguments) : FOperation(std::move(AOperation)) {
    TraceReseau().FormatterEtTracer(1, u"%s (%s) --->", FOperation, AArguments);
    TraceReseau().Indenter();
}

TEtapeTracee::~TEtapeTracee() {
    // Undone before the closing line is written, so that this line aligns with the opening one,
    // which was written before the indentation.
    TraceReseau().Desindenter();
    TraceReseau().FormatterEtTracer(1, u"%s () <---", FOperation);
}
