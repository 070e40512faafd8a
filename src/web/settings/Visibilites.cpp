/*
 * Reads from a preferences stream which articles a user hides, and answers their idents. LireListe
 * goes past the rows it drops as well as those it keeps, and IdentsInvisibles then filters what
 * was kept.
 */
#include "web/settings/Visibilites.h"

#include "objects/tables/resources/TableSy_Ressource.h"
#include "users/preferences/FluxPreferences.h"

namespace {

// What the stream declares, whatever its rows take.
constexpr Cardinal TailleDeclaree = 8;

bool SauterOctets(TFlux& AFlux, UInt64 ANombre) {
    auto reste = UInt64(AFlux.Reste());
    AFlux.DefinirPosition(AFlux.Position() + Int64(std::min(ANombre, reste)));
    return ANombre <= reste;
}

}  // namespace

bool TXiVisibilite::LireListe(TFluxPreferences& AFlux) {
    Cardinal nombre = AFlux.Valeur<Cardinal>();
    // The product is taken in 64 bits so that a large count can't wrap: 3 rows of 12 bytes skip
    // 36.
    if (Cardinal taille = AFlux.Valeur<Cardinal>(); taille != TailleDeclaree)
        return SauterOctets(AFlux.Brut(), UInt64(nombre) * taille);

    const bool avecGenre = dynamic_cast<const TXiRessource*>(&FArticles);
    for (Cardinal i = 0; i < nombre; ++i) {
        TypeVisibilite visibilite;
        AFlux(visibilite.IdentArticle);
        if (avecGenre)
            AFlux(visibilite.GenreRessource);
        AFlux(visibilite.EstVisible);
        // The row has been read whole by now, so dropping it doesn't shift the next one.
        if (FArticles.NumeroDIdent(visibilite.IdentArticle))
            CreerArticle(visibilite);
    }
    return true;
}

TypeEnsembleCardinal TXiVisibilite::IdentsInvisibles() const {
    auto invisible = [](const TypeVisibilite& AVisibilite) { return !AVisibilite.EstVisible; };
    return Valeurs(Selectionner(TousLesNumeros(), invisible), &TypeVisibilite::IdentArticle);
}
