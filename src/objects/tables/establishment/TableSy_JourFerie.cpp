#include "objects/tables/establishment/TableSy_JourFerie.h"

CLASSE_TABLE(TXiJourFerie)

bool TXiJourFerie::EstUnJourFerie(TDateTime ADate) const {
    for (auto parcours = ParDateFin.ParcoursCle({.DateFin = ADate}); parcours.Suivant();) {
        if (parcours.Article()->DateDebut <= ADate)
            return true;
    }
    return false;
}
