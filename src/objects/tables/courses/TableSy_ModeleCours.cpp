/*
 * Gives a new model its starting values, drawn from the connected user and the tables of types,
 * ponderations and sites.
 */
#include "objects/tables/courses/TableSy_ModeleCours.h"

#include "objects/engine/BaseXi.h"
#include "objects/tables/courses/TableSy_Ponderation.h"
#include "objects/tables/courses/TableSy_TypologieCours.h"
#include "objects/tables/resources/TableSy_Site.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"

CLASSE_TABLE(TXiModeleCours)

void TXiModeleCours::ViderContenu(TypeModeleCours& ARecord) const {
    // Replaces the whole record, so fields not listed, such as Nom and the two sets of places,
    // become empty.
    ARecord = {
        .ProprietaireModele = Base().Xi<TXiCopieUtilisateur>().CopieUtilisateurConnecte(),
        .Fractionnement = NonFractionnable,
        .NumeroTypologie = Base().Xi<TXiTypologieCours>().NumeroTypologieAucune,
        .NumeroPonderation = Base().Xi<TXiPonderation>().NumeroPonderationUnite,
        .NumeroSite = Base().Xi<TXiSite>().SiteParDefaut(SitePourModele),
        .StatutExportationVindalor = SVD_ExporterNotation,
    };
}
