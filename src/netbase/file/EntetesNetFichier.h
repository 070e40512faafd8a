#pragma once
// The two headers at the start of a base file: 276 bytes that tell its format and who wrote it, 44 that tell the base.
#include "foundation/product/TypeVersion.h"
#include "serialisation/formatters/Formatter.h"

struct TypeEnteteNetFichier {
    Word Signature = 0;
    Byte VersionFichier = 1;
    Byte SousVersionFichier = 1;
    TypeVersion VersionBase;  // of the program that wrote the file

    void Lire(IFormatter& AFormatter);
    void Ecrire(IFormatter& AFormatter) const;
};

// In a file of version 1.0 it is the count alone.
struct TypeEnteteNetBase {
    Integer NombreNetDonnees = 0;
    Chaine IdentifiantBase;

    void Lire(IFormatter& AFormatter, const TypeEnteteNetFichier& AFichier);
    void Ecrire(IFormatter& AFormatter, const TypeEnteteNetFichier& AFichier) const;
};
