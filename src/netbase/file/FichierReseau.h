#pragma once
// An open base file, with the lock that tells the other processes of this system what they may do with it meanwhile. The
// files that it makes are their owner's alone: a base holds passwords.
#include "netbase/file/Type_ModeOuvertureFichier.h"
#include "platform/files/Flux.h"
#include "platform/files/VerrouFichier.h"

struct TypeOptionsFichierReseau {
    bool Attendre = false;  // for a busy file, ten seconds at most
    bool Recreer = false;   // an existing file is replaced by an empty one, unless somebody holds it
    bool CreerSiAbsent = false;
};

class TFichierReseau {
public:
    // Raises EFOpenError.
    TFichierReseau(VueChaine AChemin, TypeModeOuvertureFichier AMode, TypeOptionsFichierReseau AOptions = {});
    // The same, then filled with the bytes of another.
    TFichierReseau(TFichierReseau& ASource, VueChaine AChemin, TypeModeOuvertureFichier AMode,
                   TypeOptionsFichierReseau AOptions);

    TFlux& Flux() { return *FFlux; }
    // False once somebody has deleted or replaced it.
    bool EstValide() { return FFlux->AllerALaFin(); }
    Octets Contenu();

    // These raise EStreamError, and leave the file as it was. The first writes aside, syncs and renames.
    void Remplacer(VueOctets AContenu);
    void Ajouter(VueOctets AContenu);
    void Synchroniser();

private:
    void Ouvrir();
    void OuvrirEnAttendant();
    void CreerVide();

    const Chaine FChemin;
    const TypeAccesFichier FAcces;
    std::unique_ptr<TVerrouFichier> FVerrou;
    std::unique_ptr<TFluxFichier> FFlux;
};
