#include "interfaces/establishment/ServiceSy_JourFerie.h"
#include "rules/establishment/SupJourFerie.h"
#include "services/engine/ServiceSy.h"

struct TServiceJourFerie : ServiceSy<IServiceJourFerie, TXiJourFerie> {
    using ServiceSy::ServiceSy;

    void Ajouter(TDateTime ADebut, TDateTime AFin, Cardinal& ANumeroCree) override {
        ANumeroCree = 0;
        VerifierPeriode(ADebut, AFin);
        EnTransaction([&] {
            TypeJourFerie fusion = ArticleVide();
            SupprimerTous(Xi(), JoursFeriesAFusionner(Xi(), ADebut, AFin, fusion));
            ANumeroCree = Xi().Creer(fusion);
        });
    }

    void Supprimer(Cardinal ANumero) override { Xi().Supprimer(ANumero); }

    void SupprimerPeriode(TDateTime ADebut, TDateTime AFin) override {
        VerifierPeriode(ADebut, AFin);
        Appliquer(ModifsPourSupprimerPeriode(Xi(), ADebut, AFin));
    }
    void SupprimerHorsDates(TDateTime ADebut, TDateTime AFin) override {
        VerifierPeriode(ADebut, AFin);
        Appliquer(ModifsPourSupprimerHorsDates(Xi(), ADebut, AFin));
    }

private:
    static void VerifierPeriode(TDateTime ADebut, TDateTime AFin) {
        if (AFin < ADebut)
            Refuser<TResultatBaseContexteIncorrect>();
    }

    void Appliquer(TypeChangementsJoursFeries AChangements) {
        EnTransaction([&] {
            SupprimerTous(Xi(), AChangements.ASupprimer);
            for (TypeModifJours& modif : AChangements.Modifs)
                modif.Numero ? Xi().Modifier(modif.Numero, modif.Contenu) : void(Xi().Creer(modif.Contenu));
        });
    }
};
CLASSE_SERVICE(TServiceJourFerie)
