#pragma once
// What the label of a resource is made of: its code, its name, its colour… Students, curricula and modules are only shown
// in lists; what is kept for their other displays is never checked.
#include "objects/values/Type_ParametreAffichage.h"
#include "users/preferences/display/PreferencesParCategorie.h"

class TypeLibellesAffichage : public PreferencesParCategorie<TypeParametreAffichage> {
public:
    void InitialiserParametresPourLibelleAffichage();

    // False, storing nothing, when the category doesn't allow an item, or when none of them names the resource.
    bool SetValeur(TypeCategorieRessource ACategorie, TypeGenreAffichage AGenre, TypeParametresAffichage AValeurs);

    // What a document lacks is completed; one that can't be read gives the defaults, and raises nothing.
    void LireLibellesAffichage(TFlux& AFlux);
    void EcrireLibellesAffichage(TFlux& AFlux) const { EcrireDocument(AFlux); }

    static bool EstUtilise(TypeCategorieRessource ACategorie, TypeGenreAffichage AGenre);

private:
    void Completer(TypeCategorieRessource ACategorie, TypeGenreAffichage AGenre, TypeParametresAffichage AValeurs);
};
