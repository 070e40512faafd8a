/*
 * Keeps two colours of marks per grid place, each solid or hatched, and reduces them to one answer
 * per place. Marks come in one by one through SetCouleur, which compares weeks with FDomaine to
 * choose solid or hatched, or as whole layers through Cumuler. The in-memory variant rebuilds its
 * marks from two sets of places, and Commit carries solid marks back into them. For courses, each
 * one's entries become a layer that is then cumulated. Derived classes change the rule between
 * colours by overriding Marquer, which SetCouleur calls.
 */
#include "rules/grids/SupSelectionPlace.h"

#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/courses/TableSy_DisponibiliteCours.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/grids/PlacesDeLaGrille.h"

namespace {

// A solid write sets or clears both flags, which keeps a solid mark hatched too; a hatched write
// leaves the solid flag as it was.
void Poser(TypeCacheCouleur& ACellule, bool APleine, TypeCouleurSelectionPlace ACouleur, bool AValeur) {
    (ACouleur == csp_Couleur1 ? ACellule.Couleur1Hachure : ACellule.Couleur2Hachure) = AValeur;
    if (APleine)
        (ACouleur == csp_Couleur1 ? ACellule.Couleur1Pleine : ACellule.Couleur2Pleine) = AValeur;
}

}  // namespace

void TSelectionPlace::Clear() {
    std::ranges::fill(FTableauSelectionPlace, TypeCacheCouleur());
    FDomaine = {};
}

// The mark is solid only if ADomaine equals FDomaine exactly, otherwise hatched. A negative place
// becomes a huge std::size_t, so the one comparison refuses it as well.
void TSelectionPlace::SetCouleur(Integer APlace, TypeDomaine ADomaine, TypeCouleurSelectionPlace ACouleur,
                                 bool AValeur) {
    if (std::size_t(APlace) < FTableauSelectionPlace.size() && EstValeurConnue(ACouleur))
        Marquer(FTableauSelectionPlace[std::size_t(APlace)], ADomaine == FDomaine, ACouleur, AValeur);
}

void TSelectionPlace::Cumuler(bool APremierElement, const TypeCacheCouleurDynArray& ACache) {
    for (std::size_t place = 0; place < std::min(FTableauSelectionPlace.size(), ACache.size()); ++place) {
        TypeCacheCouleur& cumul = FTableauSelectionPlace[place];
        const TypeCacheCouleur& autre = ACache[place];
        // The first layer is copied, since the &= below could never make a place solid starting
        // from blank marks.
        if (APremierElement) {
            cumul = autre;
            continue;
        }
        // A place solid in courses A and B but blank in C is solid after B and only hatched after
        // C. Blank in A and solid in B, it is hatched at once, and no later layer can make it
        // solid again.
        cumul.Couleur1Hachure |= autre.Couleur1Hachure || (autre.Couleur1Pleine && !cumul.Couleur1Pleine);
        cumul.Couleur1Pleine &= autre.Couleur1Pleine;
        cumul.Couleur2Hachure |= autre.Couleur2Hachure || (autre.Couleur2Pleine && !cumul.Couleur2Pleine);
        cumul.Couleur2Pleine &= autre.Couleur2Pleine;
    }
}

TypeCacheCouleur TSelectionPlace::GetCacheCouleur(Integer APlace) const {
    return std::size_t(APlace) < FTableauSelectionPlace.size() ? FTableauSelectionPlace[std::size_t(APlace)]
                                                               : TypeCacheCouleur();
}

// Colour 1 is tested first, so it hides colour 2 where a place has both. Within a colour, solid
// wins over hatched.
TypeMarquePlace TSelectionPlace::GetCouleurIndispo(Integer APlace) const {
    TypeCacheCouleur cellule = GetCacheCouleur(APlace);
    if (cellule.Couleur1Pleine)
        return mpCouleur1Pleine;
    if (cellule.Couleur1Hachure)
        return mpCouleur1Hachure;
    if (cellule.Couleur2Hachure)
        return cellule.Couleur2Pleine ? mpCouleur2Pleine : mpCouleur2Hachure;
    return mpAucune;
}

// Places are numbered day after day: with 10 places a day, place 3 of column 2 is 2 * 10 + 3 = 23.
// APlaceDuJour must stay below PlacesParJour, or the number falls in another day.
TypeMarquePlace TSelectionPlace::GetCouleurIndispo(TypeJourSy AJour, Integer APlaceDuJour) const {
    return GetCouleurIndispo(FGrille.JoursOuvres.IJourSyEnIJourDansLaGrille(AJour) * FGrille.PlacesParJour +
                             APlaceDuJour);
}

void TSelectionPlace::Marquer(TypeCacheCouleur& ACellule, bool APleine, TypeCouleurSelectionPlace ACouleur,
                              bool AValeur) const {
    Poser(ACellule, APleine, ACouleur, AValeur);
    if (AValeur)
        Poser(ACellule, APleine, ACouleur == csp_Couleur1 ? csp_Couleur2 : csp_Couleur1, false);
}

// The marks are rebuilt from both sets, so those made by SetCouleur since the last Commit are
// lost.
void TSelectionPlaceMemoire::SetPlaceCouleur1(TypeEnsembleInteger APlaces) {
    FPlacesCouleur1 = std::move(APlaces);
    RecalculerCache();
}

void TSelectionPlaceMemoire::SetPlaceCouleur2(TypeEnsembleInteger APlaces) {
    FPlacesCouleur2 = std::move(APlaces);
    RecalculerCache();
}

void TSelectionPlaceMemoire::RecalculerCache() {
    Clear();
    // Must follow Clear, which empties FDomaine: SetCouleur would otherwise find the weeks
    // different and only hatch.
    FDomaine = DomaineAnnee;
    for (Integer place : FPlacesCouleur1)
        SetCouleur(place, DomaineAnnee, csp_Couleur1, true);
    // Colour 2 comes second, so a place in both sets ends in colour 2 here, but stays in colour 1
    // under the Marquer of TVoeuxEtIndispo.
    for (Integer place : FPlacesCouleur2)
        SetCouleur(place, DomaineAnnee, csp_Couleur2, true);
}

// Hatched marks go into neither set, so a later RecalculerCache drops them.
void TSelectionPlaceMemoire::Commit() {
    FPlacesCouleur1.Clear();
    FPlacesCouleur2.Clear();
    for (Integer place = 0; place < FGrille.NbPlacesGrille(); ++place) {
        if (GetCouleurIndispo(place) == mpCouleur1Pleine)
            FPlacesCouleur1.Add(place);
        else if (GetCouleurIndispo(place) == mpCouleur2Pleine)
            FPlacesCouleur2.Add(place);
    }
}

// Solid colour 1 drives out colour 2, while solid colour 2 is refused where colour 1 is already
// marked. Hatched marks and removals touch their own colour alone, so both colours can share a
// place.
void TVoeuxEtIndispo::Marquer(TypeCacheCouleur& ACellule, bool APleine, TypeCouleurSelectionPlace ACouleur,
                              bool AValeur) const {
    if (APleine && ACouleur == csp_Couleur1)
        TSelectionPlace::Marquer(ACellule, APleine, ACouleur, AValeur);
    else if (!(APleine && AValeur && ACellule.Couleur1Hachure))
        Poser(ACellule, APleine, ACouleur, AValeur);
}

// The base is kept by address and must outlive this object.
TVoeuxEtIndispoCours::TVoeuxEtIndispoCours(const TBaseXi& ABase)
    : TVoeuxEtIndispo(ABase.Parametres<TParametresTemps>().Grille()), FBase(&ABase) {}

// The first course overwrites earlier marks, but an empty list leaves them as they were. A course
// without entries still counts: its blank layer turns solid marks into hatched ones.
void TVoeuxEtIndispoCours::RemplirVoeuxIndispoCours(const TableauCardinal& ACours) {
    bool premier = true;
    for (Cardinal cours : ACours) {
        TypeCacheCouleurDynArray cache(FTableauSelectionPlace.size());
        for (Cardinal numero : TRequetesCours(*FBase).ListeDisponibilitesDuCours(cours)) {
            const TypeDisponibiliteCours& entree = FBase->Xi<TXiDisponibiliteCours>().GetArticleOuErreur(numero);
            for (std::size_t place : PlacesEntre(entree.PlaceDebut, entree.PlaceFin, cache.size()))
                Poser(cache[place], true, entree.Genre == GRVoeu ? csp_Couleur2 : csp_Couleur1, true);
        }
        Cumuler(std::exchange(premier, false), cache);
    }
    FDomaine = DomaineAnnee;
}
