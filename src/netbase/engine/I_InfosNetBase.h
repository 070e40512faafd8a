#pragma once
// What the data items of a network base need to know of it.
#include "foundation/objects/Interface.h"
#include "foundation/product/TypeVersion.h"

// The options that a base is created with and the states that it goes through, a bit each in one set.
enum TypeEtatNetBase : Byte {
    ENB_Lecture = 0,            // its data are being read
    ENB_CreationFichier = 2,    // the file of a new base is being made
    ENB_AConvertir = 3,         // its data are older than the program
    ENB_ConversionGrille = 6,   // it is opened with another time grid than its own
    ENB_SansInstanciateur = 9,  // a second view of an object base, which it leaves as it is: the copy of a save-as
    ENB_CopieTemporaire = 10,
    ENB_LectureFlux = 11,  // it is read from a stream, not from its file
    ENB_Ecriture = 14,     // it is written to its own file
    ENB_Chargee = 15,
    ENB_EnregistrerSous = 16,
    ENB_EcritureCache = 17,
};

constexpr Cardinal BitEtat(TypeEtatNetBase AEtat) {
    return AEtat < 32 ? Cardinal(1) << AEtat : 0;
}

struct IInfosNetBase : virtual IInterface {
    static constexpr TGUID Id = "21D37BB4-E6E1-4725-A068-48BD8F5B9CF1"_guid;

    // That which the base had when it was read or made, that of its layouts now, and the program's own.
    virtual const TypeVersion& GetVersionOrigine() const = 0;
    virtual const TypeVersion& GetVersion() const = 0;
    virtual TypeVersion GetVersionApplication() const = 0;
    virtual Integer GetNumero() const = 0;  // in the list of bases

    virtual Cardinal GetOptions() const = 0;
    bool EstDansEtat(TypeEtatNetBase AEtat) const { return GetOptions() & BitEtat(AEtat); }
    bool EstEnLectureFlux() const { return EstDansEtat(ENB_LectureFlux); }
};
