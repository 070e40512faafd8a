/*
 * Queues changes and sends them to the clients in batches, first in, first out. Notifier fills the
 * queue and sends a batch whenever it passes the threshold; Conclure empties it, at once or when
 * the bulk operation ends, then traces the totals that EnvoyerLot has added up.
 */
#include "transport/orders/NotificationsGroupees.h"

#include "foundation/objects/ClasseFinalisable.h"
#include "foundation/tracing/TraceSimple.h"
#include "platform/files/Fichiers.h"
#include "platform/time/Horloge.h"

namespace {

struct TTraceLenteurs : TTraceSimple {
    TTraceLenteurs()
        : TTraceSimple(u"LenteursImportZoD", CheminExecutable() + u".LenteursImportZoD.traces", true, true) {
        ActiverSelonRegistre();
    }
};

}  // namespace

void TNotificationsGroupees::Notifier(const std::vector<Ref<TOrdreReseau>>& AOrdres) {
    for (const Ref<TOrdreReseau>& ordre : AOrdres) {
        FEnAttente.push_back(ordre);
        if (FEnAttente.size() > FSeuil)
            EnvoyerLot();
    }
    if (!FEnMasse)
        Conclure();
}

void TNotificationsGroupees::TerminerOperationEnMasse() {
    FEnMasse = false;
    Conclure();
}

// The queue must not be empty. With a threshold of 3 and a batch size of 2, the fourth change
// sends the two oldest and leaves two.
void TNotificationsGroupees::EnvoyerLot() {
    const UInt64 debut = TicsMillisecondes();
    const std::size_t nombre = FTailleLot ? std::min(FTailleLot, FEnAttente.size()) : FEnAttente.size();
    Ref<TOrdreReseau> envoi = FEnAttente.front();
    if (FTailleLot != 1) {
        auto lot = Creer<TNotificationsReseau>(FClients);
        for (std::size_t rang = 0; rang < nombre; ++rang)
            lot->Ajouter(FEnAttente[rang]);
        envoi = lot;
    }
    // Taken out before the sending, so that a batch whose sending raises isn't sent a second time.
    FEnAttente.erase(FEnAttente.begin(), FEnAttente.begin() + std::ptrdiff_t(nombre));
    Envoyer(envoi);
    FNombreEnvoyes += nombre;
    FDureeMs += TicsMillisecondes() - debut;
}

void TNotificationsGroupees::Conclure() {
    while (!FEnAttente.empty())
        EnvoyerLot();
    TSingleton<TTraceLenteurs>::Objet().FormatterEtTracer(
        1, u"Temps passé à notifier les clients de %d modifications : %d ms", std::exchange(FNombreEnvoyes, 0),
        std::exchange(FDureeMs, 0));
}
