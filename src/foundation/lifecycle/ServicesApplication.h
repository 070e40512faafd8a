#pragma once
// The services that the main loop invokes when no message waits (foundation/lifecycle/ServiceOrvane.h). A thread that has something for
// one of them posts an empty task, which wakes the loop.
#include "foundation/lifecycle/ServiceOrvane.h"

class TServicesApplication {
public:
    enum TypeGenreService : Byte { S_Defaut, S_OnIdle };
    enum TypePriorite : Byte { PS_1, PS_2, PS_3 };

    // False when the service was there already: it moves to its new place.
    static bool Ajouter(const Ref<IServiceOrvane>& AServiceOrvane, TypeGenreService AGenreService,
                        TypePriorite APriorite, bool AActiverService);
    static bool Enlever(const Ref<IServiceOrvane>& AServiceOrvane);

    // Those of this kind that are active, by priority, then in the order in which they came. One that raises doesn't keep
    // the others from their turn.
    static void Invoquer(TypeGenreService AGenreService);
    static void Arreter();
};
