#pragma once
// The internships of students, whose company and supervisor may not be known yet.
#include "objects/engine/TableXi.h"

struct TypeStage {
    Cardinal Ident = 0;
    Cardinal NumeroEtudiant = 0;
    Cardinal NumeroEntreprise = 0;
    Cardinal NumeroMaitreDeStage = 0;
    Chaine Sujet;
};
DECRIRE(TypeStage, Ident, NumeroEtudiant, NumeroEntreprise, NumeroMaitreDeStage, Sujet)

struct TXiEleve;
struct TXiEntreprise;
struct TXiMaitreDeStage;

struct TXiStage : TXiClientServeur<TypeStage> {
    Index ParEtudiantEntrepriseMaitre{*this, {"NumeroEtudiant", "NumeroEntreprise", "NumeroMaitreDeStage"}, Unique};
    Index ParEntreprise{*this, {"NumeroEntreprise"}};
    Index ParMaitreDeStage{*this, {"NumeroMaitreDeStage"}};

    Reference Etudiant{*this, "NumeroEtudiant", Table<TXiEleve>};
    Reference Entreprise{*this, "NumeroEntreprise", Table<TXiEntreprise>, ZeroPermis};
    Reference MaitreDeStage{*this, "NumeroMaitreDeStage", Table<TXiMaitreDeStage>, ZeroPermis};
};
