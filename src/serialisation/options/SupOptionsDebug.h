#pragma once
// Switches of the product for its developers and its support, all off unless the set's file says otherwise.
#include "serialisation/options/DeclOption.h"

struct TypeOptionsDebug {
    Boolean NumeroCoursDansColonne = false;
    Boolean NumeroCoursDansBloc = false;
    Boolean NumeroCoursDansFicheCours = false;
    Boolean SauvegardeEnMinutes = false;
    Integer LimiteNbMessagesNouveauCalculateur = 0;
    Boolean NumeroMemoCours = false;
    Boolean AvecDemandeReservation = false;
    Boolean AncienneGrilleVisible = false;
    Boolean PageDebogageServiceWeb = false;
    Boolean EspaceMobileAppariteur = false;
};
DECRIRE(TypeOptionsDebug, NumeroCoursDansColonne, NumeroCoursDansBloc, NumeroCoursDansFicheCours, SauvegardeEnMinutes,
        LimiteNbMessagesNouveauCalculateur, NumeroMemoCours, AvecDemandeReservation, AncienneGrilleVisible,
        PageDebogageServiceWeb, EspaceMobileAppariteur)

inline constinit TypeOptionsDebug OptionsDebug;

extern const DeclNomOptions DeclOptionsDebug;
