#include "objects/values/staff/Type_FixedArrayOfValeurHebdomadaire.h"

#include "platform/Erreurs.h"

namespace {

std::size_t PositionDeSemaine(Cardinal ASemaine) {
    if (ASemaine < 1 || ASemaine > TypeDomaine::DerniereSemaineAnnee)
        ErreurEtendue();
    return ASemaine - 1;
}

}  // namespace

Integer TypeFixedArrayOfValeurHebdomadaire::GetValeur(Cardinal ASemaine) const {
    return FValeurs[PositionDeSemaine(ASemaine)];
}

void TypeFixedArrayOfValeurHebdomadaire::SetValeur(Cardinal ASemaine, Integer AValeur) {
    FValeurs[PositionDeSemaine(ASemaine)] = AValeur;
}

void TypeFixedArrayOfValeurHebdomadaire::Remplir(Integer AValeur, TypeDomaine ADomaineFiltre) {
    Vider();
    for (Cardinal semaine : ADomaineFiltre)
        SetValeur(semaine, AValeur);
}

void TypeFixedArrayOfValeurHebdomadaire::Ajouter(const TypeFixedArrayOfValeurHebdomadaire& ATableau,
                                                 TypeDomaine ADomaineFiltre) {
    for (Cardinal semaine : ADomaineFiltre)
        SetValeur(semaine, Integer(Int64(GetValeur(semaine)) + ATableau.GetValeur(semaine)));
}

void TypeFixedArrayOfValeurHebdomadaire::Soustraire(const TypeFixedArrayOfValeurHebdomadaire& ATableau,
                                                    TypeDomaine ADomaineFiltre) {
    for (Cardinal semaine : ADomaineFiltre)
        SetValeur(semaine, Integer(Int64(GetValeur(semaine)) - ATableau.GetValeur(semaine)));
}

Integer TypeFixedArrayOfValeurHebdomadaire::Cumuler(TypeDomaine ADomaineFiltre) const {
    Int64 somme = 0;
    for (Cardinal semaine : ADomaineFiltre)
        somme += GetValeur(semaine);
    return Integer(somme);
}

TypeDomaine TypeFixedArrayOfValeurHebdomadaire::DomaineValeursPositives(TypeDomaine ADomaineFiltre) const {
    TypeDomaine domaine;
    for (Cardinal semaine : ADomaineFiltre) {
        if (GetValeur(semaine) > 0)
            domaine.AjouterSemaine(semaine);
    }
    return domaine;
}
