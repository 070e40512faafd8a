#include "objects/tables/curricula/TableSy_Cursus.h"

#include "objects/engine/BaseXi.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"

CLASSE_TABLE(TXiCursus)

void TXiCursus::ViderContenu(TypeCursus& ARecord) const {
    ARecord = {.Proprietaire = Base().Xi<TXiCopieUtilisateur>().CopieUtilisateurConnecte()};
}
