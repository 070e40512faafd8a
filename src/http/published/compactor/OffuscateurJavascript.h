#pragma once
// Makes a script or a style sheet shorter: drops debugging zones, comments, calls of assert and needless blanks, and breaks long
// lines. No token is changed, and nothing is renamed. A text that the parser can't follow is left as it is.
#include "foundation/objects/Description.h"
#include "foundation/tracing/TraceSimple.h"
#include "http/published/compactor/ParseurCodeJs.h"

// A zone lies between the comments /*[IF DEBUG]*/ and /*[ENDIF DEBUG]*/. A style sheet keeps its blanks and asserts.
ENUMERATION(TypeOptionOffuscation, TOO_SupprimerCommentaires, TOO_SupprimerCaracteresInutile, TOO_SupprimerAssert,
            TOO_SupprimerZoneDEBUG)
using TypeOptionsOffuscation = Ensemble<TypeOptionOffuscation>;

class TOffuscateurJavascript {
public:
    // The trace may be null.
    TOffuscateurJavascript(TypeLangageOffuscation ALangage, TTraceSimple* ATrace)
        : FLangage(ALangage), FTrace(ATrace) {}

    // Lines are broken behind a ";" only, and never when the maximum is 0.
    Chaine OffuscerChaine(VueChaine AChaine, VueChaine ANomFichier, Cardinal ANbMaxCaracteresLigne,
                          TypeOptionsOffuscation AOptions) const;
    // From UTF-8, or what its mark says, to UTF-8 behind its mark.
    Octets OffuscerStream(VueChaine ANomFichier, Octets AContenu, Cardinal ANbMaxCaracteresLigne,
                          TypeOptionsOffuscation AOptions) const;

private:
    const TypeLangageOffuscation FLangage;
    TTraceSimple* const FTrace;
};
