#include "platform/system/TravailAPart.h"

#include <atomic>
#include <thread>

#include "platform/system/TravailEnCours.h"
#include "platform/time/Horloge.h"

namespace {

constexpr Cardinal PartMs = 8;

}  // namespace

void ExecuterAPart(TBoucle& ABoucle, const TBoucle::Tache& ATache) {
    std::atomic<bool> terminee = false;
    std::exception_ptr erreur;
    {
        std::jthread fil([&] {
            try {
                ATache();
            } catch (...) {
                erreur = std::current_exception();
            }
            terminee = true;
            ABoucle.Poster([] {});  // wakes it
        });
        ABoucle.AttendreQue([&] { return terminee.load(); }, std::numeric_limits<Cardinal>::max());
    }
    if (erreur)
        std::rethrow_exception(erreur);
}

void LaisserPasser() {
    static UInt64 dernierPassage = 0;
    const UInt64 debut = TicsMillisecondes();
    if (debut - dernierPassage < PartMs)
        return;
    TPauseDuTravail pause;  // also where nobody waits
    TBoucle& boucle = TBoucle::Principale();
    boucle.AttendreQue([&] { return TicsMillisecondes() - debut >= PartMs || boucle.EstVide(); }, PartMs);
    dernierPassage = TicsMillisecondes();
}

void TerminerPlusTard(std::function<bool()> AMorceau) {
    TBoucle::Principale().Poster([morceau = std::move(AMorceau)]() mutable {
        const UInt64 debut = TicsMillisecondes();
        while (morceau()) {
            if (TicsMillisecondes() - debut >= PartMs)
                return TerminerPlusTard(std::move(morceau));
        }
    });
}
