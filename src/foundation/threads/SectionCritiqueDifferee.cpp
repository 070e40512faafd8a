#include "foundation/threads/SectionCritiqueDifferee.h"

#include <new>
#include <thread>

namespace {

// The state word: bits 0-19 count the users, bits 20-29 the threads trying to create the lock.
constexpr Cardinal UnCreateur = 0x00100000;
constexpr Cardinal Createurs = 0x3FF00000;
constexpr Cardinal Existe = 0x40000000;
constexpr Cardinal SuppressionDemandee = 0x80000000;

}  // namespace

void TypeSectionCritiqueDifferee::Entrer() {
    ++FEtat;
    while (!(FEtat & Existe)) {
        // The value before decides, not the test above: another thread may have finished the creation in between.
        Cardinal avant = FEtat.fetch_add(UnCreateur);
        if (!(avant & (Createurs | Existe))) {
            new (FVerrou) std::recursive_mutex;
            FEtat += Existe;
        } else if (!(avant & Existe)) {
            std::this_thread::yield();
        }
        FEtat -= UnCreateur;
    }
    Verrou().lock();
}

void TypeSectionCritiqueDifferee::Sortir() {
    Verrou().unlock();
    --FEtat;
    Cardinal derniere = Existe | SuppressionDemandee;
    if (FEtat.compare_exchange_strong(derniere, SuppressionDemandee | UnCreateur)) {
        std::destroy_at(&Verrou());
        FEtat -= UnCreateur;
    }
}

void TypeSectionCritiqueDifferee::Finaliser() {
    if (!std::exchange(FFinalisationDemandee, true))
        FEtat += SuppressionDemandee;
}
