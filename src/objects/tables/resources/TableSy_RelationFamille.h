/*
 * Places elements of several tables in sub-families, one record for each placing. NumeroElement is
 * read together with GenreFamille, which tells the table it belongs to: 12 may be a subject and
 * also a student. The methods list relations by element, by family or by sub-family, each through
 * the index that begins with the fields it is given.
 */
#pragma once
// The sub-families in which subjects, resources, students, curricula, modules and courses are placed. An element may be in
// several of one family.
#include "objects/engine/TableXi.h"
#include "objects/values/resources/Type_GenreFamilles.h"

struct TypeRelationFamille {
    Cardinal Ident = 0;
    Cardinal NumeroElement = 0;  // in the table of its genre
    TypeGenreFamilles GenreFamille = {};
    Cardinal NumeroFamille = 0;
    Cardinal NumeroSousFamille = 0;
};
DECRIRE(TypeRelationFamille, Ident, NumeroElement, GenreFamille, NumeroFamille, NumeroSousFamille)

struct TXiFamille;
struct TXiSousFamille;

struct TXiRelationFamille : TXiClientServeur<TypeRelationFamille> {
    // Unique over all four fields, so an element may be in sub-families 3 and 7 of one family, but
    // not twice in 3.
    Index ParElementFamilleGenreSousFamille{
        *this, {"NumeroElement", "NumeroFamille", "GenreFamille", "NumeroSousFamille"}, Unique};
    Index ParFamilleGenreSousFamille{*this, {"NumeroFamille", "GenreFamille", "NumeroSousFamille"}};
    Index ParFamilleGenreElement{*this, {"NumeroFamille", "GenreFamille", "NumeroElement"}};
    Index ParFamilleSousFamille{*this, {"NumeroFamille", "NumeroSousFamille"}};
    Index ParElementGenre{*this, {"NumeroElement", "GenreFamille"}};
    Index ParSousFamille{*this, {"NumeroSousFamille"}};

    Reference Famille{*this, "NumeroFamille", Table<TXiFamille>};
    Reference SousFamille{*this, "NumeroSousFamille", Table<TXiSousFamille>};
    ReferenceParGenre<TypeGenreFamilles> Element{*this, "GenreFamille", "NumeroElement"};

    TableauCardinal RelationsDeLElement(Cardinal AElement, TypeGenreFamilles AGenre) const {
        return ParElementGenre.ListeNumeros({.NumeroElement = AElement, .GenreFamille = AGenre});
    }
    TableauCardinal RelationsDeLaFamille(Cardinal AFamille) const {
        // The 1 limits the search to the first field of the index, so the relations come grouped
        // by sub-family.
        return ParFamilleSousFamille.ListeNumeros({.NumeroFamille = AFamille}, 1);
    }
    TableauCardinal RelationsDeLaSousFamille(Cardinal ASousFamille) const {
        return ParSousFamille.ListeNumeros({.NumeroSousFamille = ASousFamille});
    }
    TableauCardinal RelationsDeLaFamilleDuGenre(Cardinal AFamille, TypeGenreFamilles AGenre) const {
        // Two fields of the index are matched, family then genre. The initialisers stand the other
        // way round because C++ wants them in the order of the struct.
        return ParFamilleGenreElement.ListeNumeros({.GenreFamille = AGenre, .NumeroFamille = AFamille}, 2);
    }
    TableauCardinal RelationsFamilleGenreElement(Cardinal AFamille, Cardinal AElement, TypeGenreFamilles AGenre) const {
        // The whole key is given, yet several relations can match: one for each sub-family of
        // AFamille that holds the element.
        return ParFamilleGenreElement.ListeNumeros(
            {.NumeroElement = AElement, .GenreFamille = AGenre, .NumeroFamille = AFamille});
    }
    // Each once, in the order of its relations.
    TableauCardinal SousFamillesDeLElement(Cardinal AElement, TypeGenreFamilles AGenre) const;
};
