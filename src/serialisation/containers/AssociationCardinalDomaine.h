#pragma once
// The weeks of each number: of a site, a resource or a place. A number without weeks isn't kept.
#include "foundation/containers/Association.h"
#include "serialisation/containers/TypesParcours.h"

class TAssociationCardinalDomaine : public Association<Cardinal, TypeDomaine> {
public:
    // Both answer the weeks that the key has then.
    TypeDomaine AjouterDomaine(Cardinal ACle, TypeDomaine ASemaines);
    TypeDomaine RetirerDomaine(Cardinal ACle, TypeDomaine ASemaines);
    void RetirerDomaineDeTous(TypeDomaine ASemaines);

    TypeNumerosEtDomaines GetNumerosEtDomaines() const;
};
