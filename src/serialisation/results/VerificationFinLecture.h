#pragma once
// The consistency check of a base, and the one that runs by itself when a base has been read.
#include "serialisation/results/Resultat.h"

// What a check is asked to do. The structure of the base is always asked for.
ENUMERATION(TypeOptionVerification, OV_Reparer, OV_ArreterPremiereErreur, OV_FinLecture, OV_Structure)

struct TOptionsVerification {
    const Ensemble<TypeOptionVerification> Options;
    Boolean Indicateur = false;  // for the verifiers among themselves
};

class TVerificateurBase {
public:
    virtual ~TVerificateurBase() = default;

    virtual bool EstActif() const = 0;
    // Empty when the base is sound.
    virtual Ref<IResultat> Verifier(TOptionsVerification& AOptions) = 0;
};

// The errors found, under one of their own; empty when there is none or the verifier isn't active.
Ref<IResultat> VerifierFinLecture(TVerificateurBase& AVerificateur);
