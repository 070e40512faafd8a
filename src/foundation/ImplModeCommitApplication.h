#pragma once
#include "foundation/I_ModeCommit.h"
#include "foundation/ObjetInterfacable.h"

// The mode of an application that has none of its own.
class TModeCommitApplication : public Implemente<TObjetInterfacable, IModeCommit> {
public:
    Integer GetModeCommit() const override { return 0; }
};
