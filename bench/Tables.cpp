// Tables of 300,000 articles with five indexes, one on French names, each operation beside its plain alternative.
#include <benchmark/benchmark.h>

#include <map>
#include <random>

#include "objects/engine/TableXi.h"
#include "platform/text/Texte.h"

ENUMERATION(TypeSorte, SO_Cours, SO_Examen, SO_Reunion)

struct TypeSeance {
    Cardinal Ident = 0;
    Chaine Nom;
    TypeSorte Sorte = {};
    Integer Place = 0;
    Cardinal NumeroMatiere = 0;
    Cardinal NumeroSalle = 0;
    TDateTime Date;
    Chaine Memo;
};
DECRIRE(TypeSeance, Ident, Nom, Sorte, Place, NumeroMatiere, NumeroSalle, Date, Memo)

struct TXiSeance : TXiClientServeur<TypeSeance> {
    Index ParNom{*this, {"Nom"}};
    Index ParPlace{*this, {"Sorte", "Place"}};
    Index ParMatiere{*this, {"NumeroMatiere"}};
    Index ParSalle{*this, {"NumeroSalle"}};
};

namespace {

constexpr Cardinal Nombre = 300'000;

const std::vector<TypeSeance>& Seances() {
    static const std::vector<TypeSeance> seances = [] {
        const Chaine debuts[] = {u"Du", u"Le", u"La", u"Mar", u"Ber", u"Pé", u"Gé", u"Saint-", u"d'", u"Élo", u"Fran"};
        const Chaine suites[] = {u"pont", u"tin",   u"rard",  u"çois", u"nard",
                                 u"ise",  u"grand", u"fèvre", u"rant", u"mas"};
        std::mt19937 hasard(1);
        std::vector<TypeSeance> resultat(Nombre);
        for (Cardinal i = 0; i < Nombre; ++i) {
            resultat[i] = {.Ident = i + 1,
                           .Nom = debuts[hasard() % 11] + suites[hasard() % 10] + suites[hasard() % 10] + u" " +
                                  debuts[hasard() % 11] + suites[hasard() % 10] + suites[hasard() % 10],
                           .Sorte = TypeSorte(hasard() % 3),
                           .Place = Integer(hasard() % 500),
                           .NumeroMatiere = Cardinal(hasard() % 2000),
                           .NumeroSalle = Cardinal(hasard() % 800)};
        }
        return resultat;
    }();
    return seances;
}

TXiSeance& Table300000() {
    static std::unique_ptr<TXiSeance> table = [] {
        auto resultat = std::make_unique<TXiSeance>();
        for (const TypeSeance& seance : Seances())
            resultat->CreerArticle(seance);
        resultat->ParNom.NbElements();
        return resultat;
    }();
    return *table;
}

void Chargement(benchmark::State& AEtat) {
    Seances();
    for (auto _ : AEtat) {
        auto table = std::make_unique<TXiSeance>();
        for (const TypeSeance& seance : Seances())
            table->CreerArticle(seance);
        for (const TIndexXi* index : {&table->ParNom, &table->ParPlace, &table->ParMatiere, &table->ParSalle})
            benchmark::DoNotOptimize(index->NbElements());
        AEtat.PauseTiming();
        table.reset();
        AEtat.ResumeTiming();
    }
}
BENCHMARK(Chargement)->Unit(benchmark::kMillisecond)->Iterations(5);

template <class F>
void Trier(F AValeur) {
    std::vector<std::pair<decltype(AValeur(Seances()[0])), Cardinal>> valeurs;
    for (const TypeSeance& seance : Seances())
        valeurs.emplace_back(AValeur(seance), seance.Ident);
    std::sort(valeurs.begin(), valeurs.end());
    benchmark::DoNotOptimize(valeurs.data());
}
struct Nom {
    const Chaine* Texte;
    bool operator==(const Nom&) const = default;
    bool operator<(const Nom& AAutre) const { return ComparerSansCasse(*Texte, *AAutre.Texte) < 0; }
};
void TriDesCinqTableaux(benchmark::State& AEtat) {
    Seances();
    for (auto _ : AEtat) {
        Trier([](const TypeSeance& s) { return s.Ident; });
        Trier([](const TypeSeance& s) { return Nom{&s.Nom}; });
        Trier([](const TypeSeance& s) { return std::pair(s.Sorte, s.Place); });
        Trier([](const TypeSeance& s) { return s.NumeroMatiere; });
        Trier([](const TypeSeance& s) { return s.NumeroSalle; });
    }
}
BENCHMARK(TriDesCinqTableaux)->Unit(benchmark::kMillisecond)->Iterations(5);

// Each operation meets the articles in random order.
template <class F>
void Interroger(benchmark::State& AEtat, F AQuestion) {
    std::mt19937 hasard(2);
    TableauCardinal numeros(1 << 16);
    for (Cardinal& numero : numeros)
        numero = Cardinal(hasard() % Nombre) + 1;
    std::size_t i = 0;
    for (auto _ : AEtat)
        benchmark::DoNotOptimize(AQuestion(numeros[i++ % numeros.size()]));
}

void RechercheParNumero(benchmark::State& AEtat) {
    Interroger(AEtat, [&table = Table300000()](Cardinal ANumero) { return table.GetArticle(ANumero); });
}
BENCHMARK(RechercheParNumero);

void RechercheParIdent(benchmark::State& AEtat) {
    Interroger(AEtat, [&table = Table300000()](Cardinal AIdent) { return table.NumeroDIdent(AIdent); });
}
BENCHMARK(RechercheParIdent);

void RechercheDansUneMap(benchmark::State& AEtat) {
    static const std::map<Cardinal, const TypeSeance*> map = [] {
        std::map<Cardinal, const TypeSeance*> resultat;
        for (const TypeSeance& seance : Seances())
            resultat[seance.Ident] = &seance;
        return resultat;
    }();
    Interroger(AEtat, [](Cardinal AIdent) { return map.find(AIdent)->second; });
}
BENCHMARK(RechercheDansUneMap);

void RechercheParNom(benchmark::State& AEtat) {
    Interroger(AEtat,
               [&table = Table300000()](Cardinal AIdent) { return table.ParNom.Chercher(Seances()[AIdent - 1]); });
}
BENCHMARK(RechercheParNom);

void RechercheDansUneMapDeNoms(benchmark::State& AEtat) {
    static const std::multimap<Nom, Cardinal> map = [] {
        std::multimap<Nom, Cardinal> resultat;
        for (const TypeSeance& seance : Seances())
            resultat.emplace(Nom{&seance.Nom}, seance.Ident);
        return resultat;
    }();
    Interroger(AEtat, [](Cardinal AIdent) { return map.find(Nom{&Seances()[AIdent - 1].Nom})->second; });
}
BENCHMARK(RechercheDansUneMapDeNoms);

void Lecture(benchmark::State& AEtat) {
    TypeSeance seance;
    Interroger(AEtat, [&, &table = Table300000()](Cardinal ANumero) { return table.Lire(ANumero, seance); });
}
BENCHMARK(Lecture);

void CopieDuRecord(benchmark::State& AEtat) {
    TypeSeance seance;
    Interroger(AEtat, [&](Cardinal ANumero) { return &(seance = Seances()[ANumero - 1]); });
}
BENCHMARK(CopieDuRecord);

void TransactionVide(benchmark::State& AEtat) {
    TXiSeance& table = Table300000();
    for (auto _ : AEtat) {
        table.InitTrans();
        table.Commit();
    }
}
BENCHMARK(TransactionVide);

// Moves one article in the index on names, and back.
void Modification(benchmark::State& AEtat) {
    Interroger(AEtat, [&table = Table300000()](Cardinal ANumero) {
        TypeSeance seance = *table.GetArticle(ANumero), autre = seance;
        std::reverse(autre.Nom.begin(), autre.Nom.end());
        return table.ModifierArticle(ANumero, autre) && table.ModifierArticle(ANumero, seance);
    });
}
BENCHMARK(Modification);

}  // namespace
BENCHMARK_MAIN();
