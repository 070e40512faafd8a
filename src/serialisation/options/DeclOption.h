#pragma once
// Options are the fields of a record, read anywhere as OptionsLibrairies.xi.verifindexes. What else is known of them stands
// beside the record, and OptionsWrapper.h does the rest:
//
//     constexpr DeclOption Options[] = {
//         {"xi.verifindexes", u"vérification des indexes"},
//         SansEffet({"xi.debugxi", u"debug des xi"}),
//     };
//     constexpr DeclNomOptions DeclOptionsLibrairies{u"Options Librairies", OptionsLibrairies, Options};
//
// Defaults are those of a fresh record.
#include "foundation/objects/Description.h"

struct DeclOption {
    const char* Champ;
    VueChaine Description;  // for whoever edits the options
    VueChaine Chemin = {};  // in the file, where it isn't the field's name
    bool AUnEffet = true;
};

// One that only the maker's other programs heed. Files that hold it are read all the same, but no editor offers it.
constexpr DeclOption SansEffet(DeclOption AOption) {
    AOption.AUnEffet = false;
    return AOption;
}

template <class T>
inline T OptionsParDefaut;

struct DeclNomOptions {
    VueChaine Nom;  // also that of the file
    void* Record;
    void* ParDefaut;
    const DescriptionType* Type;
    std::span<const DeclOption> Options;

    // A wrong field name doesn't compile.
    template <class T>
    consteval DeclNomOptions(VueChaine ANom, T& ARecord, std::span<const DeclOption> AOptions)
        : Nom(ANom), Record(&ARecord), ParDefaut(&OptionsParDefaut<T>), Type(TypeDe<T>()), Options(AOptions) {
        for (const DeclOption& option : AOptions)
            NomChamp<T>(option.Champ);
    }
};
