#pragma once
#include "platform/files/Descripteur.h"
#include "platform/system/Boucle.h"

// Keeps the program's folder for this process until it ends, or raises an Exception when another process has it. The lock is the
// kernel's: nothing is left to clean up after a process that was killed.
void VerifierInstanceUnique();

// Somebody who starts a program with windows again wants the one that runs: it shows itself instead.
class TAppelsDesAutresInstances {
public:
    // Runs at each call, for as long as one lives.
    explicit TAppelsDesAutresInstances(TBoucle::Tache AAppel);
    // Whoever has this folder, if he listens.
    static void Appeler();

private:
    TDescripteur FPrise;
    TSurveillance FSurveillance;
};
