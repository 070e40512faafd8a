#pragma once
// A set of options (DeclOption.h) with its file, for the start of the program and for an editor of options.
//
// The file stands beside the executable and bears the set's name. It is read once, at start-up, and written only by the editor;
// one that holds some options only leaves the others as they are:
//
//     <Options><Boolean nom="xi.verifindexes" val="-1"/></Options>
#include "foundation/objects/Interface.h"
#include "serialisation/options/DeclOption.h"
#include "serialisation/options/SauvegardeurProprietes.h"

// Lets the user change a value, which stays of its kind. False when they gave up.
struct IOptionSaisiesDiverses : virtual IInterface {
    static constexpr TGUID Id = "32DF87D5-B3FE-4235-A270-3162E2EDA608"_guid;

    virtual Boolean SaisirValeurOption(TypeValeurProp& AValeur, const Chaine& ATitre,
                                       const TableauChaine& AListeEnum) = 0;
};

class TOptionsWrapper {
public:
    // Puts what the file holds into the record. A file that can't be used is set aside; what was taken from it stays.
    static void ChargerDepuisFichier(const DeclNomOptions& ADecl);

    // Starts from the record's values. What is edited reaches the record with Valider and the file with ToFile.
    explicit TOptionsWrapper(const DeclNomOptions& ADecl);

    // Of those that have an effect. Numbers follow the order of the paths, as the file does. ERangeError past the end.
    Integer GetNbOptions() const;
    Chaine GetStrIdentifiant(Integer ANumero) const;
    Chaine GetStrDescription(Integer ANumero) const;
    Chaine GetStrType(Integer ANumero) const;
    Chaine GetStrValeur(Integer ANumero) const;
    Boolean GetEstValeurParDefaut(Integer ANumero) const;

    // A Boolean changes without asking.
    void EditerOptionNumero(Integer ANumero, IOptionSaisiesDiverses& ASaisies);
    void AffecterValeurParDefautAOptionNumero(Integer ANumero);

    void Valider();
    Boolean FileExists() const;
    // Both answer whether it was done; the log tells why a file couldn't be written.
    Boolean ToFile() const;
    Boolean DeleteFile() const;

private:
    struct Option;
    Option GetOption(Integer ANumero) const;

    const DeclNomOptions& FDecl;
    TProprietes FValeurOptions, FValeursParDefaut;
    std::vector<const DeclOption*> FOptions;  // by their numbers
};
