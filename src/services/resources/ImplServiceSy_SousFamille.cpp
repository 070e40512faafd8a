/*
 * Creates, renames and deletes the sub-families of a family. Deletion takes away the relations
 * that name the sub-family before the article itself, in one transaction, so that no relation is
 * left with a number that no longer exists.
 */
#include "interfaces/resources/ServiceSy_SousFamille.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationSousFamille.h"
#include "objects/tables/courses/TableSy_RelationModeleCoursFamille.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "objects/tables/resources/TableSy_RelationFamille.h"
#include "objects/tables/resources/TableSy_SousFamille.h"
#include "services/engine/ServiceSy.h"

struct TServiceSousFamille : ServiceSy<IServiceSousFamille, TXiSousFamille> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ANom, Cardinal AFamille, Cardinal& ANumeroCree) override {
        // An unknown family is refused before anything is created.
        Base().Xi<TXiFamille>().VerifierExistence(AFamille);
        // Starting from the empty article gives the fields that aren't set below their empty
        // value.
        TypeSousFamille sousFamille = ArticleVide();
        sousFamille.Nom = ANom;
        sousFamille.NumeroFamille = AFamille;
        ANumeroCree = Xi().Creer(sousFamille);
    }

    void AvantModification(Cardinal ANumero) { VerifierArticleModifiable(Xi(), ANumero); }
    CHAMP(ModifierNom, Nom)

    // Course models lose the heading, and requests for rooms the criterion.
    void Supprimer(Cardinal ANumero) override {
        EnTransaction([&] {
            // Checked before the first relation goes, so a refusal comes while they are all still
            // there.
            VerifierArticleSupprimable(Xi(), ANumero);
            auto& relations = Base().Xi<TXiRelationFamille>();
            auto& rubriques = Base().Xi<TXiRelationModeleCoursFamille>();
            auto& criteres = Base().Xi<TXiRelationDemandeReservationSousFamille>();
            // Three tables name a sub-family: its relations, the headings of course models and the
            // criteria of booking requests. Another table that did so would need its line here.
            SupprimerTous(relations, relations.RelationsDeLaSousFamille(ANumero));
            SupprimerTous(rubriques, rubriques.ParSousFamille.ListeNumeros({.NumeroSousFamille = ANumero}));
            SupprimerTous(criteres, criteres.ParSousFamille.ListeNumeros({.NumeroSousFamille = ANumero}));
            Xi().Supprimer(ANumero);
        });
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)
};
CLASSE_SERVICE(TServiceSousFamille)
