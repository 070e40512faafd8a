#include "objects/values/curricula/Type_NatureApport.h"

TEXTES_ENUMERATION(TypeNatureApport, u"Obligatoire", u"AuChoix")
