/*
 * Gives courses a place again in a new time grid, or marks them as failed. ReplacerCours walks the
 * course table and looks up the position recorded for a course; Replacer tries it against the
 * occupation of the resources the course takes, then writes the outcome to the table. That write
 * comes before the next course is tried, so the order of the walk decides which of two rivals gets
 * the place.
 */
#include "application/base/ReplacementCours.h"

#include "netbase/engine/NetBase.h"
#include "netbase/lifecycle/SupDonneePourConversionGrilleHoraire.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/grids/PlacesDeLaGrille.h"
#include "rules/grids/SupOccupation.h"
#include "rules/resources/Requetes_Salles.h"
#include "rules/walkers/ParcoursCours.h"

namespace {

// How many times a course takes a resource, by week: more than once for several rooms of a group.
using TypeBesoin = std::map<Cardinal, Cardinal>;

// By resource.
std::map<Cardinal, TypeBesoin> BesoinsDuCours(Cardinal ANumero, TypeDomaine ADomaine) {
    std::map<Cardinal, TypeBesoin> besoins;
    // The walk below and the relation it reads depend on the current course, so the guard has to
    // stay alive until the walk is over.
    TGardeCourant garde(XiSy<TXiCours>().Courant, ANumero);
    ParcourirRessourcesDuCoursCourant(std::nullopt, true, [&] {
        const TypeRelationCours& relation = XiSy<TXiRelationCours>().Courant.Contenu;
        for (Cardinal semaine : relation.DomaineRelation* ADomaine)
            ++besoins[relation.NumeroRessource][semaine];
        return false;
    });
    return besoins;
}

// Tests the place held in ACours, week by week, over the cells that the course would cover. One
// refused cell is enough to refuse the resource.
bool EstLibre(Cardinal ARessource, const TypeBesoin& ABesoin, const TypeCours& ACours) {
    auto& ressource = XiSy<TXiRessource>().Courant;
    TGardeCourant garde(ressource, ARessource);
    const bool groupe = TRequetesSalles().EstGroupeDeSalles(ARessource);
    const TypeGrilleOccupation occupation = CalculerOccupationRessourceCourante(false, ACours.DomaineCours);

    for (auto [semaine, salles] : ABesoin) {
        const TypeCellulesOccupation& cellules = occupation.Grilles[semaine];
        for (std::size_t place : PlacesDuCours(ACours, cellules.size())) {
            Cardinal pris = cellules[place].Valeur;
            // A single resource must be free, while a group may be shared up to its number of
            // rooms. With 5 rooms and 3 taken, a course needing 2 fits (3 + 2 = 5) and one needing
            // 3 does not. The sum is made in 64 bits so that it can't wrap.
            if (pris && (!groupe || Int64(pris) + salles > ressource.Contenu.NombreSalles))
                return false;
        }
    }
    return true;
}

bool EstPlacable(Cardinal ANumero, const TypeCours& ACours) {
    for (const auto& [ressource, besoin] : BesoinsDuCours(ANumero, ACours.DomaineCours)) {
        if (!EstLibre(ressource, besoin, ACours))
            return false;
    }
    return true;
}

// The new weeks are set before the test, which reads them from the copy. A failed course keeps
// these weeks but loses its place. A parent skips the occupation test, yet still fails when its
// duration is not positive.
void Replacer(TXiCours& ATable, Cardinal ANumero, const TypeInfosPositionCours& APosition) {
    const Integer sansPlace = GrilleSy().NbPlacesGrille();
    TypeCours cours = ATable.GetArticleOuErreur(ANumero);
    const bool pere = cours.ParenteCours == CoursPere;  // which has no place of its own: its parts have
    cours.DomaineCours = APosition.Domaine;
    cours.Place = pere ? sansPlace : APosition.Place;

    bool place = pere || (cours.Place != sansPlace && EstPlacable(ANumero, cours));
    if (!place || cours.Duree <= 0) {
        cours.Etat = EnEchec;
        cours.Place = sansPlace;
    }
    ATable.Modifier(ANumero, cours);
}

}  // namespace

void ReplacerCours(TNetBase& ANetBase) {
    TBaseXi& base = ANetBase.BaseXi();
    // Outside a grid conversion there are no recorded positions, and the loop then rewrites just
    // the courses of zero duration.
    const auto* conversion =
        ANetBase.EstDansEtat(ENB_ConversionGrille) ? base.Objet<TDonneePourConversionGrilleHoraire>() : nullptr;
    TXiCours& table = base.Xi<TXiCours>();
    for (Cardinal numero : table.TousLesNumeros()) {
        const TypeCours& cours = table.GetArticleOuErreur(numero);
        if (conversion && EstEtatPlace(cours.Etat)) {
            if (const TypeInfosPositionCours* position = conversion->GetInfosDeReplacement(cours.Ident))
                Replacer(table, numero, *position);
        } else if (cours.Duree == 0) {
            table.Modifier(numero, TypeCours(cours));
        }
    }
}
