#include "calculator/RecherchePlace.h"
