#pragma once
// The hour labels of a planning. Only what changes one of them through a setter is told to the other copies of the base.
#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/values/LibellesHeure.h"

class TParametresLibelleHeure : public TParametresBaseSy, public TLibellesHeure {
    CLASSE(TParametresLibelleHeure, TParametresBaseSy)
public:
    explicit TParametresLibelleHeure(const TParametresTemps& ATemps)
        : TLibellesHeure([&ATemps] { return ATemps.Grille(); }) {}

    // Cut to six characters.
    void SetHoraire(TypePositionPlage APosition, Integer APlace, VueChaine AHoraire);
    void SetVisible(TypeVisibiliteLibelle AVisibilite, TypePositionPlage APosition, Integer APlace, bool AVisible);

    // The day begins at eight.
    void Initialiser() override;
    void Affecter(Integer AIndex, const TDictionnaireParametres& AParametres) override;

private:
    // Modifier, for a change that also names the label.
    void ModifierLibelle(Integer AIndex, TypePositionPlage APosition, Integer APlace,
                         const std::function<void()>& AStocker,
                         const std::function<void(TDictionnaireParametres&)>& ADecrire);
};
