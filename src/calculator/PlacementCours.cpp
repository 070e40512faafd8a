#include "calculator/PlacementCours.h"
