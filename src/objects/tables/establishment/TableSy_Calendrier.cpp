#include "objects/tables/establishment/TableSy_Calendrier.h"

#include "objects/engine/BaseXi.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"

CLASSE_TABLE(TXiCalendrier)

Chaine TXiCalendrier::LibelleCalendrierPeriode(Cardinal ANumero, TypeGenreCalendrier APeriode) const {
    const TypeCalendrier* calendrier = GetArticle(ANumero);
    return calendrier ? calendrier->Libelle + u" > " + calendrier->LibPeriodes[APeriode] : Chaine();
}

void TXiCalendrier::ViderContenu(TypeCalendrier& ARecord) const {
    ARecord = {.Proprietaire = Base().Xi<TXiCopieUtilisateur>().CopieUtilisateurConnecte()};
    ARecord.Calendrier[P1].AjouterIntervalle(1, 15);
    ARecord.Calendrier[P2].AjouterIntervalle(19, 33);
    ARecord.Calendrier[P3] = ARecord.Calendrier[P1] + ARecord.Calendrier[P2];
}
