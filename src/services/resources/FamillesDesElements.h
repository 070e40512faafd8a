#pragma once
// The sub-families of an element go with it, and come to its copy. The service of families is asked only when there are any.
#include "objects/engine/BaseXi.h"
#include "objects/values/resources/Type_GenreFamilles.h"
#include "transport/services/ProxyServiceInvocable.h"

void RetirerDesFamilles(const TListeProxiesServicesInvocables& AProxies, const TBaseXi& ABase, TypeGenreFamilles AGenre,
                        Cardinal AElement);
void CopierLesFamilles(const TListeProxiesServicesInvocables& AProxies, const TBaseXi& ABase, TypeGenreFamilles AGenre,
                       Cardinal AElement, Cardinal ACopie);
