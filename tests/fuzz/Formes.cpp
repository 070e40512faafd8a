// Tables, parameter blocks and commands come from the data server and from files: whatever they hold, in the layouts of
// whatever version, reading them ends in articles or in an exception, and what has been read can be written.
//
//     CXX=clang++-16 cmake -S . -B build-fuzz -G Ninja -DFUZZERS=ON -DSANITIZE=ON && ninja -C build-fuzz fuzz_Formes
//     build-fuzz/fuzz_Formes -close_fd_mask=2 -rss_limit_mb=2048 -malloc_limit_mb=64 /tmp/corpus tests/fuzz/Formes
#include "../netbase/forms/PlanningStocke.h"
#include "netbase/engine/CommandeModificationParametreBase.h"
#include "netbase/file/FSFichierCommandes.h"
#include "netbase/forms/CommandeModificationArticle.h"
#include "netbase/lifecycle/ContexteSerialisationNetBase.h"

namespace {

// One for each set of layouts.
const Octets Versions[] = {{10, 0, 5, 0}, {10, 0, 1, 0}, {10, 0, 0, 0}, {9, 0, 0, 0}, {8, 0, 6, 0}, {8, 0, 5, 0},
                           {8, 0, 4, 0},  {8, 0, 1, 0},  {7, 0, 7, 0},  {7, 0, 2, 0}, {7, 0, 0, 0}, {5, 0, 0, 0}};
constexpr VueChaine Blocs[] = {u"CFG",  u"ETAB", u"INDISPO", u"ModifTraduction", u"PROPRIETES", u"STPR", u"PT", u"TPS",
                               u"LIBH", u"DP",   u"SIT"};

PlanningStocke& PlanningVide(Byte AVersion) {
    static std::array<PlanningStocke*, std::size(Versions)> plannings = {};
    PlanningStocke*& planning = plannings[AVersion % plannings.size()];
    if (!planning)
        planning = new PlanningStocke(Versions[AVersion % plannings.size()]);
    planning->Base->Vider();
    planning->Base->InitialiserParametres();
    return *planning;
}

// A table of one record, framed here so that no input is lost on a wrong canary.
void LireArticle(const PlanningStocke& APlanning, TNetXi& ATable, TBinaryFormatter& AFormatter) {
    auto conteneur = ATable.CreerConteneur();
    TFluxMemoire record;
    ATable.LireArticle(AFormatter, *conteneur);
    ATable.EcrireArticle(*CreerUnique<TBinaryFormatter>(record), *conteneur);
    APlanning.Lire(ATable.GetNom(), {OctetsStockes(record.Contenu())});
    APlanning.EcrireTable(ATable.GetNom());
}

void LireBloc(TNetParametresBase& ABloc, TBinaryFormatter& AFormatter) {
    TFluxMemoire flux(OctetsStockes(EnUtf8(ABloc.GetNom())));
    flux.DefinirPosition(flux.Taille());
    flux.Copier(AFormatter.GetStream());
    flux.DefinirPosition(0);
    auto formatter = CreerUnique<TBinaryFormatter>(flux);
    ABloc.LireEntete(*formatter);
    ABloc.EcrireEntete(*formatter);
}

template <class Commande>
void Appliquer(const TFormatSerialisation& AFormat, TBinaryFormatter& AFormatter) {
    auto commande = Creer<Commande>();
    AFormat.Deserialiser(*commande, AFormatter);
    commande->Donnee().AppliquerCommande(*commande);
}

// Two bytes in front of each piece say what it is, and of which table or block.
void LirePiece(const PlanningStocke& APlanning, TBinaryFormatter& AFormatter) {
    Byte sorte = 0, rang = 0;
    AFormatter.ReadByte(sorte);
    AFormatter.ReadByte(rang);
    TNetXi& table = APlanning.NetBase->GetNetTableParNum(rang % APlanning.NetBase->NombreNetTables());
    switch (sorte % 6) {
        case 0:
            return LireArticle(APlanning, table, AFormatter);
        case 1: {
            TEtatPassager lecture(*APlanning.NetBase, ENB_Lecture), flux(*APlanning.NetBase, ENB_LectureFlux);
            return table.Deserialiser(AFormatter, TFSComplet);
        }
        case 2:
            return LireBloc(APlanning.Bloc(Blocs[rang % std::size(Blocs)]), AFormatter);
        case 3:
            return Appliquer<TCommandeModificationArticle>(TFSFichierCommandes, AFormatter);
        case 4:
            return Appliquer<TCommandeModificationArticle>(TFSFichierCommandesPlusFormat, AFormatter);
        default:
            return Appliquer<TCommandeModificationParametreBase>(TFSFichierCommandes, AFormatter);
    }
}

}  // namespace

// The first byte chooses the version.
extern "C" int LLVMFuzzerTestOneInput(const Byte* ADonnees, std::size_t ATaille) {
    if (!ATaille)
        return 0;
    const PlanningStocke& planning = PlanningVide(*ADonnees);
    TFluxMemoire flux(Octets(ADonnees + 1, ADonnees + ATaille));
    auto formatter = CreerUnique<TBinaryFormatter>(flux);
    formatter->SetContexte(Creer<TContexteSerialisationNetBase>(*planning.NetBase));
    while (flux.Reste()) {
        try {
            LirePiece(planning, *formatter);
        } catch (const Exception&) {
        }
    }
    return 0;
}
