#include "interfaces/establishment/ServiceSy_Calendrier.h"

#include "interfaces/results/ResultatBaseSy.h"
#include "objects/tables/curricula/TableSy_RessourceCursus.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/establishment/Requetes_Administre.h"
#include "services/engine/ServiceSy.h"

struct TServiceCalendrier : ServiceSy<IServiceCalendrier, TXiCalendrier> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ALibelle, Cardinal ANumeroModele, Boolean AEstParDefaut, Cardinal& ANumeroCree) override {
        ExigerDroit(DroitCreerCalendriers());
        if (ALibelle.empty())
            Refuser<TResultatBaseContexteIncorrect>();
        if (AEstParDefaut && Xi().CalendrierParDefaut())
            Refuser<TResultatBaseModificationElementImpossible>();
        TypeCalendrier calendrier = ANumeroModele ? Xi().GetArticleOuErreur(ANumeroModele) : ArticleVide();
        calendrier.Libelle = ALibelle;
        calendrier.EstParDefaut = AEstParDefaut;
        ANumeroCree = Xi().Creer(calendrier);
    }

    void Modifier(Cardinal ANumero, TypeCalendrier& ACalendrier) override {
        ExigerDroit(DroitModifierCalendriers());
        const TypeCalendrier& ancien = Xi().GetArticleOuErreur(ANumero);
        ACalendrier.Ident = ancien.Ident;
        ACalendrier.EstParDefaut = ancien.EstParDefaut;
        Xi().Modifier(ANumero, ACalendrier);
    }

    void ModifierLibelle(Cardinal ANumero, const Chaine& ALibelle) override {
        ExigerDroit(DroitModifierCalendriers());
        AvantModification(ANumero);
        ModifierChamps(ANumero, [&](TypeCalendrier& A) { A.Libelle = ALibelle; });
    }

    Ref<IResultat> ModifierParDefaut(Cardinal ANumero) override {
        ExigerDroit(TRequetesAdministreUtilisateur::EstAdministrateurConnecte());
        ExigerDroit(DroitModifierCalendriers());
        if (Xi().GetArticleOuErreur(ANumero).EstParDefaut)
            return ::Creer<TResultatBaseAffectationCalendrierParDefaut>();
        MarquerSeul(ANumero, &TypeCalendrier::EstParDefaut);
        return nullptr;
    }

    void AvantModification(Cardinal ANumero) { VerifierArticleModifiable(Xi(), ANumero); }
    CHAMP(ModifierProprietaire, Proprietaire)
    TABLEAU(ModifierProprietaireTableau, ModifierProprietaire)

    void Supprimer(Cardinal ANumero) override {
        ExigerDroit(DroitSupprimerCalendriers());
        Xi().VerifierExistence(ANumero);
        if (!Base().Xi<TXiRessource>().RessourcesDuCalendrier(ANumero).empty() ||
            Base().Xi<TXiRessourceCursus>().NombreRessourcesCursusDuCalendrier(ANumero))
            Refuser<TResultatBaseElementAffecteAAutreElement>();
        VerifierArticleSupprimable(Xi(), ANumero);
        Xi().Supprimer(ANumero);
    }
    Ref<IResultat> SupprimerTableau(std::span<const Cardinal> ANumeros, TypeOptionOperationTableau AOption) override {
        ExigerDroit(DroitSupprimerCalendriers());
        return SurTableau(Suppression, ANumeros, AOption, [&](Cardinal ANumero) { Supprimer(ANumero); });
    }
};
CLASSE_SERVICE(TServiceCalendrier)
