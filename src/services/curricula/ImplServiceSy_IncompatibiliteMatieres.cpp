#include "interfaces/curricula/ServiceSy_IncompatibiliteMatieres.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/curricula/TableSy_RelationMatieres.h"
#include "services/engine/ServiceSy.h"

struct TServiceIncompatibiliteMatieres : ServiceSy<IServiceIncompatibiliteMatieres, TXiRelationMatieres> {
    using ServiceSy::ServiceSy;

    void Creer(Cardinal AMatiere1, Cardinal AMatiere2, Cardinal& ANumeroCree) override {
        VerifierMatieres(AMatiere1, AMatiere2);
        EnTransaction([&] {
            ANumeroCree = CreerRelation(AMatiere1, AMatiere2);
            if (AMatiere1 != AMatiere2)
                CreerRelation(AMatiere2, AMatiere1);
        });
    }

    void RendreCompatible(Cardinal AMatiere1, Cardinal AMatiere2) override {
        VerifierMatieres(AMatiere1, AMatiere2);
        Cardinal relation = Relation(AMatiere1, AMatiere2), inverse = Relation(AMatiere2, AMatiere1);
        if (!relation || !inverse)
            Refuser<TResultatBaseSuppressionImpossible>();
        EnTransaction([&] {
            if (inverse != relation)
                Xi().Supprimer(inverse);
            Xi().Supprimer(relation);
        });
    }

    void Supprimer(Cardinal ANumero) override {
        TypeRelationMatieres relation = Xi().GetArticleOuErreur(ANumero);
        RendreCompatible(relation.NumeroMatiere1, relation.NumeroMatiere2);
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)

private:
    void VerifierMatieres(Cardinal AMatiere1, Cardinal AMatiere2) const {
        Base().Xi<TXiMatiere>().VerifierExistence(AMatiere1);
        Base().Xi<TXiMatiere>().VerifierExistence(AMatiere2);
    }
    Cardinal Relation(Cardinal AMatiere1, Cardinal AMatiere2) const {
        return Xi().ParMatieres12.Chercher({.NumeroMatiere1 = AMatiere1, .NumeroMatiere2 = AMatiere2});
    }
    Cardinal CreerRelation(Cardinal AMatiere1, Cardinal AMatiere2) {
        TypeRelationMatieres relation{.NumeroMatiere1 = AMatiere1, .NumeroMatiere2 = AMatiere2};
        return Xi().Creer(relation);
    }
};
CLASSE_SERVICE(TServiceIncompatibiliteMatieres)
