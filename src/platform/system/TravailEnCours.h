#pragma once
// A handler that holds the main loop for over 100 ms keeps every visitor waiting that long, and is a line of the log. It is
// known by its class, which tells the method that made a lambda: who handles many kinds of work names the one he has begun.
#include <chrono>
#include <typeinfo>

#include "platform/Types.h"

void NommerTravailEnCours(VueChaine ANom);

// These two are for the loop. The first lasts as long as the handler.
class TTravailEnCours {
public:
    explicit TTravailEnCours(const std::type_info& AClasse);
    ~TTravailEnCours();
    TTravailEnCours(const TTravailEnCours&) = delete;

private:
    friend class TPauseDuTravail;
    friend void NommerTravailEnCours(VueChaine ANom);
    using Horloge = std::chrono::steady_clock;  // tests stop ours

    void Signaler();

    const std::type_info& FClasse;
    TTravailEnCours* const FAutour;
    Chaine FNom;
    Horloge::time_point FDebut = Horloge::now();
};

// While a handler turns the loop, it doesn't hold it. A pause may outlive its handler.
class TPauseDuTravail {
public:
    TPauseDuTravail();
    ~TPauseDuTravail();
    TPauseDuTravail(const TPauseDuTravail&) = delete;
};

template <class Retour, class... Arguments>
Retour Executer(const std::function<Retour(Arguments...)>& AHandler, std::type_identity_t<Arguments>... AArguments) {
    TTravailEnCours travail(AHandler.target_type());
    return AHandler(AArguments...);
}
