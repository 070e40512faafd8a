/*
 * Carries places across two grids by splitting a place into a day and a place within that day,
 * scaling the second part by the places per hour, and joining them again with the worked days of
 * the target. Single places are refused if they don't fit, while ranges are trimmed at both ends
 * until they do.
 */
#include "rules/grids/ConversionPlaces.h"

#include "foundation/values/Mathematique.h"
#include "objects/parameters/ParametresSy_Temps.h"

namespace {

struct TypeMoment {
    TypeJourSy Jour;
    Integer PlaceDuJour;  // in the new grid, which may not have it
};

// From 4 places an hour to 2, place 6 of a day becomes 2 * 6 / 4 = 3. The result isn't checked
// against the target grid; the callers do that.
TypeMoment Transposer(Integer APlace, const TypeGrilleTemps& ACible) {
    const TypeGrilleTemps& source = GrilleSource();
    return {source.JourDeLaPlace(APlace),
            TMethodesMathematique::DivExact(ACible.NbPlacesParHeure() * (APlace % source.PlacesParJour),
                                            source.NbPlacesParHeure())};
}

// The last place of the new grid that the source place reaches into.
TypeMoment TransposerFin(Integer APlace, const TypeGrilleTemps& ACible) {
    const TypeGrilleTemps& source = GrilleSource();
    const Integer placesParHeure = source.NbPlacesParHeure();
    // Scales the end of the place, not its start, hence the + 1. The division below rounds up and
    // then steps back one: from 2 places an hour to 4, place 3 gives 16, then 8, then 7.
    const Integer fin = ACible.NbPlacesParHeure() * (APlace % source.PlacesParJour + 1);
    return {source.JourDeLaPlace(APlace), (fin + placesParHeure - 1) / placesParHeure - 1};
}

Integer EnPlace(TypeMoment AMoment, const TypeGrilleTemps& ACible) {
    // Days that aren't worked take no room in the grid, so the day's rank among worked days is
    // used. The day must therefore be a worked one.
    return ACible.JoursOuvres.IJourSyEnIJourDansLaGrille(AMoment.Jour) * ACible.PlacesParJour + AMoment.PlaceDuJour;
}

}  // namespace

bool TConversionPlaces::ConvertirPlace(Integer APlace, Integer ADuree, Integer& AResultat,
                                       const TParametresTemps& ACible) {
    if (APlace < 0 || APlace >= GrilleSource().NbPlacesGrille())
        return false;
    TypeGrilleTemps cible = ACible.Grille();
    TypeMoment moment = Transposer(APlace, cible);
    // The room left is counted from the new start: with 10 places a day and a start at 8, a
    // duration of 2 fits and 3 doesn't. AResultat is left alone on refusal.
    if (!cible.JoursOuvres.EstUnJourOuvre(moment.Jour) || ADuree > cible.PlacesParJour - moment.PlaceDuJour)
        return false;
    AResultat = EnPlace(moment, cible);
    return true;
}

bool TConversionPlaces::ConvertirIntervallePlaces(Integer& ADebut, Integer& AFin, const TParametresTemps& ACible) {
    const TypeGrilleTemps& source = GrilleSource();
    TypeGrilleTemps cible = ACible.Grille();
    Integer premiere = std::max(ADebut, 0);
    Integer derniere = std::min(AFin, source.DernierePlaceGrille());
    if (premiere > derniere)
        return false;
    auto existe = [&](TypeMoment AMoment) {
        return cible.JoursOuvres.EstUnJourOuvre(AMoment.Jour) && AMoment.PlaceDuJour <= cible.DernierePlaceJour();
    };

    TypeMoment debut = Transposer(premiere, cible);
    TypeMoment fin = TransposerFin(derniere, cible);
    // A start that falls on a closed day, or after the end of the shorter day, moves to the first
    // place of the next day, but not beyond the day of the end.
    while (!existe(debut) && debut.Jour < fin.Jour)
        debut = {debut.Jour + 1, 0};
    if (!existe(debut))
        return false;

    // Cut before the loop, so that from here on only a closed day can make the end invalid.
    fin.PlaceDuJour = std::min(fin.PlaceDuJour, cible.DernierePlaceJour());
    while (!existe(fin) && fin.Jour > debut.Jour)
        fin = {fin.Jour - 1, cible.DernierePlaceJour()};

    // Both bounds are written together once the two ends exist; the earlier returns leave the
    // caller's values as they were.
    ADebut = EnPlace(debut, cible);
    AFin = EnPlace(fin, cible);
    return AFin >= ADebut;
}
