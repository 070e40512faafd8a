#pragma once
// What the opening of a planning with another time grid keeps with its object base (TBaseXi::Objet): the grid to install,
// and for each course, which is read unplaced, where it would stand in that grid.
#include <unordered_map>

#include "objects/values/GrilleTemps.h"
#include "objects/values/courses/Type_EtatCours.h"
#include "serialisation/values/Domaine.h"

struct TypeInfosPositionCours {
    Integer Place = 0;  // the number of places of the grid for none
    TypeEtatCours Etat = {};
    TypeDomaine Domaine;
};

class TDonneePourConversionGrilleHoraire {
public:
    explicit TDonneePourConversionGrilleHoraire(const TypeGrilleTemps& AGrilleCible = {}) : GrilleCible(AGrilleCible) {}

    const TypeGrilleTemps GrilleCible;  // its first date means nothing

    void SetInfosDeReplacement(Cardinal AIdentCours, const TypeInfosPositionCours& AInfos) {
        FInfosReplacementCours[AIdentCours] = AInfos;
    }
    bool Existe(Cardinal AIdentCours) const { return FInfosReplacementCours.contains(AIdentCours); }
    // Null for a course that has none.
    const TypeInfosPositionCours* GetInfosDeReplacement(Cardinal AIdentCours) const {
        auto infos = FInfosReplacementCours.find(AIdentCours);
        return infos == FInfosReplacementCours.end() ? nullptr : &infos->second;
    }

private:
    std::unordered_map<Cardinal, TypeInfosPositionCours> FInfosReplacementCours;
};
