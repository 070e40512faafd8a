/*
 * Reaches, walks and sums up the family of a course through the relation table that links parents
 * to children. The walks go through the relations and call back for each course, while the queries
 * work on lists of numbers and unite the weeks of the courses that pass a filter. Only
 * MettreAJourDomainesCoursFils writes to the course table; the functions that move or walk change
 * which record is current.
 */
#include "rules/courses/SupRelationParenteCours.h"

#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_RelationParenteCours.h"
#include "rules/courses/Requetes_Cours.h"

namespace {

Cardinal CoursCourant() {
    return XiSy<TXiCours>().Courant.Numero();
}

const TypeCours& Lire(Cardinal ACours) {
    return XiSy<TXiCours>().GetArticleOuVide(ACours);
}

// 0 for a simple course.
Cardinal PereDe(Cardinal ACours) {
    return XiSy<TXiCours>().Existe(ACours) && Lire(ACours).ParenteCours != CoursSimple
               ? TRequetesCours().CoursPere(ACours)
               : 0;
}

TableauCardinal Fils(Cardinal ACours) {
    return XiSy<TXiCours>().FiltrerNumerosExistants(TRequetesCours().ListeCoursFils(ACours));
}

TableauCardinal Freres(Cardinal ACours) {
    return Lire(ACours).ParenteCours == CoursFils ? TRequetesCours().ListeCoursFreres(ACours) : TableauCardinal();
}

bool EstPlace(const TypeCours& ACours) {
    return EstEtatPlace(ACours.Etat);
}

bool EstFixeEtNonPlace(const TypeCours& ACours) {
    return !EstPlace(ACours) && !ACours.CoursMobile;
}

TypeDomaine SemainesDe(const TableauCardinal& ACours, bool (*AFiltre)(const TypeCours&)) {
    TypeDomaine semaines;
    for (Cardinal cours : XiSy<TXiCours>().Selectionner(ACours, AFiltre))
        semaines.AjouterDomaine(Lire(cours).DomaineCours);
    return semaines;
}

// The excluded child is skipped by answering false, which lets the walk go on, as a callback's
// false does. Passing 0 excludes nobody.
bool ParcourirFilsDe(Cardinal APere, Cardinal AExclu, const TypeRappel& ARappel) {
    auto& relations = XiSy<TXiRelationParenteCours>();
    return ParcourirCle(relations, relations.ParPereFils, {.NumeroCoursPere = APere}, 1, [&] {
        Cardinal fils = relations.Courant.Contenu.NumeroCoursFils;
        return fils != AExclu && Visiter(XiSy<TXiCours>(), fils, ARappel);
    });
}

}  // namespace

TableauCardinal TRelationParenteCours::Liste(Cardinal ACours) {
    const auto& relations = XiSy<TXiRelationParenteCours>();
    TableauCardinal liste = relations.ParPereFils.ListeNumeros({.NumeroCoursPere = ACours}, 1);
    AjouterNumeros(liste, relations.ParFils.ListeNumeros({.NumeroCoursFils = ACours}));
    return liste;
}

bool AccederCoursPere() {
    auto& xiCours = XiSy<TXiCours>();
    if (!xiCours.EstCoursFils(CoursCourant()))
        return xiCours.EstCoursPere(CoursCourant());
    auto& relations = XiSy<TXiRelationParenteCours>();
    // The relation is found first because its NumeroCoursPere gives the destination; if there is
    // none, the current course stays where it is.
    return AccederSiExiste(relations, relations.ParFils.Chercher({.NumeroCoursFils = CoursCourant()})) &&
           xiCours.Courant.Acceder(relations.Courant.Contenu.NumeroCoursPere);
}

bool AccederPremierCoursFils() {
    TableauCardinal fils = Fils(CoursCourant());
    return !fils.empty() && XiSy<TXiCours>().Courant.Acceder(fils[0]);
}

Cardinal NumeroCoursPereCourant() {
    return CoursCourant() ? TRequetesCours().CoursPere(CoursCourant()) : 0;
}

bool ParcourirCoursFils(bool AAvecLuiMeme, const TypeRappel& ARappel) {
    // The number is kept before the first visit, so the walk stays with this parent whatever
    // course is current during it.
    Cardinal pere = CoursCourant();
    return (AAvecLuiMeme && Visiter(XiSy<TXiCours>(), pere, ARappel)) || ParcourirFilsDe(pere, 0, ARappel);
}

bool ParcourirCoursFreres(bool AAvecLuiMeme, const TypeRappel& ARappel) {
    Cardinal cours = CoursCourant();
    // With AAvecLuiMeme the course comes at its own turn among the siblings, not ahead of them as
    // the parent does in ParcourirCoursFils.
    return Lire(cours).ParenteCours == CoursFils && ParcourirFilsDe(PereDe(cours), AAvecLuiMeme ? 0 : cours, ARappel);
}

bool ParcourirRelationsParenteCours(const TypeRappel& ARappel) {
    TGardeCourant garde(XiSy<TXiCours>().Courant);
    return ParcourirNumeros(XiSy<TXiRelationParenteCours>(),
                            TypeEnsembleCardinal(TRelationParenteCours::Liste(CoursCourant())), ARappel);
}

Integer NombreCoursFils() {
    return TRequetesCours().CompterCoursFils(CoursCourant());
}

Integer NombreCoursFilsPlaces() {
    return Integer(XiSy<TXiCours>().Selectionner(Fils(CoursCourant()), EstPlace).size());
}

Integer NombreCoursFilsNonPlaces() {
    return Integer(Fils(CoursCourant()).size()) - NombreCoursFilsPlaces();
}

TypeDomaine DomaineCoursFilsPlaces() {
    return DomaineCoursFilsPlacesDe(CoursCourant());
}

TypeDomaine DomaineCoursFilsPlacesDe(Cardinal ACours) {
    return SemainesDe(Fils(ACours), EstPlace);
}

TypeDomaine DomaineFreresPlaces() {
    return DomaineFreresPlacesDe(CoursCourant());
}

TypeDomaine DomaineFreresPlacesDe(Cardinal ACours) {
    return SemainesDe(Freres(ACours), EstPlace);
}

TypeDomaine DomaineFreresNonPlaces() {
    return SemainesDe(Freres(CoursCourant()), EstFixeEtNonPlace);
}

TypeDomaine DomaineOccupeParFreres() {
    return DomaineOccupeParFreresDe(CoursCourant());
}

TypeDomaine DomaineOccupeParFreresDe(Cardinal ACours) {
    Cardinal original = Lire(ACours).Persistance == epLocale ? Lire(ACours).NumeroCoursCopie : ACours;
    if (Lire(original).Fractionnement == Superposable)
        return {};
    // With one sibling placed in weeks 1 and 2, a fixed unplaced one in week 3 and a mobile
    // unplaced one in week 4, the answer is weeks 1 to 3.
    return DomaineFreresPlacesDe(original) + SemainesDe(Freres(original), EstFixeEtNonPlace);
}

Integer SommeNombreSemainesFreres() {
    Integer somme = 0;
    // The counts are added, not united: siblings of 3 and 4 weeks give 7 even where their weeks
    // coincide.
    for (Cardinal frere : Freres(CoursCourant()))
        somme += Lire(frere).NombreSemaines;
    return somme;
}

// A simple course has parent 0 and so reads the empty record, here and in the next two.
TypeDomaine DomaineCoursDuPere() {
    return Lire(PereDe(CoursCourant())).DomaineCours;
}

TypeDomaine DomainePotentielDuPere() {
    return Lire(PereDe(CoursCourant())).DomainePotentiel;
}

Integer NombreSemainesDuPere() {
    return Lire(PereDe(CoursCourant())).NombreSemaines;
}

void MettreAJourDomainesCoursFils(Cardinal ACours) {
    if (!Lire(ACours).CoursMobile)
        return;
    Cardinal pere = PereDe(ACours);
    // Worked out once for the whole family, before any write; the writes change DomainePotentiel
    // alone, so they don't upset it. With a parent that may take weeks 1 to 6 and one child placed
    // in 1 and 2, weeks 3 to 6 are free: the placed child gets 1 to 6, and an unplaced one with no
    // weeks of its own gets 3 to 6.
    TypeDomaine libres = Lire(pere).DomainePotentiel - DomaineCoursFilsPlacesDe(pere);
    for (Cardinal numero : Fils(pere)) {
        TypeCours fils = Lire(numero);
        // Skips children already up to date, so that a second run writes nothing.
        if (fils.DomainePotentiel == libres + fils.DomaineCours)
            continue;
        fils.DomainePotentiel = libres + fils.DomaineCours;
        XiSy<TXiCours>().Modifier(numero, fils);
    }
}
