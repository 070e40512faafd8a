#pragma once
// An object that accepts others, at run time, as its implementation of further interfaces.
#include "foundation/objects/ObjetInterfacable.h"

struct IInterfaceExtensible : virtual IInterface {
    static constexpr TGUID Id = "E9500582-8844-43F5-AF12-3923B0E5892D"_guid;

    // Attaches the extension and answers for it under AGuid. False, storing nothing, when the extension lacks that
    // interface or has a container already, or when the GUID is taken.
    virtual bool AjouterExtension(const TGUID& AGuid, const Ref<IAvecConteneur>& AExtension) = 0;
};

class TObjetInterfacableExtensible : public Implemente<TObjetInterfacable, IInterfaceExtensible> {
public:
    using Implemente::Implemente;
    ~TObjetInterfacableExtensible() override;

    bool AjouterExtension(const TGUID& AGuid, const Ref<IAvecConteneur>& AExtension) override;

protected:
    // The class's own interfaces come before the extensions.
    void* ObtenirInterface(const TGUID& AGuid) override;

private:
    struct Extension {
        TGUID Guid;
        void* Interface;        // under that GUID
        IAvecConteneur* Objet;  // attached: it holds no reference of its own
    };
    const Extension* Chercher(const TGUID& AGuid) const;

    std::vector<Extension> FExtensions;
};
