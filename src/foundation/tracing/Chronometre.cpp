/*
 * Measures one stretch of time between two readings of the performance counter. Starting again
 * after a stop replaces the start, so stretches don't add up.
 */
#include "foundation/tracing/Chronometre.h"

#include "platform/text/Nombres.h"
#include "platform/time/Horloge.h"

REALISER_CLASSE_ABSTRAITE(TChronometre)

void TChronometre::Demarrer() {
    if (!std::exchange(FDemarre, true))
        FDebut = Int64(CompteurPerformance());
}
void TChronometre::Arreter() {
    if (std::exchange(FDemarre, false))
        FFin = Int64(CompteurPerformance());
}

Chaine TChronometre::TexteDuree(Int64 ATics) {
    static_assert(FrequencePerformance == 1'000'000'000, "ticks are nanoseconds");
    struct {
        Int64 Nanosecondes;
        const Char* Nom;
    } constexpr unites[] = {{1'000'000'000, u"s"}, {1'000'000, u"ms"}, {1'000, u"µs"}, {1, u"ns"}};
    // Units go from large to small, and the first that fits wins: 1,234,567 ticks are less than a
    // second, so they are divided by 1,000,000 and shown as ms. The test for 1 catches zero and
    // negative durations, so that the search always finds a unit.
    auto unite = std::ranges::find_if(unites, [&](auto& u) { return ATics >= u.Nanosecondes || u.Nanosecondes == 1; });
    return Formater(u"%.3f %s", double(ATics) / double(unite->Nanosecondes), unite->Nom);
}

Chaine TChronometre::TracerContenu(TCustomTraceur& ATraceur) {
    if (!GetTraceActive())
        return {};
    Chaine texte = ATraceur.TracerAttribut(u"Name", FNom);
    texte += ATraceur.TracerAttribut(u"Started", FDemarre ? u"True" : u"False");
    texte += ATraceur.TracerAttribut(u"PerfCountOnStart", EntierEnTexte(FDebut));
    return texte + ATraceur.TracerAttribut(u"PerfCountOnStop", EntierEnTexte(FFin));
}

Chaine TChronometre::TracerResume() {
    if (!GetTraceActive())
        return {};
    // Arreter takes the time now if the stopwatch runs, and leaves FFin alone if it doesn't.
    // Putting the flag back lets it run on from the same FDebut.
    bool demarre = FDemarre;
    Arreter();
    FDemarre = demarre;
    return Formater(u"Total = %s (%s)", TexteDuree(FFin - FDebut), FNom);
}
