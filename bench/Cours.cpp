// Checking a course, and splitting it and merging it back, in plannings of 3,000 and of 300,000 courses: what it costs mustn't depend on the
// others.
#include <benchmark/benchmark.h>

#include "../tests/objects/PlanningDEssai.h"
#include "../tests/transport/services/CopieDEssai.h"
#include "interfaces/courses/ServiceSy_Cours.h"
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
            for (Cardinal rang : {i, i * 7 + 1, i * 31 + 2})
                if (Xi<TXiRelationCours>().RelationsRessourceCours(cours, ressources[rang % 2000]).empty())
                    AjouterAuCours(cours, ressources[rang % 2000], semaines);
        }
    }

    const std::unique_ptr<TNetBaseDesAppels> NetBase =
        CreerUnique<TNetBaseDesAppels>(TypeCreationNetBase{.BaseXi = Base.get()});
};

void ScissionEtFusion(benchmark::State& AEtat) {
    Planning planning{Cardinal(AEtat.range(0))};
    Ref<IServiceCours> service = GetService<IServiceCours>(*planning.NetBase->GetProxiesLocaux());
    Cardinal cours = 0, dans = 0, hors = 0;
    TableauCardinal devenus;
    auto scinderEtFusionner = [&] {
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

void Verification(benchmark::State& AEtat) {
    Planning planning{Cardinal(AEtat.range(0))};
    Cardinal cours = 0;
    bool juste = VerifierCours(1);
    for (auto _ : AEtat) {
        cours = cours % Cardinal(AEtat.range(0)) + 1;
        juste = VerifierCours(cours) && juste;
    }
    if (!juste)
        AEtat.SkipWithError("wrong");
}

}  // namespace

BENCHMARK(Verification)->Arg(3000)->Arg(300000)->Unit(benchmark::kMicrosecond);
BENCHMARK(ScissionEtFusion)->Arg(3000)->Arg(300000)->Unit(benchmark::kMicrosecond);

BENCHMARK_MAIN();
