// Deleting 100 students, each with a class, a TD, a guardian, an absence, a letter and a family, among 400 and among 40,000:
// neighbours, as a year that leaves, or one here and one there. The first cost little more among many; the others wait for
// memory that nobody has read lately.
#include <benchmark/benchmark.h>

#include "../tests/transport/services/CopieDEssai.h"
#include "interfaces/students/ServiceSy_Eleve.h"
#include "objects/tables/documents/TableSy_LettreEnvoyee.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "objects/tables/resources/TableSy_RelationFamille.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/resources/TableSy_SousFamille.h"
#include "objects/tables/students/TableSy_AbsenceEleve.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_RelationEleveResponsable.h"
#include "objects/tables/students/TableSy_RelationRessourceEleve.h"
#include "objects/tables/students/TableSy_Responsable.h"
#include "services/ProxiesServicesLocauxSy.h"

namespace {

// Times one call that deletes 100 students from a planning made anew for each round. Universite
// creates the students with the records that hang on them, and Suppression picks which to delete
// by a fixed gap between their numbers. Making the planning, finding the service and a first
// deletion happen while the clock is stopped, which leaves SupprimerTableau alone in the time.
constexpr Cardinal ParClasse = 40;

struct Universite : CopieDEssai {
    explicit Universite(Cardinal ANombre) {
        NetBase->SetProxiesLocaux(std::make_unique<TProxiesServicesLocauxSy>(*Base, *NetBase));
        const Cardinal famille = Creer<TXiFamille>({.Genres = {GF_Eleves}, .Nom = u"Sport"});
        const Cardinal sousFamille = Creer<TXiSousFamille>({.NumeroFamille = famille, .Nom = u"Judo"});
        Cardinal classe = 0, td = 0;
        for (Cardinal i = 0; i < ANombre; ++i) {
            // Every fortieth student opens a new class and TD, which the next 39 share: 400
            // students make 10 classes, 40,000 make 1,000. The family and its subfamily are common
            // to all.
            if (i % ParClasse == 0) {
                classe = Creer<TXiRessource>({.Nom = u"L1", .Genre = Classe});
                td = Creer<TXiRessource>({.Nom = u"A", .Genre = TD});
            }
            const Chaine nom = Formater(u"Martin %d", i);
            const Cardinal eleve = Creer<TXiEleve>({.IdentifiantConnexion = nom, .Nom = nom});
            const Cardinal responsable = Creer<TXiResponsable>({.Nom = nom});
            Creer<TXiRelationRessourceEleve>(
                {.GenreRessource = Classe, .NumeroRessource = classe, .NumeroEleve = eleve});
            Creer<TXiRelationRessourceEleve>({.GenreRessource = TD, .NumeroRessource = td, .NumeroEleve = eleve});
            Creer<TXiRelationEleveResponsable>({.NumeroEleve = eleve, .NumeroResponsable = responsable, .Niveau = 1});
            Creer<TXiAbsenceEleve>({.SemaineDebut = 1, .SemaineFin = 1, .NumeroEleve = eleve});
            Creer<TXiLettreEnvoyee>({._GenreDestinataire = GIM_Etudiant, .NumeroDestinataire = eleve});
            Creer<TXiRelationFamille>({.NumeroElement = eleve,
                                       .GenreFamille = GF_Eleves,
                                       .NumeroFamille = famille,
                                       .NumeroSousFamille = sousFamille});
        }
    }

    template <class X>
    Cardinal Creer(decltype(X::Courant.Contenu) AArticle) {
        return Base->Xi<X>().Creer(AArticle);
    }
};

void Suppression(benchmark::State& AEtat) {
    const Cardinal nombre = Cardinal(AEtat.range(0)), ecart = Cardinal(AEtat.range(1));
    std::optional<Universite> universite;
    for (auto _ : AEtat) {
        AEtat.PauseTiming();
        // The deletion uses the planning up, so each round needs a full one. emplace also frees
        // the one before, outside the time.
        universite.emplace(nombre);
        TableauCardinal eleves;
        for (Cardinal i = 0; i < 100; ++i)
            eleves.push_back(i * ecart + 1);
        Ref<IServiceEleve> service = GetService<IServiceEleve>(universite->NetBase->GetProxiesLocaux());
        // The last student, which mustn't be among those to delete: 99 * ecart + 1 has to stay
        // below nombre.
        service->Supprimer(nombre);  // the first deletion puts the indexes in order
        AEtat.ResumeTiming();
        service->SupprimerTableau(eleves, OOT_AnnulerSiErreur);
    }
}

}  // namespace

// The rounds are fixed at five because the library otherwise repeats until the timed part is long
// enough, and each round would build its planning again outside that time.
BENCHMARK(Suppression)
    ->ArgNames({"parmi", "ecart"})
    ->Args({400, 1})
    ->Args({40'000, 1})
    ->Args({40'000, 400})
    ->Unit(benchmark::kMillisecond)
    ->Iterations(5);

BENCHMARK_MAIN();
