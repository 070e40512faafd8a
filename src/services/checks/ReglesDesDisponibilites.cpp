// Wishes and unavailabilities, of courses and of resources: they lie in the grid, and no two of one genre share a place.
#include "services/checks/Regles.h"
#include "services/engine/Disponibilites.h"

namespace {

template <class X>
void Normaliser() {
    X& table = XiSy<X>();
    const Integer derniere = GrilleSy().DernierePlaceGrille();
    for (Cardinal numero : table.TousLesNumeros()) {
        auto entree = table.GetArticleOuErreur(numero);
        if (entree.PlaceDebut > derniere) {
            table.Supprimer(numero);
            continue;
        }
        const bool horsAnnee = entree.DomaineDisponibilite.EnBits() & ~TypeDomaine::Masque;
        if (entree.PlaceFin <= derniere && entree.PlaceDebut <= entree.PlaceFin && !horsAnnee)
            continue;
        entree.PlaceFin = std::min(entree.PlaceFin, derniere);
        entree.PlaceDebut = std::min(entree.PlaceDebut, entree.PlaceFin);
        entree.DomaineDisponibilite = entree.DomaineDisponibilite * DomaineAnnee;
        table.Modifier(numero, entree);
    }
}

// The table, the index by owner and genre, and the field of the owner.
template <class X, class Article>
void Verifier(TVerification& AVerification, const TIndexComparaison<Article>& AParProprietaire,
              Cardinal Article::*AProprietaire) {
    std::map<std::pair<Cardinal, TypeGenreDisponibilite>, std::vector<Article>> listes;
    for (Cardinal numero : AParProprietaire.TousLesNumeros()) {
        const Article& entree = XiSy<X>().GetArticleOuErreur(numero);
        listes[{entree.*AProprietaire, entree.Genre}].push_back(entree);
    }
    for (auto& [cle, entrees] : listes) {
        std::ranges::sort(entrees, {}, &Article::PlaceDebut);
        auto partagent = [](const Article& A, const Article& B) { return B.PlaceDebut <= A.PlaceFin; };
        if (std::ranges::adjacent_find(entrees, partagent) == entrees.end())
            continue;
        AVerification.Signaler(IndisponibiliteInvalide);
        if (AVerification.EstFinie())
            return;
        AVerification.Reparer([&, proprietaire = cle.first, genre = cle.second] {
            TDisponibilites<X> disponibilites(BaseXiSy());
            disponibilites.SupprimerDeGenre(proprietaire, genre);
            for (const Article& entree : entrees)
                disponibilites.Ajouter(proprietaire, genre, entree.PlaceDebut, entree.PlaceFin,
                                       entree.DomaineDisponibilite);
        });
    }
}

}  // namespace

void NormaliserDisponibilites() {
    Normaliser<TXiDisponibiliteRessource>();
    Normaliser<TXiDisponibiliteCours>();
}

void VerifierDisponibilitesDesCours(TVerification& AVerification) {
    Verifier<TXiDisponibiliteCours>(AVerification, XiSy<TXiDisponibiliteCours>().ParCoursGenre,
                                    &TypeDisponibiliteCours::NumeroCours);
}

void VerifierDisponibilitesDesRessources(TVerification& AVerification) {
    Verifier<TXiDisponibiliteRessource>(AVerification, XiSy<TXiDisponibiliteRessource>().ParRessourceGenre,
                                        &TypeDisponibiliteRessource::NumeroRessource);
}
