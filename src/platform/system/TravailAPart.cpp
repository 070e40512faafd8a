#include "platform/system/TravailAPart.h"

#include <atomic>
#include <thread>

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
