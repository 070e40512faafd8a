#pragma once
// Tells the other users of a file what this one does with it, and what it refuses them as long as the lock lives. The lock is
// advisory: it binds those who take one too, in this process or another, and goes with the process that holds it.
#include "platform/Erreurs.h"
#include "platform/files/Descripteur.h"

CLASSE_EXCEPTION(EFichierOccupe, EFOpenError);

// Everybody reads.
struct TypeAccesFichier {
    bool Ecriture = false;
    bool RefuserLecture = false;
    bool RefuserEcriture = false;
};

class TVerrouFichier {
public:
    // Raises EFichierOccupe when somebody refuses what this one does, or does what it refuses; else EFOpenError.
    TVerrouFichier(VueChaine AChemin, TypeAccesFichier AAcces);

    // Has what anybody wrote to the file reach the disk; false when the disk refuses.
    bool Synchroniser() const;

private:
    TDescripteur FDescripteur;
};
