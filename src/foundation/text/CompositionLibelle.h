#pragma once
#include "platform/Types.h"

// The label of a subject or a resource from its code, its name and its long name, those that are empty left out:
// "MAT1 - Algèbre" with "-", "MAT1 Algèbre" with no separator.
Chaine ComposerLibelle(std::initializer_list<VueChaine> AParties, VueChaine ASeparateur);
