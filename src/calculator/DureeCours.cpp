#include "calculator/DureeCours.h"
