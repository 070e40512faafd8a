/*
 * Keeps the list of absence reasons, their display and letter settings, and the one reason marked
 * as default. Edits of several reasons at once go through the single-reason setters, and deletion
 * of several goes through Supprimer, so the rules for one reason hold for a whole array. The
 * default reason gets special treatment both when it is chosen and when an array is deleted.
 */
#include "interfaces/results/ResultatBaseSy.h"
#include "interfaces/students/ServiceSy_MotifAbsence.h"
#include "services/engine/ServiceSy.h"

struct TServiceMotifAbsence : ServiceSy<IServiceMotifAbsence, TXiMotifAbsence> {
    using ServiceSy::ServiceSy;

    void CreerSurModele(TypeMotifAbsence& AMotif, Cardinal& ANumeroCree) override { ANumeroCree = Xi().Creer(AMotif); }
    void Creer(const Chaine& ALibelle, Cardinal& ANumeroCree) override {
        TypeMotifAbsence motif = ArticleVide();
        motif.Libelle = ALibelle;
        ANumeroCree = Xi().Creer(motif);
    }

    void AvantModification(Cardinal ANumero) { VerifierArticleModifiable(Xi(), ANumero); }
    CHAMP(ModifierLibelle, Libelle)
    CHAMP(ModifierCouleur, Couleur)
    CHAMP(ModifierStatut, EstJustifie)
    CHAMP(ModifierEstParDefaut, EstParDefaut)
    CHAMP(ModifierLettreTypeEleve, LettreTypeEleve)
    CHAMP(ModifierLettreTypeResponsable, LettreTypeResponsable)
    CHAMP(ModifierSMSTypeEleve, SMSTypeEleve)
    CHAMP(ModifierSMSTypeResponsable, SMSTypeResponsable)

    void ModifierTableauCouleur(std::span<const Cardinal> ANumeros, TColor ACouleur,
                                TypeOptionOperationTableau AOption) override {
        SurTableau(Modification, ANumeros, AOption, [&](Cardinal ANumero) { ModifierCouleur(ANumero, ACouleur); });
    }
    void ModifierTableauStatut(std::span<const Cardinal> ANumeros, Boolean AEstJustifie,
                               TypeOptionOperationTableau AOption) override {
        SurTableau(Modification, ANumeros, AOption, [&](Cardinal ANumero) { ModifierStatut(ANumero, AEstJustifie); });
    }

    Ref<IResultat> ModifierParDefaut(Cardinal ANumero) override {
        // Choosing the reason that is already the default changes nothing and returns a result
        // that says so. Number 0 skips this test and goes on to MarquerSeul, even when
        // MotifParDefaut also gives 0.
        if (ANumero && ANumero == Xi().MotifParDefaut())
            return ::Creer<TResultatBaseAffectationMotifAbsenceParDefaut>();
        MarquerSeul(ANumero, &TypeMotifAbsence::EstParDefaut);
        return nullptr;
    }

    void Supprimer(Cardinal ANumero) override {
        VerifierArticleSupprimable(Xi(), ANumero);
        Xi().Supprimer(ANumero);
    }
    Ref<IResultat> SupprimerTableau(std::span<const Cardinal> ANumeros, TypeOptionOperationTableau AOption) override {
        // The span is read-only, so the default reason is taken out of a copy. With 4, 7 and 9
        // given and 7 the default, only 4 and 9 reach Supprimer, and 7 is passed over without an
        // error.
        TableauCardinal autres(ANumeros.begin(), ANumeros.end());
        std::erase(autres, Xi().MotifParDefaut());
        return SurTableau(Suppression, autres, AOption, [&](Cardinal ANumero) { Supprimer(ANumero); });
    }
};
CLASSE_SERVICE(TServiceMotifAbsence)
