#pragma once
// What a programme is made of, each content taking a number of lessons.
#include "objects/engine/TableXi.h"

struct TypeProgrammeContenu {
    Cardinal Ident = 0;
    Cardinal NoProgramme = 0;
    Chaine Nom;
    Chaine Description;
    Integer NbSeance = 0;
    Integer NoOrdre = 0;  // two contents may have the same
};
DECRIRE(TypeProgrammeContenu, Ident, NoProgramme, Nom, Description, NbSeance, NoOrdre)

struct TXiProgramme;

struct TXiProgrammeContenu : TXiClientServeur<TypeProgrammeContenu> {
    Index ParProgrammeNom{*this, {"NoProgramme", "Nom"}, Unique};
    Index ParProgrammeOrdre{*this, {"NoProgramme", "NoOrdre"}};

    Reference Programme{*this, "NoProgramme", Table<TXiProgramme>};

    // In their order.
    TableauCardinal ContenusDuProgramme(Cardinal AProgramme) const {
        return ParProgrammeOrdre.ListeNumeros({.NoProgramme = AProgramme}, 1);
    }
};
