#pragma once
// The divisions of a family, in which elements are placed.
#include "objects/engine/ArticlesProteges.h"
#include "objects/engine/TableXi.h"

struct TypeSousFamille {
    Cardinal Ident = 0;
    Cardinal NumeroFamille = 0;
    Chaine Nom;
};
DECRIRE(TypeSousFamille, Ident, NumeroFamille, Nom)

struct TXiFamille;

struct TXiSousFamille : TXiClientServeur<TypeSousFamille> {
    Index ParFamilleNom{*this, {"NumeroFamille", "Nom"}, Unique};
    Index ParNom{*this, {"Nom"}};

    Reference Famille{*this, "NumeroFamille", Table<TXiFamille>};

    // Those that the apprenticeship mode needs. They are protected only as long as their family is.
    TArticlesProteges Proteges{*this};
    bool ProtegerSousFamille(Cardinal ASousFamille) { return Proteges.Ajouter(ASousFamille); }

    bool EstModifiable(Cardinal ANumero) const override { return EstSupprimable(ANumero); }
    bool EstSupprimable(Cardinal ANumero) const override;

    // By their names.
    TableauCardinal SousFamillesDeLaFamille(Cardinal AFamille) const {
        return ParFamilleNom.ListeNumeros({.NumeroFamille = AFamille}, 1);
    }
};
