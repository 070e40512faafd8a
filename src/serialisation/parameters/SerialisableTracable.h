#pragma once
// A serialisable object that writes itself into traces under the name of its class.
#include "foundation/tracing/Trace.h"
#include "serialisation/formatters/ObjetSerialisable.h"

class TSerialisableTracable : public Implemente<TObjetSerialisable, ITracable> {
public:
    bool GetTraceActive() const override { return FTraceActive; }
    void SetTraceActive(bool AActive) override { FTraceActive = AActive; }

    // Nothing by themselves; a descendant gives what it has.
    Chaine TracerContenu(TCustomTraceur& ATraceur) override;
    Chaine TracerParametres(bool AComplet, TCustomTraceur& ATraceur) override;
    Chaine Tracer(bool AComplet, TCustomTraceur& ATraceur) override;
    Chaine TracerResume() override;

private:
    bool FTraceActive = true;
};
