#pragma once
// Sends the mails that people write in their browser, and tells the journal "EMail" what became of each batch. The log only
// hears of failures, without anybody's name. It belongs to the program and not to a planning, so that a reload drops no mail
// that waits.
#include "foundation/objects/DictionnaireExtensions.h"
#include "messaging/mail/ServeurEnvoiCourriersHtml.h"

inline constexpr VueChaine JournalEMail = u"EMail";

struct IEnvoiCourriersHttp : virtual IInterface {
    static constexpr TGUID Id = "6C1F0B57-93D4-4E2A-A8B6-2F7D51C9E034"_guid;

    virtual TServeurEnvoiCourriersHtml& Serveur() = 0;
};

ACCESSEUR_EXTENSION(EnvoiCourriersHttp)

class TServeurEnvoiCourriersHtmlAvecLog : public Implemente<TServeurEnvoiCourriersHtml, IEnvoiCourriersHttp> {
public:
    TServeurEnvoiCourriersHtml& Serveur() override { return *this; }

protected:
    void TraiterResultat(const Ref<IResultat>& AResultat) override;
};
