#include "netbase/external/GestionnaireCacheFichiersExternes.h"

#include "foundation/transactions/I_ConsultationEtatModeExclusif.h"
#include "interfaces/documents/ServiceCP_FichierExterne.h"
#include "netbase/engine/ErreursNetBase.h"
#include "objects/engine/BaseXi.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Nombres.h"
#include "serialisation/types/ValeursEnumerees.h"
#include "transport/services/ProxyServiceInvocable.h"

namespace {

constexpr Cardinal PeriodeMs = 1000;
constexpr std::size_t AnalysesParCycle = 10;

}  // namespace

TGestionnaireCacheFichiersExternes::TGestionnaireCacheFichiersExternes(TBaseXi& ABaseXi, Chaine ADossierJournaux)
    : FBaseXi(ABaseXi),
      FFichiers(ABaseXi.Xi<TXiFichierExterne>()),
      FJournal(FFichiers, std::move(ADossierJournaux)),
      FTelechargement(FFichiers, Cardinal(ABaseXi.NumeroBase()), FJournal),
      FMinuterie(TBoucle::Principale(), [this] { TraiterCycle(); }) {}

TGestionnaireCacheFichiersExternes::~TGestionnaireCacheFichiersExternes() {
    ArreterCache();
}

void TGestionnaireCacheFichiersExternes::DemarrerCache(VueChaine ACheminBase) {
    ArreterCache();
    FJournal.OuvrirJournal(ACheminBase);
    for (Cardinal genre : FFichiers.GenresAvecOption(OGFEX_ASynchroniser)) {
        for (Cardinal fichier : FFichiers.FichiersDuGenre(genre))
            FATraiter.AjouterOuModifier(fichier, EFX_AAnalyser);
    }
    FJournal.SignalerDemarrage(FATraiter.NbArticles());
    if (!FFichiers.ExisteGenreASynchroniser())
        return;
    FBaseXi.Publisher().Abonner({&FFichiers},
                                Lier<&TGestionnaireCacheFichiersExternes::NotificationFichierExterne>(this));
    FMinuterie.Demarrer(PeriodeMs, true);
}

void TGestionnaireCacheFichiersExternes::ArreterCache() {
    FMinuterie.Arreter();
    FBaseXi.Publisher().Desabonner({&FFichiers},
                                   Lier<&TGestionnaireCacheFichiersExternes::NotificationFichierExterne>(this));
    FTelechargement.Reset();
    FATraiter.Vider();
}

void TGestionnaireCacheFichiersExternes::TraiterCycle() {
    if (ConsulterModeExclusif(GenreModeExclusif::DUnAutreClient))
        return;
    AvancerTelechargement();
    for (Cardinal fichier : FATraiter.ListerEtat(EFX_AAnalyser, AnalysesParCycle))
        AnalyserFichier(fichier);
}

void TGestionnaireCacheFichiersExternes::AvancerTelechargement() {
    Cardinal fichier = FTelechargement.NumeroFichierExterne();
    switch (FTelechargement.Etat()) {
        case ET_Aucun:
            CommencerSuivant();
            break;
        case ET_EnAttente:
            if (FTelechargement.EnAttenteDepuisTropLongtemps()) {
                FJournal.Avertir(u"En attente depuis trop longtemps", fichier);
                EchecTelechargement(false);
            }
            break;
        case ET_PretPourBoutSuivant:
            FJournal.Informer(JC_TacheDeFond, u"téléchargement bout suivant", fichier);
            FTelechargement.TelechargerBoutSuivant();
            break;
        case ET_Termine:
            EnregistrerFichierRecu();
            break;
    }
}

void TGestionnaireCacheFichiersExternes::CommencerSuivant() {
    Cardinal fichier = FATraiter.FichierSuivantATransferer();
    if (!fichier)
        return;
    // Its path leaves the folder of its genre, or a rollback has taken its article away.
    if (FFichiers.CheminComplet(fichier).empty()) {
        FATraiter.SignalerErreur(fichier, true);
        return;
    }
    FJournal.Informer(JC_TacheDeFond, u"Début téléchargement", fichier);
    FTelechargement.CommencerTelechargement(fichier, false);
}

void TGestionnaireCacheFichiersExternes::TraiterReponseTelechargement(Cardinal AIdentFichier,
                                                                      const Chaine& AGuidSession,
                                                                      TypeCompteRenduActionFichierExterne ACompteRendu,
                                                                      VueOctets ABout) {
    if (!FTelechargement.Attend(AIdentFichier, AGuidSession))
        return;
    Cardinal fichier = FTelechargement.NumeroFichierExterne();
    if (ACompteRendu == CRFEX_OK) {
        FJournal.Informer(JC_TacheDeFond, u"Arrivée flux", fichier, CardinalEnTexte(ABout.size()));
        if (FTelechargement.NotificationArriveeFlux(ABout))
            return;
        ACompteRendu = CRFEX_ErreurCopieFlux;
    }
    FJournal.Avertir(u"Arrivée flux en erreur", fichier, ValeurToStr(ACompteRendu));
    EchecTelechargement(ACompteRendu == CRFEX_FichierInexistant || ACompteRendu == CRFEX_FichierDesynchroniseBase);
}

void TGestionnaireCacheFichiersExternes::EnregistrerFichierRecu() {
    Cardinal fichier = FTelechargement.NumeroFichierExterne();
    try {
        Service()->ModifierFichier(fichier, FTelechargement.Stream(), true);
    } catch (const Exception& e) {
        FJournal.Avertir(u"Réception en erreur", fichier, {}, 2);
        JournaliserAnomalieBase(e.Message(), FFichiers.CheminFichier(fichier, true));
        EchecTelechargement(false);
        return;
    }
    FATraiter.Supprimer(fichier);
    FTelechargement.Reset();
    FJournal.Informer(JC_TacheDeFond, u"Réception ok", fichier);
}

void TGestionnaireCacheFichiersExternes::EchecTelechargement(bool AFatal) {
    FATraiter.SignalerErreur(FTelechargement.NumeroFichierExterne(), AFatal);
    FTelechargement.Reset();
}

void TGestionnaireCacheFichiersExternes::AnalyserFichier(Cardinal AFichier) {
    bool conforme = false;
    if (!FFichiers.VerifierFichier(AFichier, conforme)) {
        FATraiter.SignalerErreur(AFichier, false);
    } else if (conforme) {
        FATraiter.Supprimer(AFichier);
        FJournal.Informer(JC_Analyse, u"Fichier ok", AFichier);
    } else {
        FATraiter.ChangerEtat(AFichier, EFX_ATransferer);
        FJournal.Informer(JC_Analyse, u"Fichier à transférer", AFichier);
        Perimer(AFichier);
    }
}

void TGestionnaireCacheFichiersExternes::ChangerPriorite(Cardinal ANumeroFichier, Cardinal APriorite) {
    FATraiter.ChangerPriorite(ANumeroFichier, APriorite);
}

void TGestionnaireCacheFichiersExternes::NotificationFichierExterne(TPublisher&, std::span<const Chaine> AEvenement,
                                                                    const void* AArg) {
    auto [operation, fichier] = TPublisherStd::OpEtArticle(AEvenement);
    if (!FFichiers.EstASynchroniser(fichier))
        return;
    if (operation == cNotifApresCreation) {
        FJournal.Informer(JC_TacheDeFond, u"Création sur broadcast", fichier);
        FATraiter.AjouterOuModifier(fichier, EFX_ATransferer);
    } else if (operation == cNotifAvantModification && AArg) {
        AvantModification(fichier, *static_cast<const TypeFichierExterne*>(AArg));
    } else if (operation == cNotifAvantSuppression) {
        FJournal.Informer(JC_TacheDeFond, u"Suppression sur broadcast", fichier);
        FATraiter.Supprimer(fichier);
        Perimer(fichier);
    }
}

// The table still holds the article as it was.
void TGestionnaireCacheFichiersExternes::AvantModification(Cardinal AFichier, const TypeFichierExterne& ANouveau) {
    if (FFichiers.ContenuAChange(AFichier, ANouveau)) {
        FJournal.Informer(JC_TacheDeFond, u"Mise en téléchargement sur broadcast", AFichier);
        FATraiter.AjouterOuModifier(AFichier, EFX_ATransferer);
        Perimer(AFichier);
    } else if (FFichiers.CheminAChange(AFichier, ANouveau) && FichierExiste(FFichiers.CheminComplet(AFichier))) {
        FJournal.Informer(JC_TacheDeFond, u"Renommage sur broadcast", AFichier);
        const TypeFichierExterne& ancien = FFichiers.GetArticleOuErreur(AFichier);
        if (Service()->RenommerFichierPhysique(ancien.CheminRelatif, ANouveau.CheminRelatif, ancien.Genre))
            return;
        FATraiter.AjouterOuModifier(AFichier, EFX_ATransferer);
        Perimer(AFichier);
    }
}

// What has been received of the file, and what lies on the disk, are no longer the data server's.
void TGestionnaireCacheFichiersExternes::Perimer(Cardinal AFichier) {
    if (FTelechargement.NumeroFichierExterne() == AFichier)
        FTelechargement.Reset();
    if (FichierExiste(FFichiers.CheminComplet(AFichier)))
        Service()->SupprimerFichierPhysique(AFichier);
}

Ref<IServiceFichierExterne> TGestionnaireCacheFichiersExternes::Service() const {
    return GetService<IServiceFichierExterne>(FBaseXi.Proxies());
}
