#pragma once
// The rules of placement, in the order in which they are applied. Superposition comes first: it tells which courses are
// directly in the way, and the others leave these out.
#include "foundation/objects/Description.h"

ENUMERATION(TypeContrainte, cSuperposition, cPicOccupation, cIndispo, cJourFerie, cDemiPension,
            cMaxHoraireSemaineMatiere, cMaxHoraireJourMatiere, cIncompatibiliteMatiere, cMaxHoraireSemaineRessource,
            cMaxHoraireJourRessource, cSiteTrajet, cSiteTrajetLong, cSitePauses, cSiteNbChangements, cValeurPlace,
            cSuperposerTD, cMaxPresenceAnnuelle, cDJT, cEspacementCours, cRecreation)
using TypeContraintes = Ensemble<TypeContrainte>;

inline constexpr TypeContraintes ContraintesCompletes = TypeContraintes::Tout();
inline constexpr TypeContraintes ContraintesUrgentes =
    ContraintesCompletes - TypeContraintes{cValeurPlace, cSuperposerTD, cMaxPresenceAnnuelle, cDJT};
inline constexpr TypeContraintes ContraintesDeSuperposition = {cSuperposition, cPicOccupation};

struct TMetaContrainte;
const TMetaContrainte& MetaContrainte(TypeContrainte AContrainte);
