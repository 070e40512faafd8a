/*
 * Carries a change to the data item that it concerns: each reader ends in LireDonnee, which finds
 * the item by name, and Traiter then hands the command to that item. The item has to be given or
 * read before the command is written or executed, since both go through Donnee.
 */
#include "transport/orders/CommandeModification.h"

#include "netbase/engine/CustomNetDonnee.h"
#include "transport/services/ContexteSerialisation.h"

REALISER_CLASSE_ABSTRAITE(TCommandeModification)

TCustomNetDonnee& TCommandeModification::Donnee() const {
    if (!FDonnee)
        ErreurAccesNul();
    return *FDonnee;
}

Ref<IResultat> TCommandeModification::Traiter() {
    return Donnee().AppliquerCommande(*this);
}

void TCommandeModification::EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    // The inherited part goes first, in the order in which LireRequete takes it back.
    TNotificationReseau::EcrireRequete(AFormatter, AFormat);
    AFormatter.WriteString(Donnee().GetNom());
}

void TCommandeModification::LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TNotificationReseau::LireRequete(AFormatter, AFormat);
    LireDonnee(AFormatter);
}

void TCommandeModification::EcrireFichierCommandes(IFormatter& AFormatter, const TFormatSerialisation&) {
    AFormatter.WriteString(Donnee().GetNom());
}

void TCommandeModification::LireFichierCommandes(IFormatter& AFormatter, const TFormatSerialisation&) {
    LireDonnee(AFormatter);
}

void TCommandeModification::LireFormatPlusFormat(IFormatter& AFormatter, const TFormatSerialisation&) {
    Chaine sansUsage;
    // This form has one more string in front, which must be consumed to reach the header.
    AFormatter.ReadString(sansUsage);
    DeserialiserEnTete(AFormatter);
    LireDonnee(AFormatter);
}

void TCommandeModification::LireFormatAvantArticleNetXiSerialise(IFormatter& AFormatter, const TFormatSerialisation&) {
    DeserialiserEnTete(AFormatter);
    LireDonnee(AFormatter);
}

void TCommandeModification::LireDonnee(IFormatter& AFormatter) {
    Chaine nom;
    AFormatter.ReadString(nom);
    // Keeps the address of the context's object, not a copy, so that Traiter reaches that very
    // item.
    FDonnee = &ObjetDuContexte<TCustomNetDonnee>(AFormatter, nom);
}
