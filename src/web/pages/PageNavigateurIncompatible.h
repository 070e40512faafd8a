#pragma once
// What a browser that is too old gets in place of a space: those that would do, and a link to try all the same.
#include "http/core/request/UtilitaireUserAgent.h"
#include "objects/values/web/Type_HttpEspace.h"

struct IServeurHttpSy;

Chaine ComposerPageNavigateurIncompatible(IServeurHttpSy& AServeur, const TypeUserAgent& AUserAgent,
                                          TypeHttpEspace AEspace);
