#pragma once
// The teachers who are attached to a diploma. Both are resources.
#include "objects/engine/TableXi.h"
#include "objects/values/Type_GenreRessource.h"

struct TypeRelationProfesseurDiplome {
    Cardinal Ident = 0;
    Cardinal NumeroProfesseur = 0;
    Cardinal NumeroDiplome = 0;
};
DECRIRE(TypeRelationProfesseurDiplome, Ident, NumeroProfesseur, NumeroDiplome)

struct TXiRessource;

struct TXiRelationProfesseurDiplome : TXiClientServeur<TypeRelationProfesseurDiplome> {
    Index ParProfesseurDiplome{*this, {"NumeroProfesseur", "NumeroDiplome"}, Unique};
    Index ParDiplome{*this, {"NumeroDiplome"}};

    Reference Enseignant{*this, "NumeroProfesseur", Table<TXiRessource>};
    Reference Diplome{*this, "NumeroDiplome", Table<TXiRessource>};

    TableauCardinal ProfesseursDuDiplome(Cardinal ADiplome) const;
    TableauCardinal ProfesseursDuDiplomeDeGenre(Cardinal ADiplome, TypeGenreRessource AGenre) const;
};
