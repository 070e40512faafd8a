#pragma once
// The two traces of the links, made at their first use. Neither ever holds a payload.
#include "foundation/tracing/TraceSimple.h"

// Each activation and each message; switched on by the registry value "Reseau".
TTraceSimple& TraceReseau();
// How long the transfers of streams take; switched on by the library option reseau.TraceChargementBase.
TTraceSimple& TraceTempsTransfertFlux();

// What tells two objects of a class apart in a trace.
inline UInt64 Repere(const void* AObjet) {
    return reinterpret_cast<std::uintptr_t>(AObjet);
}

// A paragraph of the first trace: "… --->" now, "… <---" at the end of the scope, what lies between one step further in.
class TEtapeTracee {
public:
    TEtapeTracee(Chaine AOperation, VueChaine AArguments = {});
    ~TEtapeTracee();
    TEtapeTracee(const TEtapeTracee&) = delete;

private:
    const Chaine FOperation;
};
