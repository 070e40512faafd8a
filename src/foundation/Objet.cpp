#include "foundation/Objet.h"

#include <cstdio>

#include "platform/Texte.h"

void TObjet::Terminer() noexcept {
    CommencerDestruction();
    try {
        AvantDestruction();
    } catch (...) {
        std::fprintf(stderr, "%s\n", EnUtf8(MessageExceptionCourante()).c_str());
    }
}
