#pragma once
// What the operations on a planning ask of the screens, and tell them. Without a screen none of these is published: no file
// is ever chosen, and nobody is told.
#include "foundation/objects/DictionnaireExtensions.h"

struct IDialogueFichiers : virtual IInterface {
    static constexpr TGUID Id = "72C0A9E5-4D1B-4F86-B3A7-E9581D6F20C4"_guid;

    // A path in a folder that exists; nothing when the user cancels. The filter reads "Bases (*.syv)|*.syv".
    virtual std::optional<Chaine> ChoisirFichierPourSauvegarde(VueChaine ATitre, VueChaine ADossierInitial,
                                                               VueChaine ANomPropose, VueChaine AFiltre) = 0;
};
ACCESSEUR_EXTENSION(DialogueFichiers)

struct IFicheGlobales : virtual IInterface {
    static constexpr TGUID Id = "D3A76B10-85FE-4C29-9D64-1B0E7C52A8F3"_guid;

    // A planning has been loaded, or is gone; its file has another name.
    virtual void FichierZoDCharge(bool ACharge) = 0;
    virtual void FichierZoDNomFichier() = 0;
};
ACCESSEUR_EXTENSION(FicheGlobales)
