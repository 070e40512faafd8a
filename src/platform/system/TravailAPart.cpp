#include "platform/system/TravailAPart.h"

#include <atomic>
#include <thread>

#include "platform/system/TravailEnCours.h"
#include "platform/time/Horloge.h"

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
    constexpr Cardinal partMs = 8;
    static UInt64 dernierPassage = 0;
    const UInt64 debut = TicsMillisecondes();
    if (debut - dernierPassage < partMs)
        return;
    TPauseDuTravail pause;  // also where nobody waits
    TBoucle& boucle = TBoucle::Principale();
    boucle.AttendreQue([&] { return TicsMillisecondes() - debut >= partMs || boucle.EstVide(); }, partMs);
    dernierPassage = TicsMillisecondes();
}
