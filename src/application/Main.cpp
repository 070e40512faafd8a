#include <cstdio>

#include "platform/Boucle.h"

int main() {
    TBoucle& boucle = TBoucle::Principale();
    boucle.QuitterSurSignaux();
    std::puts("Le serveur fonctionne.");
    std::fflush(stdout);
    while (!boucle.EstTerminee())
        boucle.TraiterMessage();
    std::puts("Le serveur est arrêté.");
    return boucle.CodeSortie();
}
