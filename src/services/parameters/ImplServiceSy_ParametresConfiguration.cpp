#include "interfaces/parameters/ServiceSy_ParametresConfiguration.h"

#include "interfaces/resources/ServiceSy_Professeur.h"
#include "interfaces/students/ServiceSy_Eleve.h"
#include "interfaces/students/ServiceSy_Responsable.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "objects/tables/resources/TableSy_LiensPartie.h"
#include "objects/tables/resources/TableSy_SousFamille.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_Responsable.h"
#include "platform/text/Texte.h"
#include "rules/courses/ObservateurOperationsUtilisateur.h"
#include "rules/resources/Requetes_LiensPartie.h"
#include "services/engine/ServiceSy.h"

struct TServiceParametresConfiguration : ServiceSansTable<IServiceParametresConfiguration> {
    using ServiceSansTable::ServiceSansTable;

    void ModifierLienSelonAutresClasses(Boolean AValeur) override { Bloc().LienSelonAutresClasses = AValeur; }
    void ModifierActivationModuleEtCursus(Boolean AValeur) override { Bloc().ModulesEtCursusActives = AValeur; }
    void ModifierSuiviModificationPageHTML(Boolean AValeur) override { Bloc().SuiviModificationPageHTML = AValeur; }
    void ModifierFichierRacineHTML(const Chaine& AFichier) override { Bloc().NomFichierCompletHTML = AFichier; }
    void ModifierGestionDesStages(Boolean AValeur) override { Bloc().GestionDesStages = AValeur; }
    void ModifierGestionEffectif(Boolean AValeur) override { Bloc().GestionEffectifSaisi = AValeur; }
    void ModifierConserverTrace(Boolean AValeur) override { Bloc().ConserverTrace = AValeur; }
    void ModifierJoursConservationJournal(Cardinal AJours) override { Bloc().JoursConservationJournaux = AJours; }

    // Whoever is told of the change finds the families that go with it, so the same value is set again.
    void ModifierActivationCFA(Boolean AActivationCFA) override {
        Bloc().ActivationCFA = AActivationCFA;
        if (AActivationCFA) {
            Base().CreerArticlesInitiaux(Table<TXiFamille>, false);
            Base().CreerArticlesInitiaux(Table<TXiSousFamille>, false);
        }
        Bloc().ActivationCFA = AActivationCFA;
    }

    // Parts of two classes are linked only for the students that they share.
    void ModifierGestionParEleves(Boolean AGestionParEleves) override {
        EnTransaction([&] {
            Bloc().GestionParEleves = AGestionParEleves;
            if (AGestionParEleves)
                return;
            for (Cardinal numero : TRequetesLiensPartie(Base()).ListeLiensEntreMeresDifferentes()) {
                const TypeLiensPartie lien = *Base().Xi<TXiLiensPartie>().GetArticle(numero);
                GetService<IServiceRessource>(Proxies())->SupprimerLien(lien.NumeroRessource1, lien.NumeroRessource2,
                                                                        true);
            }
        });
    }

    void SupprimerLesJournauxInutiles() override {
        if (Ref<IObservateurOperationsUtilisateur> observateur = GetObservateurOperationsUtilisateur())
            observateur->SupprimerJournauxInutiles();
    }

    // Who had the former one follows. It is stored without its "+", which older entries may have.
    void ModifierIndicatifSMSDefaut(const Chaine& AIndicatifSMS) override {
        const Chaine ancien = SansPlus(Bloc().IndicatifSMSDefaut), nouveau = SansPlus(AIndicatifSMS);
        if (ancien == nouveau)
            return;
        EnTransaction([&] {
            Bloc().IndicatifSMSDefaut = nouveau;
            TableauCardinal eleves, professeurs, responsables;
            for (const Chaine& indicatif : {ancien, u'+' + ancien}) {
                TypeEleve eleve;
                eleve.Telephone.Portable.Indicatif = indicatif;
                Ajouter(eleves, Base().Xi<TXiEleve>().ParIndicatif.ListeNumeros(eleve));
                TypeRessource professeur;
                professeur.Genre = Professeur;
                professeur.Telephone.Portable.Indicatif = indicatif;
                Ajouter(professeurs, Base().Xi<TXiRessource>().ParGenreIndicatif.ListeNumeros(professeur));
                TypeResponsable responsable;
                responsable.TelephonePortable.Indicatif = indicatif;
                Ajouter(responsables, Base().Xi<TXiResponsable>().ParIndicatif.ListeNumeros(responsable));
            }
            Suivre<IServiceEleve>(eleves, nouveau);
            Suivre<IServiceProfesseur>(professeurs, nouveau);
            Suivre<IServiceResponsable>(responsables, nouveau);
        });
    }

private:
    TParametresConfiguration& Bloc() const { return Base().Parametres<TParametresConfiguration>(); }

    static Chaine SansPlus(const Chaine& AIndicatif) {
        VueChaine indicatif = SansBlancs(AIndicatif);
        return Chaine(SansBlancs(indicatif.starts_with(u'+') ? indicatif.substr(1) : indicatif));
    }
    static void Ajouter(TableauCardinal& ANumeros, const TableauCardinal& AAutres) {
        ANumeros.insert(ANumeros.end(), AAutres.begin(), AAutres.end());
    }
    // A failure leaves these people as they are.
    template <class I>
    void Suivre(const TableauCardinal& ANumeros, const Chaine& AIndicatif) {
        if (ANumeros.empty())
            return;
        try {
            GetService<I>(Proxies())->ModifierTelephonePortableIndicatifTableau(ANumeros, AIndicatif,
                                                                                OOT_ContinuerSiErreur);
        } catch (const Exception& erreur) {
            Consigner(u"Indicatifs non modifiés : " + erreur.Message());
        }
    }
};
CLASSE_SERVICE(TServiceParametresConfiguration)
