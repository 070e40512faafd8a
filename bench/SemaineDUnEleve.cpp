// A student's week, with what each course box asks. His own courses are the same in a small planning and in a large one,
// where one subject is taught to every class: the two times should be close.
#include "../tests/objects/PlanningDEssai.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_RelationRessourceEleve.h"
#include "rules/courses/Requetes_AnnulationCours.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/courses/RoutinesCours.h"
#include "rules/courses/SupCours.h"
#include "rules/students/Requetes_Eleves.h"
#include "rules/walkers/ParcoursCours.h"

#include <benchmark/benchmark.h>

namespace {

constexpr Cardinal CoursParClasse = 20;
constexpr Cardinal SemainesParCours = 15;

// A class with a teacher of its own. One of its courses in four is in the subject that all share.
Cardinal AjouterClasse(PlanningDEssai& APlanning, Cardinal AAutreMatiere) {
    TypeDomaine semaines;
    semaines.AjouterIntervalle(1, SemainesParCours);
    Cardinal classe = APlanning.AjouterRessource(Classe);
    Cardinal professeur = APlanning.AjouterRessource(Professeur);
    for (Cardinal i = 0; i < CoursParClasse; ++i) {
        Cardinal cours = APlanning.AjouterCours([&](TypeCours& ACours) {
            ACours.ParenteCours = CoursSimple;
            ACours.Etat = Pose;
            ACours.Place = Integer(4 * i);
            ACours.NumeroMatiere = i % 4 ? AAutreMatiere : 1;
            ACours.DomaineCours = semaines;
            ACours.DomainePotentiel = semaines;
        });
        APlanning.AjouterAuCours(cours, classe, semaines);
        APlanning.AjouterAuCours(cours, professeur, semaines);
    }
    return classe;
}

// The sum of the ranks of its sessions.
Cardinal LireSemaine(Cardinal AEleve, Cardinal ASemaine) {
    Cardinal rangs = 0;
    for (Cardinal ressource : TRequetesEleves().ListeRessourcesDeLEleve(AEleve, GenresPublic)) {
        for (Cardinal cours : ListeCoursDeRessource(ressource, {.Domaine = {ASemaine}}, true, AEleve)) {
            rangs += TCours::GetDatesEtNbrSeances(cours, ASemaine, TNOS_FonctionDuService);
            benchmark::DoNotOptimize(
                TCours::GetCouleurPersonnalisee(cours, {EleveEx, AEleve}, ACP_Matiere, {ASemaine}));
            for (Cardinal professeur :
                 TRequetesCours().ListeRessourcesDuCoursSurDomaine(cours, {ASemaine}, {Professeur}))
                benchmark::DoNotOptimize(NumeroSeance(cours, ASemaine, professeur));
        }
    }
    benchmark::DoNotOptimize(TRequetesAnnulationCours().ListeAnnulationsDeLEleve(AEleve, {ASemaine}));
    return rangs;
}

void SemaineDUnEleve(benchmark::State& AEtat) {
    PlanningDEssai planning;
    Cardinal autreMatiere = planning.Ajouter<TXiMatiere>({.Libelle = u"Chimie"});
    Cardinal classe = 0;
    for (Int64 seances = 0; seances < AEtat.range(0); seances += CoursParClasse * SemainesParCours)
        classe = AjouterClasse(planning, autreMatiere);
    Cardinal eleve = planning.Ajouter<TXiEleve>({.Nom = u"Aubert"});
    planning.Ajouter<TXiRelationRessourceEleve>(
        {.GenreRessource = Classe, .NumeroRessource = classe, .NumeroEleve = eleve});

    AEtat.counters["rangs"] = LireSemaine(eleve, 10);  // which also places the indexes
    for (auto _ : AEtat)
        benchmark::DoNotOptimize(LireSemaine(eleve, 10));
}
BENCHMARK(SemaineDUnEleve)->Arg(3'000)->Arg(300'000)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
