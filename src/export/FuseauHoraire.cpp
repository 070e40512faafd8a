/*
 * Converts with the platform's EnUtc and EnLocale and judges a local time by a round trip: one
 * that doesn't come back to the same millisecond is refused or, in the variant without refusal,
 * taken with the offset of the day before. TConvertisseurEnUtc keeps one offset for a span of days
 * and falls back on that variant where the offset changes.
 */
#include "export/FuseauHoraire.h"

#include <cmath>
#include <ctime>

#include "platform/Erreurs.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

TEXTE_TRADUISIBLE(FuseauHoraire, TempsInvalide_SS,
                  u"L'heure %s n'est pas valide ou est ambigüe dans le fuseau horaire \"%s\".");

bool TMethodesFuseauHoraire::TryTempsEnTempsUtc(TDateTime ATemps, TDateTime& ATempsUtc) {
    TDateTime utc = EnUtc(ATemps);
    if (EnMillisecondes(EnLocale(utc)) != EnMillisecondes(ATemps))
        return false;
    ATempsUtc = utc;
    return true;
}

bool TMethodesFuseauHoraire::TryTempsUtcEnTemps(TDateTime ATempsUtc, TDateTime& ATemps) {
    ATemps = TempsUtcEnTemps(ATempsUtc);
    return true;
}

TDateTime TMethodesFuseauHoraire::TempsEnTempsUtc(TDateTime ATemps) {
    TDateTime utc;
    if (!TryTempsEnTempsUtc(ATemps, utc))
        throw Exception(RS_TempsInvalide_SS.Formater(FormaterDate(u"ddddd hh:nn:ss", ATemps), DeAscii(tzname[0])));
    return utc;
}

TDateTime TMethodesFuseauHoraire::TempsUtcEnTemps(TDateTime ATempsUtc) {
    return EnLocale(ATempsUtc);
}

TDateTime TMethodesFuseauHoraire::TempsEnTempsUtcSansRefus(TDateTime ATemps) {
    TDateTime utc;
    if (TryTempsEnTempsUtc(ATemps, utc))
        return utc;
    // A TDateTime counts in days. Where the clocks go from UTC+1 to UTC+2 at 02:00, a skipped
    // 02:30 gives 01:30 UTC, which is 03:30 local.
    return EnUtc(ATemps - 1) + 1;
}

TDateTime TConvertisseurEnUtc::EnUtc(TDateTime ATemps) {
    constexpr Double portee = 5, marge = portee + 2;  // in days
    auto decalage = [](TDateTime AUtc) { return EnMillisecondes(EnLocale(AUtc)) - EnMillisecondes(AUtc); };
    if (!FMilieu || std::abs(ATemps - *FMilieu) > portee) {
        FMilieu = ATemps;
        // Local times pass for UTC here. The error stays below the 2 days by which the samples, 7
        // days either side, exceed the 5 days of reuse.
        Int64 avant = decalage(ATemps - marge);
        FDecalageMs = avant == decalage(ATemps + marge) ? std::optional(avant) : std::nullopt;
    }
    return FDecalageMs ? DepuisMillisecondes(EnMillisecondes(ATemps) - *FDecalageMs)
                       : TMethodesFuseauHoraire::TempsEnTempsUtcSansRefus(ATemps);
}
