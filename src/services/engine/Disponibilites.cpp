/*
 * Keeps the availabilities and wishes of courses and resources as ranges of places, each with the
 * weeks for which it holds. A change reads the owner's rows of one genre into a TSemainesParPlace,
 * adds or removes weeks there, and Ecrire then stores only the rows that differ. Availability
 * prevails: a wish isn't added where the owner is already available, and adding an availability
 * takes away the wish. PlagesDesJours and PlagesDesPlaces turn days or single places into the
 * ranges that these methods take.
 */
#include "services/engine/Disponibilites.h"

#include <map>

#include "objects/engine/BaseXi.h"
#include "objects/engine/Transactions.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/resources/TableSy_Ressource.h"

namespace {

// Weeks that stay the same from one place to the next are kept once, at the first.
class TSemainesParPlace {
public:
    // Both ends belong to the range, so 4 to 4 is one place.
    struct Plage {
        Integer Debut;
        Integer Fin;
        TypeDomaine Semaines;
    };

    template <class F>
    void Changer(Integer ADebut, Integer AFin, F AChangement) {
        if (AFin < ADebut)
            return;
        // The change runs from ADebut up to, but not including, the cut at AFin + 1; Int64 leaves
        // room for that sum when AFin is the greatest Integer. The second cut doesn't spoil fin,
        // since inserting into a std::map keeps iterators valid.
        auto fin = Couper(Int64(AFin) + 1);
        for (auto plage = Couper(ADebut); plage != fin; ++plage)
            plage->second = AChangement(plage->second);
    }
    // With weeks A on 2 to 5 and then B on 4 to 8, the map holds A from 2, A + B from 4, B from 6
    // and nothing from 9.
    void Ajouter(Integer ADebut, Integer AFin, TypeDomaine ASemaines) {
        Changer(ADebut, AFin, [&](TypeDomaine A) { return A + ASemaines; });
    }
    void Enlever(Integer ADebut, Integer AFin, TypeDomaine ASemaines) {
        Changer(ADebut, AFin, [&](TypeDomaine A) { return A - ASemaines; });
    }

    // The fewest, without those that have no week.
    std::vector<Plage> Plages() const {
        std::vector<Plage> plages;
        for (auto plage = FDepuis.begin(); plage != FDepuis.end(); ++plage) {
            if (plage->second.EstVide())
                continue;
            // A range ends one place before the next key. There is always a next one here: changes
            // stop at AFin + 1, so the last key has no weeks and was skipped above.
            Integer debut = Integer(plage->first), fin = Integer(std::next(plage)->first - 1);
            // Cuts can leave neighbours with equal weeks: 2 to 3 and 4 to 5 are then given back as
            // 2 to 5.
            bool suite = !plages.empty() && plages.back().Fin + 1 == debut && plages.back().Semaines == plage->second;
            if (suite)
                plages.back().Fin = fin;
            else
                plages.push_back({debut, fin, plage->second});
        }
        return plages;
    }

private:
    using Depuis = std::map<Int64, TypeDomaine>;

    // Makes APlace a key without changing the weeks of any place, since a new key copies those of
    // the range it splits. std::prev is valid because the map starts at the lowest Int64, at or
    // below every place.
    Depuis::iterator Couper(Int64 APlace) {
        auto suivant = FDepuis.upper_bound(APlace);
        auto plage = std::prev(suivant);
        return plage->first == APlace ? plage : FDepuis.emplace_hint(suivant, APlace, plage->second);
    }

    Depuis FDepuis = {{std::numeric_limits<Int64>::min(), {}}};
};

struct Courses {
    using Proprietaires = TXiCours;
    static constexpr auto Proprietaire = &TypeDisponibiliteCours::NumeroCours;
};
struct Ressources {
    using Proprietaires = TXiRessource;
    static constexpr auto Proprietaire = &TypeDisponibiliteRessource::NumeroRessource;
};
// Any table but that of the courses falls to Ressources, so a third one needs a branch here and
// its own Numeros.
template <class X>
using Lien = std::conditional_t<std::is_same_v<X, TXiDisponibiliteCours>, Courses, Ressources>;

TableauCardinal Numeros(const TXiDisponibiliteCours& ATable, Cardinal ACours, TypeGenreDisponibilite AGenre) {
    return ATable.DisponibilitesDuCoursDeGenre(ACours, AGenre);
}
TableauCardinal Numeros(const TXiDisponibiliteRessource& ATable, Cardinal ARessource, TypeGenreDisponibilite AGenre) {
    return ATable.ParRessourceGenre.ListeNumeros({.Genre = AGenre, .NumeroRessource = ARessource});
}

template <class X>
TSemainesParPlace Lire(const X& ATable, Cardinal AProprietaire, TypeGenreDisponibilite AGenre) {
    TSemainesParPlace semaines;
    for (Cardinal numero : Numeros(ATable, AProprietaire, AGenre)) {
        const auto& article = *ATable.GetArticle(numero);
        semaines.Ajouter(article.PlaceDebut, article.PlaceFin, article.DomaineDisponibilite);
    }
    return semaines;
}

// What is stored as it should be stays untouched.
template <class X>
void Ecrire(X& ATable, Cardinal AProprietaire, TypeGenreDisponibilite AGenre, const TSemainesParPlace& ASemaines) {
    std::vector<TSemainesParPlace::Plage> plages = ASemaines.Plages();
    TableauCardinal aRemplacer;
    for (Cardinal numero : Numeros(ATable, AProprietaire, AGenre)) {
        const auto& article = *ATable.GetArticle(numero);
        // A wanted range is struck out once matched, so a second stored row with the same content
        // finds no match and is deleted. With 2 to 5 stored and 2 to 8 wanted, the old row goes
        // and a new one is created.
        auto egale = std::ranges::find_if(plages, [&](const TSemainesParPlace::Plage& A) {
            return A.Debut == article.PlaceDebut && A.Fin == article.PlaceFin &&
                   A.Semaines == article.DomaineDisponibilite;
        });
        if (egale == plages.end())
            aRemplacer.push_back(numero);
        else
            plages.erase(egale);
    }
    for (Cardinal numero : aRemplacer)
        ATable.Supprimer(numero);
    for (const TSemainesParPlace::Plage& plage : plages) {
        auto article = ATable.GetArticleOuVide(0);
        ATable.ViderContenu(article);
        article.*Lien<X>::Proprietaire = AProprietaire;
        article.Genre = AGenre;
        article.PlaceDebut = plage.Debut;
        article.PlaceFin = plage.Fin;
        article.DomaineDisponibilite = plage.Semaines;
        ATable.Creer(article);
    }
}

}  // namespace

std::vector<TypePlagePlaces> PlagesDesJours(Integer APlacesParJour, Integer APremierJour, Integer ADernierJour,
                                            Integer APlaceJourDebut, Integer APlaceJourFin) {
    if (ADernierJour < APremierJour || APlaceJourFin < APlaceJourDebut)
        return {};
    auto place = [&](Integer AJour, Integer APlaceJour) { return AJour * APlacesParJour + APlaceJour; };
    // Whole days join without a gap and make one range: with 10 places per day, days 1 to 3 give
    // 10 to 39. Places 2 to 4 of those days give 12 to 14, 22 to 24 and 32 to 34.
    if (APlaceJourDebut == 0 && APlaceJourFin == APlacesParJour - 1)
        return {{place(APremierJour, 0), place(ADernierJour, APlaceJourFin)}};
    std::vector<TypePlagePlaces> plages;
    for (Integer jour = APremierJour; jour <= ADernierJour; ++jour)
        plages.push_back({place(jour, APlaceJourDebut), place(jour, APlaceJourFin)});
    return plages;
}

std::vector<TypePlagePlaces> PlagesDesPlaces(const TypeEnsembleInteger& APlaces) {
    std::vector<TypePlagePlaces> plages;
    // Neighbouring places aren't joined here; TSemainesParPlace does that before anything is
    // stored.
    for (Integer place : APlaces)
        plages.push_back({place, place});
    return plages;
}

template <class X>
void TDisponibilites<X>::Ajouter(Cardinal AProprietaire, TypeGenreDisponibilite AGenre,
                                 std::span<const TypePlagePlaces> APlages, TypeDomaine ADomaine) {
    // An unknown owner is passed over without an error.
    if (!FBase.Xi<typename Lien<X>::Proprietaires>().Existe(AProprietaire))
        return;
    X& table = FBase.Xi<X>();
    TSemainesParPlace nouvelles;
    for (auto [debut, fin] : APlages)
        nouvelles.Ajouter(debut, fin, ADomaine);
    // If place 3 is already available in the weeks wished for, a wish for 2 to 4 keeps only 2 and
    // 4.
    if (AGenre == GRVoeu) {
        for (const auto& plage : Lire(table, AProprietaire, GRDisponibilite).Plages())
            nouvelles.Enlever(plage.Debut, plage.Fin, plage.Semaines);
    }
    TSemainesParPlace semaines = Lire(table, AProprietaire, AGenre);
    for (const auto& plage : nouvelles.Plages())
        semaines.Ajouter(plage.Debut, plage.Fin, plage.Semaines);

    EnTransaction(FBase, [&] {
        // The weeks read above stay right, because this call changes only the rows of GRVoeu.
        if (AGenre == GRDisponibilite)
            Enlever(AProprietaire, GRVoeu, APlages, ADomaine);
        Ecrire(table, AProprietaire, AGenre, semaines);
    });
}

template <class X>
void TDisponibilites<X>::Enlever(Cardinal AProprietaire, TypeGenreDisponibilite AGenre,
                                 std::span<const TypePlagePlaces> APlages, TypeDomaine ADomaine) {
    X& table = FBase.Xi<X>();
    TSemainesParPlace semaines = Lire(table, AProprietaire, AGenre);
    for (auto [debut, fin] : APlages)
        semaines.Enlever(debut, fin, ADomaine);
    EnTransaction(FBase, [&] { Ecrire(table, AProprietaire, AGenre, semaines); });
}

template <class X>
void TDisponibilites<X>::Copier(Cardinal ASource, Cardinal ADestination) {
    EnTransaction(FBase, [&] {
        // Adds to what ADestination already has, by the rules of Ajouter: a copied wish gives way
        // to an availability there, and a copied availability removes a wish.
        for (TypeGenreDisponibilite genre : {GRDisponibilite, GRVoeu}) {
            for (const auto& plage : Lire(FBase.Xi<X>(), ASource, genre).Plages())
                Ajouter(ADestination, genre, plage.Debut, plage.Fin, plage.Semaines);
        }
    });
}

template <class X>
void TDisponibilites<X>::Supprimer(Cardinal AProprietaire) {
    EnTransaction(FBase, [&] {
        SupprimerDeGenre(AProprietaire, GRVoeu);
        SupprimerDeGenre(AProprietaire, GRDisponibilite);
    });
}

template <class X>
void TDisponibilites<X>::SupprimerDeGenre(Cardinal AProprietaire, TypeGenreDisponibilite AGenre) {
    // Empty weeks yield no ranges, so Ecrire finds no match for the stored rows and deletes them
    // all.
    EnTransaction(FBase, [&] { Ecrire(FBase.Xi<X>(), AProprietaire, AGenre, {}); });
}

// The members are defined in this .cpp, so a further table has to be instantiated here before
// other code can link to it.
template class TDisponibilites<TXiDisponibiliteCours>;
template class TDisponibilites<TXiDisponibiliteRessource>;
