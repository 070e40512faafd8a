#include "application/Etapes.h"

#include "foundation/messages/I_MessageSimple.h"

void Derouler(const Etapes& AEtapes) {
    for (Etape etape : AEtapes)
        etape();
}

void DeroulerToutes(const Etapes& AEtapes) {
    for (Etape etape : AEtapes) {
        try {
            etape();
        } catch (...) {
            AfficherExceptionCourante();
        }
    }
}
