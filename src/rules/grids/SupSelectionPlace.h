#pragma once
// Marks on the places of the weekly grid, in one of two colours: solid when they hold in all the selection's weeks, hatched
// when in some. A place outside the grid has none, and takes none.
#include "rules/RequetesXi.h"

ENUMERATION(TypeCouleurSelectionPlace, csp_Couleur1, csp_Couleur2)
enum TypeMarquePlace : ShortInt {
    mpAucune = -1,
    mpCouleur1Pleine,
    mpCouleur1Hachure,
    mpCouleur2Pleine,
    mpCouleur2Hachure
};

// A solid mark is hatched too.
struct TypeCacheCouleur {
    bool Couleur1Hachure = false;
    bool Couleur1Pleine = false;
    bool Couleur2Hachure = false;
    bool Couleur2Pleine = false;

    bool operator==(const TypeCacheCouleur&) const = default;
};
using TypeCacheCouleurDynArray = std::vector<TypeCacheCouleur>;

class TSelectionPlace {
public:
    explicit TSelectionPlace(const TypeGrilleTemps& AGrille)
        : FGrille(AGrille), FTableauSelectionPlace(std::size_t(std::max(AGrille.NbPlacesGrille(), 0))) {}
    virtual ~TSelectionPlace() = default;

    // Solid stays what is solid in all that are added; what only some have is hatched.
    void Cumuler(bool APremierElement, const TypeCacheCouleurDynArray& ACache);
    bool IdentiqueA(const TSelectionPlace& AAutre) const {
        return FDomaine == AAutre.FDomaine && FTableauSelectionPlace == AAutre.FTableauSelectionPlace;
    }

    // Only other programs of the product need what follows.
    void Clear();
    // A mark takes the place of the other colour's.
    void SetCouleur(Integer APlace, TypeDomaine ADomaine, TypeCouleurSelectionPlace ACouleur, bool AValeur);
    TypeCacheCouleur GetCacheCouleur(Integer APlace) const;
    TypeCacheCouleur GetCacheCouleur(Integer AColonne, Integer APlaceDuJour) const {
        return GetCacheCouleur(AColonne * FGrille.PlacesParJour + APlaceDuJour);
    }
    TypeMarquePlace GetCouleurIndispo(Integer APlace) const;
    TypeMarquePlace GetCouleurIndispo(TypeJourSy AJour, Integer APlaceDuJour) const;

protected:
    virtual void Marquer(TypeCacheCouleur& ACellule, bool APleine, TypeCouleurSelectionPlace ACouleur,
                         bool AValeur) const;

    TypeGrilleTemps FGrille;
    TypeCacheCouleurDynArray FTableauSelectionPlace;
    TypeDomaine FDomaine;
};

// Also keeps its solid marks as two sets of places.
class TSelectionPlaceMemoire : public TSelectionPlace {
public:
    using TSelectionPlace::TSelectionPlace;

    // Only other programs of the product need what follows.

    // From the sets to the marks, for the whole year; and back.
    void RecalculerCache();
    void Commit();
    const TypeEnsembleInteger& GetPlaceCouleur1() const { return FPlacesCouleur1; }
    const TypeEnsembleInteger& GetPlaceCouleur2() const { return FPlacesCouleur2; }
    void SetPlaceCouleur1(TypeEnsembleInteger APlaces);
    void SetPlaceCouleur2(TypeEnsembleInteger APlaces);

private:
    TypeEnsembleInteger FPlacesCouleur1;
    TypeEnsembleInteger FPlacesCouleur2;
};

// Colour 1 is unavailability, and prevails over the wishes of colour 2.
class TVoeuxEtIndispo : public TSelectionPlaceMemoire {
public:
    using TSelectionPlaceMemoire::TSelectionPlaceMemoire;

protected:
    void Marquer(TypeCacheCouleur& ACellule, bool APleine, TypeCouleurSelectionPlace ACouleur,
                 bool AValeur) const override;
};

class TVoeuxEtIndispoCours : public TVoeuxEtIndispo {
public:
    explicit TVoeuxEtIndispoCours(const TBaseXi& ABase);

    // Cumulates those of the courses, whatever their weeks.
    void RemplirVoeuxIndispoCours(const TableauCardinal& ACours);

private:
    const TBaseXi* FBase;
};
