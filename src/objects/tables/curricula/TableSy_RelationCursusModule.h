/*
 * Links curricula to modules, one article for each link, and reads the links from either end. Two
 * indexes hold the same pair in opposite orders, so that each side can be searched by the leading
 * field of a key. The lists of modules and of curricula first take article numbers from an index,
 * then have Valeurs read the opposite field of those articles.
 */
#pragma once
// The modules of a curriculum.
#include "objects/engine/TableXi.h"

struct TypeRelationCursusModule {
    Cardinal Ident = 0;
    Cardinal NumeroCursus = 0;
    Cardinal NumeroModule = 0;
};
DECRIRE(TypeRelationCursusModule, Ident, NumeroCursus, NumeroModule)

struct TXiCursus;
struct TXiModule;

struct TXiRelationCursusModule : TXiClientServeur<TypeRelationCursusModule> {
    // Unique, so a module is linked at most once to a given curriculum.
    Index ParCursusModule{*this, {"NumeroCursus", "NumeroModule"}, Unique};
    Index ParModuleCursus{*this, {"NumeroModule", "NumeroCursus"}};

    Reference Cursus{*this, "NumeroCursus", Table<TXiCursus>};
    Reference Module{*this, "NumeroModule", Table<TXiModule>};

    TableauCardinal RelationsDuCursus(Cardinal ACursus) const {
        // The 1 compares the first key field alone; NumeroModule stays 0 in the key and plays no
        // part.
        return ParCursusModule.ListeNumeros({.NumeroCursus = ACursus}, 1);
    }
    TableauCardinal RelationsDuModule(Cardinal AModule) const {
        return ParModuleCursus.ListeNumeros({.NumeroModule = AModule}, 1);
    }
    TableauCardinal ModulesDuCursus(Cardinal ACursus) const {
        return Valeurs(RelationsDuCursus(ACursus), &TypeRelationCursusModule::NumeroModule);
    }
    TableauCardinal CursusDuModule(Cardinal AModule) const {
        return Valeurs(RelationsDuModule(AModule), &TypeRelationCursusModule::NumeroCursus);
    }
};
