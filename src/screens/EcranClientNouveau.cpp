#include "screens/EcranClientNouveau.h"

#include <QCloseEvent>
#include <QMenu>

#include "application/connection/Connexion.h"
#include "application/connection/FicheNetClient.h"
#include "application/connection/FicheServeurHttp.h"
#include "foundation/lifecycle/ApplicationOrvane.h"
#include "foundation/lifecycle/VerbesServiceNT.h"
#include "foundation/messages/I_MessageSimple.h"
#include "foundation/product/I_InformationApplication.h"
#include "gui/ApplicationFenetres.h"
#include "gui/GestionLogo.h"
#include "gui/OvClipboard.h"
#include "messaging/mail/I_DemandeParametresInternet.h"
#include "netbase/external/I_GestionnaireCacheFichiersExternes.h"
#include "netbase/lifecycle/ListeNetBases.h"
#include "printing/windows/FicheImpAPropos.h"
#include "screens/FicheAPropos.h"
#include "screens/FicheCourrierAssistance.h"
#include "screens/FicheOptions.h"

TEXTE_TRADUISIBLE(EcranClientNouveau, Suspendue, u"Déconnecté");
TEXTE_TRADUISIBLE(EcranClientNouveau, Recherche, u"Recherche du planning ...");
TEXTE_TRADUISIBLE(EcranClientNouveau, Connexion, u"Connexion au serveur de données ...");
TEXTE_TRADUISIBLE(EcranClientNouveau, Chargement, u"Chargement du planning ...");
TEXTE_TRADUISIBLE(EcranClientNouveau, Publie, u"Le planning est publié");
TEXTE_TRADUISIBLE(EcranClientNouveau, NonPublie, u"Le planning n'est pas publié");
TEXTE_TRADUISIBLE(EcranClientNouveau, Arret, u"Arrêt en cours ...");
TEXTE_TRADUISIBLE(EcranClientNouveau, Publier, u"&Publier");
TEXTE_TRADUISIBLE(EcranClientNouveau, Arreter, u"&Arrêter");
TEXTE_TRADUISIBLE(EcranClientNouveau, Serveur, u"&Serveur");
TEXTE_TRADUISIBLE(EcranClientNouveau, Installer, u"&Installer le service");
TEXTE_TRADUISIBLE(EcranClientNouveau, Desinstaller, u"&Désinstaller le service");
TEXTE_TRADUISIBLE(EcranClientNouveau, Options, u"&Options ...");
TEXTE_TRADUISIBLE(EcranClientNouveau, JournalCache, u"&Journal cache");
TEXTE_TRADUISIBLE(EcranClientNouveau, Assistance, u"&Assistance");
TEXTE_TRADUISIBLE(EcranClientNouveau, EnvoiBase, u"&Envoi d'une base à l'assistance ...");
TEXTE_TRADUISIBLE(EcranClientNouveau, ParametresSmtp, u"&Paramètres d'envoi des e-mails ...");
TEXTE_TRADUISIBLE(EcranClientNouveau, Aide, u"A&ide");
TEXTE_TRADUISIBLE(EcranClientNouveau, APropos, u"À &propos");
TEXTE_TRADUISIBLE(EcranClientNouveau, ImprimerAPropos, u"&Imprimer \"À propos\" ...");

namespace {

const TexteTraduisible& TexteEtat(TypeEtatClient AEtat) {
    if (AEtat >= EHC_EnEdition)
        return PlanningEstPublie() ? RS_Publie : RS_NonPublie;
    return AEtat >= EHC_Logue                    ? RS_Chargement
           : AEtat >= EHC_ServeurSelectionne     ? RS_Connexion
           : AEtat >= EHC_DeconnecteDuControleur ? RS_Recherche
                                                 : RS_Suspendue;
}

Ref<IGestionnaireCacheFichiersExternes> CacheFichiersExternes() {
    return Ref<TNetBase>(GetNetBaseCourante()).Comme<IGestionnaireCacheFichiersExternes>();
}

Chaine NomApplication() {
    return GetInformationApplication()->TexteVersionApplication(4, {OTV_AvecEdition});
}

}  // namespace

TEcranClientNouveau::TEcranClientNouveau()
    : TFiche(u"TEcranClientNouveau", GetInformationApplication()->GetLibelleEdition()) {
    NOMMER(LabelEtat);
    NOMMER(LabelMessage);
    NOMMER(BoutonPublier);
    NOMMER(Onglets);
    setWindowFlags(Qt::Window);
    DevenirPrincipale();
    CreerMenus();
    LabelLogo.setPixmap(TGestionLogo::GetGraphic());
    Ligne({&LabelLogo});
    LabelMessage.setTextFormat(Qt::PlainText);
    LabelMessage.setWordWrap(true);
    LabelMessage.setMinimumWidth(600);
    BoutonPublier.setAutoDefault(false);  // Enter in a field stops no server
    for (TAffichage* onglet : std::initializer_list<TAffichage*>{&Publication, &Securite})
        Onglets.addTab(onglet, onglet->windowTitle());
    Ligne({&LabelEtat, &BoutonPublier});
    Ligne({&LabelMessage});
    Ligne({&Onglets});
    SurClic(BoutonPublier, [this] { Publier(); });
    GetPublication()->SurPublication().Add(Lier<&TEcranClientNouveau::SurPublication>(this));
    AfficherEtat(FEtat);
}

TEcranClientNouveau::~TEcranClientNouveau() {
    GetPublication()->SurPublication().Remove(Lier<&TEcranClientNouveau::SurPublication>(this));
}

void TEcranClientNouveau::CreerMenus() {
    FLignes.setMenuBar(&Menus);
    QMenu& serveur = *Menus.addMenu(EnQt(RS_Serveur));
    Commande(serveur, RS_Installer, [] { InstallerServiceNT(ApplicationOrvane().ServiceNT(), NomApplication()); });
    Commande(serveur, RS_Desinstaller,
             [] { DesinstallerServiceNT(ApplicationOrvane().ServiceNT().FIdentifiant, NomApplication()); });
    Commande(serveur, RS_Options, [this] { TFicheOptions(this).exec(); });
    Commande(serveur, RS_JournalCache, [] {
        if (Ref<IGestionnaireCacheFichiersExternes> cache = CacheFichiersExternes())
            cache->AfficherJournal();
    });
    CmdJournalCache = serveur.actions().last();
    connect(&serveur, &QMenu::aboutToShow, this, [this] {
        Ref<IGestionnaireCacheFichiersExternes> cache = CacheFichiersExternes();
        CmdJournalCache->setVisible(cache && cache->JournalActif());
    });
    CreerMenuAssistance(*Menus.addMenu(EnQt(RS_Assistance)));
    QMenu& aide = *Menus.addMenu(EnQt(RS_Aide));
    Commande(aide, RS_APropos, [this] { TFicheAPropos(this).exec(); });
    Commande(aide, RS_ImprimerAPropos, [this] { TFicheImpAPropos(this).exec(); });
}

// What the maker's services offer: a line each.
void TEcranClientNouveau::CreerMenuAssistance(QMenu& AMenu) {
    TOvClipboard::SurImpressionEcran(*this);  // for such a question
    Commande(AMenu, RS_EnvoiBase, [this] { LancerCourrierAssistance(*this); });
    Commande(AMenu, RS_ParametresSmtp, [] { ModifierParametresSmtp(); });
    AMenu.addSeparator();
    Editeur.Completer(AMenu);
}

void TEcranClientNouveau::Commande(QMenu& AMenu, const Chaine& ATexte, TBoucle::Tache ACommande) {
    connect(AMenu.addAction(EnQt(ATexte)), &QAction::triggered, this,
            [this, commande = std::move(ACommande)] { TApplicationFenetres::Courante()->Commander(*this, commande); });
}

void TEcranClientNouveau::Publier() {
    if (PlanningEstPublie()) {
        FicheServeurHttp().Suspendre();
    } else {
        FicheServeurHttp().Reprendre();
        FicheNetClient()->Publier();
    }
    Actualiser();
}

// The settings of what is published can be seen once something is.
void TEcranClientNouveau::AfficherEtat(TypeEtatClient AEtat) {
    FEtat = AEtat;
    bool ouverts = AEtat >= EHC_BaseChargee;
    if (ouverts && !Onglets.isTabEnabled(Onglets.indexOf(&Publication)))
        Onglets.setCurrentWidget(&Publication);
    for (TAffichage* onglet : std::initializer_list<TAffichage*>{&Publication, &Securite})
        Onglets.setTabEnabled(Onglets.indexOf(onglet), ouverts);
    Actualiser();
}

void TEcranClientNouveau::AfficherMessage(const Chaine& AMessage) {
    LabelMessage.setText(EnQt(AMessage));
}

void TEcranClientNouveau::Actualiser() {
    LabelEtat.setText(EnQt(TexteEtat(FEtat)));
    BoutonPublier.setText(EnQt(PlanningEstPublie() ? RS_Arreter : RS_Publier));
    BoutonPublier.setEnabled(FEtat == EHC_EnEdition);
    Publication.Actualiser();
    Securite.Actualiser();
    if (PeutProposer())
        Editeur.AfficherNews(FEtat >= EHC_BaseChargee);
}

// Without its menus the window is locked: it offers nothing to whoever passes by.
bool TEcranClientNouveau::PeutProposer() const {
    return Menus.isVisibleTo(this);
}

bool TEcranClientNouveau::ProposerMiseAJour(const TypeVersion& AVersion) {
    if (!PeutProposer())
        return false;
    Editeur.ProposerMiseAJour(AVersion);
    return true;
}

// Once: a second request would drop the entries that are leaving.
void TEcranClientNouveau::closeEvent(QCloseEvent* AEvenement) {
    AEvenement->ignore();
    TBoucle& boucle = TBoucle::Principale();
    if (boucle.EstArretDemande())
        return;
    boucle.DemanderArret();
    setEnabled(false);
    LabelEtat.setText(EnQt(RS_Arret));
}
