/*
 * Measures how many rooms a room group needs and judges a new room count against it. The functions
 * share the current records: VerifierModificationNombreSalles makes the room current, the walks
 * then move through its courses, and the measures read whichever course the walk has reached. A
 * measure is therefore meaningful only while the right resource, and for some the right course, is
 * current.
 */
#include "rules/resources/SupPartition.h"

#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/resources/TableSy_Partition.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/staff/TableSy_RelationLogisticienSalle.h"
#include "rules/courses/SupCours.h"
#include "rules/courses/SupRelationCours.h"
#include "rules/grids/PlacesDeLaGrille.h"
#include "rules/grids/SupOccupation.h"
#include "rules/grids/TableauDomaine.h"
#include "rules/resources/Requetes_Salles.h"
#include "rules/walkers/ParcoursCours.h"
#include "rules/walkers/ParcoursRessources.h"

namespace {

// The greatest answer of the function over the courses of the current resource.
Integer MaximumSurLesCours(auto AMesurer) {
    Integer maximum = 0;
    // Answering false keeps the walk going to the last course; without courses the maximum stays
    // 0.
    ParcourirCoursDeRessourceCourante({}, [&] {
        maximum = std::max(maximum, AMesurer());
        return false;
    });
    return maximum;
}

bool DeuxCoursSeChevauchent() {
    // Holds, for each place of the grid, the weeks already taken by the relations visited so far.
    TTableauDomaine prises(GrilleSy().NbPlacesGrille());
    return ParcourirCoursDeRessourceCourante({.ParRelation = true}, [&] {
        const TypeCours& cours = XiSy<TXiCours>().Courant.Contenu;
        if (!ADesSeances(cours))
            return false;
        // Only weeks common to the course and its relation count: a course in weeks 1 to 10 with a
        // relation in weeks 5 to 15 takes 5 to 10.
        TypeDomaine semaines = cours.DomaineCours * XiSy<TXiRelationCours>().Courant.Contenu.DomaineRelation;
        TableauCardinal places;
        for (std::size_t place : PlacesDuCours(cours, std::size_t(prises.GetCount())))
            places.push_back(Cardinal(place));
        // The test must precede Ajouter, or each course would overlap itself. If place 12 is taken
        // in weeks 1 to 5, a course on places 12 and 13 in weeks 5 to 8 overlaps in week 5, and
        // true ends the walk.
        bool chevauche = !prises.DomaineAuxIndices(places).EstDisjoint(semaines);
        prises.Ajouter(semaines, places);
        return chevauche;
    });
}

TypeModificationNombreSalles VerifierReductionAUneSalle() {
    // The order settles which refusal is given when several apply. A single component isn't
    // refused.
    if (NombreComposantesRessourceCourante() >= 2)
        return nsGroupeNonVide;
    if (MaximumSurLesCours([] { return NombreAffectationsSalleCoursCourant(DomaineAnnee); }) > 1)
        return nsPlusDUneSalleUtilisee;
    return DeuxCoursSeChevauchent() ? nsPlusDUneSalleSimultanee : nsDevientSalle;
}

}  // namespace

Integer NombreAffectationsSalleCoursCourant(TypeDomaine ADomaine) {
    TypeIntegerParSemaine parSemaine;
    for (const auto& relation : XiSy<TXiRelationCours>().RelationsEtDomainesRessourceCours(
             XiSy<TXiCours>().Courant.Numero(), XiSy<TXiRessource>().Courant.Numero())) {
        // Relations in weeks 1 to 10 and 8 to 12 give 2 in weeks 8 to 10, so the answer is 2 and
        // not the total over the year.
        for (Cardinal semaine : relation.Domaine* ADomaine)
            ++parSemaine[semaine];
    }
    return std::ranges::max(parSemaine.Valeurs);
}

Integer OccupationGroupeDeSallesParSemaine(Cardinal AGroupe, TypeDomaine ADomaine, TypeIntegerParSemaine& AParSemaine) {
    AParSemaine = OccupationSalleParSemaine(AGroupe, XiSy<TXiCours>().Courant.Numero());
    // The array was just overwritten for the whole year; clearing the weeks outside ADomaine keeps
    // them out of both the array and the maximum.
    for (Cardinal semaine : DomaineAnnee - ADomaine)
        AParSemaine[semaine] = 0;
    return std::ranges::max(AParSemaine.Valeurs);
}

Integer NombreSallesDuGroupeDansCoursCourant(Cardinal AGroupe) {
    // Weeks play no part: two relations in different weeks count as 2.
    return Integer(RelationsDeLaSalleOuDeSesSalles(AGroupe, XiSy<TXiCours>().Courant.Numero()).size());
}

Integer NombreSallesLiees(Cardinal ASalle) {
    return TRequetesSalles().SallesDuGroupe(ASalle).Count();
}

Cardinal OccupationMaxSurPlaces(TypeDomaine ADomaine, Integer APlaceDebut, Integer APlaceFin) {
    TypeCellulesOccupation cellules = CalculerDisponibiliteRessource(ADomaine);
    Cardinal maximum = 0;
    // The number of cells bounds the places, and an empty range leaves 0.
    for (std::size_t place : PlacesEntre(APlaceDebut, APlaceFin, cellules.size()))
        maximum = std::max(maximum, Cardinal(cellules[place].Valeur));
    return maximum;
}

Integer NombreMinimalSallesDuGroupe() {
    Cardinal groupe = XiSy<TXiRessource>().Courant.Numero();
    TypeIntegerParSemaine parSemaine;
    Integer dansUnCours =
        MaximumSurLesCours([&] { return OccupationGroupeDeSallesParSemaine(groupe, DomaineAnnee, parSemaine); });
    Integer enMemeTemps = Integer(OccupationMaxSurPlaces(DomaineAnnee, 0, GrilleSy().DernierePlaceGrille()));
    // Each figure is a floor of its own: with 3 linked rooms, 2 used in one course and 4 busy at
    // once, the group needs 4.
    return std::max({NombreSallesLiees(groupe), dansUnCours, enMemeTemps});
}

bool PartitionExiste(Cardinal AClasse, const Chaine& ANom) {
    return XiSy<TXiPartition>().PartitionDeNom(AClasse, ANom);
}

TypeModificationNombreSalles VerifierModificationNombreSalles(Cardinal ASalle, Integer ANombre) {
    auto& salle = XiSy<TXiRessource>().Courant;
    // Must come before Contenu is read and before the checks below, which all work on the current
    // resource.
    TGardeCourant garde(salle, ASalle);
    if (salle.Contenu.Genre != Salle)
        return nsPasUneSalle;
    Integer actuel = salle.Contenu.NombreSalles;
    // Both 0 and 1 mean a single room, before and after the change.
    if (actuel < 2) {
        if (ANombre < 2)
            return nsSansEffet;
        if (TRequetesSalles().GroupeDeSalles(ASalle))
            return nsDansUnGroupe;
        // nsDevientGroupeAvecLogisticiens comes last in the enumeration, outside the range of
        // refusals: the change is allowed, but the caller learns of the logisticians.
        return XiSy<TXiRelationLogisticienSalle>().LogisticiensDeLaSalle(ASalle).empty()
                   ? nsDevientGroupe
                   : nsDevientGroupeAvecLogisticiens;
    }
    if (ANombre >= actuel)
        return ANombre > actuel ? nsAugmente : nsSansEffet;
    // Has to come before the minimum. With 5 rooms and a minimum of 3, asking for 4 or 3 gives
    // nsDiminue, 2 gives nsTropFaible, and 1 goes through the checks for a single room.
    if (ANombre < 2)
        return VerifierReductionAUneSalle();
    return ANombre < NombreMinimalSallesDuGroupe() ? nsTropFaible : nsDiminue;
}
