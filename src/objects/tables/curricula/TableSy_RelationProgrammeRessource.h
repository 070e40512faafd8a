#pragma once
// Whom a programme serves, for a subject. An association is one article for each of its resources and teachers.
#include "objects/engine/TableXi.h"

struct TypeRelationProgrammeRessource {
    Cardinal Ident = 0;
    Cardinal NumeroProgramme = 0;
    Cardinal NumeroMatiere = 0;
    Cardinal NumeroRessource = 0;
    Cardinal IdentRPR = 0;  // the same in all articles of an association
};
DECRIRE(TypeRelationProgrammeRessource, Ident, NumeroProgramme, NumeroMatiere, NumeroRessource, IdentRPR)

struct TXiMatiere;
struct TXiProgramme;
struct TXiRessource;

struct TXiRelationProgrammeRessource : TXiClientServeur<TypeRelationProgrammeRessource> {
    Index ParProgrammeMatiereAssociationRessource{
        *this, {"NumeroProgramme", "NumeroMatiere", "IdentRPR", "NumeroRessource"}, Unique};
    Index ParRessourceProgramme{*this, {"NumeroRessource", "NumeroProgramme"}};
    Index ParProgrammeAssociation{*this, {"NumeroProgramme", "IdentRPR"}};
    Index ParMatiere{*this, {"NumeroMatiere"}};
    Index ParAssociation{*this, {"IdentRPR"}};

    Reference Programme{*this, "NumeroProgramme", Table<TXiProgramme>};
    Reference Matiere{*this, "NumeroMatiere", Table<TXiMatiere>};
    Reference Ressource{*this, "NumeroRessource", Table<TXiRessource>};

    TableauCardinal RelationsDeLaMatiere(Cardinal AMatiere) const {
        return ParMatiere.ListeNumeros({.NumeroMatiere = AMatiere});
    }
    // One association after the other.
    TableauCardinal RelationsDuProgramme(Cardinal AProgramme) const {
        return ParProgrammeAssociation.ListeNumeros({.NumeroProgramme = AProgramme}, 1);
    }
};
