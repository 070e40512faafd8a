#pragma once
// The types of courses: lecture, tutorial and the like. The one named "Aucun" stands for none.
#include "foundation/containers/EnsembleTrie.h"
#include "foundation/values/TypesGraphiques.h"
#include "objects/engine/ArticlesProteges.h"
#include "objects/engine/TableXi.h"
#include "objects/values/courses/Type_AppelObligTypologieCours.h"

struct TypeTypologieCours {
    Cardinal Ident = 0;
    TColor Couleur = 0;
    Chaine Nom;
    Integer Duree = 0;  // of a new course, in places
    TypeAppelObligTypologieCours AppelObligatoire = {};
};
DECRIRE(TypeTypologieCours, Ident, Couleur, Nom, Duree, AppelObligatoire)

struct TXiTypologieCours : TXiClientServeur<TypeTypologieCours> {
    Index ParNom{*this, {"Nom"}, Unique};

    // In every planning, whatever language this program speaks.
    static constexpr VueChaine NomTypologieAucune = u"Aucun";
    // Set when the initial articles are made.
    Cardinal NumeroTypologieAucune = 0;
    TArticlesProteges Proteges{*this};
    // Noted while a file older than version 8 is read.
    TypeEnsembleCardinal TypologiesAvant_8_0_0;

    void ViderContenu(TypeTypologieCours& ARecord) const override;

    // False when it was already. A mere mark: only the courses that name a type keep it from being deleted.
    bool ProtegerTypologie(Cardinal ATypologie) { return Proteges.Ajouter(ATypologie); }
    bool EstTypologieRenseignee(Cardinal ATypologie) const;
    static Chaine LibelleTypologieAucune();  // as people read it
};
