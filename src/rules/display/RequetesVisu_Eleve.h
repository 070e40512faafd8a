#pragma once
// The texts of students.
#include "objects/values/Type_ParametreAffichage.h"
#include "rules/display/RequetesVisu_Individu.h"

class TRequetesVisuEleve : public TRequetesVisuIndividu {
public:
    using TRequetesVisuIndividu::TRequetesVisuIndividu;

    // A name is followed by a blank, even without a first name.
    Chaine LibelleEleve(Cardinal AEleve, TypeParametresAffichage AParametres) const;
    // Students have a format of their own, 20: the first of their first names.
    Chaine GetNomFormate(Cardinal ANumero, Byte AFormat) const override;
    Chaine EmailEleve(Cardinal AEleve) const;

    // Only other programs of the product need what follows.
    // The latest one.
    Chaine DateEntreeTexte(Cardinal AEleve, Cardinal ARessource) const;
    Chaine DateSortieTexte(Cardinal AEleve, Cardinal ARessource) const;
    Chaine NomEleve(Cardinal AEleve) const;
    // "L1, L2 et L3"
    Chaine ListeClassesTexte(Cardinal AEleve, bool AAvecEt) const;

protected:
    TypeIndividu Individu(Cardinal ANumero) const override;
};
