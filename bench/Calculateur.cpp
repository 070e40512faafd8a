// Every place of the week for a course of ten resources, which have as many sessions in a small planning as in a large one:
// the two times should be close, and small beside that of the plain reading of the rules by which the tests check the calculator.
// And the rooms that are free on a day, beside a plain pass over their courses.
#include "../tests/calculator/LectureNaive.h"
#include "../tests/objects/PlanningDEssai.h"
#include "calculator/RecherchePlace.h"
#include "calculator/RessourcesLibres.h"

#include <benchmark/benchmark.h>

namespace {

// Builds plannings in memory and times two questions on them, each beside a plain reading.
// RemplirSemaine gives its resources 20 courses of 15 weeks, 300 sessions, and both planning types
// are filled through it. The course to place is kept in the planning's Cours and put either to the
// calculator or to TLectureNaive. The rooms of Salles are either asked for through
// ListeRessourcesLibresParPlace or walked through their relations and courses. The building stands
// before each timed loop, so it doesn't count.
constexpr Cardinal CoursParRessource = 20;
constexpr Cardinal SemainesParCours = 15;

TypeDomaine Semestre() {
    TypeDomaine semaines;
    semaines.AjouterIntervalle(1, SemainesParCours);
    return semaines;
}

// Placed one after the other.
void RemplirSemaine(PlanningDEssai& APlanning, const TableauCardinal& ARessources) {
    // The courses start at 0, 4, 8 and so on up to 76 and last 3 places, which leaves a single
    // free place after each: 3, 7, 11.
    for (Cardinal i = 0; i < CoursParRessource; ++i) {
        Cardinal cours = APlanning.AjouterCours([&](TypeCours& ACours) {
            ACours.ParenteCours = CoursSimple;
            ACours.Etat = Pose;
            ACours.Place = Integer(4 * i);
            ACours.Duree = 3;
            ACours.NumeroMatiere = 1;
            ACours.DomaineCours = ACours.DomainePotentiel = Semestre();
            ACours.NombreSemaines = SemainesParCours;
        });
        for (Cardinal ressource : ARessources)
            APlanning.AjouterAuCours(cours, ressource, Semestre());
    }
}

struct Ressources : PlanningDEssai {
    explicit Ressources(Cardinal ASeances) {
        TableauCardinal ressources;
        // Each resource brings 20 * 15 = 300 sessions, so 3'000 makes 10 resources and 300'000
        // makes 1,000.
        for (Cardinal seances = 0; seances < ASeances; seances += CoursParRessource * SemainesParCours) {
            // The 300 is the step of the loop and must follow the two constants: the quotient then
            // counts the resources, and the three genres alternate.
            TypeGenreRessource genre = TypeGenreRessource(seances / 300 % 3 == 0   ? Professeur
                                                          : seances / 300 % 3 == 1 ? Classe
                                                                                   : Salle);
            ressources.push_back(AjouterRessource(genre));
            // A copy is changed and handed back through ModifierArticle, rather than the record
            // that the table holds.
            TypeRessource ressource = *Xi<TXiRessource>().GetArticle(ressources.back());
            ressource.MaxHeuresJour = 12;
            ressource.MaxHeuresHebdo = 70;
            Xi<TXiRessource>().ModifierArticle(ressources.back(), ressource);
            RemplirSemaine(*this, {ressources.back()});
        }
        // The course has ten resources whatever the size; the others only fill the tables. With
        // fewer than ten, resize would add zeros as numbers, so ASeances mustn't go below 2,701.
        ressources.resize(10);
        Cours = CreerCoursProvisoire(1, 4, Semestre(), ressources);
    }
    TypeCoursEvalue Cours;
};

void PlacesDUnCours(benchmark::State& AEtat) {
    Ressources planning(Cardinal(AEtat.range(0)));
    TValPlaces places(GrilleSy().NbPlacesGrille());
    TDiagnostics diagnostics;
    for (auto _ : AEtat)
        benchmark::DoNotOptimize(CalculerValPlacesEtDiagnostics(planning.Cours, {}, &places, &diagnostics));
}
BENCHMARK(PlacesDUnCours)->Arg(3'000)->Arg(300'000)->Unit(benchmark::kMicrosecond);

// The courses of the ten resources are at hand: only the questions are timed.
void PlacesDUnCoursLuesNaivement(benchmark::State& AEtat) {
    Ressources planning(3'000);
    TLectureNaive lecture(planning.Cours, Semestre());
    const TypeGrilleTemps grille = GrilleSy();
    for (auto _ : AEtat) {
        // Each place is put to each rule of the range with a call of its own, as a day and a rank
        // in that day: with 20 places a day, place 47 is day 2, rank 7.
        for (Integer place = 0; place < grille.NbPlacesGrille(); ++place) {
            for (Integer regle = cSuperposition; regle <= cRecreation; ++regle)
                benchmark::DoNotOptimize(
                    lecture.Refus(TypeContrainte(regle), place / grille.PlacesParJour, place % grille.PlacesParJour));
        }
    }
}
BENCHMARK(PlacesDUnCoursLuesNaivement)->Unit(benchmark::kMicrosecond);

constexpr Cardinal NombreSalles = 2'000;

struct Salles : PlanningDEssai {
    Salles() {
        for (Cardinal i = 0; i < NombreSalles; ++i) {
            Numeros.push_back(AjouterRessource(Salle));
            RemplirSemaine(*this, {Numeros.back()});
        }
    }
    TableauCardinal Numeros;
};

void SallesLibresUnJour(benchmark::State& AEtat) {
    Salles salles;
    // Between 20 and 39 each room has courses at 20, 24, 28, 32 and 36. The places left, 23, 27,
    // 31, 35 and 39, are never two in a row for the Duree of 2.
    for (auto _ : AEtat)
        benchmark::DoNotOptimize(ListeRessourcesLibresParPlace(
            {.Ressources = salles.Numeros, .Duree = 2, .Domaine = {3}, .PremierePlace = 20, .DernierePlace = 39}));
}
BENCHMARK(SallesLibresUnJour)->Unit(benchmark::kMillisecond);

void ParcourirLesCoursDesSalles(benchmark::State& AEtat) {
    Salles salles;
    const auto& relations = salles.Xi<TXiRelationCours>();
    const auto& lesCours = salles.Xi<TXiCours>();
    for (auto _ : AEtat) {
        Integer occupees = 0;
        for (Cardinal salle : salles.Numeros) {
            for (const auto* relation : relations.ParRessourceCours.ListeArticles({.NumeroRessource = salle}, 1)) {
                const TypeCours& cours = *lesCours.GetArticle(relation->NumeroCours);
                // The same week and places as in SallesLibresUnJour, since 20 / 20 and 39 / 20
                // both give 1. Five courses of 3 places pass in each room, 30,000 places in all;
                // they are added up, and no free room is named.
                if (relation->DomaineRelation.Contient(3) && EstEtatPlace(cours.Etat) && cours.Place / 20 == 1)
                    occupees += cours.Duree;
            }
        }
        benchmark::DoNotOptimize(occupees);
    }
}
BENCHMARK(ParcourirLesCoursDesSalles)->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
