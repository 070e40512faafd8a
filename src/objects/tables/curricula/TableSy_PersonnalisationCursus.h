#pragma once
// The contributions that are ticked in the curriculum of a resource: one that isn't has no article.
#include "objects/engine/TableXi.h"

struct TypePersonnalisationCursus {
    Cardinal Ident = 0;
    Cardinal NoRessourceCursus = 0;
    Cardinal NoApportCursus = 0;
};
DECRIRE(TypePersonnalisationCursus, Ident, NoRessourceCursus, NoApportCursus)

struct TXiApportCursus;
struct TXiRessourceCursus;

struct TXiPersonnalisationCursus : TXiClientServeur<TypePersonnalisationCursus> {
    Index ParRessourceCursusApport{*this, {"NoRessourceCursus", "NoApportCursus"}, Unique};
    Index ParApport{*this, {"NoApportCursus"}};

    Reference Apport{*this, "NoApportCursus", Table<TXiApportCursus>};
    Reference RessourceCursus{*this, "NoRessourceCursus", Table<TXiRessourceCursus>};

    Cardinal PersonnalisationDe(Cardinal ARessourceCursus, Cardinal AApport) const {
        return ParRessourceCursusApport.Chercher({.NoRessourceCursus = ARessourceCursus, .NoApportCursus = AApport});
    }
    TableauCardinal PersonnalisationsDeLaRessourceCursus(Cardinal ARessourceCursus) const {
        return ParRessourceCursusApport.ListeNumeros({.NoRessourceCursus = ARessourceCursus}, 1);
    }
    TableauCardinal PersonnalisationsDeLApport(Cardinal AApport) const {
        return ParApport.ListeNumeros({.NoApportCursus = AApport});
    }
};
