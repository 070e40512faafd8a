#pragma once
// The dialog in which the value of an option is typed or chosen, whatever its kind.
#include "foundation/objects/ObjetInterfacable.h"
#include "serialisation/options/OptionsWrapper.h"

class TSaisieOption : public Implemente<TObjetInterfacable, IOptionSaisiesDiverses> {
public:
    // False too for a kind that nobody edits: a tree, raw bytes.
    Boolean SaisirValeurOption(TypeValeurProp& AValeur, const Chaine& ATitre, const TableauChaine& AListeEnum) override;
};
