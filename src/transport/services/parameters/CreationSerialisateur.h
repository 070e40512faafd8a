#pragma once
// The serialiser that a C++ type has when no mark says otherwise.
#include "transport/services/parameters/InfoParametreServiceInvocable.h"

// Empty for a type that can't travel. ANomComplet is that of the parameter: its fields and elements are named after it.
Ref<ISerialisateurParametre> CreerSerialisateurParametre(const Chaine& ANomComplet, const DescriptionType& AType);
Ref<ISerialisateurParametre> CreerSerialisateurParametreTableauOuvert(const Chaine& ANomComplet,
                                                                      const DescriptionType& AElement);
