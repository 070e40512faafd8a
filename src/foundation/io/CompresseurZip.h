#pragma once
#include "platform/files/Flux.h"

// An archive being written, for whoever puts files into one without knowing the archiving library.
class TCompresseurZip {
public:
    virtual ~TCompresseurZip() = default;

    virtual void SetNomFichierZip(VueChaine ANomFichierZip) = 0;
    // ANomFichier is the name inside the archive, without the base folder's path when AAvecBaseDirectory says so;
    // ANomFichierDisque the file to read, the same when empty. False when it can't be added.
    virtual bool AjouterFichier(VueChaine ANomFichier, bool AAvecBaseDirectory, VueChaine ANomFichierDisque) = 0;
    virtual bool AjouterFichierDepuisStream(VueChaine ANomFichier, TFlux& AStream, bool AAvecBaseDirectory) = 0;
};
