#include "objects/tables/students/TableSy_Eleve.h"

#include "objects/engine/BaseXi.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/IdentifiantLibre.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"

CLASSE_TABLE(TXiEleve)

Chaine TXiEleve::IdentifiantConnexionLibre(VueChaine AProposition) const {
    return IdentifiantLibre(
        AProposition, [this](const Chaine& AIdentifiant) { return EleveDeIdentifiantConnexion(AIdentifiant) != 0; });
}

void TXiEleve::ViderContenu(TypeEleve& ARecord) const {
    ARecord = {.EstPublie = true, .DestinataireEnvoiInfo = true};
    ARecord.Proprietaire = Base().Xi<TXiCopieUtilisateur>().CopieUtilisateurConnecte();
    ARecord.Telephone.Portable.Indicatif = Base().Parametres<TParametresConfiguration>().IndicatifSMSDefaut.Get();
}
