#pragma once
// The change of one setting of a parameter block, "MP" in base files.
#include "serialisation/parameters/DictionnaireParametres.h"
#include "transport/orders/CommandeModification.h"

class TCommandeModificationParametreBase : public TCommandeModification {
    CLASSE(TCommandeModificationParametreBase, TCommandeModification)
public:
    using TCommandeModification::TCommandeModification;

    Chaine NomParametres;  // of the block
    Integer Genre = 0;     // the setting, as the block numbers them
    TDictionnaireParametres Valeurs;

    // The same content follows what each form starts with.
    void EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void EcrireFichierCommandes(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireFichierCommandes(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireFormatPlusFormat(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireFormatAvantArticleNetXiSerialise(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

private:
    void EcrireContenu(IFormatter& AFormatter) const;
    void LireContenu(IFormatter& AFormatter);
};
