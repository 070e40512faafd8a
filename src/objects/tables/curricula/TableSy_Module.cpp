#include "objects/tables/curricula/TableSy_Module.h"

#include "objects/engine/BaseXi.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"

CLASSE_TABLE(TXiModule)

void TXiModule::ViderContenu(TypeModule& ARecord) const {
    ARecord = {.Proprietaire = Base().Xi<TXiCopieUtilisateur>().CopieUtilisateurConnecte()};
}
