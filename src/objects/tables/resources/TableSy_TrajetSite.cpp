/*
 * Finds the journeys of a site by going through all records, since it may be NumeroSiteA or
 * NumeroSiteB.
 */
#include "objects/tables/resources/TableSy_TrajetSite.h"

CLASSE_TABLE(TXiTrajetSite)

TableauCardinal TXiTrajetSite::TrajetsDuSite(Cardinal ASite) const {
    return Selectionner(TousLesNumeros(), [&](const TypeTrajetSite& ATrajet) {
        return ATrajet.NumeroSiteA == ASite || ATrajet.NumeroSiteB == ASite;
    });
}
