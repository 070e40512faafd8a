#pragma once
// The texts of teachers.
#include "objects/values/Type_ParametreAffichage.h"
#include "rules/display/RequetesVisu_Individu.h"

class TRequetesVisuProfesseur : public TRequetesVisuIndividu {
public:
    using TRequetesVisuIndividu::TRequetesVisuIndividu;

    // "MC - Mme CURIE M.": the separator follows the code.
    Chaine LibelleProfesseur(Cardinal AProfesseur, TypeParametresAffichage AParametres, VueChaine ASeparateur) const;

protected:
    TypeIndividu Individu(Cardinal ANumero) const override;
};
