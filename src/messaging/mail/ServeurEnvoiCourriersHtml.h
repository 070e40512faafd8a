#pragma once
// Sends batches of mails in the background, one after the other and each with its own settings, so that nobody waits for
// the mail server. Its thread starts with the first batch; results come back on the main loop.
#include <condition_variable>
#include <deque>
#include <thread>

#include "messaging/mail/EnvoiCourriersHtml.h"

class TServeurEnvoiCourriersHtml : public TObjetInterfacable {
public:
    explicit TServeurEnvoiCourriersHtml(TBoucle& ABoucle = TBoucle::Principale()) : FBoucle(ABoucle) {}

    void AjouterATraiter(std::unique_ptr<TEnvoiCourriersHtml> AEnvoiCourriersHtml, TypeParametresSmtp AParametres);

    // The batch under way goes on for a minute, if its server replies; those that wait aren't sent, and one error counts
    // their mails. All results have been handed over when it returns. Destruction does the same.
    void Arreter();

protected:
    virtual void TraiterResultat(const Ref<IResultat>& /*AResultat*/) {}

    void AvantDestruction() override { Arreter(); }

private:
    struct Envoi {
        std::unique_ptr<TEnvoiCourriersHtml> Courriers;
        TypeParametresSmtp Parametres;
    };

    // On the thread.
    void Execute(std::stop_token AArret);
    std::optional<Envoi> AttendreEnvoi(std::stop_token AArret);
    void PublierResultat(Ref<IResultat> AResultat);

    void RecupererResultats();

    TBoucle& FBoucle;
    const std::shared_ptr<void> FEnVie = std::make_shared<bool>();  // for the tasks that it has posted

    std::mutex FVerrou;  // of the two lists; never held while sending
    std::condition_variable_any FNouvelEnvoi;
    std::deque<Envoi> FEnvois;
    std::vector<Ref<IResultat>> FResultats;
    std::jthread FThreadEnvoi;
};
