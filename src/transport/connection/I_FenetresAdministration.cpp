#include "transport/connection/I_FenetresAdministration.h"

#include "foundation/objects/ObjetInterfacable.h"

Ref<IFenetresAdministration> FenetresAdministration() {
    if (Ref<IFenetresAdministration> fenetres = ObtenirExtension<IFenetresAdministration>())
        return fenetres;
    return Creer<Implemente<TObjetInterfacable, IFenetresAdministration>>();
}
