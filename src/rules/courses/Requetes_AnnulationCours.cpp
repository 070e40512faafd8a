/*
 * Finds cancelled courses by student, subject, resource or dates, and from a cancellation finds
 * its resources, sites and students. Searches by resource share AnnulationsDe, which intersects
 * weeks and lets a function passed by the caller reduce them further. In the other direction,
 * RessourcesExDomaineDeLAnnulation feeds the lists of rooms, teachers and sites, and ChercherEleve
 * walks the students behind its public resources. Whether the cancellation had a place decides how
 * membership is judged: on the day itself, or over whole weeks.
 */
#include "rules/courses/Requetes_AnnulationCours.h"

#include "foundation/values/Calendrier.h"
#include "foundation/values/Mathematique.h"
#include "objects/tables/courses/TableSy_AnnulationCours.h"
#include "objects/tables/courses/TableSy_RelationAnnulationCoursRessource.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/resources/TableSy_Site.h"
#include "objects/tables/staff/TableSy_Personnel.h"
#include "objects/tables/staff/TableSy_RelationLogisticienSalle.h"
#include "objects/tables/students/TableSy_RelationRessourceEleve.h"
#include "rules/courses/Requetes_Sites.h"
#include "rules/students/Requetes_Eleves.h"

namespace {

// Places run from 0, so the number of places in the grid is the first value outside it and marks a
// cancellation without one.
bool EstPlacee(const TypeAnnulationCours& AAnnulation, const TypeGrilleTemps& AGrille) {
    return AAnnulation.Place != AGrille.NbPlacesGrille();
}

// The cancellations of the resources, each with the weeks that the function leaves of those that its relation shares with
// the domain.
TypeEnsembleCardinalDomaine AnnulationsDe(const TBaseXi& ABase, const TypeEnsembleCardinal& ARessources,
                                          TypeDomaine ADomaine, auto ASemainesGardees) {
    const auto& relations = ABase.Xi<TXiRelationAnnulationCoursRessource>();
    TypeCardinalDomaineDynArray annulations;
    for (Cardinal ressource : ARessources) {
        for (const auto* relation : relations.ParRessource.ListeArticles({.NumeroRessource = ressource})) {
            // Tested first so that ASemainesGardees, which may search a student's history week by
            // week, isn't called for nothing.
            if (relation->DomaineRelation.EstDisjoint(ADomaine))
                continue;
            TypeDomaine semaines =
                relation->DomaineRelation * ADomaine * ASemainesGardees(ressource, relation->NumeroAnnulationCours);
            // The function can empty a domain that passed the first test, hence this second one.
            if (!semaines.EstVide())
                annulations.push_back({relation->NumeroAnnulationCours, semaines});
        }
    }
    return annulations;
}

}  // namespace

TypeEnsembleCardinalDomaine TRequetesAnnulationCours::ListeAnnulationsDeLEleve(Cardinal AEleve,
                                                                               TypeDomaine ADomaine) const {
    TypeEnsembleCardinal ressources = TRequetesEleves(FBase).ListeRessourcesDeLEleve(AEleve, GenresClassesEtParties);
    return ListeAnnulationsDeLElevePourRessources(AEleve, ressources, ADomaine);
}

TypeEnsembleCardinalDomaine TRequetesAnnulationCours::ListeAnnulationsDeLElevePourRessources(
    Cardinal AEleve, const TypeEnsembleCardinal& ARessources, TypeDomaine ADomaine) const {
    // The student's weeks are worked out for each resource separately, as they may have belonged
    // to one class only for part of the year.
    return AnnulationsDe(FBase, ARessources, ADomaine, [&](Cardinal ARessource, Cardinal AAnnulation) {
        return DomaineEleveDansRessourceAnnulee(AEleve, ARessource, AAnnulation);
    });
}

TypeEnsembleCardinalDomaine TRequetesAnnulationCours::ListeAnnulationsDeLaMatiere(Cardinal AMatiere,
                                                                                  TypeDomaine ADomaine) const {
    const auto& annulations = Xi<TXiAnnulationCours>();
    TypeEnsembleCardinalDomaine resultat;
    for (Cardinal numero : annulations.AnnulationsDeLaMatiere(AMatiere)) {
        TypeDomaine semaines = annulations.GetArticle(numero)->DomaineAnnulation * ADomaine;
        if (!semaines.EstVide())
            resultat.Add(TypeCardinalDomaine{numero, semaines});
    }
    return resultat;
}

TypeEnsembleCardinalDomaine TRequetesAnnulationCours::ListeAnnulationsDesRessources(
    const TypeEnsembleCardinal& ARessources, TypeDomaine ADomaine) const {
    // The whole year leaves the intersection as it is, so no week is filtered out.
    return AnnulationsDe(FBase, ARessources, ADomaine, [](Cardinal, Cardinal) { return DomaineAnnee; });
}

TypeEnsembleCardinalDomaine TRequetesAnnulationCours::ListeAnnulationsDeLaRessourceEntreDates(Cardinal ARessource,
                                                                                              TypeDomaine ADomaine,
                                                                                              TDateTime ADebut,
                                                                                              TDateTime AFin) const {
    auto debut = TMethodesCalendrier::DateEnSemaineEtJour(ADebut, Grille().PremiereDate);
    auto fin = TMethodesCalendrier::DateEnSemaineEtJour(AFin, Grille().PremiereDate);
    // The function answers all or nothing: the whole year keeps the weeks shared with ADomaine, an
    // empty domain drops the cancellation. The weeks returned are therefore not trimmed to the two
    // dates.
    return AnnulationsDe(FBase, {ARessource}, ADomaine, [&](Cardinal, Cardinal AAnnulation) {
        bool entreDates = AnnulationSurPeriode(AAnnulation, ADomaine, debut.Semaine, fin.Semaine, debut.Jour, fin.Jour);
        return entreDates ? DomaineAnnee : TypeDomaine();
    });
}

// The weeks in which the student was in the resource when the course was cancelled for it. Weeks
// count only if both the cancellation and its relation to the resource have them.
TypeDomaine TRequetesAnnulationCours::DomaineEleveDansRessourceAnnulee(Cardinal AEleve, Cardinal ARessource,
                                                                       Cardinal AAnnulation) const {
    const TypeAnnulationCours& annulation = Xi<TXiAnnulationCours>().GetArticleOuVide(AAnnulation);
    const auto& relations = Xi<TXiRelationAnnulationCoursRessource>();
    const auto& relation = relations.GetArticleOuVide(relations.RelationAnnulationRessource(AAnnulation, ARessource));
    TypeDomaine annulees = annulation.DomaineAnnulation * relation.DomaineRelation;

    TRequetesEleves eleves(FBase);
    TypeGrilleTemps grille = Grille();
    // Without a place there is no date to test, so membership is taken by whole weeks.
    if (!EstPlacee(annulation, grille))
        return annulees * eleves.DomaineEleveDansRessource(AEleve, ARessource);

    TypeDomaine resultat;
    for (Cardinal semaine : annulees) {
        // Membership can change in the middle of a week. For a course on Thursday, a student who
        // left on the Wednesday of week 5 keeps week 4 and loses week 5.
        if (eleves.EleveDansRessourceALaDate(AEleve, ARessource, DateDeLaPlace(grille, annulation.Place, semaine)))
            resultat.AjouterSemaine(semaine);
    }
    return resultat;
}

// Removes only the two edge weeks when the day falls outside them. Weeks before the first or after
// the last aren't removed here, so ADomaine must already be limited to the period.
bool TRequetesAnnulationCours::AnnulationSurPeriode(Cardinal AAnnulation, TypeDomaine ADomaine, Integer ASemaineDebut,
                                                    Integer ASemaineFin, Integer AJourDebut, Integer AJourFin) const {
    const TypeAnnulationCours& annulation = Xi<TXiAnnulationCours>().GetArticleOuVide(AAnnulation);
    TypeDomaine semaines = annulation.DomaineAnnulation;
    TypeGrilleTemps grille = Grille();
    if (EstPlacee(annulation, grille)) {
        // Brought down by one to count days from 0, like the bounds it is compared with. From day
        // 2 of week 10 to day 4 of week 12, a course on day 0 loses week 10 but keeps 11 and 12.
        // Without a place no week is removed.
        Integer jour = grille.JourDeLaPlace(annulation.Place) - 1;
        if (jour < AJourDebut)
            semaines.EnleverSemaine(Cardinal(ASemaineDebut));
        if (jour > AJourFin)
            semaines.EnleverSemaine(Cardinal(ASemaineFin));
    }
    return !semaines.EstDisjoint(ADomaine);
}

TypeEnsembleRessourceExDomaine TRequetesAnnulationCours::RessourcesExDomaineDeLAnnulation(
    Cardinal AAnnulation, TypeDomaine ADomaine, TypeListeGenreRessource AGenres) const {
    const auto& ressources = Xi<TXiRessource>();
    const auto& relations = Xi<TXiRelationAnnulationCoursRessource>();
    TypeEnsembleRessourceExDomaine resultat;
    for (const auto* relation : relations.ParAnnulation.ListeArticles({.NumeroAnnulationCours = AAnnulation})) {
        Cardinal numero = relation->NumeroRessource;
        // One shared week is enough for a resource to be kept.
        if (relation->DomaineRelation.EstDisjoint(ADomaine) || !AGenres.Contient(ressources.GenreRessource(numero)))
            continue;
        TypeGenreRessourceEx genre = GenreRessourceEnGenreRessourceEx(ressources.GetArticleOuErreur(numero).Genre);
        // The weeks are those of the whole relation, not cut to ADomaine; a caller that needs the
        // shared ones must intersect again, as ChercherEleve does.
        resultat.Add(TypeRessourceExDomaine{{genre, numero}, relation->DomaineRelation});
    }
    return resultat;
}

TypeEnsembleCardinal TRequetesAnnulationCours::ListeRessourcesAnnulees(Cardinal AAnnulation, TypeDomaine ADomaine,
                                                                       TypeListeGenreRessource AGenres) const {
    TypeEnsembleCardinal ressources;
    for (const TypeRessourceExDomaine& paire : RessourcesExDomaineDeLAnnulation(AAnnulation, ADomaine, AGenres))
        ressources.Add(paire.RessourceEx.Numero);
    return ressources;
}

bool TRequetesAnnulationCours::EstProfesseurAnnule(Cardinal AAnnulation, TypeDomaine ADomaine,
                                                   Cardinal AProfesseur) const {
    return ListeRessourcesAnnulees(AAnnulation, ADomaine, {Professeur}).Contains(AProfesseur);
}

TypeEnsembleCardinalDomaine TRequetesAnnulationCours::SitesEtDomainesDeLAnnulation(Cardinal AAnnulation,
                                                                                   TypeDomaine ADomaine) const {
    const TypeAnnulationCours& annulation = Xi<TXiAnnulationCours>().GetArticleOuVide(AAnnulation);
    // A site recorded on the cancellation takes precedence, with all the cancelled weeks, and the
    // rooms aren't consulted. ADomaine plays no part in this case.
    if (Xi<TXiSite>().Existe(annulation.NumeroSite))
        return {TypeCardinalDomaine{annulation.NumeroSite, annulation.DomaineAnnulation}};
    TypeEnsembleCardinalDomaine sites;
    // Otherwise each cancelled room contributes its site, with the weeks of that room.
    for (const auto& [salle, semaines] : RessourcesExDomaineDeLAnnulation(AAnnulation, ADomaine, {Salle}))
        sites.Add(TypeCardinalDomaine{TRequetesSites(FBase).SiteDeLaSalle(salle.Numero), semaines});
    return sites;
}

TypeEnsembleCardinal TRequetesAnnulationCours::ListeSitesDeLAnnulation(Cardinal AAnnulation,
                                                                       TypeDomaine ADomaine) const {
    TypeEnsembleCardinal sites;
    for (const TypeCardinalDomaine& site : SitesEtDomainesDeLAnnulation(AAnnulation, ADomaine))
        sites.Add(site.Numero);
    return sites;
}

TypeEnsembleCardinal TRequetesAnnulationCours::ListeElevesDeLAnnulation(Cardinal AAnnulation,
                                                                        TypeDomaine ADomaine) const {
    TableauCardinal eleves;
    // Refusing every student makes the search go through them all. One who is reached through
    // several resources is pushed several times, and the conversion to a set on return removes the
    // repeats.
    ChercherEleve(AAnnulation, ADomaine, [&](Cardinal AEleve) {
        eleves.push_back(AEleve);
        return false;
    });
    return eleves;
}

bool TRequetesAnnulationCours::ExisteEleveAvecEmailDeLAnnulation(Cardinal AAnnulation, TypeDomaine ADomaine) const {
    TRequetesEleves eleves(FBase);
    // Here the search ends at the first student with an address.
    return ChercherEleve(AAnnulation, ADomaine, [&](Cardinal AEleve) { return eleves.EleveAvecEmail(AEleve); });
}

bool TRequetesAnnulationCours::ExisteProfesseurAvecEmailDeLAnnulation(Cardinal AAnnulation, TypeDomaine ADomaine,
                                                                      Cardinal AProfesseurExclu) const {
    for (Cardinal professeur : ListeRessourcesAnnulees(AAnnulation, ADomaine, {Professeur})) {
        // The excluded teacher is skipped, not a reason to stop: another one with an address still
        // gives true.
        if (professeur != AProfesseurExclu && !Xi<TXiRessource>().EmailRessource(professeur).empty())
            return true;
    }
    return false;
}

bool TRequetesAnnulationCours::ExisteLogisticienAvecEmailDeLAnnulation(Cardinal AAnnulation,
                                                                       TypeDomaine ADomaine) const {
    for (Cardinal salle : ListeRessourcesAnnulees(AAnnulation, ADomaine, {Salle})) {
        // Logisticians aren't resources of the course; they are reached through the rooms it had.
        for (Cardinal logisticien : Xi<TXiRelationLogisticienSalle>().LogisticiensDeLaSalle(salle)) {
            if (!Xi<TXiPersonnel>().EmailPersonnel(logisticien).empty())
                return true;
        }
    }
    return false;
}

// Presents the students to AConvient until it accepts one, and returns whether it did. The same
// student can be presented more than once, so the function must bear repeats.
bool TRequetesAnnulationCours::ChercherEleve(Cardinal AAnnulation, TypeDomaine ADomaine,
                                             const std::function<bool(Cardinal AEleve)>& AConvient) const {
    const TypeAnnulationCours& annulation = Xi<TXiAnnulationCours>().GetArticleOuVide(AAnnulation);
    TypeDomaine semaines = annulation.DomaineAnnulation * ADomaine;
    TypeGrilleTemps grille = Grille();
    // Must come before the division below, which has no meaning for a grid with 0 places per day.
    TMethodesMathematique::VerifierDiviseur(grille.PlacesParJour);
    // Integer division gives the day, counted from 0: with 10 places per day, place 23 is in
    // column 2. It is used only when the cancellation has a place.
    Integer colonne = annulation.Place / grille.PlacesParJour;
    bool placee = EstPlacee(annulation, grille);

    TRequetesEleves eleves(FBase);
    const auto& sejours = Xi<TXiRelationRessourceEleve>();
    auto chercherDans = [&](Cardinal ARessource, TypeDomaine ASemaines) {
        return std::ranges::any_of(sejours.RelationsDeLaRessource(ARessource), [&](Cardinal ASejour) {
            Cardinal eleve = sejours.GetArticle(ASejour)->NumeroEleve;
            // Giving the same column as start and end restricts the test to the day of the course;
            // without a place, the weeks alone decide. AConvient is called only for students who
            // pass.
            bool concerne = placee ? eleves.EleveDansRessourceSurPeriode(eleve, ARessource, ASemaines, colonne, colonne)
                                   : eleves.EleveDansRessourceSurDomaine(eleve, ARessource, ASemaines);
            return concerne && AConvient(eleve);
        });
    };
    for (const auto& [annulee, presence] : RessourcesExDomaineDeLAnnulation(AAnnulation, semaines, GenresPublic)) {
        // Only a course without a place reaches the students of a group's classes.
        for (Cardinal ressource :
             placee ? TypeEnsembleCardinal{annulee.Numero} : eleves.RessourcesPortantLesEleves(annulee.Numero)) {
            // Presence covers the whole relation, so it is cut again to the cancelled weeks that
            // the caller asked about. Returning here ends both loops.
            if (chercherDans(ressource, semaines * presence))
                return true;
        }
    }
    return false;
}
