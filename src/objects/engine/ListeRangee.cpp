#include "objects/engine/ListeRangee.h"

#include "foundation/containers/Dichotomie.h"

namespace {

// In ever wider surroundings of a guess.
Cardinal ChercherAutour(std::span<const UInt64> ACles, std::size_t AEstime, UInt64 ACle) {
    for (std::size_t rayon = 8;; rayon *= 8) {
        std::size_t debut = AEstime - std::min(rayon, AEstime), fin = std::min(AEstime + rayon, ACles.size());
        if ((debut == 0 || ACles[debut - 1] < ACle) && (fin == ACles.size() || ACles[fin] >= ACle))
            return Cardinal(Dichotomie(debut, fin, [&](std::size_t i) { return ACles[i] < ACle; }));
    }
}

}  // namespace

// A search mostly waits for memory. The keys of a block are often evenly spread: a guess reads few of them.
TListeRangee::Position TListeRangee::ChercherCle(UInt64 ACle) const {
    std::size_t blocs = Dichotomie(0, FPremieres.size(), [&](std::size_t i) { return FPremieres[i].Cle < ACle; });
    if (!blocs)
        return {};
    const Bloc& bloc = FBlocs[blocs - 1];
    UInt64 premiere = FPremieres[blocs - 1].Cle;
    UInt64 derniere = blocs < FPremieres.size() ? FPremieres[blocs].Cle : std::max(bloc.Cles.back(), ACle);
    auto estime = std::size_t(Double(ACle - premiere) / Double(derniere - premiere) * (bloc.Taille() - 1));
    __builtin_prefetch(&bloc.Numeros[estime]);
    return {Cardinal(blocs - 1), ChercherAutour(bloc.Cles, estime, ACle)};
}

TListeRangee::Position TListeRangee::ChercherApresCle(Position ADepuis, UInt64 ACle) const {
    constexpr Cardinal voisines = 8;
    if (FBlocs.empty() || ACle == std::numeric_limits<UInt64>::max())
        return Fin();
    const Bloc& bloc = FBlocs[ADepuis.Bloc];
    for (Cardinal fin = std::min(ADepuis.Indice + voisines, bloc.Taille()); ADepuis.Indice < fin; ++ADepuis.Indice) {
        if (bloc.Cles[ADepuis.Indice] > ACle)
            return ADepuis;
    }
    return ChercherCle(ACle + 1);
}

TListeRangee::Position TListeRangee::ChercherNumero(Cardinal ANumero) const {
    Position position;
    while (position.Bloc < FBlocs.size()) {
        const TableauCardinal& numeros = FBlocs[position.Bloc].Numeros;
        position.Indice = Cardinal(std::find(numeros.begin(), numeros.end(), ANumero) - numeros.begin());
        if (position.Indice < numeros.size())
            return position;
        position = {position.Bloc + 1, 0};
    }
    return Fin();
}

TListeRangee::Position TListeRangee::Fin() const {
    return FBlocs.empty() ? Position{} : Position{Cardinal(FBlocs.size()) - 1, FBlocs.back().Taille()};
}

TListeRangee::Entree TListeRangee::Suivante(Position APosition) const {
    APosition = Normale(APosition);
    return APosition.Bloc < FBlocs.size() ? FBlocs[APosition.Bloc][APosition.Indice] : Entree{};
}

TListeRangee::Entree TListeRangee::Precedente(Position APosition) const {
    if (APosition.Indice > 0)
        return FBlocs[APosition.Bloc][APosition.Indice - 1];
    return APosition.Bloc > 0 ? FBlocs[APosition.Bloc - 1][FBlocs[APosition.Bloc - 1].Taille() - 1] : Entree{};
}

void TListeRangee::Inserer(Position APosition, Entree AEntree) {
    auto [bloc, indice] = APosition;
    if (FBlocs.empty()) {
        FBlocs.emplace_back();
        FPremieres.emplace_back();
    } else if (FBlocs[bloc].Taille() == TailleBloc) {
        // Entries that come in order leave full blocks behind them.
        bool enFin = bloc + 1 == FBlocs.size() && indice == TailleBloc;
        Cardinal coupe = enFin ? TailleBloc : TailleBloc / 2;
        Couper(bloc, coupe);
        if (indice > coupe || enFin) {
            ++bloc;
            indice -= coupe;
        }
    }
    Bloc& cible = FBlocs[bloc];
    cible.Cles.insert(cible.Cles.begin() + indice, AEntree.Cle);
    cible.Numeros.insert(cible.Numeros.begin() + indice, AEntree.Numero);
    FPremieres[bloc] = cible[0];
    ++FNombre;
    OublierRangs(bloc);
}

void TListeRangee::Supprimer(Position APosition) {
    auto [bloc, indice] = Normale(APosition);
    Bloc& cible = FBlocs[bloc];
    cible.Cles.erase(cible.Cles.begin() + indice);
    cible.Numeros.erase(cible.Numeros.begin() + indice);
    if (cible.Taille()) {
        FPremieres[bloc] = cible[0];
    } else {
        FBlocs.erase(FBlocs.begin() + bloc);
        FPremieres.erase(FPremieres.begin() + bloc);
    }
    --FNombre;
    OublierRangs(bloc);
}

void TListeRangee::Vider() {
    *this = {};
}

Cardinal TListeRangee::Rang(Position APosition) const {
    if (FBlocs.empty())
        return 0;
    Compter(APosition.Bloc);
    return FRangs[APosition.Bloc] + APosition.Indice;
}

std::optional<Cardinal> TListeRangee::RangSansRecherche(Cardinal ANumero) const {
    if (FRangsParNumero.empty()) {
        if (!FNombre || ++FRangsDemandes < FNombre / EntreesParRecherche)
            return std::nullopt;
        TableauCardinal numeros = Numeros(Debut(), Fin());
        FRangsParNumero.resize(std::ranges::max(numeros) + 1, FNombre);
        for (Cardinal rang = 0; rang < FNombre; ++rang)
            FRangsParNumero[numeros[rang]] = rang;
    }
    if (ANumero >= FRangsParNumero.size() || FRangsParNumero[ANumero] == FNombre)
        return std::nullopt;
    return FRangsParNumero[ANumero];
}

TListeRangee::Position TListeRangee::DeRang(Cardinal ARang) const {
    if (ARang >= FNombre)
        return Fin();
    Compter(Cardinal(FBlocs.size()) - 1);
    auto bloc = std::upper_bound(FRangs.begin(), FRangs.end(), ARang) - 1;
    return {Cardinal(bloc - FRangs.begin()), ARang - *bloc};
}

Cardinal TListeRangee::Distance(Position ADebut, Position AFin) const {
    return ADebut.Bloc == AFin.Bloc ? AFin.Indice - ADebut.Indice : Rang(AFin) - Rang(ADebut);
}

TableauCardinal TListeRangee::Numeros(Position ADebut, Position AFin) const {
    TableauCardinal resultat;
    resultat.reserve(Distance(ADebut, AFin));
    for (; ADebut.Bloc < FBlocs.size() && ADebut.Bloc <= AFin.Bloc; ADebut = {ADebut.Bloc + 1, 0}) {
        const TableauCardinal& numeros = FBlocs[ADebut.Bloc].Numeros;
        auto fin = ADebut.Bloc == AFin.Bloc ? numeros.begin() + AFin.Indice : numeros.end();
        resultat.insert(resultat.end(), numeros.begin() + ADebut.Indice, fin);
    }
    return resultat;
}

TListeRangee::Position TListeRangee::Normale(Position APosition) const {
    bool finDeBloc = APosition.Bloc < FBlocs.size() && APosition.Indice == FBlocs[APosition.Bloc].Taille();
    return finDeBloc ? Position{APosition.Bloc + 1, 0} : APosition;
}

// Leaves ATaille entries in the block and moves the others to a new one behind it.
void TListeRangee::Couper(Cardinal ABloc, Cardinal ATaille) {
    Bloc suite;
    suite.Cles.reserve(TailleBloc);  // growing to it step by step costs more than filling it
    suite.Numeros.reserve(TailleBloc);
    Bloc& bloc = FBlocs[ABloc];
    suite.Cles.assign(bloc.Cles.begin() + ATaille, bloc.Cles.end());
    suite.Numeros.assign(bloc.Numeros.begin() + ATaille, bloc.Numeros.end());
    bloc.Cles.resize(ATaille);
    bloc.Numeros.resize(ATaille);
    FPremieres.insert(FPremieres.begin() + ABloc + 1, suite.Numeros.empty() ? Entree{} : suite[0]);
    FBlocs.insert(FBlocs.begin() + ABloc + 1, std::move(suite));
    OublierRangs(ABloc);
}

// Those of the blocks behind that one, and those by number.
void TListeRangee::OublierRangs(Cardinal ABloc) {
    FRangs.resize(std::min<std::size_t>(FRangs.size(), ABloc + 1));
    FRangsParNumero.clear();
    FRangsDemandes = 0;
}

// Makes the ranks valid up to that block.
void TListeRangee::Compter(Cardinal ABloc) const {
    if (FRangs.empty())
        FRangs.push_back(0);
    for (std::size_t bloc = FRangs.size(); bloc <= ABloc; ++bloc)
        FRangs.push_back(FRangs[bloc - 1] + FBlocs[bloc - 1].Taille());
}
