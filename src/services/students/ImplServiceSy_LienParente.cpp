/*
 * Creates, modifies and deletes the records for kinship links, with separate rights for creation,
 * modification and deletion. Creer fills a blank record and hands it to CreerSurModele, so the
 * creation right is demanded in one place. Deletion also touches the relations between students
 * and responsables, which have to let go of the link first.
 */
#include "interfaces/students/ServiceSy_LienParente.h"
#include "interfaces/students/ServiceSy_RelationEleveResponsable.h"
#include "objects/tables/students/TableSy_RelationEleveResponsable.h"
#include "services/engine/ServiceSy.h"

struct TServiceLienParente : ServiceSy<IServiceLienParente, TXiLienParente> {
    using ServiceSy::ServiceSy;

    void CreerSurModele(TypeLienParente& ALien, Cardinal& ANumeroCree) override {
        ExigerDroit(DroitCreerParent());
        ANumeroCree = Xi().Creer(ALien);
    }
    void Creer(const Chaine& ALibelle, Cardinal& ANumeroCree) override {
        TypeLienParente lien = ArticleVide();
        lien.Libelle = ALibelle;
        CreerSurModele(lien, ANumeroCree);
    }

    void AvantModification(Cardinal) { ExigerDroit(DroitModifierParent()); }
    CHAMP(ModifierLibelle, Libelle)
    void Modifier(Cardinal ANumero, TypeLienParente& ALien) override {
        AvantModification(ANumero);
        // The stored ident overwrites whatever the caller's record held, so an edit can't change
        // it.
        ALien.Ident = Xi().GetArticleOuErreur(ANumero).Ident;
        Xi().Modifier(ANumero, ALien);
    }

    void Supprimer(Cardinal ANumero) override {
        ExigerDroit(DroitSupprimerParent());
        Xi().VerifierExistence(ANumero);
        EnTransaction([&] {
            // Relations that use the link are kept, with their link set to 0. Only then is the
            // link checked and removed, all in one transaction.
            TableauCardinal relations = Base().Xi<TXiRelationEleveResponsable>().RelationsDuLienParente(ANumero);
            if (!relations.empty()) {
                GetService<IServiceRelationEleveResponsable>(Proxies())->ModifierLienParenteTableau(
                    relations, 0, OOT_AnnulerSiErreur);
            }
            VerifierArticleSupprimable(Xi(), ANumero);
            Xi().Supprimer(ANumero);
        });
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)
};
CLASSE_SERVICE(TServiceLienParente)
