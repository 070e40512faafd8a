/*
 * Declares the switches of OptionsImpressionSy with their names and labels, one of them wrapped in
 * SansEffet.
 */
#include "printing/OptionsImpressionSy.h"

namespace {

constexpr DeclOption Options[] = {
    {"TraceCadre", u"trace les cadres d'impression"},
    SansEffet({"ReinitialisationParametres", u"Réinitialise parametres à chaque ouverture de fiche d'impression"}),
};

}  // namespace

constexpr DeclNomOptions DeclOptionsImpressionSy{u"Options Sy Impression", OptionsImpressionSy, Options};
