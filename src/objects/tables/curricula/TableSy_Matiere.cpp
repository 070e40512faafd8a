#include "objects/tables/curricula/TableSy_Matiere.h"

#include "objects/engine/BaseXi.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"

CLASSE_TABLE(TXiMatiere)

void TXiMatiere::ViderContenu(TypeMatiere& ARecord) const {
    ARecord = {
        .CouleurMatiere = clGray,
        .EstPublie = true,
        .Proprietaire = Base().Xi<TXiCopieUtilisateur>().CopieUtilisateurConnecte(),
    };
}
