#pragma once
// Objects that have an order of their own.
#include "foundation/objects/ObjetInterfacable.h"

struct IComparable : virtual IInterface {
    static constexpr TGUID Id = "1ED26CE5-2DC2-4CB2-BB76-45997728BDC6"_guid;

    // -1, 0 or 1; mode 1 is the descending order. The other object may be none.
    virtual Integer ComparerAvecObjet(IInterface* AAutre, Integer AMode) = 0;
};

class TCustomComparable : public Implemente<TObjetInterfacable, IComparable> {
public:
    // By the order of either, else by address.
    static Integer ComparerObjets(IInterface* AValeur1, IInterface* AValeur2, Integer AMode);
};
