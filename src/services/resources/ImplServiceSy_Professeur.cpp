#include "interfaces/resources/ServiceSy_Professeur.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/parameters/ParametresSy_StatutProfesseur.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/curricula/TableSy_RelationRessourceMatiere.h"
#include "objects/tables/establishment/TableSy_Lieu.h"
#include "objects/tables/establishment/TableSy_Pays.h"
#include "objects/tables/establishment/TableSy_Province.h"
#include "objects/tables/staff/TableSy_CoutHoraire.h"
#include "objects/tables/staff/TableSy_QuotitesProfesseur.h"
#include "objects/tables/staff/TableSy_RelationCoutProfesseur.h"
#include "objects/tables/staff/TableSy_RelationProfesseurDiplome.h"
#include "objects/tables/staff/TableSy_StatutProfesseur.h"
#include "rules/resources/Requetes_Professeurs.h"
#include "services/engine/AccordReception.h"
#include "services/engine/MotsDePasse.h"
#include "services/resources/ImplServiceSy_Ressource.h"

struct TServiceProfesseur : ServiceSy<IServiceProfesseur, TXiRessource, TServiceRessource> {
    using ServiceSy::ServiceSy;

    static constexpr Integer QuotiteMax = 50'000'000;

    void Creer(const Chaine& ACode, const Chaine& ANom, const Chaine& APrenom, Integer AApportAnnuel,
               Cardinal& ANumeroCree) override {
        CreerRessource(Professeur, ACode, ANom, APrenom, 0, true, 0, AApportAnnuel, ANumeroCree);
    }

    void AvantModification(Cardinal ANumero) {
        ExigerDroit(DroitModifierProf());
        VerifierArticleModifiable(Xi(), ANumero);
        ExigerGenre(ANumero, {Professeur});
    }

    void ModifierPrenom(Cardinal ANumero, const Chaine& APrenom) override {
        AvantModification(ANumero);
        TypeRessource professeur = *Xi().GetArticle(ANumero);
        if (std::exchange(professeur.Prenom, APrenom) == APrenom)
            return;
        if (ExisteSemblable(professeur, 0, ANumero))
            Refuser<TResultatBaseCreationImpossible>(Xi().Nom(), u"ParGenreNomPrenomCode");
        Xi().Modifier(ANumero, professeur);
    }
    CHAMP(ModifierCivilite, NumeroCivilite)
    TABLEAU(ModifierCiviliteDuTableau, ModifierCivilite)
    CHAMP(ModifierEmail, Email)
    CHAMP(ModifierNomJF, NomJF)
    CHAMP(ModifierDate, InfoNaissance.Date)
    CHAMP(ModifierAdresse1, Adresse.Adresse1)
    CHAMP(ModifierAdresse2, Adresse.Adresse2)
    CHAMP(ModifierAdresse3, Adresse.Adresse3)
    CHAMP(ModifierAdresse4, Adresse.Adresse4)
    CHAMP(ModifierCodePostal, Adresse.CodePostal)
    CHAMP(ModifierVille, Adresse.Ville, TXiLieu)
    CHAMP(ModifierPays, Adresse.NumeroPays, TXiPays)
    CHAMP(ModifierProvince, Adresse.NumeroProvince, TXiProvince)
    CHAMP(ModifierTelephoneFixe, Telephone.Fixe)
    CHAMP(ModifierTelephonePortable, Telephone.Portable.Numero)
    CHAMP(ModifierTelephonePortableIndicatif, Telephone.Portable.Indicatif)
    TABLEAU(ModifierTelephonePortableIndicatifTableau, ModifierTelephonePortableIndicatif)
    CHAMP(ModifierNombreMoisDeTravail, NombreMoisDeTravail)
    CHAMP(ModifierModeCalculHS, ModeCalculHS)

    Ref<IResultat> ModifierReceptionSMS(Cardinal ANumero, Boolean AAvecReceptionSMS) override {
        TServiceRessource::AvantModification(ANumero);
        return ModifierAccord<TResultatBaseSMSimpossibleSansNoTelephone>(
            Xi(), ANumero, &TypeRessource::AvecReceptionSMS, AAvecReceptionSMS,
            Xi().GetArticle(ANumero)->Telephone.Portable.Numero);
    }
    TABLEAU(ModifierReceptionSMSTableau, ModifierReceptionSMS)
    Ref<IResultat> ModifierReceptionEMAIL(Cardinal ANumero, Boolean AAvecReceptionEMAIL) override {
        TServiceRessource::AvantModification(ANumero);
        return ModifierAccord<TResultatBaseReceptionEmailimpossibleSansEmail>(
            Xi(), ANumero, &TypeRessource::AvecReceptionEMAIL, AAvecReceptionEMAIL, Xi().GetArticle(ANumero)->Email);
    }
    TABLEAU(ModifierReceptionEMAILTableau, ModifierReceptionEMAIL)

    METHODES_MOT_DE_PASSE

    // The limits.
    void ModifierQuotiteMensuelle(Cardinal ANumero, Integer AQuotite) override {
        ModifierBorne(ANumero, &TypeRessource::QuotiteMensuelle, AQuotite, QuotiteMax);
    }
    void ModifierQuotiteT1MaxHebdo(Cardinal ANumero, Integer AQuotite) override {
        ModifierBorne(ANumero, &TypeRessource::QuotiteT1MaxHebdo, AQuotite, QuotiteMax);
    }
    void ModifierQuotiteT1MaxCycle(Cardinal ANumero, Integer AQuotite) override {
        ModifierBorne(ANumero, &TypeRessource::QuotiteT1MaxCycle, AQuotite, QuotiteMax);
    }
    void ModifierJoursParAnMaximum(Cardinal ANumero, Integer AValeur) override {
        ModifierBorne(ANumero, &TypeRessource::JoursParAnMaximum, AValeur, 364);
    }
    TABLEAU(ModifierJoursParAnMaximumTableau, ModifierJoursParAnMaximum)
    void ModifierJoursParSemaineMaximum(Cardinal ANumero, Integer AValeur) override {
        ModifierBorne(ANumero, &TypeRessource::JoursParSemaineMaximum, AValeur, Grille().JoursOuvres.Count());
    }
    TABLEAU(ModifierJoursParSemaineMaximumTableau, ModifierJoursParSemaineMaximum)
    void ModifierDemiJoursParSemaineMaximum(Cardinal ANumero, Integer AValeur) override {
        ModifierBorne(ANumero, &TypeRessource::DemiJoursParSemaineMaximum, AValeur, Grille().JoursOuvres.Count() * 2);
    }
    TABLEAU(ModifierDemiJoursParSemaineMaximumTableau, ModifierDemiJoursParSemaineMaximum)
    void ModifierBorne(Cardinal ANumero, Integer TypeRessource::*AChamp, Integer AValeur, Integer AMaximum) {
        AvantModification(ANumero);
        VerifierBorne(AValeur, AMaximum);
        if (Xi().GetArticle(ANumero)->*AChamp != AValeur)
            ModifierChamps(ANumero, [&](TypeRessource& A) { A.*AChamp = AValeur; });
    }
    static void VerifierBorne(Integer AValeur, Integer AMaximum = QuotiteMax) {
        if (AValeur > AMaximum)
            Refuser<TResultatBaseContexteIncorrect>();
    }

    // The service of a year: T3 hours, a flat part of T2, and what is left between T1 and T2 as the status says.
    void ModifierQuotiteService(Cardinal ANumero, Integer AQuotite) override {
        AvantModification(ANumero);
        VerifierBorne(AQuotite);
        const Integer ancienne = Xi().GetArticle(ANumero)->QuotiteService;
        EnTransaction([&] {
            ModifierChamps(ANumero, [&](TypeRessource& A) {
                const Integer t3Min = Base().Parametres<TParametresStatutProfesseur>().T3Min;
                A.QuotiteService = AQuotite;
                RepartirSelonT3(A, Proportion(AQuotite, t3Min, Statuts().GetArticleOuErreur(A.NumeroStatut).Quotite));
            });
            if (!EstEnCFA() || !ancienne)
                AffecterQuotites(ANumero, 0);
        });
    }
    TABLEAU(ModifierApportAnnuelDuTableau, ModifierQuotiteService)
    void ModifierQuotiteT1(Cardinal ANumero, Integer AQuotite) override {
        AvantModification(ANumero);
        VerifierBorne(AQuotite);
        ModifierChamps(ANumero, [&](TypeRessource& A) { RepartirSelonT1(A, AQuotite); });
    }
    void ModifierQuotiteT3(Cardinal ANumero, Integer AQuotite) override {
        AvantModification(ANumero);
        VerifierBorne(AQuotite);
        ModifierChamps(ANumero, [&](TypeRessource& A) { RepartirSelonT3(A, AQuotite); });
    }
    void ModifierStatut(Cardinal ANumero, Cardinal AStatut, Boolean AAvecApportHebdo) override {
        AvantModification(ANumero);
        const TypeStatutProfesseur statut = Statuts().GetArticleOuErreur(AStatut);
        EnTransaction([&] {
            ModifierChamps(ANumero, [&](TypeRessource& A) {
                A.NumeroStatut = AStatut;
                if (EstEnCFA())
                    A.QuotiteService = statut.Quotite;
                RepartirSelonT1(A, statut.T1);
                A.QuotiteT1MaxHebdo = statut.MaxT1ParSemaine;
                A.QuotiteT1MaxCycle = statut.MaxT1ParCycle;
            });
            if (AAvecApportHebdo) {
                ModifierQuotiteHebdomadaire(ANumero, 0, DomaineAnnee - statut.DomaineApplication);
                ModifierQuotiteHebdomadaire(ANumero, Cardinal(statut.QuotiteHebdomadaire), statut.DomaineApplication);
            }
        });
    }
    void RepartirSelonT1(TypeRessource& AProfesseur, Integer AT1) const {
        AProfesseur.QuotiteT1 = AT1;
        AProfesseur.QuotiteT2 = Statuts().QuotiteT2DuStatut(AProfesseur.NumeroStatut, AT1);
        AProfesseur.QuotiteT3 = AProfesseur.QuotiteService - AT1 - AProfesseur.QuotiteT2 -
                                Statuts().GetArticleOuErreur(AProfesseur.NumeroStatut).T2Forfait;
    }
    void RepartirSelonT3(TypeRessource& AProfesseur, Integer AT3) const {
        const TypeStatutProfesseur& statut = Statuts().GetArticleOuErreur(AProfesseur.NumeroStatut);
        AProfesseur.QuotiteT3 = AT3;
        AProfesseur.QuotiteT1 = Proportion(Int64(AProfesseur.QuotiteService) - AT3 - statut.T2Forfait, statut.T1,
                                           Statuts().ResteQuotite(AProfesseur.NumeroStatut) + statut.T1);
        AProfesseur.QuotiteT2 = Statuts().QuotiteT2DuStatut(AProfesseur.NumeroStatut, AProfesseur.QuotiteT1);
    }
    // AValeur × APartie / ATout to the nearest, halves away from zero; 0 for what no service can be.
    static Integer Proportion(Int64 AValeur, Int64 APartie, Int64 ATout) {
        if (!ATout)
            return 0;
        const __int128 produit = __int128(AValeur) * APartie * (ATout < 0 ? -1 : 1), tout = std::abs(ATout);
        const __int128 valeur = (produit * 2 + (produit < 0 ? -tout : tout)) / (tout * 2);
        return valeur == Integer(valeur) ? Integer(valeur) : 0;
    }

    // The service of each week.
    void AjouterQuotites(Cardinal ANumero, Cardinal& ANumeroCree) override {
        Xi().VerifierExistence(ANumero);
        TypeQuotitesProfesseur quotites;
        Quotites().QuotitesParDefaut(ANumero, quotites);
        ANumeroCree = Quotites().Creer(quotites);
    }
    void ModifierQuotiteHebdomadaire(Cardinal ANumero, Cardinal AQuotite, const TypeDomaine& ADomaine) override {
        VerifierBorne(Integer(AQuotite));
        ModifierQuotites(ANumero, [&](TypeFixedArrayOfValeurHebdomadaire& AQuotites) {
            for (Cardinal semaine : ADomaine)
                AQuotites.SetValeur(semaine, Integer(AQuotite));
        });
    }
    // Over the weeks in which they had any.
    void AffecterQuotites(Cardinal ANumero, Cardinal /*AQuotiteService*/) override {
        const Integer parSemaine = Xi().GetArticleOuErreur(ANumero).QuotiteService / (EstEnCFA() ? 41 : 52);
        ModifierQuotites(ANumero, [&](TypeFixedArrayOfValeurHebdomadaire& AQuotites) {
            TypeDomaine semaines = AQuotites.DomaineValeursPositives(DomaineAnnee);
            AQuotites.Remplir(parSemaine, semaines.NombreSemaines() ? semaines : DomaineAnnee);
        });
    }
    void EnleverQuotites(Cardinal ANumero) override {
        if (Cardinal quotites = Quotites().ParProfesseur.Chercher({.NumeroProfesseur = ANumero}))
            Quotites().Supprimer(quotites);
    }
    template <class F>
    void ModifierQuotites(Cardinal ANumero, F AChanger) {
        EnTransaction([&] {
            Cardinal numero = Quotites().ParProfesseur.Chercher({.NumeroProfesseur = ANumero});
            if (!numero)
                AjouterQuotites(ANumero, numero);
            TypeQuotitesProfesseur quotites = *Quotites().GetArticle(numero);
            AChanger(quotites.Quotites);
            Quotites().Modifier(numero, quotites);
        });
    }

    // What they teach, from their courses; and the classes and parts that they prefer.
    Ref<IResultat> AffecterMatieresEnseigneesPourTableau(std::span<const Cardinal> ANumeros,
                                                         TypeOptionOperationTableau AOption) override {
        return SurTableau(Modification, ANumeros, AOption, [&](Cardinal ANumero) {
            AvantModification(ANumero);
            TypeEnsembleCardinal matieres = Base().Xi<TXiCours>().Valeurs(
                Base().Xi<TXiRelationCours>().CoursDeLaRessource(ANumero), &TypeCours::NumeroMatiere);
            matieres = matieres - Base().Xi<TXiRelationRessourceMatiere>().MatieresDeLaRessource(ANumero);
            TableauCardinal nouvelles = Base().Xi<TXiMatiere>().FiltrerNumerosExistants(std::move(matieres).Items());
            return SurTableau(Base().Xi<TXiMatiere>(), Creation, nouvelles, AOption, [&](Cardinal AMatiere) {
                Cardinal relation = 0;
                AjouterMatiere(ANumero, AMatiere, Professeur, relation, 0);
            });
        });
    }
    Ref<IResultat> AffecterPromotionsEnseigneesPourTableau(std::span<const Cardinal> ANumeros,
                                                           TypeOptionOperationTableau AOption) override {
        return SurTableau(Modification, ANumeros, AOption, [&](Cardinal ANumero) {
            AvantModification(ANumero);
            EnTransaction([&] {
                for (Cardinal diplome : TRequetesProfesseurs(Base()).ListeRessourcesEnseignees(ANumero))
                    AjouterDiplome(ANumero, diplome);
            });
        });
    }
    Ref<IResultat> AjouterDiplomePreferentielTableau(std::span<const Cardinal> ANumeros, Cardinal ADiplome,
                                                     TypeOptionOperationTableau AOption) override {
        return SurTableau(Creation, ANumeros, AOption, [&](Cardinal ANumero) { AjouterDiplome(ANumero, ADiplome); });
    }
    Ref<IResultat> SupprimerDiplomePreferentielTableau(std::span<const Cardinal> ANumeros, Cardinal ADiplome,
                                                       TypeOptionOperationTableau AOption) override {
        return SurTableau(Suppression, ANumeros, AOption, [&](Cardinal ANumero) {
            if (Cardinal relation = RelationDiplome(ANumero, ADiplome))
                Base().Xi<TXiRelationProfesseurDiplome>().Supprimer(relation);
        });
    }
    void AjouterDiplome(Cardinal ANumero, Cardinal ADiplome) {
        if (RelationDiplome(ANumero, ADiplome))
            return;
        TypeRelationProfesseurDiplome relation{.NumeroProfesseur = ANumero, .NumeroDiplome = ADiplome};
        Base().Xi<TXiRelationProfesseurDiplome>().Creer(relation);
    }
    // Once both are known to be what they must be.
    Cardinal RelationDiplome(Cardinal ANumero, Cardinal ADiplome) {
        AvantModification(ANumero);
        VerifierArticleModifiable(Xi(), ADiplome);
        ExigerGenre(ADiplome, ClassesEtParties);
        return Base().Xi<TXiRelationProfesseurDiplome>().ParProfesseurDiplome.Chercher(
            {.NumeroProfesseur = ANumero, .NumeroDiplome = ADiplome});
    }

    // What an hour costs: by default, and for some classes. One that costs the default has no article.
    Ref<IResultat> ModifierCoutParDefaut(Cardinal ANumero, Cardinal ACout) override {
        AvantModification(ANumero);
        EnTransaction([&] {
            ModifierChamps(ANumero, [&](TypeRessource& A) { A.CoutHoraireDefaut = ACout; });
            for (Cardinal relation : Couts().RelationsDuProfesseur(ANumero)) {
                if (Couts().GetArticle(relation)->NumeroCout == ACout)
                    Couts().Supprimer(relation);
            }
        });
        return nullptr;
    }
    TABLEAU(ModifierCoutParDefautTableau, ModifierCoutParDefaut)
    Ref<IResultat> AffecterCoutPromo(Cardinal ANumero, std::span<const Cardinal> APromotions,
                                     std::span<const Cardinal> ACouts) override {
        ExigerDroit(DroitModifierProf());
        ExigerGenre(ANumero, {Professeur});
        if (APromotions.size() != ACouts.size())
            Refuser<TResultatBaseModificationImpossible>(Couts().Nom(), u"ParProfesseurPromotion");
        TypeEnsembleCardinal permises = TRequetesProfesseurs(Base()).ListeRessourcesEnseignees(ANumero);
        permises.Add(Couts().PromotionsDuProfesseur(ANumero));
        EnTransaction([&] {
            for (std::size_t i = 0; i < APromotions.size(); ++i) {
                if (!APromotions[i] || permises.Contains(APromotions[i]))
                    AffecterCout(ANumero, APromotions[i], ACouts[i]);
            }
        });
        return nullptr;
    }
    void AffecterCout(Cardinal ANumero, Cardinal APromotion, Cardinal ACout) {
        const bool aSonCout = (!ACout || Base().Xi<TXiCoutHoraire>().Existe(ACout)) &&
                              ACout != Xi().GetArticle(ANumero)->CoutHoraireDefaut;
        const Cardinal numero = Couts().RelationProfesseurPromotion(ANumero, APromotion);
        TypeRelationCoutProfesseur relation = Couts().GetArticleOuVide(numero);
        relation.NumeroProfesseur = ANumero;
        relation.NumeroPromotion = APromotion;
        relation.NumeroCout = ACout;
        if (numero && aSonCout)
            Couts().Modifier(numero, relation);
        else if (numero)
            Couts().Supprimer(numero);
        else if (aSonCout)
            Couts().Creer(relation);
    }
    Ref<IResultat> AffecterCoutPromoTableau(std::span<const Cardinal> ANumeros, std::span<const Cardinal> APromotions,
                                            std::span<const Cardinal> ACouts,
                                            TypeOptionOperationTableau AOption) override {
        return SurTableau(Modification, ANumeros, AOption,
                          [&](Cardinal ANumero) { return AffecterCoutPromo(ANumero, APromotions, ACouts); });
    }
    Ref<IResultat> SupprimerAffectationsCoutPromo(Cardinal ANumero) override {
        EnTransaction([&] { SupprimerArticles<TXiRelationCoutProfesseur>(Couts().RelationsDuProfesseur(ANumero)); });
        return nullptr;
    }

private:
    bool EstEnCFA() const { return Base().Parametres<TParametresConfiguration>().ActivationCFA; }
    TXiStatutProfesseur& Statuts() const { return Base().Xi<TXiStatutProfesseur>(); }
    TXiQuotitesProfesseur& Quotites() const { return Base().Xi<TXiQuotitesProfesseur>(); }
    TXiRelationCoutProfesseur& Couts() const { return Base().Xi<TXiRelationCoutProfesseur>(); }
};
CLASSE_SERVICE(TServiceProfesseur)
