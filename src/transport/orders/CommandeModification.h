#pragma once
// The change of one data item of a base, as the data server broadcasts it and as base files hold it. Every form starts with
// the item's name, which the reader looks up in its formatter's context; a descendant adds the change, and declares the short
// name under which files know it.
#include "transport/orders/AliasCommande.h"
#include "transport/orders/I_CommandeModification.h"
#include "transport/orders/NotificationReseau.h"

class TCustomNetDonnee;

class TCommandeModification
    : public Implemente<TNotificationReseau, ICommandeModification, IFSFichierCommandes, IFSFichierCommandesPlusFormat,
                        IFSFichierCommandesAvantArticleNetXiSerialise> {
    CLASSE(TCommandeModification, TNotificationReseau)
public:
    // The item outlives the command.
    explicit TCommandeModification(TCustomNetDonnee* ADonnee = nullptr, Ref<IInterlocuteur> AInterlocuteur = nullptr)
        : Implemente(std::move(AInterlocuteur)), FDonnee(ADonnee) {}

    // Raises EAccessViolation before one is given or read.
    TCustomNetDonnee& Donnee() const;

    void Preparer() override {}

    void EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

    void EcrireFichierCommandes(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireFichierCommandes(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireFormatPlusFormat(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireFormatAvantArticleNetXiSerialise(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

protected:
    Ref<IResultat> Traiter() override;

private:
    void LireDonnee(IFormatter& AFormatter);

    TCustomNetDonnee* FDonnee;
};
