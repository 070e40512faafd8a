#pragma once
// What a user wants to read in the cell of a course, and in which order, by the kind of resource whose planning it is.
#include "foundation/product/TypeVersion.h"
#include "objects/engine/TableXi.h"
#include "objects/values/Type_RessourceEx.h"

ENUMERATION(TypeGenreAAfficher, AffMatiere, AffProf, AffClasse, AffSalle, AffPond, AffMemo, AffTypo, AffSite,
            AffAutrePublic)

struct TypeInfoAfficheePlanning {
    TypeGenreRessourceEx GenreRessource = {};
    TypeGenreAAfficher GenreAffiche = {};
    bool Visible = false;
    Cardinal RangAffiche = 0;  // from 1
};
DECRIRE(TypeInfoAfficheePlanning, GenreRessource, GenreAffiche, Visible, RangAffiche)

class TXiInfoAfficheePlanning : public TXiC<TypeInfoAfficheePlanning> {
public:
    Index ParGenre{*this, {"GenreRessource", "GenreAffiche"}, Unique};
    Index ParRang{*this, {"GenreRessource", "RangAffiche"}};

    // Also over rows that are there already.
    void InitialiserParDefaut();
    // The rows of a stream of preferences, over those of the table. False when it has none.
    bool Lire(IFormatter& AFormatter, const TypeVersion& AVersion);
    using TXiC::Lire;

private:
    void Stocker(const TypeInfoAfficheePlanning& AInfo);
};
