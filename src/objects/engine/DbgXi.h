#pragma once
// What a table holds, rendered into a block of memory that a debugging tool reads out of the process: the marker
// 0xDEADBEEF, the length of what follows, then texts, each as its length and its UTF-8 bytes.
#include "objects/engine/IndexXi.h"
#include "objects/engine/InfosChamps.h"

class TDbgXi {
public:
    // A text for each field.
    static Octets Champs(const TXi_& AXi, TypeModeFiltreChamps AMode = mfStd);
    // For each rank, the article's number and a text for each field. Without an index, by increasing numbers.
    static Octets Articles(const TXi_& AXi, const TIndexXi* AIndex, Cardinal ARang, Cardinal ANombre,
                           TypeModeFiltreChamps AMode = mfStd);
    // The texts of such a block, up to the first whose length is negative or passes its end.
    static TableauChaine Decoder(VueOctets ABloc);
};
