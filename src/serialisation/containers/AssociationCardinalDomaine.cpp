#include "serialisation/containers/AssociationCardinalDomaine.h"

TypeDomaine TAssociationCardinalDomaine::AjouterDomaine(Cardinal ACle, TypeDomaine ASemaines) {
    TypeDomaine domaine = GetValeur(ACle) + ASemaines;
    SetValeur(ACle, domaine);
    return domaine;
}

TypeDomaine TAssociationCardinalDomaine::RetirerDomaine(Cardinal ACle, TypeDomaine ASemaines) {
    TypeDomaine domaine = GetValeur(ACle) - ASemaines;
    SetValeur(ACle, domaine);
    return domaine;
}

void TAssociationCardinalDomaine::RetirerDomaineDeTous(TypeDomaine ASemaines) {
    // From the last one, since a key that loses all its weeks goes.
    for (std::size_t i = Nombre(); i-- > 0;)
        RetirerDomaine(EnPosition(i).Cle, ASemaines);
}

TypeNumerosEtDomaines TAssociationCardinalDomaine::GetNumerosEtDomaines() const {
    TypeNumerosEtDomaines resultat;
    for (const auto& [numero, domaine] : *this)
        resultat.push_back({numero, domaine});
    return resultat;
}
