/*
 * Answers which resources take part in a course, in which weeks and how often, by reading the
 * relation table, and weighs two courses against each other for compaction. A resource can have
 * several relations with one course, so a relation is matched across courses by resource and rank,
 * not by number. The functions named for the current course, and the callbacks, read the current
 * records when they run, so the caller must have set those first.
 */
#include "rules/courses/SupRelationCours.h"

#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "platform/text/Texte.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/resources/Requetes_LiensPartie.h"
#include "rules/resources/Requetes_Ressources.h"
#include "rules/resources/Requetes_Salles.h"
#include "rules/walkers/ParcoursRessources.h"

namespace {

// Ranks start at 1 and the array at 0: with relations 14 and 20, rank 2 gives 20. A rank below 1
// or past the end gives 0.
Cardinal RelationDeRang(Cardinal ACours, Cardinal ARessource, Integer ARang) {
    TableauCardinal relations = XiSy<TXiRelationCours>().RelationsRessourceCours(ACours, ARessource);
    return ARang >= 1 && ARang <= std::ssize(relations) ? relations[std::size_t(ARang - 1)] : 0;
}

// Takes resource and rank from the given relation and looks them up in the other course. A
// relation that doesn't exist has rank 0, so the answer is 0 as well.
Cardinal RelationHomologue(Cardinal ARelation, Cardinal ACours) {
    return RelationDeRang(ACours, XiSy<TXiRelationCours>().GetArticleOuVide(ARelation).NumeroRessource,
                          RangRelationCours(ARelation));
}

// What a resource contains, or the class of a part.
TableauCardinal ComposantesOuMere(Cardinal ARessource) {
    if (EstGenrePartie(XiSy<TXiRessource>().GenreRessource(ARessource)))
        return {TRequetesRessources().RessourceMere(ARessource)};
    return TRequetesRessources().ListeComposantes(ARessource, false);
}

TypeEnsembleCardinal RessourcesAssociees(Cardinal ARessource, bool AAvecComposantes, bool AAvecLiens) {
    const auto& ressources = XiSy<TXiRessource>();
    TypeGenreRessource genre = ressources.GenreRessource(ARessource);
    TypeEnsembleCardinal associees = {ARessource};
    if (AAvecComposantes && (genre != Salle || TRequetesSalles().EstGroupeDeSalles(ARessource))) {
        for (Cardinal composante : ComposantesOuMere(ARessource)) {
            associees.Add(composante);
            // A group is followed one level further: a component that is a part brings its class,
            // and another one brings what it contains.
            if (genre == Groupe)
                associees.Add(ComposantesOuMere(composante));
        }
    }
    if (AAvecLiens && genre != Classe) {
        for (Cardinal associee : associees) {
            if (EstGenrePartie(ressources.GenreRessource(associee)))
                associees.Add(TRequetesLiensPartie().ListeRessourcesLiees(associee, true, false));
        }
    }
    return associees;
}

// Two different states still count as equal when both are placed or both are not, but NonPlacable
// equals only itself.
bool EtatsEquivalents(TypeEtatCours A, TypeEtatCours B) {
    return A == B || (EstEtatPlace(A) == EstEtatPlace(B) && A != NonPlacable && B != NonPlacable);
}

// Equal counts make a one-way check enough: each relation of the first course has its own pair of
// resource and rank, so no two of them can match the same relation of the second.
bool MemesRelations(Cardinal ACours1, Cardinal ACours2) {
    const auto& relations = XiSy<TXiRelationCours>();
    TableauCardinal duPremier = relations.RelationsDuCours(ACours1);
    return duPremier.size() == relations.RelationsDuCours(ACours2).size() &&
           std::ranges::all_of(duPremier, [&](Cardinal ARelation) {
               const TypeRelationCours* homologue = relations.GetArticle(RelationHomologue(ARelation, ACours2));
               return homologue && homologue->DomaineRelation == relations.GetArticle(ARelation)->DomaineRelation;
           });
}

}  // namespace

Cardinal ChercherRelationCours(Cardinal ACours, Cardinal ARessource) {
    return XiSy<TXiRelationCours>().ParRessourceCours.Chercher({.NumeroRessource = ARessource, .NumeroCours = ACours});
}

// The rank is the position in the list that RelationDeRang indexes, so both must keep to the same
// order. It is 0 for a relation that doesn't exist.
Integer RangRelationCours(Cardinal ARelation) {
    const auto& xi = XiSy<TXiRelationCours>();
    const TypeRelationCours* relation = xi.GetArticle(ARelation);
    if (!relation)
        return 0;
    TableauCardinal relations = xi.RelationsRessourceCours(relation->NumeroCours, relation->NumeroRessource);
    return Integer(std::ranges::find(relations, ARelation) - relations.begin() + 1);
}

bool AccederRelationCoursParRang(Cardinal ACours, Cardinal ARessource, Integer ARang) {
    return AccederSiExiste(XiSy<TXiRelationCours>(), RelationDeRang(ACours, ARessource, ARang));
}

bool AccederRelationHomologue(Cardinal ACours) {
    auto& relations = XiSy<TXiRelationCours>();
    return AccederSiExiste(relations, RelationHomologue(relations.Courant.Numero(), ACours));
}

bool AccederRelationHomologueCoursCourant() {
    return AccederRelationHomologue(XiSy<TXiCours>().Courant.Numero());
}

bool RessourcePresenteDansCours(Cardinal ARessource, Cardinal ACours, TypeDomaine ADomaine, bool AAvecDomaineCours) {
    const TypeRessource* ressource = XiSy<TXiRessource>().GetArticle(ARessource);
    const TypeCours* cours = XiSy<TXiCours>().GetArticle(ACours);
    if (!ressource || ressource->Genre == Groupe || !cours)
        return false;
    // The asked weeks are narrowed before the relation is looked at: for a fixed course in weeks 3
    // and 4, asking for weeks 1 to 10 leaves 3 and 4, and a relation covering only week 5 gives
    // false.
    if (!cours->CoursMobile || (AAvecDomaineCours && EstEtatPlace(cours->Etat)))
        ADomaine = ADomaine * cours->DomaineCours;
    return !ADomaine.EstDisjoint(
        XiSy<TXiRelationCours>().GetArticleOuVide(ChercherRelationCours(ACours, ARessource)).DomaineRelation);
}

// Course and weeks are copied into the callback, while the resource is read at each call, so one
// callback serves a whole walk over resources.
TypeRappel RessourceCourantePresenteDansCours(Cardinal ACours, TypeDomaine ADomaine) {
    return [=] { return RessourcePresenteDansCours(XiSy<TXiRessource>().Courant.Numero(), ACours, ADomaine, false); };
}

bool RessourceDansCoursSurDomaine(Cardinal ARessource, Cardinal ACours, TypeDomaine ADomaine) {
    return !XiSy<TXiRelationCours>()
                .DomaineRessourceCours(ACours, ARessource)
                .EstDisjoint(ADomaine * XiSy<TXiCours>().DomaineEffectif(ACours));
}

TypeDomaine DomainePresenceRessourceDansCours(Cardinal ARessource, Cardinal ACours, bool AAvecDomaineCours,
                                              bool AAvecComposantes, bool AAvecLiens) {
    TypeDomaine semaines;
    for (Cardinal ressource : RessourcesAssociees(ARessource, AAvecComposantes, AAvecLiens))
        semaines.AjouterDomaine(XiSy<TXiRelationCours>().DomaineRessourceCours(ACours, ressource));
    const TypeCours& cours = XiSy<TXiCours>().GetArticleOuVide(ACours);
    return semaines * (AAvecDomaineCours ? cours.DomaineCours : cours.DomainePotentiel);
}

Integer NombrePublicsDuCours(Cardinal ACours) {
    auto relations = XiSy<TXiRelationCours>().ParCoursGenreRessource.ListeArticles({.NumeroCours = ACours}, 1);
    return Integer(std::ranges::count_if(
        relations, [](const auto* ARelation) { return GenresClassesEtParties.Contient(ARelation->Genre); }));
}

Integer NombreRessourcesEffectivesDuCoursCourant() {
    const auto& cours = XiSy<TXiCours>().Courant;
    auto relations = XiSy<TXiRelationCours>().ParCoursGenreRessource.ListeArticles({.NumeroCours = cours.Numero()}, 1);
    // In a fixed course a relation counts only if it shares a week with the course; in a mobile
    // one the weeks are not looked at.
    return Integer(std::ranges::count_if(relations, [&](const auto* ARelation) {
        return ARelation->Genre != Groupe &&
               (cours.Contenu.CoursMobile || !ARelation->DomaineRelation.EstDisjoint(cours.Contenu.DomaineCours));
    }));
}

TypeIntegerParSemaine OccupationSalleParSemaine(Cardinal ASalle, Cardinal ACours) {
    TypeIntegerParSemaine occupation;
    for (Cardinal relation : RelationsDeLaSalleOuDeSesSalles(ASalle, ACours)) {
        // Each relation adds one in each of its weeks: if two rooms of a group both have week 5,
        // week 5 ends at 2.
        for (Cardinal semaine : XiSy<TXiRelationCours>().GetArticle(relation)->DomaineRelation)
            ++occupation[semaine];
    }
    return occupation;
}

TableauCardinal RelationsDeLaSalleOuDeSesSalles(Cardinal ASalle, Cardinal ACours) {
    const auto& relations = XiSy<TXiRelationCours>();
    // A relation is kept if its room is the one asked for or has it as its mother, so a single
    // room and a group need no separate case.
    return relations.Selectionner(relations.RelationsDuCoursDeGenre(ACours, Salle),
                                  [&](const TypeRelationCours& ARelation) {
                                      return ARelation.NumeroRessource == ASalle ||
                                             TRequetesRessources().RessourceMere(ARelation.NumeroRessource) == ASalle;
                                  });
}

TypeRappel CollecterRessourcesDuCoursCourant(TypeEnsembleCardinal& ARessources, TypeDomaine ADomaine) {
    // The set is captured by reference and must outlive the callback. Nothing empties it, so the
    // resources add up from course to course.
    return [&ARessources, ADomaine] {
        Cardinal cours = XiSy<TXiCours>().Courant.Numero();
        ARessources.Add(
            TRequetesCours().ListeRessourcesDuCoursSurDomaine(cours, ADomaine, TypeListeGenreRessource::Tout()));
        return false;
    };
}

// An empty answer also comes back when either course doesn't exist, so a caller that needs the
// distinction must check first. The two courses aren't interchangeable: the state of the second
// decides whether place and weeks are compared, and its mobility whether relations are.
TypeEnsembleCompactabilite ComparerCoursPourCompactage(Cardinal ACours1, Cardinal ACours2,
                                                       Ensemble<TypeCritereCompactage> ACriteres) {
    const auto& xiCours = XiSy<TXiCours>();
    const TypeCours* a = xiCours.GetArticle(ACours1);
    const TypeCours* b = xiCours.GetArticle(ACours2);
    if (!a || !b)
        return {};

    constexpr TypeEnsembleCompactabilite Incomparables = {NonCompactable, NonEvaluable};
    auto memo = [&](Cardinal ACours) { return xiCours.TexteMemo(ACours, MemoSurUneLigne, u" "); };
    // The order of the rows matters, since the first asked criterion that differs decides alone:
    // with duration and memo both different, the answer is Incomparables. Every row is evaluated
    // before the loop starts, so the memo row tests its criterion itself and reads the texts only
    // on demand.
    const std::tuple<TypeCritereCompactage, bool, TypeEnsembleCompactabilite> differences[] = {
        {ccDuree, a->Duree != b->Duree, Incomparables},
        {ccMatiere, a->NumeroMatiere != b->NumeroMatiere, Incomparables},
        {ccTypologie, a->NumeroTypologie != b->NumeroTypologie, {NonCompactable}},
        {ccPonderation, a->NumeroPonderation != b->NumeroPonderation, {NonCompactable}},
        {ccPonderationT2, a->NumeroPonderationT2 != b->NumeroPonderationT2, {NonCompactable}},
        {ccProtection, a->Protection != b->Protection, {NonCompactable}},
        {ccProprietaire, a->Proprietaire != b->Proprietaire, {NonCompactable}},
        {ccMemo, ACriteres.Contient(ccMemo) && ComparerSansCasse(memo(ACours1), memo(ACours2)) != 0, {NonCompactable}},
        {ccSite, a->NumeroSite != b->NumeroSite, {NonCompactable}},
        {ccMobilite, a->CoursMobile != b->CoursMobile, {NonCompactable}},
        {ccFractionnement, a->Fractionnement != b->Fractionnement, {NonCompactable}},
        {ccEtat, !EtatsEquivalents(a->Etat, b->Etat), {NonIdentique}},
        {ccPlace, EstEtatPlace(b->Etat) && a->Place != b->Place, {NonIdentique}},
        {ccDomaine, EstEtatPlace(b->Etat) && !a->DomaineCours.EstDisjoint(b->DomaineCours), {NonIdentique}},
    };
    TypeEnsembleCompactabilite resultat;
    for (const auto& [critere, different, consequence] : differences) {
        if (resultat.EstVide() && different && ACriteres.Contient(critere))
            resultat = consequence;
    }
    // Unlike the rows above, this adds to an earlier difference instead of giving way to it:
    // NonIdentique ends up beside NonCompactable and NonEvaluable.
    if (ACriteres.Contient(ccRelations) && b->CoursMobile && !MemesRelations(ACours1, ACours2))
        resultat = resultat + Incomparables;
    return resultat;
}
