/*
 * Finds the curriculum of a resource for one period of one calendar.
 */
#include "objects/tables/curricula/TableSy_RessourceCursus.h"

CLASSE_TABLE(TXiRessourceCursus)

Cardinal TXiRessourceCursus::CursusDeLaRessourcePourPeriode(Cardinal ARessource, Cardinal ACalendrier,
                                                            Cardinal APeriode) const {
    for (Cardinal numero :
         ParRessourcePeriode.ListeNumeros({.NumeroRessource = ARessource, .PeriodeCalendrier = APeriode})) {
        const TypeRessourceCursus& entree = *GetArticle(numero);
        // The index key has no calendar: an article for period 2 of another calendar is listed
        // too, and has to be passed over here.
        if (entree.NumeroCalendrier == ACalendrier)
            return entree.NumeroCursus;
    }
    return 0;
}
