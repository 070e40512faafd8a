#pragma once
// Sends questions to the support service while the server goes on: the planning is copied as it is at that moment and compressed
// beside the main loop, and the mail leaves in the background. A message tells what became of it.
#include <list>

#include "foundation/messages/I_MessageSimple.h"
#include "foundation/threads/EchangeHorsBoucle.h"
#include "messaging/mail/ServeurEnvoiCourriersHtml.h"
#include "messaging/support/ArchiveBase.h"
#include "messaging/support/CourrierAssistance.h"

struct IEnvoiAssistance : virtual IInterface {
    static constexpr TGUID Id = "0B5E7C3A-91D4-4F68-8A2C-6E1D93F7B054"_guid;

    // Outside any wait: the planning isn't half read then.
    virtual void Envoyer(const TCourrierAssistance& ACourrier, const TypeParametresSmtp& AParametres) = 0;
};
ACCESSEUR_EXTENSION(EnvoiAssistance)

class TEnvoiAssistance : public Implemente<TServeurEnvoiCourriersHtml, IEnvoiAssistance> {
public:
    explicit TEnvoiAssistance(Chaine ARepertoireTemporaire) : FRepertoire(std::move(ARepertoireTemporaire)) {}

    void Envoyer(const TCourrierAssistance& ACourrier, const TypeParametresSmtp& AParametres) override;

protected:
    void TraiterResultat(const Ref<IResultat>& AResultat) override;

private:
    const Chaine FRepertoire;
    std::list<TEchangeHorsBoucle> FPreparations;
};

// Off the main loop, with the copy of the planning, or without any.
std::unique_ptr<TEnvoiCourriersHtml> PreparerEnvoiAssistance(const TCourrierAssistance& ACourrier, VueChaine ANomBase,
                                                             const TDossierAssistance& ADossier,
                                                             std::stop_token AArret);
// What became of the mail, for whoever sent it.
TypeMessageSimple MessageEnvoiAssistance(const Ref<IResultat>& AResultat);
