#pragma once
// What a user of the product hides from his own screens. His preferences hold one list for each of seven tables, all of one
// form: a count, a size, then for each row an ident, for resources a genre, and whether it is visible.
#include "foundation/containers/EnsembleTrie.h"
#include "objects/engine/TableXi.h"
#include "objects/values/Type_GenreRessource.h"

class TFluxPreferences;

struct TypeVisibilite {
    Cardinal IdentArticle = 0;
    TypeGenreRessource GenreRessource = {};  // only resources have one
    Boolean EstVisible = false;
};
DECRIRE(TypeVisibilite, IdentArticle, GenreRessource, EstVisible)

class TXiVisibilite : public TXi<TypeVisibilite> {
public:
    // About the articles of that table.
    explicit TXiVisibilite(const TXiClientServeur_& AArticles) : FArticles(AArticles) {}

    // Leaves out the rows of articles that don't exist, and a second row for one. A list of another size is skipped; false
    // when the stream ends before it does.
    bool LireListe(TFluxPreferences& AFlux);
    TypeEnsembleCardinal IdentsInvisibles() const;

private:
    Index FParGenreIdent{*this, {"GenreRessource", "IdentArticle"}, Unique};
    const TXiClientServeur_& FArticles;
};
