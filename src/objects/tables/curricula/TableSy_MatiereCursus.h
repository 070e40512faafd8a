#pragma once
// The subjects of a curriculum or of a module.
#include "objects/engine/TableXi.h"
#include "objects/values/curricula/Type_GenreApport.h"
#include "objects/values/curricula/Type_NatureApport.h"

struct TypeMatiereCursus {
    Cardinal Ident = 0;
    Cardinal NumeroMatiere = 0;
    TypeGenreApport GenreApport = {};
    Cardinal NumeroElement = 0;  // the curriculum or the module
    TypeNatureApport Nature = {};
    Cardinal NumeroLibelle = 0;
    Double ECTS = 0;
};
DECRIRE(TypeMatiereCursus, Ident, NumeroMatiere, GenreApport, NumeroElement, Nature, NumeroLibelle, ECTS)

struct TXiLibelleMatiereCursus;
struct TXiMatiere;

struct TXiMatiereCursus : TXiClientServeur<TypeMatiereCursus> {
    Index ParGenreElementMatiere{*this, {"GenreApport", "NumeroElement", "NumeroMatiere"}, Unique};
    Index ParMatiere{*this, {"NumeroMatiere"}};
    Index ParLibelle{*this, {"NumeroLibelle"}};

    Reference Libelle{*this, "NumeroLibelle", Table<TXiLibelleMatiereCursus>, ZeroPermis};
    Reference Matiere{*this, "NumeroMatiere", Table<TXiMatiere>};
    ReferenceParGenre<TypeGenreApport> Element{*this, "GenreApport", "NumeroElement"};

    // These answer, and the last one takes, articles of this table.
    Cardinal MatiereCursusDeLElement(TypeGenreApport AGenre, Cardinal AElement, Cardinal AMatiere) const {
        return ParGenreElementMatiere.Chercher(
            {.NumeroMatiere = AMatiere, .GenreApport = AGenre, .NumeroElement = AElement});
    }
    TableauCardinal MatieresDeLElement(Cardinal AElement, TypeGenreApport AGenre) const {
        return ParGenreElementMatiere.ListeNumeros({.GenreApport = AGenre, .NumeroElement = AElement}, 2);
    }
    TableauCardinal MatieresDuLibelle(Cardinal ALibelle) const {
        return ParLibelle.ListeNumeros({.NumeroLibelle = ALibelle});
    }
    TableauCardinal MatieresCursusDeLaMatiere(Cardinal AMatiere) const {
        return ParMatiere.ListeNumeros({.NumeroMatiere = AMatiere});
    }
    Cardinal NombreMatieresCursusDeLaMatiere(Cardinal AMatiere) const {
        return ParMatiere.NbArticlesCle({.NumeroMatiere = AMatiere});
    }
    bool ContientMatiere(const TableauCardinal& ANumeros, Cardinal AMatiere) const;
};
