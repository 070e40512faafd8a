/*
 * Logs sent SMS with their target, addressee, text and template. Creer writes the entry,
 * ModifierEtat later adds status, error and cost, and entries can be deleted singly or in bulk.
 * People are kept both by name and by number, so an entry stays readable after a person is deleted
 * and only the number is reset to 0.
 */
#include "interfaces/documents/ServiceSy_SMSEnvoye.h"
#include "objects/tables/documents/TableSy_SMSEnvoye.h"
#include "services/documents/Messages.h"
#include "services/engine/ServiceSy.h"

struct TServiceSMSEnvoye : ServiceSy<IServiceSMSEnvoye, TXiSMSEnvoye> {
    using ServiceSy::ServiceSy;

    Ref<IResultat> Creer(const Chaine& AVDSMID, TDateTime ADateEnvoi, TypeGenreIndividuMessage AGenreCible,
                         const Chaine& ANomCible, const Chaine& ANomClasseCible, Cardinal ANumeroCible,
                         TypeGenreIndividuMessage AGenreDestinataire, const Chaine& ANomDestinataire,
                         const Chaine& ATelDestinataire, Cardinal ANumeroDestinataire, const Chaine& ALibelleSMSType,
                         Cardinal ANumeroSMSType, const Chaine& ATexte, Cardinal& ANumeroCree) override {
        // Without a phone number the SMS is refused before an article is built; the other
        // arguments are stored as they come.
        if (ATelDestinataire.empty())
            Refuser<TResultatBaseContexteIncorrect>();
        TypeSMSEnvoyeCP sms = ArticleVide();
        sms.VDSMID = AVDSMID;
        sms.DateEnvoi = ADateEnvoi;
        sms._GenreCible = Integer(GenreIndividuMessageEnCardinal(AGenreCible));
        sms.NomCible = ANomCible;
        sms.NomClasseCible = ANomClasseCible;
        sms.NumeroCible = ANumeroCible;
        sms._GenreDestinataire = Integer(GenreIndividuMessageEnCardinal(AGenreDestinataire));
        sms.NomDestinataire = ANomDestinataire;
        sms.TelDestinataire = ATelDestinataire;
        sms.NumeroDestinataire = ANumeroDestinataire;
        sms.LibelleSMSType = ALibelleSMSType;
        sms.NumeroSMSType = ANumeroSMSType;
        sms.Texte = ATexte;
        sms.ProduitEnvoyeur = PQ_SYLVARO;
        // CodeStatut, Erreur and Cout are still those of an empty article here, until ModifierEtat
        // fills them.
        ANumeroCree = Xi().Creer(sms);
        return nullptr;
    }

    CHAMP(ModifierSMSType, NumeroSMSType)
    TABLEAU(ModifierSMSTypeTableau, ModifierSMSType, RefusSeuls)

    Ref<IResultat> ModifierEtat(Cardinal ANumero, Integer ACodeStatut, const Chaine& AErreur, Double ACout) override {
        ModifierChamps(ANumero, [&](TypeSMSEnvoyeCP& ASMS) {
            ASMS.CodeStatut = ACodeStatut;
            ASMS.Erreur = AErreur;
            ASMS.Cout = ACout;
        });
        return nullptr;
    }

    void GererSuppressionCibleOuDestinataire(TypeGenreIndividuMessage AGenre, Cardinal ANumero) override {
        // Addressees and targets are cleared in two passes, and the transaction keeps them
        // together. Genre and number have to match as a pair: number 5 of one genre stays when
        // number 5 of another goes.
        EnTransaction([&] { OublierIndividu(Xi(), AGenre, ANumero); });
    }

    Ref<IResultat> Supprimer(Cardinal ANumero) override {
        VerifierArticleSupprimable(Xi(), ANumero);
        Xi().Supprimer(ANumero);
        return nullptr;
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer, RefusSeuls)
    Ref<IResultat> SupprimerTous(TypeOptionOperationTableau AOption) override {
        // Passes on all the numbers unfiltered; the check on each article is made in Supprimer.
        return SupprimerTableau(Xi().TousLesNumeros(), AOption);
    }
};
CLASSE_SERVICE(TServiceSMSEnvoye)
