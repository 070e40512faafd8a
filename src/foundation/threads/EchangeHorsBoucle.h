#pragma once
// An exchange with another machine, which the main loop doesn't wait for: inside a wait no entry would be relayed.
//
//     FRecherche.Lancer([demande](std::stop_token AArret) { return DemanderMiseAJour(demande, AArret); },
//                       [this](std::future<TypeOffreMiseAJour> AOffre) { Proposer(std::move(AOffre)); });
//
// The first runs on a thread, and carries all that it needs: almost nothing of this program has a lock, the extension registry
// included. The second runs on the main loop, where get() raises what the first one raised. That may be in the middle of a wait:
// what may wait itself is posted from there (PosterHorsAttente, Commander).
#include <future>
#include <stop_token>

#include "platform/system/Boucle.h"

class TEchangeHorsBoucle {
public:
    TEchangeHorsBoucle() = default;
    TEchangeHorsBoucle(const TEchangeHorsBoucle&) = delete;
    ~TEchangeHorsBoucle() { Abandonner(); }

    // One at a time: the exchange under way is given up. From the main thread, like all the others.
    template <class TravailT, class SuiteT>
    void Lancer(TravailT ATravail, SuiteT ASuite) {
        using Resultat = std::invoke_result_t<TravailT&, std::stop_token>;
        auto tache = std::make_shared<std::packaged_task<Resultat(std::stop_token)>>(std::move(ATravail));
        Demarrer([tache](std::stop_token AArret) { (*tache)(std::move(AArret)); },
                 [tache, suite = std::move(ASuite)]() mutable { suite(tache->get_future()); });
    }
    bool EstEnCours() const { return !FEchange.expired(); }
    // Asks the first to stop, without waiting for it. The second won't run.
    void Abandonner();

    // For the program's end: gives all exchanges up. Those that don't stop within two seconds are left behind.
    static void ToutAbandonner();

private:
    struct Echange;
    void Demarrer(std::function<void(std::stop_token)> ATravail, TBoucle::Tache ASuite);

    std::weak_ptr<Echange> FEchange;
};
