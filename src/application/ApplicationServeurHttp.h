#pragma once
#include "foundation/lifecycle/ApplicationOrvane.h"

// The web publication server. What it is made of stands in application/Composition.cpp.
class TApplicationServeurHttp : public TApplicationOrvane {
    CLASSE(TApplicationServeurHttp, TApplicationOrvane)
public:
    void InitialiserServiceNT() override;

protected:
    void InitialiserApplication() override;
    void LancerApplication() override;
    void TerminerApplication() override;
};
