#pragma once
// The weeks that are all holidays, and how the holidays must change when a period is added or taken out. Periods are whole
// days, both included.
#include "objects/tables/establishment/TableSy_JourFerie.h"
#include "rules/walkers/Parcours.h"

bool SemaineEntierementFeriee(Cardinal ASemaine);
TypeDomaine SemainesEntierementFeriees(TypeDomaine ADomaine);

// Those that overlap or touch the period, and what they cover with it.
TableauCardinal JoursFeriesAFusionner(const TXiJourFerie& AFeries, TDateTime ADebut, TDateTime AFin,
                                      TypeJourFerie& AFusion);

struct TypeModifJours {
    Cardinal Numero = 0;  // 0 for one to create
    TypeJourFerie Contenu;
};
using TypeListeModifsJours = std::vector<TypeModifJours>;

struct TypeChangementsJoursFeries {
    TableauCardinal ASupprimer;
    TypeListeModifsJours Modifs;
};
TypeChangementsJoursFeries ModifsPourSupprimerPeriode(const TXiJourFerie& AFeries, TDateTime ADebut, TDateTime AFin);
TypeChangementsJoursFeries ModifsPourSupprimerHorsDates(const TXiJourFerie& AFeries, TDateTime ADebut, TDateTime AFin);

// Only other programs of the product need what follows.
bool ParcourirJoursFeries(const TypeRappel& ARappel);  // by date
