#pragma once
// The places of windows, remembered for each user. The window itself is reached through IFichePlacee.
#include "platform/Types.h"

struct TypeRectangle {
    Integer Gauche = 0, Haut = 0, Droite = 0, Bas = 0;

    Integer Largeur() const { return Droite - Gauche; }
    Integer Hauteur() const { return Bas - Haut; }
    bool operator==(const TypeRectangle&) const = default;
};

// The rectangle is the window's own, which it takes again when it is no longer maximised.
struct TypePlacementFiche {
    bool Agrandie = false;
    TypeRectangle Rectangle;
};

// Where a window appears that has no remembered place.
enum class TypePositionFiche : Byte {
    Conception,  // as it is
    CentreEcran,
    CentreBureau,  // of all the screens together
    CentreFichePrincipale,
    CentreFicheProprietaire,
    ParDefaut  // in the corner
};

class IFichePlacee {
public:
    virtual ~IFichePlacee() = default;

    virtual Chaine GetNomClasse() const = 0;
    virtual TypePlacementFiche GetPlacement() const = 0;
    virtual bool SetPlacement(const TypePlacementFiche& APlacement) = 0;

    virtual TypeRectangle GetEcran() const = 0;
    virtual TypeRectangle GetBureau() const = 0;
    // None when there is no such window.
    virtual std::optional<TypeRectangle> GetFichePrincipale() const = 0;
    virtual std::optional<TypeRectangle> GetFicheProprietaire() const = 0;
};

// "M;top;left;bottom;right", where M is 1 for a maximised window. None for any other text.
Chaine PlacementEnChaine(const TypePlacementFiche& APlacement);
std::optional<TypePlacementFiche> ChaineEnPlacement(VueChaine ATexte);

// Under the product's registry key, "Windows" and the sub-keys, by the window's class and ASuffixe. Before the key is known
// they do nothing.
void SauverPositionFiche(const IFichePlacee& AFiche, std::span<const VueChaine> ASousCles = {},
                         VueChaine ASuffixe = {});
// False when no place could be given back: the window then appears where APosition says.
bool RestaurerPositionFiche(IFichePlacee& AFiche, TypePositionFiche APosition,
                            std::span<const VueChaine> ASousCles = {}, VueChaine ASuffixe = {});
