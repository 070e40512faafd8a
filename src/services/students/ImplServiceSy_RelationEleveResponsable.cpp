/*
 * Manages the records that tie a student to a responsable, with the kinship link, the level and
 * the mailing choices. Whole records pass through Verifier before they are created or modified,
 * while single fields have their own setters and array forms. The services for kinship links and
 * responsables call the array methods here when they delete.
 */
#include "interfaces/students/ServiceSy_RelationEleveResponsable.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_LienParente.h"
#include "objects/tables/students/TableSy_Responsable.h"
#include "services/engine/ServiceSy.h"

struct TServiceRelationEleveResponsable : ServiceSy<IServiceRelationEleveResponsable, TXiRelationEleveResponsable> {
    using ServiceSy::ServiceSy;

    void CreerSurModele(TypeRelationEleveResponsable& ARelation, Cardinal& ANumeroCree) override {
        Verifier(ARelation);
        ANumeroCree = Xi().Creer(ARelation);
    }
    void Modifier(Cardinal ANumero, TypeRelationEleveResponsable& ARelation) override {
        Verifier(ARelation);
        // Verifier has already run, so a bad record is refused before the stored one is looked up.
        ARelation.Ident = Xi().GetArticleOuErreur(ANumero).Ident;
        Xi().Modifier(ANumero, ARelation);
    }
    void Verifier(const TypeRelationEleveResponsable& ARelation) const {
        Base().Xi<TXiEleve>().VerifierExistence(ARelation.NumeroEleve);
        Base().Xi<TXiResponsable>().VerifierExistence(ARelation.NumeroResponsable);
        // Student and responsable must exist, but the link may be 0. Deleting a kinship link
        // leaves its relations with 0, and they must still pass here when modified later.
        VerifierArticleOuZero<TXiLienParente>(ARelation.NumeroLienParente);
        // Only levels 1 and 2 are accepted, so a record left at 0 is refused.
        if (ARelation.Niveau != 1 && ARelation.Niveau != 2)
            Refuser<TResultatBaseContexteIncorrect>();
    }

    CHAMP(ModifierDestinataireBulletin, DestinataireBulletin)
    TABLEAU(ModifierDestinataireBulletinTableau, ModifierDestinataireBulletin)
    CHAMP(ModifierDestinataireCourrier, DestinataireCourrier)
    TABLEAU(ModifierDestinataireCourrierTableau, ModifierDestinataireCourrier)
    CHAMP(ModifierLienParente, NumeroLienParente, TXiLienParente)
    TABLEAU(ModifierLienParenteTableau, ModifierLienParente)

    void Supprimer(Cardinal ANumero) override { Xi().Supprimer(ANumero); }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)
};
CLASSE_SERVICE(TServiceRelationEleveResponsable)
