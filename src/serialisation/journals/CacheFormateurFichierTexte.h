#pragma once
// The file to which a journal adds its lines, kept open between them. It serves one thread at a time:
//
//     TFormateurTexte* formateur = FCache.Chercher(fichier);
//     if (!formateur)
//         formateur = &FCache.Ouvrir(fichier, ComposerEntete());
#include "serialisation/formatters/FormateurTexte.h"

class TCacheFormateurFichierTexte {
public:
    // At the end of the file; null when it isn't the open one, or when somebody has deleted it since.
    TFormateurTexte* Chercher(VueChaine ANomFichier);
    // Makes the file with its folder where it is missing; a new one starts with the header. Raises EFOpenError.
    TFormateurTexte& Ouvrir(VueChaine ANomFichier, Chaine AEntete);
    void Fermer() { FFormateur.reset(); }

private:
    Chaine FNomFichier;
    std::unique_ptr<TFormateurTexte> FFormateur;
};
