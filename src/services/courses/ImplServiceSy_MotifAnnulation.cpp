#include "interfaces/courses/ServiceSy_MotifAnnulation.h"
#include "objects/tables/courses/TableSy_AnnulationCours.h"
#include "objects/tables/courses/TableSy_MotifAnnulation.h"
#include "services/engine/ServiceSy.h"

struct TServiceMotifAnnulation : ServiceSy<IServiceMotifAnnulation, TXiMotifAnnulation> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& AMotif, Boolean AEstDefaut, Cardinal& ANumeroCree) override {
        TypeMotifAnnulation motif = ArticleVide();
        motif.Libelle = AMotif;
        motif.EstDefaut = AEstDefaut;
        ANumeroCree = Xi().Creer(motif);
    }

    void AvantModification(Cardinal ANumero) { VerifierArticleModifiable(Xi(), ANumero); }
    CHAMP(ModifierLibelle, Libelle)

    void ModifierEstDefaut(Cardinal ANumero) override {
        if (EstDefaut(ANumero))
            Refuser<TResultatBaseModificationElementParDefautImpossible>();
        MarquerSeul(ANumero, &TypeMotifAnnulation::EstDefaut);
    }

    void Supprimer(Cardinal ANumero) override {
        VerifierArticleSupprimable(Xi(), ANumero);
        if (EstDefaut(ANumero))
            Refuser<TResultatBaseArticleParDefaut>();
        if (!Base().Xi<TXiAnnulationCours>().AnnulationsDuMotif(ANumero).empty())
            Refuser<TResultatBaseSuppressionElementImpossible>();
        Xi().Supprimer(ANumero);
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)

private:
    bool EstDefaut(Cardinal ANumero) const { return ANumero && ANumero == Xi().MotifParDefaut(); }
};
CLASSE_SERVICE(TServiceMotifAnnulation)
