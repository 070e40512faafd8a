#pragma once
// The files that the executable carries, each under a name. The build writes their table (tools/embarquer) and links it to the
// server alone: any other program has none until it gives its own.
#include "platform/Types.h"

struct RessourceProgramme {
    VueChaine Nom;
    std::string_view Contenu;
};

// The table lasts as long as it is in use.
void DefinirRessourcesProgramme(std::span<const RessourceProgramme> ARessources);
std::optional<VueOctets> TrouverRessourceProgramme(VueChaine ANom);

// When the executable was written, in local time and whole seconds.
TDateTime DateProgramme();
