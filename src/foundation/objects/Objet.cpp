#include "foundation/objects/Objet.h"

void TObjet::Terminer() noexcept {
    CommencerDestruction();
    try {
        AvantDestruction();
    } catch (...) {
        Consigner(MessageExceptionCourante());
    }
}
