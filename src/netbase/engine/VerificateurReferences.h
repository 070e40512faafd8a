#pragma once
// Reports the articles that name what doesn't exist, or a kind of article that they can't name. It repairs none: nothing tells
// what they should name.
#include "objects/engine/BaseXi.h"
#include "serialisation/results/VerificationFinLecture.h"

class TVerificateurReferences : public TVerificateurBase {
public:
    explicit TVerificateurReferences(const TBaseXi& ABase) : FBase(ABase) {}

    // At the end of a read, only where an option of the libraries asks for it.
    bool EstActif() const override;
    Ref<IResultat> Verifier(TOptionsVerification& AOptions) override;

private:
    const TBaseXi& FBase;
};
