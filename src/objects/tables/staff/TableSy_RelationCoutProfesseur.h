#pragma once
// The hourly cost of a teacher for one promotion.
#include "objects/engine/TableXi.h"

struct TypeRelationCoutProfesseur {
    Cardinal Ident = 0;
    Cardinal NumeroProfesseur = 0;
    Cardinal NumeroPromotion = 0;
    Cardinal NumeroCout = 0;
};
DECRIRE(TypeRelationCoutProfesseur, Ident, NumeroProfesseur, NumeroPromotion, NumeroCout)

struct TXiCoutHoraire;
struct TXiRessource;

struct TXiRelationCoutProfesseur : TXiClientServeur<TypeRelationCoutProfesseur> {
    Index ParProfesseurPromotion{*this, {"NumeroProfesseur", "NumeroPromotion"}, Unique};
    Index ParCout{*this, {"NumeroCout"}};
    Index ParPromotion{*this, {"NumeroPromotion"}};

    Reference Enseignant{*this, "NumeroProfesseur", Table<TXiRessource>, ZeroPermis};
    Reference Promotion{*this, "NumeroPromotion", Table<TXiRessource>, ZeroPermis};
    Reference Cout{*this, "NumeroCout", Table<TXiCoutHoraire>, ZeroPermis};

    Cardinal RelationProfesseurPromotion(Cardinal AProfesseur, Cardinal APromotion) const {
        return ParProfesseurPromotion.Chercher({.NumeroProfesseur = AProfesseur, .NumeroPromotion = APromotion});
    }
    TableauCardinal RelationsDuProfesseur(Cardinal AProfesseur) const {
        return ParProfesseurPromotion.ListeNumeros({.NumeroProfesseur = AProfesseur}, 1);
    }
    TableauCardinal RelationsDeLaPromotion(Cardinal APromotion) const {
        return ParPromotion.ListeNumeros({.NumeroPromotion = APromotion});
    }
    TableauCardinal PromotionsDuProfesseur(Cardinal AProfesseur) const {
        return Valeurs(RelationsDuProfesseur(AProfesseur), &TypeRelationCoutProfesseur::NumeroPromotion);
    }
};
