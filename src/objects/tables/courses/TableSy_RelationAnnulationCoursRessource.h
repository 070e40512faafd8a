#pragma once
// The resources of a cancelled course, each with the cancelled weeks in which it took part.
#include "objects/engine/TableXi.h"
#include "serialisation/values/Domaine.h"

struct TypeRelationAnnulationCoursRessource {
    Cardinal Ident = 0;
    Cardinal NumeroAnnulationCours = 0;
    Cardinal NumeroRessource = 0;
    TypeDomaine DomaineRelation;
};
DECRIRE(TypeRelationAnnulationCoursRessource, Ident, NumeroAnnulationCours, NumeroRessource, DomaineRelation)

struct TXiAnnulationCours;
struct TXiRessource;

struct TXiRelationAnnulationCoursRessource : TXiClientServeur<TypeRelationAnnulationCoursRessource> {
    Index ParAnnulation{*this, {"NumeroAnnulationCours"}};
    Index ParAnnulationRessource{*this, {"NumeroAnnulationCours", "NumeroRessource"}};
    Index ParRessource{*this, {"NumeroRessource"}};

    Reference Annulation{*this, "NumeroAnnulationCours", Table<TXiAnnulationCours>};
    Reference Ressource{*this, "NumeroRessource", Table<TXiRessource>};

    // All three answer articles of this table.
    TableauCardinal RelationsDeLAnnulation(Cardinal AAnnulation) const {
        return ParAnnulation.ListeNumeros({.NumeroAnnulationCours = AAnnulation});
    }
    TableauCardinal AnnulationsDeLaRessource(Cardinal ARessource) const {
        return ParRessource.ListeNumeros({.NumeroRessource = ARessource});
    }
    Cardinal RelationAnnulationRessource(Cardinal AAnnulation, Cardinal ARessource) const {
        return ParAnnulationRessource.Chercher({.NumeroAnnulationCours = AAnnulation, .NumeroRessource = ARessource});
    }
};
