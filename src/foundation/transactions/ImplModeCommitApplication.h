#pragma once
#include "foundation/objects/ObjetInterfacable.h"
#include "foundation/transactions/I_ModeCommit.h"

// The mode of an application that has none of its own.
class TModeCommitApplication : public Implemente<TObjetInterfacable, IModeCommit> {
public:
    Integer GetModeCommit() const override { return 0; }
};
