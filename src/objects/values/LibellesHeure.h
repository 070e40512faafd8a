#pragma once
// The hour labels of a day's places: when each begins and ends, as "08h00" and "08h30", and where that is shown.
#include "objects/values/GrilleTemps.h"
#include "serialisation/containers/ChaineCourte.h"

ENUMERATION(TypePositionPlage, H_Debut, H_Fin)
ENUMERATION(TypeVisibiliteLibelle, VisibleEcranZod, VisibleImpressionZod, VisibleEcranPlanning,
            VisibleImpressionPlanning)

struct TypeLibelleHeure {
    TypeChaineCourte6 Horaire;
    Ensemble<TypeVisibiliteLibelle> Visibilites;
};

class TLibellesHeure {
public:
    // A day has 144 places at the most; the end of the last one may be labelled as the start of a further one.
    static constexpr Integer DernierePlace = 144;

    // The labels follow the grid, which may change.
    using TypeFonctionGrille = std::function<TypeGrilleTemps()>;
    explicit TLibellesHeure(TypeFonctionGrille AGrille) : FGrille(std::move(AGrille)) {}

    TypeGrilleTemps Grille() const { return FGrille(); }

    // Like all that names a place, they raise ERangeError for one that no day can have.
    const TypeLibelleHeure& Libelle(TypePositionPlage APosition, Integer APlace) const;
    Chaine GetHoraire(TypePositionPlage APosition, Integer APlace) const { return Libelle(APosition, APlace).Horaire; }
    bool GetVisible(TypeVisibiliteLibelle AVisibilite, TypePositionPlage APosition, Integer APlace) const {
        return Libelle(APosition, APlace).Visibilites.Contient(AVisibilite);
    }
    // The places of the day whose start is shown there.
    std::vector<Integer> PlacesVisibles(TypeVisibiliteLibelle AVisibilite) const;

    // From that place on, as the day goes on from AHoraire. Whole hours are shown. Raises EZeroDivide when an hour has no
    // places.
    void GenererLibelles(Integer APlace, VueChaine AHoraire);
    // Gives a label another time and moves all that follow by as much. Where one of both times is empty, only that label
    // changes.
    void DecalerLibelles(TypePositionPlage APosition, Integer APlace, VueChaine AHoraire);
    // An end is shown where the next start is.
    void AlignerVisibilitesFin();

protected:
    TypeLibelleHeure& Libelle(TypePositionPlage APosition, Integer APlace) {
        return const_cast<TypeLibelleHeure&>(std::as_const(*this).Libelle(APosition, APlace));
    }

private:
    Integer NbPlaces() const { return std::min(FGrille().PlacesParJour, DernierePlace); }

    TypeFonctionGrille FGrille;
    std::array<Tableau<TypePositionPlage, TypeLibelleHeure>, DernierePlace + 1> FLibelles = {};
};

// The text of a label and back; a part that isn't a number reads as 0. Minutes out of their bounds carry over.
struct TypeHeureMinute {
    Integer Heures, Minutes;
};
TypeHeureMinute DecomposerLibelleHeure(VueChaine ATexte);
Chaine ComposerLibelleHeure(Integer AHeures, Integer AMinutes, VueChaine ARemplissage = u"0", bool AModulo24 = true);
bool EstLibelleHeureValide(VueChaine ATexte);
