#pragma once
// What a reader needs to know beyond the bytes: the base that its peer serves, and that base's tables, by their names.
// A peer hands its context to every formatter that reads or writes for it.
#include "foundation/objects/Objet.h"

struct IContexteSerialisation : virtual IInterface {
    static constexpr TGUID Id = "665A926C-FCCC-4A68-93AB-744271BB08A1"_guid;

    // Getting an unknown name raises EListError; setting null removes the name. Objects aren't owned.
    virtual TObjet& GetObjet(VueChaine ANom) const = 0;
    virtual void SetObjet(VueChaine ANom, TObjet* AObjet) = 0;
    virtual Ref<IInterface> GetInterfaceContexte(VueChaine ANom) const = 0;
    virtual void SetInterfaceContexte(VueChaine ANom, Ref<IInterface> AInterface) = 0;
};
