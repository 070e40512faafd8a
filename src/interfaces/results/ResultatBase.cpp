/*
 * Implements each result of RESULTATS_BASE, with ResultatBase as the first argument throughout.
 */
#include "interfaces/results/ResultatBase.h"

#define REALISER(...) REALISER_RESULTAT(ResultatBase, __VA_ARGS__)
RESULTATS_BASE(REALISER)
