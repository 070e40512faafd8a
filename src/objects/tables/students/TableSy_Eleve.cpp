#include "objects/tables/students/TableSy_Eleve.h"

#include <unicode/uchar.h>

#include "objects/engine/BaseXi.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/IdentifiantLibre.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"

CLASSE_TABLE(TXiEleve)

TableauCardinal TXiEleve::ElevesDeDebutDeNom(VueChaine ADebut) const {
    if (ADebut.empty())
        return TousLesNumeros();
    return ParLettresDuNom.ListeNumeros({.Nom = Chaine(ADebut)}, Cardinal(ADebut.size()));
}

int TXiEleve::ComparerLettresDuNom(const TypeEleve& AGauche, const TypeEleve& ADroite, Cardinal ANombre) {
    const std::size_t longueur = ANombre ? ANombre : VueChaine::npos;
    const VueChaine gauche = VueChaine(AGauche.Nom).substr(0, longueur),
                    droite = VueChaine(ADroite.Nom).substr(0, longueur);
    for (std::size_t i = 0; i < std::min(gauche.size(), droite.size()); ++i) {
        if (int ecart = gauche[i] == droite[i] ? 0 : u_tolower(gauche[i]) - u_tolower(droite[i]))
            return ecart;
    }
    return int(gauche.size()) - int(droite.size());
}

Chaine TXiEleve::IdentifiantConnexionLibre(VueChaine AProposition) const {
    return IdentifiantLibre(
        AProposition, [this](const Chaine& AIdentifiant) { return EleveDeIdentifiantConnexion(AIdentifiant) != 0; });
}

void TXiEleve::ViderContenu(TypeEleve& ARecord) const {
    ARecord = {.EstPublie = true, .DestinataireEnvoiInfo = true};
    ARecord.Proprietaire = Base().Xi<TXiCopieUtilisateur>().CopieUtilisateurConnecte();
    ARecord.Telephone.Portable.Indicatif = Base().Parametres<TParametresConfiguration>().IndicatifSMSDefaut.Get();
}
