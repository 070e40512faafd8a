/*
 * Executes, writes and reads a list of orders as one. Their count goes ahead of them in the
 * request, and reading replaces the whole list.
 */
#include "transport/orders/CommandeReseauComposee.h"

#include "platform/system/TravailAPart.h"
#include "transport/orders/I_CommandeModification.h"

REALISER_CLASSE(TCommandeReseauComposee)

Ref<IResultat> TCommandeReseauComposee::Traiter() {
    Ref<IResultat> ensemble;
    for (const Ref<TOrdreReseau>& commande : FCommandes) {
        // Runs each order in place, whatever behaviour it would have by itself.
        Ref<IResultat> resultat = commande->Executer(TComportementLocal);
        if (!resultat)
            continue;
        // Made at the first result only, so that null still means that no order gave one.
        if (!ensemble)
            ensemble = Creer<TErreur>();
        ensemble->AjouterResultat(resultat);
    }
    return ensemble;
}

void TCommandeReseauComposee::EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::EcrireRequete(AFormatter, AFormat);
    AFormatter.WriteInteger(Integer(FCommandes.size()));
    for (const Ref<TOrdreReseau>& commande : FCommandes)
        AFormatter.WriteInterface(commande, AFormat);
}

void TCommandeReseauComposee::LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::LireRequete(AFormatter, AFormat);
    FCommandes.clear();
    for (Integer reste = LireNombre(AFormatter); reste > 0; --reste) {
        LaisserPasser();
        Ajouter(LireOrdre(AFormatter, AFormat));
        // Prepared as soon as it is read, before the next order is, so that LaisserPasser runs
        // between two preparations.
        if (Ref<ICommandeModification> modification = FCommandes.back().Comme<ICommandeModification>())
            modification->Preparer();
    }
}
