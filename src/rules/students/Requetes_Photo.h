#pragma once
// Which photo shows a student: the one of the lowest number, should there be several.
#include "rules/RequetesXi.h"

class TRequetesPhoto : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    bool ExistePhotoDeLEleve(Cardinal AEleve) const { return PhotoDeLEleve(AEleve); }
    Cardinal PhotoDeLEleve(Cardinal AEleve) const;

    // Only other programs of the product need what follows.
    Cardinal EleveDeLaPhoto(Cardinal APhoto) const;
};
