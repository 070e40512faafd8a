#pragma once
// The guardians of each student, each at a rank of their own, and what they are sent.
#include "objects/engine/TableXi.h"

struct TypeRelationEleveResponsable {
    Cardinal Ident = 0;
    Cardinal NumeroEleve = 0;
    Cardinal NumeroResponsable = 0;
    Cardinal Niveau = 0;  // the rank
    Cardinal NumeroLienParente = 0;
    Boolean DestinataireBulletin = false;
    Boolean DestinataireCourrier = false;
};
DECRIRE(TypeRelationEleveResponsable, Ident, NumeroEleve, NumeroResponsable, Niveau, NumeroLienParente,
        DestinataireBulletin, DestinataireCourrier)

struct TXiEleve;
struct TXiLienParente;
struct TXiResponsable;

struct TXiRelationEleveResponsable : TXiClientServeur<TypeRelationEleveResponsable> {
    Index ParEleveResponsable{*this, {"NumeroEleve", "NumeroResponsable"}, Unique};
    Index ParResponsableEleve{*this, {"NumeroResponsable", "NumeroEleve"}};
    Index ParEleveNiveau{*this, {"NumeroEleve", "Niveau"}, Unique};
    Index ParNiveau{*this, {"Niveau"}};
    Index ParLienParente{*this, {"NumeroLienParente"}};

    Reference Eleve{*this, "NumeroEleve", Table<TXiEleve>};
    Reference Responsable{*this, "NumeroResponsable", Table<TXiResponsable>};
    Reference LienParente{*this, "NumeroLienParente", Table<TXiLienParente>, ZeroPermis};

    // By rank.
    TableauCardinal RelationsDeLEleve(Cardinal AEleve) const {
        return ParEleveNiveau.ListeNumeros({.NumeroEleve = AEleve}, 1);
    }
    TableauCardinal RelationsDuResponsable(Cardinal AResponsable) const {
        return ParResponsableEleve.ListeNumeros({.NumeroResponsable = AResponsable}, 1);
    }
    TableauCardinal RelationsDuLienParente(Cardinal ALien) const {
        return ParLienParente.ListeNumeros({.NumeroLienParente = ALien});
    }
    // By increasing numbers, whatever their ranks.
    TableauCardinal ResponsablesDeLEleve(Cardinal AEleve) const {
        return Valeurs(ParEleveResponsable.ListeNumeros({.NumeroEleve = AEleve}, 1),
                       &TypeRelationEleveResponsable::NumeroResponsable);
    }
};
