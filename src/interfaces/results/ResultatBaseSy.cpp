/*
 * Walks the header's list of refusals a second time, to give each class its translatable text and
 * its Libelle.
 */
#include "interfaces/results/ResultatBaseSy.h"

#define REALISER(...) REALISER_RESULTAT(ResultatBaseSy, __VA_ARGS__)
RESULTATS_BASE_SY(REALISER)
