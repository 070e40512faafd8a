/*
 * Runs work on a thread of its own and brings the outcome back to the main loop. EnCours owns each
 * exchange until its thread is joined, while TEchangeHorsBoucle keeps only a weak reference, so
 * giving one up never waits. Suite and EnCours have no lock because only the main thread touches
 * them.
 */
#include "foundation/threads/EchangeHorsBoucle.h"

#include <thread>

namespace {

constexpr std::chrono::seconds DelaiALArret{2};

}  // namespace

struct TEchangeHorsBoucle::Echange {
    TBoucle::Tache Suite;  // none once it is given up
    std::promise<void> Fin;
    std::jthread Fil;

    // Those whose thread hasn't been joined. Never destroyed: one of them may be left behind.
    static std::vector<std::shared_ptr<Echange>>& EnCours() {
        static auto& enCours = *new std::vector<std::shared_ptr<Echange>>;
        return enCours;
    }

    static void Terminer(const std::shared_ptr<Echange>& AEchange) {
        AEchange->Fil.join();
        std::erase(EnCours(), AEchange);
    }
};

void TEchangeHorsBoucle::Demarrer(std::function<void(std::stop_token)> ATravail, TBoucle::Tache ASuite) {
    Abandonner();
    auto echange = std::make_shared<Echange>();
    echange->Suite = std::move(ASuite);
    // Weak, since the thread function stored in Fil holds a copy: a strong reference would make
    // the exchange own itself. It finds nothing once ToutAbandonner has joined the exchange.
    auto surFin = [reference = std::weak_ptr(echange)] {
        std::shared_ptr<Echange> fini = reference.lock();
        if (!fini)
            return;
        Echange::Terminer(fini);
        TBoucle::Tache suite = std::move(fini->Suite);
        fini.reset();  // so that none is under way for whoever goes on
        if (suite)
            suite();
    };
    echange->Fil = std::jthread([travail = std::move(ATravail), surFin, &fin = echange->Fin](std::stop_token AArret) {
        travail(std::move(AArret));
        // Posted before Fin is set, so that whoever sees Fin ready has only the thread's last
        // steps to wait for in join().
        TBoucle::Principale().Poster(surFin);
        fin.set_value();
    });
    // The posted end can't come before this line, even if the work is already done: it runs on the
    // main loop, which is busy here.
    Echange::EnCours().push_back(echange);
    FEchange = echange;
}

void TEchangeHorsBoucle::Abandonner() {
    if (std::shared_ptr<Echange> echange = FEchange.lock()) {
        echange->Suite = nullptr;
        echange->Fil.request_stop();
    }
    FEchange.reset();
}

void TEchangeHorsBoucle::ToutAbandonner() {
    const auto enCours = Echange::EnCours();
    for (const std::shared_ptr<Echange>& echange : enCours) {
        echange->Suite = nullptr;
        echange->Fil.request_stop();
    }
    // One deadline for all: three stuck exchanges cost two seconds together, not six.
    const auto limite = std::chrono::steady_clock::now() + DelaiALArret;
    for (const std::shared_ptr<Echange>& echange : enCours) {
        if (echange->Fin.get_future().wait_until(limite) == std::future_status::ready)
            Echange::Terminer(echange);
    }
}
