#pragma once
// The ways in which an order is executed, and what a peer implements to carry out those that travel.
#include "serialisation/results/Resultat.h"

class TOrdreReseau;

enum TComportementCS : Byte {
    SansComportement,         // given to an order: that of its peer
    TComportementSynchrone,   // sent, and its answer awaited
    TComportementAsynchrone,  // sent
    TComportementLocal        // executed in place
};

// The options travel beside the order, for the other side alone to understand.
struct IComportementSynchrone : virtual IInterface {
    static constexpr TGUID Id = "0AE82C36-8AF5-41E1-84AA-1FBB65383F4D"_guid;

    virtual Ref<IResultat> ExecuterSynchrone(TOrdreReseau& AOrdre, Integer AOptions) = 0;
};

struct IComportementAsynchrone : virtual IInterface {
    static constexpr TGUID Id = "1D9F4BD9-D2A7-47D6-AA38-51750D1E6469"_guid;

    virtual Ref<IResultat> ExecuterAsynchrone(TOrdreReseau& AOrdre, Integer AOptions) = 0;
};

// A peer that can't carry the behaviour out gives an error result; no peer at all gives none.
Ref<IResultat> ExecuterSelon(TComportementCS AComportement, TOrdreReseau& AOrdre, const Ref<IInterface>& AInterlocuteur,
                             Integer AOptions);
