#include "web/pages/Routes.h"

#include "http/product/ServeurHttpSy.h"
#include "http/published/treatments/TraitementRequeteConsultationRequetes.h"
#include "http/published/treatments/TraitementRequeteFichierHttp.h"
#include "http/published/treatments/TraitementRequeteFichiersExternes.h"
#include "serialisation/options/OptionsLibrairies.h"
#include "web/access/TraitementsCAS.h"
#include "web/calendars/TraitementRequeteFichierCalendrier.h"
#include "web/entries/TraitementRequeteUploadFichier.h"
#include "web/pages/PagesDeService.h"
#include "web/pages/TraitementRequeteDirect.h"
#include "web/pages/TraitementRequeteEmploiDuTemps.h"
#include "web/pages/TraitementRequeteEspace.h"
#include "web/pages/TraitementRequeteZod.h"
#include "web/session/TraitementsAppel.h"

namespace {

// What follows the address goes to the treatment's constructor.
struct TTableRoutes {
    IServeurHttpSy& Serveur;

    template <class T>
    void Get(VueChaine AUrl, auto&&... AArguments) {
        Serveur.GetAiguilleur().AjouterLienUrl(GRH_Get, AUrl, std::make_unique<T>(AArguments...));
    }
    template <class T>
    void Post(VueChaine AUrl, auto&&... AArguments) {
        Serveur.GetAiguilleur().AjouterLienUrl(GRH_Post, AUrl, std::make_unique<T>(AArguments...));
    }
    template <class T>
    void Espace(VueChaine AUrl, TypeHttpEspace AEspace) {
        Serveur.GetRoutesEspaces().Declarer(AEspace, AUrl, std::make_unique<T>(Serveur, AEspace));
    }
    template <class F, class T>
    void Filtre(auto&&... AArguments) {
        Serveur.GetAiguilleur().AjouterFiltre(std::make_unique<F>(), std::make_unique<T>(AArguments...));
    }
    template <class T>
    void GetParDefaut(auto&&... AArguments) {
        Serveur.GetAiguilleur().SetTraitementParDefaut(GRH_Get, std::make_unique<T>(AArguments...));
    }
};

// These are the first names of the spaces: the settings may give others.
void DeclarerEspaces(TTableRoutes ARoutes) {
    ARoutes.Espace<TTraitementRequeteEspace>(u"", HttpEspace_Accueil);
    ARoutes.Espace<TTraitementRequeteEspace>(u"enseignant", HttpEspace_Enseignants);
    ARoutes.Espace<TTraitementRequeteEspace>(u"secretariat", HttpEspace_Secretariat);
    ARoutes.Espace<TTraitementRequeteEspace>(u"appariteur", HttpEspace_Appariteur);
    ARoutes.Espace<TTraitementRequeteEspace>(u"etudiant", HttpEspace_Etudiants);
    ARoutes.Espace<TTraitementRequeteEspace>(u"invite", HttpEspace_Invites);
    ARoutes.Espace<TTraitementRequeteEspace>(u"mobile.enseignant", HttpMobile_Enseignants);
    ARoutes.Espace<TTraitementRequeteEspace>(u"mobile.etudiant", HttpMobile_Etudiants);
    ARoutes.Espace<TTraitementRequeteEspace>(u"mobile.appariteur", HttpMobile_Appariteur);
    ARoutes.Espace<TTraitementRequeteZod>(u"zod", HttpEspace_ZOD);
}

void DeclarerPages(TTableRoutes ARoutes) {
    ARoutes.Get<TTraitementRequeteDirect>(u"direct", ARoutes.Serveur);
    ARoutes.Get<TTraitementRequeteEmploiDuTemps>(u"emploidutemps");
    ARoutes.Get<TTraitementtRequetePourUtilisationJeton>(u"framejeton");
    ARoutes.Get<TTraitementRequeteNavigateurNonCompatible>(u"navigateurnoncompatible", ARoutes.Serveur);
    ARoutes.Get<TTraitementRequeteTest>(u"test.html");
    ARoutes.Get<TTraitementRequetePageMobile>(u"testmobileenseignant.html", HttpEspace_Enseignants);
    ARoutes.Get<TTraitementRequetePageMobile>(u"testmobileetudiant.html", HttpEspace_Etudiants);
    ARoutes.Get<TTraitementRequeteBlacklistEnCours>(u"blacklistencours.html");
    ARoutes.Get<TTraitementRequeteConnexionsEnCours>(u"connexionencours.html");
    if (OptionsLibrairies.debug)
        ARoutes.Get<TTraitementRequeteTestJeton>(u"testjeton.html", ARoutes.Serveur);
}

// Filters are asked in this order, after all the addresses.
void DeclarerFichiers(TTableRoutes ARoutes) {
    IServeurHttpSy& serveur = ARoutes.Serveur;
    ARoutes.Filtre<TFiltreRequeteFichierTraduction, TTraitementRequeteFichierTraduction>(
        serveur.GetGestionnaireTraduction());
    ARoutes.Filtre<TFiltreRequeteFichierCalendrier, TTraitementRequeteFichierCalendrier>();
    ARoutes.Filtre<TFiltreRequeteFichiersExternes, TTraitementRequeteFichiersExternes>(
        serveur.GetGestionnaireFichiersPublies(), true);
    if (OptionsLibrairies.debug)
        ARoutes.Filtre<TFiltreRequeteFichierRequetes, TTraitementRequeteConsultationRequetes>();
    ARoutes.GetParDefaut<TTraitementRequeteFichierHttpPublie>(serveur.GetDeclarationFichiers());
}

// The bodies that the web client and the CAS bridge send.
void DeclarerAppels(TTableRoutes ARoutes) {
    ARoutes.Post<TTraitementRequeteAppelFonction>(u"appelfonction");
    ARoutes.Post<TTraitementRequeteUploadFichier>(u"uploadfichier");
    ARoutes.Post<TTraitementRequeteErreurSurPost>(u"erreursurpost");
    ARoutes.Post<TTraitementRequeteInitCAS>(u"appelInitCAS");
    ARoutes.Post<TTraitementRequeteProxyCAS>(u"appelProxyCAS");
}

}  // namespace

// "log.html" is the server's own.
void DeclarerRoutes(IServeurHttpSy& AServeur) {
    DeclarerEspaces({AServeur});
    DeclarerPages({AServeur});
    DeclarerFichiers({AServeur});
    DeclarerAppels({AServeur});
    AServeur.GetRoutesEspaces().AppliquerNoms();
}
