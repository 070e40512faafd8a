#pragma once
// What the course service asks after it has created or regrouped a course. A check changes nothing but for a repair.
#include "platform/Types.h"

// True when nothing is wrong with the course; also for one that doesn't exist, and while the whole planning is checked.
bool VerifierCours(Cardinal ANumeroCours);

// A group stands for the classes, TDs and options of a course. True when the course's groups don't fit them: a repair takes
// such groups off, or out of the weeks in which one of these is missing.
bool VerifierGroupesCours(Cardinal ANumeroCours, bool AReparer);

// Nobody is in a course twice: a part leaves the weeks in which its class takes part, or another one with its students.
void RetirerDoublesPresences(Cardinal ANumeroCours);

// While one lives, the whole planning is being checked.
class [[nodiscard]] TVerificationGenerale {
public:
    TVerificationGenerale() { ++FNombre; }
    TVerificationGenerale(const TVerificationGenerale&) = delete;
    ~TVerificationGenerale() { --FNombre; }
    static bool EnCours() { return FNombre; }

private:
    static inline Integer FNombre = 0;
};
