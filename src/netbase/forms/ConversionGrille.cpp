/*
 * Converts places and durations from the grid that a base was stored with to the one it now uses.
 * TConversionGrille copies both when it is built, so GrilleSource() has to be set before.
 * Durations are scaled here by the places per hour, while the place conversions go to the
 * published IConversionPlaces.
 */
#include "netbase/forms/ConversionGrille.h"

#include "objects/engine/BaseXi.h"
#include "objects/parameters/ParametresSy_Temps.h"

TEXTE_TRADUISIBLE(ConversionGrille, GrilleSansPlace, u"La grille horaire n'a pas une place par heure");

namespace {

Ref<IConversionPlaces> Regles() {
    Ref<IConversionPlaces> regles = GetConversionPlaces();
    if (!regles)
        ErreurAccesNul();
    return regles;
}

bool AvecPlaces(const TypeGrilleTemps& AGrille) {
    // A day of 10 hours needs 10 places or more, because EnPlaces divides by the places per hour.
    return AGrille.HeuresParJour > 0 && AGrille.PlacesParJour >= AGrille.HeuresParJour;
}

}  // namespace

TypeGrilleTemps& GrilleSource() {
    static TypeGrilleTemps grille;
    return grille;
}

TConversionGrille::TConversionGrille(const TBaseXi& ABase)
    : Temps(ABase.Parametres<TParametresTemps>()), Source(GrilleSource()), Cible(Temps.Grille()) {
    if (!AvecPlaces(Source) || !AvecPlaces(Cible))
        throw EZeroDivide(RS_GrilleSansPlace);
}

Integer TConversionGrille::EnPlaces(Integer APlacesSource) const {
    // Multiplied before it is divided, in 64 bits: from 4 places per hour to 2, 7 places give 14 /
    // 4 = 3.
    return Integer(Int64(APlacesSource) * Cible.NbPlacesParHeure() / Source.NbPlacesParHeure());
}

Integer TConversionGrille::EnDuree(Integer APlacesSource) const {
    return std::clamp(EnPlaces(APlacesSource), 1, Cible.PlacesParJour);
}

bool TConversionGrille::ConvertirPlace(Integer APlace, Integer ADuree, Integer& AResultat) const {
    return Regles()->ConvertirPlace(APlace, ADuree, AResultat, Temps);
}

bool TConversionGrille::ConvertirIntervallePlaces(Integer& ADebut, Integer& AFin) const {
    return Regles()->ConvertirIntervallePlaces(ADebut, AFin, Temps);
}

TypeEnsembleInteger TConversionGrille::ConvertirPlaces(const TypeEnsembleInteger& APlaces) const {
    TypeEnsembleInteger converties;
    for (Integer place : APlaces) {
        Integer debut = place, fin = place;
        // The interval starts as the single place, and the rules may widen it; a place that they
        // refuse is dropped.
        if (!ConvertirIntervallePlaces(debut, fin))
            continue;
        while (debut <= fin)
            converties.Add(debut++);
    }
    return converties;
}
