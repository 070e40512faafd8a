// Checking a course, alone and with its planning, in the stand-in's large sample and in its twentieth; and splitting one and merging
// it back, or moving it, among 3,000 and among 300,000: what a course costs mustn't depend on the others.
#include <benchmark/benchmark.h>

#include "../tests/Dossier.h"
#include "../tests/netbase/forms/FichiersDeLaDoublure.h"
#include "../tests/netbase/forms/PlanningStocke.h"
#include "../tests/objects/PlanningDEssai.h"
#include "../tests/transport/services/CopieDEssai.h"
#include "interfaces/courses/ServiceSy_Cours.h"
#include "interfaces/establishment/ServiceSy_Tests.h"
#include "services/ProxiesServicesLocauxSy.h"
#include "services/checks/VerificationCours.h"

namespace {

struct Planning : PlanningDEssai {
    explicit Planning(Cardinal ANombre) {
        NetBase->SetProxiesLocaux(std::make_unique<TProxiesServicesLocauxSy>(*Base, *NetBase));
        TableauCardinal ressources;
        for (int i = 0; i < 2000; ++i)
            ressources.push_back(AjouterRessource(i % 2 ? Professeur : Classe));
        TypeDomaine semaines;
        semaines.AjouterIntervalle(1, 20);
        for (Cardinal i = 0; i < ANombre; ++i) {
            Cardinal cours = AjouterCours([&](TypeCours& A) {
                A.ParenteCours = CoursSimple;
                A.Etat = Pose;
                A.Place = Integer(i % 50 * 2);
                A.Duree = 2;
                A.DomaineCours = A.DomainePotentiel = semaines;
                A.NombreSemaines = 20;
            });
            // Course 3 gets the resources of ranks 3, 22 and 95. The first two ranks always differ
            // in parity, so each course has at least a teacher and a class.
            for (Cardinal rang : {i, i * 7 + 1, i * 31 + 2})
                if (Xi<TXiRelationCours>().RelationsRessourceCours(cours, ressources[rang % 2000]).empty())
                    AjouterAuCours(cours, ressources[rang % 2000], semaines);
        }
    }

    // Initialised before the constructor's body, which uses it at once, and destroyed before the
    // inherited Base to which it is given a pointer.
    const std::unique_ptr<TNetBaseDesAppels> NetBase =
        CreerUnique<TNetBaseDesAppels>(TypeCreationNetBase{.BaseXi = Base.get()});
};

void ScissionEtFusion(benchmark::State& AEtat) {
    Planning planning{Cardinal(AEtat.range(0))};
    Ref<IServiceCours> service = GetService<IServiceCours>(*planning.NetBase->GetProxiesLocaux());
    Cardinal cours = 0, dans = 0, hors = 0;
    TableauCardinal devenus;
    auto scinderEtFusionner = [&] {
        // Goes through the courses from 1 to the last and back to 1, so successive rounds work on
        // different ones. It relies on numbers without gaps, and on the merge giving back the
        // number that was split.
        cours = cours % Cardinal(AEtat.range(0)) + 1;
        service->Fractionner(cours, {3, 4}, 2, dans, hors);
        service->CompacterTableau({&cours, 1}, devenus, OOT_AnnulerSiErreur);
    };
    scinderEtFusionner();  // the first change sorts the indexes that nobody has asked yet
    for (auto _ : AEtat)
        scinderEtFusionner();
    if (devenus != TableauCardinal{cours})
        AEtat.SkipWithError("not merged");
}

// To an hour at which its resources are free, and back.
void Deplacement(benchmark::State& AEtat) {
    Planning planning{Cardinal(AEtat.range(0))};
    Ref<IServiceCours> service = GetService<IServiceCours>(*planning.NetBase->GetProxiesLocaux());
    // The whole domain of the course, so the move takes all its weeks along and leaves none at the
    // old place.
    const TypeDomaine semaines = planning.Xi<TXiCours>().GetArticle(1)->DomaineCours;
    Cardinal devenu = 0, hors = 0;
    Integer place = 100;
    auto deplacer = [&] {
        // Switches between 100 and 108. The courses of Planning end at place 99 at the latest, so
        // both are free.
        place ^= 8;
        service->ModifierPlaceSurDomaine(1, devenu, hors, place, Pose, semaines, false, false, true, true, semaines, {},
                                         false);
    };
    deplacer();
    for (auto _ : AEtat)
        deplacer();
    if (planning.Xi<TXiCours>().GetArticle(1)->Place != place)
        AEtat.SkipWithError("not moved");
}

// A sample of the stand-in as the program's planning.
struct Echantillon : PlanningStocke {
    explicit Echantillon(const std::string& ANom) : PlanningStocke({10, 0, 5, 0}, 0) {
        DossierDEssai dossier;
        ExecuterDoublure("ecrire --source " + ANom + " planning.syv");
        if (std::string erreurs = Charger(FichierDeLaDoublure("planning.syv")); !erreurs.empty())
            throw std::runtime_error(erreurs);
        // VerifierCours is given a number and no planning: it depends on these global tables. One
        // Echantillon at a time can therefore be alive.
        TMajGlobalesTablesXiSy().MettreAJour(0, Base.get());
        NetBase->SetProxiesLocaux(std::make_unique<TProxiesServicesLocauxSy>(*Base, *NetBase));
    }
    // The globals mustn't outlast the base they point to. If loading throws, this isn't run, but
    // the globals haven't been set yet either.
    ~Echantillon() { TMajGlobalesTablesXiSy().MettreAJour(0, nullptr); }
};

void VerificationDUnCours(benchmark::State& AEtat, const char* ANom) {
    Echantillon planning(ANom);
    const TableauCardinal cours = planning.Xi<TXiCours>().TousLesNumeros();
    std::size_t rang = 0;
    // at throws on an empty sample, before the modulo in the loop could divide by zero.
    bool juste = VerifierCours(cours.at(0));
    for (auto _ : AEtat) {
        rang = (rang + 1) % cours.size();
        // The call stands on the left of &&, so a course is still checked, and timed, after an
        // earlier one has failed.
        juste = VerifierCours(cours[rang]) && juste;
    }
    if (!juste)
        AEtat.SkipWithError("wrong");
}

// With its resources, and all that could stand at the same time. The time is that of one course too.
void VerificationDuPlanning(benchmark::State& AEtat, const char* ANom) {
    Echantillon planning(ANom);
    Ref<IServiceTests> service = GetService<IServiceTests>(*planning.NetBase->GetProxiesLocaux());
    TableauCardinal repares;
    Boolean trouve = false;
    for (auto _ : AEtat)
        service->VerifierBase(AvecExtraction, repares, trouve);
    // The inverted rate is the time divided by courses and rounds: a pass of 2 ms over 1,000
    // courses shows as 2 µs.
    AEtat.counters["parCours"] =
        benchmark::Counter(planning.Xi<TXiCours>().NbArticles(),
                           benchmark::Counter::kIsIterationInvariantRate | benchmark::Counter::kInvert);
}

}  // namespace

BENCHMARK_CAPTURE(VerificationDUnCours, moyenne, "moyenne")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(VerificationDUnCours, grande, "grande")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(VerificationDuPlanning, moyenne, "moyenne")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(VerificationDuPlanning, grande, "grande")->Unit(benchmark::kMillisecond);
BENCHMARK(ScissionEtFusion)->Arg(3000)->Arg(300000)->Unit(benchmark::kMicrosecond);
BENCHMARK(Deplacement)->Arg(3000)->Arg(300000)->Unit(benchmark::kMicrosecond);

BENCHMARK_MAIN();
