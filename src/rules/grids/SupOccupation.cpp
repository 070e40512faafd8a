/*
 * Works out which places of the grid are taken, unavailable or wished for, and rewrites the
 * availabilities of a course. The calculations are about the current resource and read the current
 * course, relation or availability that the walks set before each callback, so these shared
 * records are their real input. The full grid has one row per week, with row 0 kept for the
 * summary of a group of rooms, while the flattened form has a single cell per place. Stored ranges
 * go through PlacesEntre or PlacesDuCours before they index a row.
 */
#include "rules/grids/SupOccupation.h"

#include "foundation/containers/LongSet.h"
#include "interfaces/courses/ServiceSy_Cours.h"
#include "netbase/forms/ConversionGrille.h"
#include "netbase/lifecycle/ListeNetBases.h"
#include "objects/engine/Transactions.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_DisponibiliteCours.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/resources/TableSy_DisponibiliteRessource.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/courses/SupCours.h"
#include "rules/grids/PlacesDeLaGrille.h"
#include "rules/resources/Requetes_Salles.h"
#include "rules/walkers/ParcoursCours.h"
#include "rules/walkers/SupTraiterRessource.h"
#include "transport/services/ProxyServiceInvocable.h"

namespace {

// A negative count would turn into a huge size in the conversion, so it is brought up to 0 first.
std::size_t NbPlaces() {
    return std::size_t(std::max(GrilleSy().NbPlacesGrille(), 0));
}

bool EstUnGroupeCourant() {
    return TRequetesSalles().EstGroupeDeSalles(XiSy<TXiRessource>().Courant.Numero());
}

// Of the current course and its current relation.
TypeDomaine SemainesOccupees(TypeDomaine ADomaine) {
    // The product keeps the weeks common to all three: asked for weeks 1 to 10, with a relation
    // over 5 to 20 and a course in even weeks, it gives 6, 8 and 10.
    return ADomaine * XiSy<TXiRelationCours>().Courant.Contenu.DomaineRelation *
           XiSy<TXiCours>().Courant.Contenu.DomaineCours;
}

void NoterDisponibilites(TypeGrilleOccupation& AGrille, TypeGenreDisponibilite AGenre, bool AGroupe) {
    ParcourirDisponibilitesRessourceCourante(AGenre, AGrille.Domaine, [&] {
        const TypeDisponibiliteRessource& entree = XiSy<TXiDisponibiliteRessource>().Courant.Contenu;
        TypeDomaine semaines = AGrille.Domaine * entree.DomaineDisponibilite;
        // True when this entry alone covers all the weeks asked for.
        bool toutes = semaines == AGrille.Domaine;
        for (std::size_t place : PlacesEntre(entree.PlaceDebut, entree.PlaceFin, NbPlaces())) {
            for (Cardinal semaine : semaines)
                AGrille.Grilles[semaine][place] = {.IndisponibleToutDomaine = toutes, .Indisponible = true};
            // Row 0 is filled only for a group. Its flags add up over the entries, and once one
            // entry has covered all the weeks the matching flag stays set.
            TypeCelluleOccupation& cumul = AGrille.Grilles[0][place];
            if (AGroupe && AGenre == GRVoeu) {
                cumul.Voeu = true;
                cumul.VoeuToutDomaine |= toutes;
            } else if (AGroupe) {
                cumul.Indisponible = true;
                cumul.IndisponibleToutDomaine |= toutes;
            }
        }
        return false;
    });
}

void NoterCours(TypeGrilleOccupation& AGrille, bool AGroupe) {
    const auto& cours = XiSy<TXiCours>().Courant;
    // For a group, the courses of its rooms are walked too. ParRelation matters because
    // SemainesOccupees reads the current relation, whose weeks may be fewer than those of the
    // course.
    auto parcourir = AGroupe ? ParcourirCoursDeSalleEtSallesDuGroupe : ParcourirCoursDeRessourceCourante;
    parcourir({.Domaine = AGrille.Domaine, .ParRelation = true}, [&] {
        if (cours.Contenu.ParenteCours == CoursPere || cours.Contenu.Persistance == epLocale)
            return false;
        for (Cardinal semaine : SemainesOccupees(AGrille.Domaine)) {
            for (std::size_t place : PlacesDuCours(cours.Contenu, NbPlaces())) {
                TypeCelluleOccupation& cellule = AGrille.Grilles[semaine][place];
                // The value has two meanings: for a group it counts the courses in the cell, for a
                // single resource it is the number of the course.
                cellule.Valeur = AGroupe ? cellule.Valeur + 1u : cours.Numero();
            }
        }
        return false;
    });
}

// A wish counts only in the weeks in which the resource is available.
TypeCellulesOccupation DisponibilitesAplaties(Cardinal ARessource, TypeDomaine ADomaine) {
    const auto& entrees = XiSy<TXiDisponibiliteRessource>();
    // Weeks are gathered for each place before any flag is set, so several entries can cover the
    // domain together: weeks 1 to 5 and 6 to 10 make up all of 1 to 10.
    TDomaineDynArray voeux(NbPlaces()), indisponibilites(NbPlaces());
    for (Cardinal numero : entrees.DisponibilitesSurDomaine(ARessource, ADomaine)) {
        const TypeDisponibiliteRessource& entree = *entrees.GetArticle(numero);
        for (std::size_t place : PlacesEntre(entree.PlaceDebut, entree.PlaceFin, NbPlaces()))
            (entree.Genre == GRVoeu ? voeux : indisponibilites)[place].AjouterDomaine(entree.DomaineDisponibilite *
                                                                                      ADomaine);
    }
    TypeCellulesOccupation cellules(NbPlaces());
    for (std::size_t place = 0; place < cellules.size(); ++place) {
        TypeCelluleOccupation& cellule = cellules[place];
        // With wishes in weeks 1 to 10 and unavailability in 1 to 4, weeks 5 to 10 remain: there
        // is a wish, but not over the whole domain.
        TypeDomaine souhaitees = voeux[place] - indisponibilites[place];
        cellule.Indisponible = !indisponibilites[place].EstVide();
        // The first condition matters when ADomaine is empty: two empty sets are equal, and the
        // flag would otherwise be set for nothing.
        cellule.IndisponibleToutDomaine = cellule.Indisponible && indisponibilites[place] == ADomaine;
        cellule.Voeu = !souhaitees.EstVide();
        cellule.VoeuToutDomaine = cellule.Voeu && souhaitees == ADomaine;
    }
    return cellules;
}

// A cell goes from 0 to one course and then to PlusieursCours, where it stays. Meeting the same
// course again changes nothing, and a course of 0 is ignored, which lets whole cells be merged
// this way.
void AjouterCours(TypeCelluleOccupation& ACellule, Cardinal ACours) {
    if (!ACellule.Valeur)
        ACellule.Valeur = ACours;
    else if (ACours && ACours != ACellule.Valeur)
        ACellule.Valeur = TypeCelluleOccupation::PlusieursCours;
}

}  // namespace

TypeGrilleOccupation CalculerOccupationRessourceCourante(
    bool AAvecDisponibilites, TypeDomaine ADomaine,
    const std::function<void(TypeGrilleOccupation&)>& AParcoursDesCours) {
    TypeGrilleOccupation grille{ADomaine};
    // Every row gets its full size, even for weeks that aren't asked for, so the walks and any
    // given callback can index without checking.
    grille.Grilles.fill(TypeCellulesOccupation(NbPlaces()));
    bool groupe = EstUnGroupeCourant();
    // Availabilities must come before courses: NoterDisponibilites assigns whole weekly cells and
    // would wipe out the values already noted there.
    if (AAvecDisponibilites) {
        NoterDisponibilites(grille, GRDisponibilite, groupe);
        NoterDisponibilites(grille, GRVoeu, groupe);
    }
    // A callback that is given replaces the usual walk over the courses and fills the grid itself.
    if (AParcoursDesCours)
        AParcoursDesCours(grille);
    else
        NoterCours(grille, groupe);
    if (!groupe)
        return grille;

    // The summary keeps the busiest week, not the total: counts of 2, 0 and 3 over three weeks
    // give 3.
    TypeCellulesOccupation& cumul = grille.Grilles[0];
    for (Cardinal semaine : ADomaine) {
        for (std::size_t place = 0; place < cumul.size(); ++place)
            cumul[place].Valeur =
                std::max(Cardinal(cumul[place].Valeur), Cardinal(grille.Grilles[semaine][place].Valeur));
    }
    return grille;
}

TypeCellulesOccupation CalculerDisponibiliteRessource(TypeDomaine ADomaine) {
    // For a group the summary row is returned, so Valeur is there a number of courses and not the
    // number of a course.
    if (EstUnGroupeCourant())
        return CalculerOccupationRessourceCourante(true, ADomaine).Grilles[0];

    TypeCellulesOccupation cellules = DisponibilitesAplaties(XiSy<TXiRessource>().Courant.Numero(), ADomaine);
    const auto& cours = XiSy<TXiCours>().Courant;
    ParcourirCoursDeRessourceCourante({.Domaine = ADomaine}, [&] {
        if (!ADesSeances(cours.Contenu) || SemainesOccupees(ADomaine).EstVide())
            return false;
        for (std::size_t place : PlacesDuCours(cours.Contenu, cellules.size()))
            AjouterCours(cellules[place], cours.Numero());
        return false;
    });
    return cellules;
}

// The walk makes each related resource current in turn, which is what
// CalculerDisponibiliteRessource works on. A flag is set in the result as soon as one of them has
// it, including those about the whole domain.
TypeCellulesOccupation CalculerDisponibiliteRessourceEtCousines(TypeDomaine ADomaine) {
    TypeCellulesOccupation ensemble(NbPlaces());
    ParcourirCousinsRessourceCourante(true, true, [&] {
        TypeCellulesOccupation cellules = CalculerDisponibiliteRessource(ADomaine);
        for (std::size_t place = 0; place < ensemble.size(); ++place) {
            ensemble[place].Voeu |= cellules[place].Voeu;
            ensemble[place].VoeuToutDomaine |= cellules[place].VoeuToutDomaine;
            ensemble[place].Indisponible |= cellules[place].Indisponible;
            ensemble[place].IndisponibleToutDomaine |= cellules[place].IndisponibleToutDomaine;
            // A course shared by two of the resources is still a single course here; two different
            // ones give PlusieursCours.
            AjouterCours(ensemble[place], cellules[place].Valeur);
        }
        return false;
    });
    return ensemble;
}

bool ParcourirDisponibilitesRessourceCourante(TypeGenreDisponibilite AGenre, std::optional<TypeDomaine> ADomaine,
                                              const TypeRappel& ARappel) {
    auto& entrees = XiSy<TXiDisponibiliteRessource>();
    auto& ressource = XiSy<TXiRessource>().Courant;
    return ParcourirCle(
        entrees, entrees.ParRessourceGenre, {.Genre = AGenre, .NumeroRessource = ressource.Numero()}, 2, [&] {
            // Set up again for each entry, so a callback that moves the current resource can't
            // disturb the entries that follow.
            TGardeCourant garde(ressource);
            // An entry that shares no week with the domain is passed over without a call. Without
            // a domain, all entries are given.
            return !(ADomaine && entrees.Courant.Contenu.DomaineDisponibilite.EstDisjoint(*ADomaine)) && ARappel();
        });
}

TypeOccupation PlacesDisponibilitesCours(Cardinal ACours, TypeGenreDisponibilite AGenre) {
    // One word holds 32 places, and the extra one covers the remainder: 70 places need 70 / 32 + 1
    // = 3 words.
    TypeOccupation places(NbPlaces() / 32 + 1);
    for (const auto* entree :
         XiSy<TXiDisponibiliteCours>().ParCoursGenre.ListeArticles({.Genre = AGenre, .NumeroCours = ACours})) {
        for (std::size_t place : PlacesEntre(entree->PlaceDebut, entree->PlaceFin, NbPlaces()))
            TMethodesBitSet::IncludeBit(Word(place), places);
    }
    return places;
}

void RemplacerDisponibilitesCours(Cardinal ACours, const TypeOccupation& APlaces, TypeGenreDisponibilite AGenre,
                                  TypeDomaine ADomaine) {
    const TNetBase* netBase = GetNetBaseCourante();
    // While a base is being converted, APlaces is still numbered in the grid it was stored with,
    // so its length is measured there and each range is converted before it is added.
    const bool autreGrille = netBase && netBase->EstDansEtat(ENB_ConversionGrille);
    // Bounded by the set as well as by the grid, so a set that is too short is never read past its
    // end.
    const Integer nbPlaces =
        std::min((autreGrille ? GrilleSource() : GrilleSy()).NbPlacesGrille(), Integer(APlaces.size() * 32));
    auto estPrise = [&](Integer APlace) {
        return APlace < nbPlaces && TMethodesBitSet::BitIsIncluded(Word(APlace), APlaces);
    };
    Ref<IServiceCours> service = GetService<IServiceCours>(BaseXiSy().Proxies());
    // The old availabilities are removed and the new ones added in one transaction, as the course
    // has neither in between.
    EnTransaction(BaseXiSy(), [&] {
        // For the whole year the entries of this genre can simply be deleted. For fewer weeks,
        // only those weeks are taken out and the others keep what they had.
        if (ADomaine == DomaineAnnee)
            service->SupprimerDisponibilitesDuGenre(ACours, AGenre);
        else
            service->EnleverDisponibilite(ACours, 0, GrilleSy().DernierePlaceGrille(), ADomaine, AGenre);
        // Joins neighbouring places into ranges: places 2, 3, 4 and 7 give one call for 2 to 4 and
        // one for 7 to 7. The next start skips the place that ended the run, already known to be
        // free.
        for (Integer debut = 0, apres = 0; debut < nbPlaces; debut = apres + 1) {
            for (apres = debut; estPrise(apres);)
                ++apres;
            // The conversion changes its arguments, so it works on copies and the loop goes on in
            // the numbering of APlaces. A range with nothing left in the new grid is dropped.
            Integer premiere = debut, derniere = apres - 1;
            if (debut < apres &&
                (!autreGrille || TConversionGrille(BaseXiSy()).ConvertirIntervallePlaces(premiere, derniere)))
                service->AjouterDisponibilite(ACours, premiere, derniere, ADomaine, AGenre);
        }
    });
}
