/*
 * Stores and restores the change of a setting in the forms that its base class supports. Each
 * override lets TCommandeModification handle its own part first, then passes the same formatter to
 * EcrireContenu or LireContenu, which alone decide how the added fields are laid out.
 */
#include "netbase/engine/CommandeModificationParametreBase.h"

REALISER_CLASSE(TCommandeModificationParametreBase)
ALIAS_COMMANDE(TCommandeModificationParametreBase, u"MP")

void TCommandeModificationParametreBase::EcrireContenu(IFormatter& AFormatter) const {
    // The order is the format: LireContenu takes the name, the number and the values in this same
    // sequence, so a field added here needs the same place there.
    AFormatter.WriteString(NomParametres);
    AFormatter.WriteInteger(Genre);
    Valeurs.Serialiser(AFormatter);
}

void TCommandeModificationParametreBase::LireContenu(IFormatter& AFormatter) {
    // The fields are filled directly, one by one: if a later read raises, the earlier ones already
    // hold the new content.
    AFormatter.ReadString(NomParametres);
    AFormatter.ReadInteger(Genre);
    Valeurs.Deserialiser(AFormatter);
}

void TCommandeModificationParametreBase::EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeModification::EcrireRequete(AFormatter, AFormat);
    EcrireContenu(AFormatter);
}

void TCommandeModificationParametreBase::LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeModification::LireRequete(AFormatter, AFormat);
    LireContenu(AFormatter);
}

void TCommandeModificationParametreBase::EcrireFichierCommandes(IFormatter& AFormatter,
                                                                const TFormatSerialisation& AFormat) {
    TCommandeModification::EcrireFichierCommandes(AFormatter, AFormat);
    EcrireContenu(AFormatter);
}

void TCommandeModificationParametreBase::LireFichierCommandes(IFormatter& AFormatter,
                                                              const TFormatSerialisation& AFormat) {
    TCommandeModification::LireFichierCommandes(AFormatter, AFormat);
    LireContenu(AFormatter);
}

// This class only reads this form and the next one. Both expect the current content after the base
// part, so a change in LireContenu also changes what is accepted from them.
void TCommandeModificationParametreBase::LireFormatPlusFormat(IFormatter& AFormatter,
                                                              const TFormatSerialisation& AFormat) {
    TCommandeModification::LireFormatPlusFormat(AFormatter, AFormat);
    LireContenu(AFormatter);
}

void TCommandeModificationParametreBase::LireFormatAvantArticleNetXiSerialise(IFormatter& AFormatter,
                                                                              const TFormatSerialisation& AFormat) {
    TCommandeModification::LireFormatAvantArticleNetXiSerialise(AFormatter, AFormat);
    LireContenu(AFormatter);
}
