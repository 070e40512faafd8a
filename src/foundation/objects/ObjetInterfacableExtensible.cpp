#include "foundation/objects/ObjetInterfacableExtensible.h"

TObjetInterfacableExtensible::~TObjetInterfacableExtensible() {
    // Each release is forwarded here, finds a count of 0 and lets the extension destroy itself.
    for (const Extension& extension : FExtensions) {
        _AddRef();
        extension.Objet->_Release();
    }
}

bool TObjetInterfacableExtensible::AjouterExtension(const TGUID& AGuid, const Ref<IAvecConteneur>& AExtension) {
    void* interface = AExtension->QueryInterface(AGuid);
    if (!interface || Chercher(AGuid) || !AExtension->AffecterConteneur(this))
        return false;
    FExtensions.push_back({AGuid, interface, AExtension.Get()});
    return true;
}

void* TObjetInterfacableExtensible::ObtenirInterface(const TGUID& AGuid) {
    if (void* propre = Implemente::ObtenirInterface(AGuid))
        return propre;
    const Extension* extension = Chercher(AGuid);
    return extension ? extension->Interface : nullptr;
}

const TObjetInterfacableExtensible::Extension* TObjetInterfacableExtensible::Chercher(const TGUID& AGuid) const {
    auto extension = std::find_if(FExtensions.begin(), FExtensions.end(), [&](auto& e) { return e.Guid == AGuid; });
    return extension == FExtensions.end() ? nullptr : &*extension;
}
