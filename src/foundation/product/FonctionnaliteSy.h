#pragma once
// What the product offers, by the country where it is sold and by its options.
#include "serialisation/options/SupOptionsDebug.h"

ENUMERATION(TypePaysDistribution, FRANCE, ITALIE, BELGIQUE, SUISSE, PAYSBAS, ALLEMAGNE, ANGLETERRE, MAROC)

struct TFonctionnaliteSy {
    TypePaysDistribution FVersionPays = FRANCE;
    Boolean FObligationSuiviPublicationHTML = true;

    Boolean GetGestionDemandeReservation() const { return OptionsDebug.AvecDemandeReservation; }
};

inline constexpr TFonctionnaliteSy Fonctionnalites;
