/*
 * Compares two interface references by asking the first that implements IComparable, and falls
 * back on their addresses.
 */
#include "serialisation/types/Comparable.h"

namespace {

IComparable* Comparable(IInterface* AObjet) {
    return AObjet ? static_cast<IComparable*>(AObjet->QueryInterface(IComparable::Id)) : nullptr;
}

}  // namespace

Integer TCustomComparable::ComparerObjets(IInterface* AValeur1, IInterface* AValeur2, Integer AMode) {
    if (IComparable* premier = Comparable(AValeur1))
        return premier->ComparerAvecObjet(AValeur2, AMode);
    // The second object sees the pair the other way round: its 1 means that the first comes
    // before, so -1.
    if (IComparable* second = Comparable(AValeur2))
        return -second->ComparerAvecObjet(AValeur1, AMode);
    // std::less orders unrelated pointers too, which the built-in operator doesn't guarantee.
    std::less<IInterface*> avant;
    Integer ordre = avant(AValeur2, AValeur1) - avant(AValeur1, AValeur2);
    return AMode == 1 ? -ordre : ordre;
}
