#pragma once
// The service that a teacher owes in each week.
#include "objects/engine/TableXi.h"
#include "objects/values/staff/Type_FixedArrayOfValeurHebdomadaire.h"

struct TypeQuotitesProfesseur {
    Cardinal Ident = 0;
    Cardinal NumeroProfesseur = 0;
    TypeFixedArrayOfValeurHebdomadaire Quotites;
};
DECRIRE(TypeQuotitesProfesseur, Ident, NumeroProfesseur, Quotites)

struct TXiRessource;

struct TXiQuotitesProfesseur : TXiClientServeur<TypeQuotitesProfesseur> {
    Index ParProfesseur{*this, {"NumeroProfesseur"}, Unique};

    Reference Enseignant{*this, "NumeroProfesseur", Table<TXiRessource>};

    // The teacher's service spread evenly over the year; in apprenticeship mode, over the weeks of their status. There,
    // one who doesn't exist gets the service of the default status.
    void QuotitesParDefaut(Cardinal AProfesseur, TypeQuotitesProfesseur& ARecord) const;
};
