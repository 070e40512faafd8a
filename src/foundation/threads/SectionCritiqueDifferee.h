#pragma once
// A re-entrant lock for static storage that needs no initialisation and can be deleted while threads still use it: its
// first user creates it, its last one after Finaliser deletes it. It also serves std::lock_guard.
#include <atomic>
#include <mutex>

#include "platform/Types.h"

class TypeSectionCritiqueDifferee {
public:
    void Entrer();
    void Sortir();
    // To be called between Entrer and Sortir.
    void Finaliser();

    void lock() { Entrer(); }
    void unlock() { Sortir(); }

    Cardinal Etat() const { return FEtat; }

private:
    std::recursive_mutex& Verrou() { return *std::launder(reinterpret_cast<std::recursive_mutex*>(FVerrou)); }

    alignas(std::recursive_mutex) std::byte FVerrou[sizeof(std::recursive_mutex)] = {};
    std::atomic<Cardinal> FEtat = 0;
    bool FFinalisationDemandee = false;
};
