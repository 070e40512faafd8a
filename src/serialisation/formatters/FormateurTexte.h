#pragma once
// One value a line, what a block holds indented under its name. The journals write so; nothing is read back.
#include "serialisation/formatters/CustomFormateurTexte.h"

class TFormateurTexte : public TCustomFormateurTexte {
    CLASSE(TFormateurTexte, TCustomFormateurTexte)
public:
    using TCustomFormateurTexte::TCustomFormateurTexte;

    Integer BeginWriteBlock(VueChaine ANom) override;
    Integer BeginReadBlock(VueChaine ANom) override;
    Integer EndWriteBlock() override;
    Integer EndReadBlock() override;

protected:
    Integer EcrireTexte(VueChaine ATexte) override;

private:
    Chaine FIndentation;
};
