// Finding a file by its path among 10,000 others, beside asking the system for a path that it knows as it stands.
#include "platform/files/Fichiers.h"

#include <benchmark/benchmark.h>
#include <sys/stat.h>

#include <filesystem>
#include <fstream>

namespace {

// The program's folder while the measures last.
class Photos {
public:
    Photos() {
        std::string modele = (std::filesystem::temp_directory_path() / "sylvaro-XXXXXX").string();
        DefinirDossierProgramme(mkdtemp(modele.data()));
        std::filesystem::create_directories(DossierProgramme() + "wwwroot/Images");
        for (int i = 0; i < 10'000; ++i)
            std::ofstream(DossierProgramme() + "wwwroot/Images/Photo" + std::to_string(i) + ".png");
    }
    ~Photos() { std::filesystem::remove_all(DossierProgramme()); }
};

void Systeme(benchmark::State& AEtat) {
    std::string chemin = DossierProgramme() + "wwwroot/Images/Photo7777.png";
    struct stat infos;
    for (auto _ : AEtat)
        benchmark::DoNotOptimize(stat(chemin.c_str(), &infos));
}
BENCHMARK(Systeme);

void Chercher(benchmark::State& AEtat, VueChaine AChemin) {
    for (auto _ : AEtat)
        benchmark::DoNotOptimize(FichierExiste(AChemin));
}
BENCHMARK_CAPTURE(Chercher, TelQuel, u"\\wwwroot\\Images\\Photo7777.png");
BENCHMARK_CAPTURE(Chercher, AutreCasse, u"\\WWWROOT\\images\\photo7777.PNG");
BENCHMARK_CAPTURE(Chercher, Absent, u"\\wwwroot\\Images\\Photo.png");

}  // namespace

int main(int ANombre, char** AArguments) {
    Photos photos;
    benchmark::Initialize(&ANombre, AArguments);
    benchmark::RunSpecifiedBenchmarks();
}
