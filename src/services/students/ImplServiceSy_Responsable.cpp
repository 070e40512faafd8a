/*
 * Manages the responsables of students: their address, civility, situation, profession and contact
 * choices. Whole records are checked by VerifierQualites before they are written, while single
 * fields have their own setters, each with an array form that other services can call. Deletion
 * clears what depends on the person before removing the record, all in one transaction.
 */
#include "interfaces/students/ServiceSy_Responsable.h"

#include "interfaces/students/ServiceSy_RelationEleveResponsable.h"
#include "objects/tables/establishment/TableSy_Civilite.h"
#include "objects/tables/establishment/TableSy_Lieu.h"
#include "objects/tables/establishment/TableSy_Pays.h"
#include "objects/tables/establishment/TableSy_Province.h"
#include "objects/tables/students/TableSy_Profession.h"
#include "objects/tables/students/TableSy_Situation.h"
#include "services/documents/Messages.h"
#include "services/engine/AccordReception.h"
#include "services/engine/ServiceSy.h"

struct TServiceResponsable : ServiceSy<IServiceResponsable, TXiResponsable> {
    using ServiceSy::ServiceSy;

    void CreerSurModele(TypeResponsable& AResponsable, Cardinal& ANumeroCree) override {
        VerifierQualites(AResponsable);
        ANumeroCree = Xi().Creer(AResponsable);
    }
    void Modifier(Cardinal ANumero, TypeResponsable& AResponsable) override {
        VerifierQualites(AResponsable);
        // The ident comes from the stored record and is written into the caller's, so an edit
        // can't change it.
        AResponsable.Ident = Xi().GetArticleOuErreur(ANumero).Ident;
        Xi().Modifier(ANumero, AResponsable);
    }
    // Each of these three numbers may be 0 for none, but any other value must name an existing
    // record. Creation and modification share this check.
    void VerifierQualites(const TypeResponsable& AResponsable) const {
        VerifierArticleOuZero<TXiSituation>(AResponsable.NumeroSituation);
        VerifierArticleOuZero<TXiCivilite>(AResponsable.NumeroCivilite);
        VerifierArticleOuZero<TXiProfession>(AResponsable.NumeroProfession);
    }

    CHAMP(ModifierVille, Adresse.Ville, TXiLieu)
    TABLEAU(ModifierVilleTableau, ModifierVille)
    CHAMP(ModifierPays, Adresse.NumeroPays, TXiPays)
    TABLEAU(ModifierPaysTableau, ModifierPays)
    CHAMP(ModifierProvince, Adresse.NumeroProvince, TXiProvince)
    TABLEAU(ModifierProvinceTableau, ModifierProvince)
    CHAMP(ModifierCivilite, NumeroCivilite, TXiCivilite)
    TABLEAU(ModifierCiviliteTableau, ModifierCivilite)
    CHAMP(ModifierSituation, NumeroSituation, TXiSituation)
    TABLEAU(ModifierSituationTableau, ModifierSituation)
    CHAMP(ModifierProfession, NumeroProfession, TXiProfession)
    TABLEAU(ModifierProfessionTableau, ModifierProfession)
    CHAMP(ModifierTelephonePortableIndicatif, TelephonePortable.Indicatif)
    TABLEAU(ModifierTelephonePortableIndicatifTableau, ModifierTelephonePortableIndicatif)
    CHAMP(ModifierDestinataireEnvoiInfo, DestinataireEnvoiInfo)
    TABLEAU(ModifierDestinataireEnvoiInfoTableau, ModifierDestinataireEnvoiInfo)

    Ref<IResultat> ModifierAutorisationSMS(Cardinal ANumero, Boolean AAutorisationSMS) override {
        // SMS consent depends on another field, so it isn't a plain setter: the stored mobile
        // number goes along for ModifierAccord to judge, and the outcome is returned to the
        // caller. The number is read from the table, so a new one has to be saved before consent
        // is changed.
        return ModifierAccord<TResultatBaseSMSimpossibleSansNoTelephone>(
            Xi(), ANumero, &TypeResponsable::SMSAutorise, AAutorisationSMS,
            Xi().GetArticleOuErreur(ANumero).TelephonePortable.Numero);
    }
    TABLEAU(ModifierAutorisationSMSTableau, ModifierAutorisationSMS)

    void Supprimer(Cardinal ANumero) override {
        // An unknown number fails here, before the transaction opens and before relations or
        // messages are touched.
        Xi().VerifierExistence(ANumero);
        EnTransaction([&] {
            // Relations are deleted here, not set to 0 as they are for a kinship link, because
            // Verifier in their service demands an existing responsable.
            GetService<IServiceRelationEleveResponsable>(Proxies())->SupprimerTableau(
                Base().Xi<TXiRelationEleveResponsable>().RelationsDuResponsable(ANumero), OOT_AnnulerSiErreur);
            // Done while the record still exists, and inside the transaction along with the other
            // deletions.
            OublierDansLesMessages(Proxies(), GIM_Parent, ANumero);
            Xi().Supprimer(ANumero);
        });
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)
};
CLASSE_SERVICE(TServiceResponsable)
