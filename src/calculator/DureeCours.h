#pragma once
// Whether a course can last longer or shorter, and how long at most where it stands.
#include "serialisation/values/Domaine.h"

// The course service refuses whatever is above the second.
enum TypeVerificationDuree : Byte {
    vdPossible = 0,
    vdHorsDomaine = 1,  // weeks outside the processing domain would change too
    vdTropLongue = 2,
    vdCoursProtege = 4,
    vdDureeInvalide = 14,
    vdCoursInexistant = 15,
    vdDroitsInsuffisants = 16,
};

// AParLeHaut moves the beginning of the course, else its end moves. The domain is the one that may change.
TypeVerificationDuree VerifierModificationDuree(Cardinal ANumeroCours, Cardinal ADuree, bool AParLeHaut,
                                                bool AAutoriseSurIndisp, TypeDomaine ADomaineTraitement);

// For a parent, what all its placed children can last. AStrict also keeps clear of unavailabilities and maxima.
Integer DureeMaximale(Cardinal ANumeroCours, bool AParLeHaut, bool AStrict, TypeDomaine ADomaine);
