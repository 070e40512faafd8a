#include "interfaces/staff/ServiceSy_CopieGroupeUtilisateur.h"

#include "interfaces/results/ResultatBaseSy.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "services/engine/ServiceSy.h"

struct TServiceCopieGroupeUtilisateur : ServiceSy<IServiceCopieGroupeUtilisateur, TXiCopieGroupeUtilisateur> {
    using ServiceSy::ServiceSy;

    void Creer(Cardinal AOriginal, const Chaine& ANom, Cardinal& ANumeroCree) override {
        TypeCopieGroupeUtilisateur copie = ArticleVide();
        copie.IdentOriginal = AOriginal;
        copie.Nom = ANom;
        ANumeroCree = Xi().Creer(copie);
    }
    CHAMP(ModifierNom, Nom)

    // One that has users, or that a protection or a request for a room names, stays.
    void Supprimer(Cardinal ANumero) override {
        Xi().VerifierExistence(ANumero);
        if (Xi().EstReference(ANumero) || !Base().Xi<TXiCopieUtilisateur>().CopiesDuGroupe(ANumero).empty())
            Refuser<TResultatBaseAnnulationElementAffecteAAutreElement>();
        Xi().Supprimer(ANumero);
    }
};
CLASSE_SERVICE(TServiceCopieGroupeUtilisateur)
