#pragma once
// The field by which resources are sorted in lists and in a course's sheet; diplomas have two, their own and that of their
// parts. People must see what they sort by: whoever changes the labels calls MettreAJourParamsChampsTri.
#include "users/preferences/display/Type_LibellesAffichage.h"

ENUMERATION(TypeParamChampTri, CT_Couleur, CT_Code, CT_LibelleLong, CT_Nom, CT_CouleurTDOpt, CT_CodeTDOpt, CT_NomTDOpt,
            CT_LibelleLongTDOpt, CT_Site)
using TypeParamsChampTri = Ensemble<TypeParamChampTri>;

class TypeChampsTri : public PreferencesParCategorie<TypeParamChampTri> {
public:
    void InitialiserParametresPourChampsTri(const TypeLibellesAffichage& ALibelles);
    // Keeps the fields that these labels still allow.
    void MettreAJourParamsChampsTri(const TypeLibellesAffichage& ALibelles);

    // False, storing nothing, for fields that the category or the labels don't allow.
    bool SetValeur(TypeCategorieRessource ACategorie, TypeGenreAffichage AGenre, const TypeLibellesAffichage& ALibelles,
                   TypeParamsChampTri AValeurs);

    // By name where nothing is chosen.
    TypeParamChampTri GetChampTriMatieres(TypeGenreAffichage AGenre) const { return ChampTri(CR_Matieres, AGenre); }
    TypeParamChampTri GetChampTriProf(TypeGenreAffichage AGenre) const { return ChampTri(CR_Enseignants, AGenre); }
    TypeParamChampTri GetChampTriEtudiant(TypeGenreAffichage AGenre) const { return ChampTri(CR_Etudiants, AGenre); }
    TypeParamChampTri GetChampTriRegroupement(TypeGenreAffichage AGenre) const {
        return ChampTri(CR_Regroupements, AGenre);
    }
    TypeParamChampTri GetChampTriSalle(TypeGenreAffichage AGenre) const { return ChampTri(CR_Salles, AGenre); }
    TypeParamChampTri GetChampTriCursus(TypeGenreAffichage AGenre) const { return ChampTri(CR_Cursus, AGenre); }
    TypeParamChampTri GetChampTriModules(TypeGenreAffichage AGenre) const { return ChampTri(CR_Modules, AGenre); }
    TypeParamChampTri GetChampTriClasse(TypeGenreAffichage AGenre) const;
    TypeParamChampTri GetChampTriTDOpt(TypeGenreAffichage AGenre) const;

    // What a document lacks is completed; one that can't be read gives the defaults, and raises nothing.
    void LireChampsTri(TFlux& AFlux, const TypeLibellesAffichage& ALibelles);
    void EcrireChampsTri(TFlux& AFlux) const { EcrireDocument(AFlux); }

private:
    TypeParamChampTri ChampTri(TypeCategorieRessource ACategorie, TypeGenreAffichage AGenre) const;
};
