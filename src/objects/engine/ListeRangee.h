#pragma once
// Article numbers in an order that their owner keeps, each beside the first bits of its key.
//
// They lie in blocks of a few hundred, so that inserting or deleting one among 300,000 moves some of its neighbours
// only, and a search that the keys decide reads no article. Ranks count from 0. A position lasts until the next change.
#include "platform/Types.h"

class TListeRangee {
public:
    struct Entree {
        UInt64 Cle = 0;
        Cardinal Numero = 0;  // 0 for no entry
    };
    // In front of the entry Indice of the block; the last position of a block is that of the next block's first entry.
    struct Position {
        Cardinal Bloc = 0;
        Cardinal Indice = 0;
    };

    Cardinal Nombre() const { return FNombre; }

    // The first position that AEstAvant(entry) holds for no more.
    template <class F>
    Position Chercher(F&& AEstAvant) const;
    // The first position whose key is that one or above, where the order is that of the keys. Several times as fast.
    Position ChercherCle(UInt64 ACle) const;
    // The first whose key is above, from a position that isn't behind it and is most often a few entries away.
    Position ChercherApresCle(Position ADepuis, UInt64 ACle) const;
    // The position of a number whose place isn't known: reads them all.
    Position ChercherNumero(Cardinal ANumero) const;
    Position Debut() const { return {}; }
    Position Fin() const;

    Entree Suivante(Position APosition) const;
    Entree Precedente(Position APosition) const;

    void Inserer(Position APosition, Entree AEntree);
    void Supprimer(Position APosition);  // the entry behind it
    void Vider();

    Cardinal Rang(Position APosition) const;
    // That of an entry, by a table of them all. None until it has been asked so often since the last change that the
    // searches have cost as much as making that table does.
    std::optional<Cardinal> RangSansRecherche(Cardinal ANumero) const;
    Position DeRang(Cardinal ARang) const;
    Cardinal Distance(Position ADebut, Position AFin) const;
    TableauCardinal Numeros(Position ADebut, Position AFin) const;

private:
    static constexpr Cardinal TailleBloc = 512;
    static constexpr Cardinal EntreesParRecherche = 64;  // so many are noted in the time of one search
    struct Bloc {
        std::vector<UInt64> Cles;
        TableauCardinal Numeros;

        Cardinal Taille() const { return Cardinal(Numeros.size()); }
        Entree operator[](Cardinal AIndice) const { return {Cles[AIndice], Numeros[AIndice]}; }
    };

    Position Normale(Position APosition) const;
    void Couper(Cardinal ABloc, Cardinal ATaille);
    void OublierRangs(Cardinal ABloc);
    void Compter(Cardinal ABloc) const;

    std::vector<Bloc> FBlocs;        // none is empty
    std::vector<Entree> FPremieres;  // the first entry of each, side by side for the search
    Cardinal FNombre = 0;
    // The rank of each block's first entry, computed when asked for, up to the first block that changed since.
    mutable TableauCardinal FRangs;
    mutable TableauCardinal FRangsParNumero;
    mutable Cardinal FRangsDemandes = 0;
};

template <class F>
TListeRangee::Position TListeRangee::Chercher(F&& AEstAvant) const {
    if (FBlocs.empty())
        return {};
    // Most additions come last.
    const Bloc& dernier = FBlocs.back();
    if (AEstAvant(dernier[dernier.Taille() - 1]))
        return Fin();
    auto bloc = std::partition_point(FPremieres.begin(), FPremieres.end(), AEstAvant);
    if (bloc == FPremieres.begin())
        return {};
    Cardinal rangBloc = Cardinal(bloc - FPremieres.begin()) - 1;
    const Bloc& trouve = FBlocs[rangBloc];
    Cardinal debut = 1, fin = trouve.Taille();
    while (debut < fin) {
        Cardinal milieu = (debut + fin) / 2;
        if (AEstAvant(trouve[milieu]))
            debut = milieu + 1;
        else
            fin = milieu;
    }
    return {rangBloc, debut};
}
