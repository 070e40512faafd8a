#pragma once
// The groups, classes and parts of classes that students belong to, from one date to another. A date of 0 is no limit.
// A student who leaves and comes back has several relations with the same resource.
#include <map>

#include "foundation/containers/EnsembleTrie.h"
#include "objects/engine/TableXi.h"
#include "objects/values/Type_GenreRessource.h"

struct TypeRelationRessourceEleve {
    Cardinal Ident = 0;
    TypeGenreRessource GenreRessource = {};
    Cardinal NumeroRessource = 0;
    Cardinal NumeroEleve = 0;
    TDateTime DateEntree;
    TDateTime DateSortie;
};
DECRIRE(TypeRelationRessourceEleve, Ident, GenreRessource, NumeroRessource, NumeroEleve, DateEntree, DateSortie)

struct TXiEleve;
struct TXiRessource;

struct TXiRelationRessourceEleve : TXiClientServeur<TypeRelationRessourceEleve> {
    Index ParGenreRessourceEleve{*this, {"GenreRessource", "NumeroRessource", "NumeroEleve"}};
    Index ParEleveGenreRessource{*this, {"NumeroEleve", "GenreRessource", "NumeroRessource"}};
    Index ParEleveRessource{*this, {"NumeroEleve", "NumeroRessource"}};
    Index ParGenreEleve{*this, {"GenreRessource", "NumeroEleve"}};
    Index ParRessource{*this, {"NumeroRessource"}};

    Reference Eleve{*this, "NumeroEleve", Table<TXiEleve>};
    Reference Ressource{*this, "NumeroRessource", Table<TXiRessource>};

    TableauCardinal RelationsDeLEleve(Cardinal AEleve) const {
        return ParEleveRessource.ListeNumeros({.NumeroEleve = AEleve}, 1);
    }
    TableauCardinal RelationsDeLaRessource(Cardinal ARessource) const {
        return ParRessource.ListeNumeros({.NumeroRessource = ARessource});
    }
    TableauCardinal RelationsEleveRessource(Cardinal AEleve, Cardinal ARessource) const {
        return ParEleveRessource.ListeNumeros({.NumeroRessource = ARessource, .NumeroEleve = AEleve});
    }

    // Whatever the dates; each once, by increasing numbers.
    TableauCardinal RessourcesDeLEleve(Cardinal AEleve) const {
        return RessourcesDesGenres(AEleve, TypeListeGenreRessource::Tout());
    }
    TableauCardinal ClassesEtPartiesDeLEleve(Cardinal AEleve) const {
        return RessourcesDesGenres(AEleve, {Classe, TD, Option});
    }
    TypeEnsembleCardinal ClassesDeLEleve(Cardinal AEleve) const { return RessourcesDesGenres(AEleve, {Classe}); }
    TypeEnsembleCardinal ElevesDeLaRessource(Cardinal ARessource) const;
    // Those that the student is in at the first date, or enters until the second one.
    TypeEnsembleCardinal RessourcesDeLEleveEntre(Cardinal AEleve, TDateTime ADebut, TDateTime AFin) const;

    // All are 0 when there is none.
    TDateTime DerniereDateEntree(Cardinal AEleve, Cardinal ARessource) const;
    TDateTime DerniereDateSortie(Cardinal AEleve, Cardinal ARessource) const;  // and while a stay has no end
    Cardinal RelationALaDate(Cardinal AEleve, Cardinal ARessource, TDateTime ADate) const;
    Cardinal ProchaineRelationApres(Cardinal AEleve, Cardinal ARessource, TDateTime ADate) const;

    // Another number after each change of the resource's relations: what was worked out from them is then stale.
    UInt64 VersionDeLaRessource(Cardinal ARessource) const { return FVersions.De(ARessource); }

    void ViderContenu(TypeRelationRessourceEleve& ARecord) const override { ARecord = {.GenreRessource = Classe}; }

private:
    class TVersions final : THookXi {
    public:
        explicit TVersions(TXi_& AXi) : THookXi(AXi) {}
        UInt64 De(Cardinal ARessource) const;

    private:
        bool AvantCreation(Cardinal, const void* ARecord) override { return Noter(ARecord); }
        bool AvantModification(Cardinal, const void* AAncien, const void* ANouveau) override {
            return Noter(AAncien) && Noter(ANouveau);
        }
        bool AvantSuppression(Cardinal, const void* ARecord) override { return Noter(ARecord); }
        void AvantVider() override { FParRessource.clear(); }
        bool Noter(const void* ARecord);

        std::map<Cardinal, UInt64> FParRessource;  // 0 for those that have had no relation
        UInt64 FDerniere = 0;
    } FVersions{*this};

    TableauCardinal RessourcesDesGenres(Cardinal AEleve, TypeListeGenreRessource AGenres) const;
};
