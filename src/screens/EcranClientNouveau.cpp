/*
 * Shows and steers the publication from one window, driven by the state that the connection
 * reports. AfficherEtat keeps that state, then derives from it the open tabs, the identification
 * asked for and the texts. The lock is a flag of TApplicationFenetres that these steps consult, so
 * a state that arrives while the window is locked is kept and shown in full on unlocking. Closing
 * the window only asks the main loop to stop.
 */
#include "screens/EcranClientNouveau.h"

#include <QCloseEvent>
#include <QMenu>

#include "application/connection/Connexion.h"
#include "application/connection/FicheNetClient.h"
#include "application/connection/FicheServeurHttp.h"
#include "application/connection/IdentiteServeur.h"
#include "foundation/lifecycle/ApplicationOrvane.h"
#include "foundation/lifecycle/VerbesServiceNT.h"
#include "foundation/messages/I_MessageSimple.h"
#include "foundation/product/I_InformationApplication.h"
#include "gui/ControleurActiviteUtilisateur.h"
#include "gui/GestionLogo.h"
#include "gui/MessagesFenetres.h"
#include "gui/OvClipboard.h"
#include "gui/Saisies.h"
#include "messaging/mail/I_DemandeParametresInternet.h"
#include "netbase/external/I_GestionnaireCacheFichiersExternes.h"
#include "netbase/lifecycle/ListeNetBases.h"
#include "platform/system/TravailEnCours.h"
#include "printing/windows/FicheImpAPropos.h"
#include "screens/FicheAPropos.h"
#include "screens/FicheCourrierAssistance.h"
#include "screens/FicheOptions.h"
#include "users/base/I_GestionBaseUtilisateurs.h"

TEXTE_TRADUISIBLE(EcranClientNouveau, Suspendue, u"Déconnecté");
TEXTE_TRADUISIBLE(EcranClientNouveau, SansPlanning, u"Choisissez le planning à publier");
TEXTE_TRADUISIBLE(EcranClientNouveau, Recherche, u"Recherche du planning ...");
TEXTE_TRADUISIBLE(EcranClientNouveau, Connexion, u"Connexion au serveur de données ...");
TEXTE_TRADUISIBLE(EcranClientNouveau, Chargement, u"Chargement du planning ...");
TEXTE_TRADUISIBLE(EcranClientNouveau, Publie, u"Le planning est publié");
TEXTE_TRADUISIBLE(EcranClientNouveau, NonPublie, u"Le planning n'est pas publié");
TEXTE_TRADUISIBLE(EcranClientNouveau, Arret, u"Arrêt en cours ...");
// The & marks the shortcut letter. Both texts of the publication button use the e, so its shortcut
// stays the same when the text changes; within the server menu each entry has a letter of its own.
TEXTE_TRADUISIBLE(EcranClientNouveau, Publier, u"Publi&er");
TEXTE_TRADUISIBLE(EcranClientNouveau, Arreter, u"Arrêt&er");
// Formater puts the account's login in place of %s, here and in the text for a wrong password.
TEXTE_TRADUISIBLE(EcranClientNouveau, Verrou, u"Fenêtre verrouillée. Mot de passe de %s :");
TEXTE_TRADUISIBLE(EcranClientNouveau, MauvaisMotDePasse, u"Mot de passe incorrect. Mot de passe de %s :");
TEXTE_TRADUISIBLE(EcranClientNouveau, Deverrouiller, u"&Déverrouiller");
TEXTE_TRADUISIBLE(EcranClientNouveau, Serveur, u"&Serveur");
TEXTE_TRADUISIBLE(EcranClientNouveau, SeDeconnecter, u"Se &déconnecter");
TEXTE_TRADUISIBLE(EcranClientNouveau, Verrouiller, u"&Verrouiller la fenêtre");
TEXTE_TRADUISIBLE(EcranClientNouveau, Installer, u"&Installer le service");
TEXTE_TRADUISIBLE(EcranClientNouveau, Desinstaller, u"Désin&staller le service");
TEXTE_TRADUISIBLE(EcranClientNouveau, Options, u"&Options ...");
TEXTE_TRADUISIBLE(EcranClientNouveau, JournalCache, u"&Journal cache");
TEXTE_TRADUISIBLE(EcranClientNouveau, Assistance, u"&Assistance");
TEXTE_TRADUISIBLE(EcranClientNouveau, EnvoiBase, u"&Envoi d'une base à l'assistance ...");
TEXTE_TRADUISIBLE(EcranClientNouveau, ParametresSmtp, u"&Paramètres d'envoi des e-mails ...");
TEXTE_TRADUISIBLE(EcranClientNouveau, Aide, u"A&ide");
TEXTE_TRADUISIBLE(EcranClientNouveau, APropos, u"À &propos");
TEXTE_TRADUISIBLE(EcranClientNouveau, ImprimerAPropos, u"&Imprimer \"À propos\" ...");

namespace {

// Tests from the latest state down and so rests on the order of TypeEtatClient: a new state takes
// the text of the nearest threshold below it. From EHC_EnEdition on the state no longer tells
// enough, and the publication itself is asked.
const TexteTraduisible& TexteEtat(TypeEtatClient AEtat) {
    if (AEtat >= EHC_EnEdition)
        return PlanningEstPublie() ? RS_Publie : RS_NonPublie;
    return AEtat >= EHC_Logue                    ? RS_Chargement
           : AEtat >= EHC_ServeurSelectionne     ? RS_Connexion
           : AEtat >= EHC_DelogueDuControleur    ? RS_SansPlanning
           : AEtat >= EHC_DeconnecteDuControleur ? RS_Recherche
                                                 : RS_Suspendue;
}

Ref<IGestionnaireCacheFichiersExternes> CacheFichiersExternes() {
    // May be empty, so both users in the menu test it first.
    return Ref<TNetBase>(GetNetBaseCourante()).Comme<IGestionnaireCacheFichiersExternes>();
}

// Of the account under which the planning is published; nothing without one.
std::optional<TypeIdentiteConnexion> Identite() {
    const TFicheNetClient* fiche = FicheNetClient();
    return fiche ? fiche->Identite() : std::nullopt;
}

Chaine NomApplication() {
    return GetInformationApplication()->TexteVersionApplication(4, {OTV_AvecEdition});
}

// A planning's service gets the account, scrambled under a key of the registry. Raises where that can't be read.
void Installer() {
    TServiceNTOrvane service = ApplicationOrvane().ServiceNT();
    // Only a service with parameters on its command line is given an account; otherwise FIdentite
    // stays as ServiceNT left it.
    if (!service.FParametresLigneDeCommande.empty())
        service.FIdentite = TexteIdentite(*Identite());
    InstallerServiceNT(service, NomApplication());
}

}  // namespace

TEcranClientNouveau::TEcranClientNouveau()
    : TFiche(u"TEcranClientNouveau", GetInformationApplication()->GetLibelleEdition()),
      Licence(this),
      LicenceServeur(this) {
    NOMMER(LabelEtat);
    NOMMER(LabelMessage);
    NOMMER(BoutonPublier);
    NOMMER(JaugeArret);
    NOMMER(LabelVerrou);
    NOMMER(EditVerrou);
    NOMMER(BtnDeverrouiller);
    NOMMER(Onglets);
    setWindowFlags(Qt::Window);
    EntreeAppuie = false;
    DevenirPrincipale();
    CreerMenus();
    LabelLogo.setPixmap(TGestionLogo::GetGraphic());
    Ligne({&LabelLogo});
    // A QLabel otherwise guesses the format, and a message with something like a tag in it would
    // be shown as rich text. The same goes for the login in LabelVerrou.
    LabelMessage.setTextFormat(Qt::PlainText);
    LabelMessage.setWordWrap(true);
    LabelMessage.setMinimumWidth(600);
    BoutonPublier.setAutoDefault(false);  // Enter in a field stops no server
    LabelVerrou.setTextFormat(Qt::PlainText);
    EditVerrou.setEchoMode(QLineEdit::Password);
    BtnDeverrouiller.setText(EnQt(RS_Deverrouiller));
    for (TAffichage* onglet : std::initializer_list<TAffichage*>{&Plannings, &Connexion, &Publication, &Securite})
        Onglets.addTab(onglet, onglet->windowTitle());
    Ligne({&LabelEtat, &BoutonPublier});
    Ligne({&LabelMessage});
    Ligne({&JaugeArret});
    Ligne({&LabelVerrou, &EditVerrou, &BtnDeverrouiller});
    Ligne({&Onglets});
    // Settles which widgets show before the first state arrives; Verrouillee itself is not
    // touched.
    MontrerVerrou(false);
    SurClic(BoutonPublier, [this] { Publier(); });
    connect(&EditVerrou, &QLineEdit::returnPressed, this, [this] { Deverrouiller(); });
    connect(&BtnDeverrouiller, &QPushButton::clicked, this, [this] { Deverrouiller(); });
    GetPublication()->SurPublication().Add(Lier<&TEcranClientNouveau::SurPublication>(this));
    // Comes last because it goes through the tabs, the identification screens and the button,
    // which must all be in place. With nothing loaded yet, it also closes the tabs on publication
    // and security.
    AfficherEtat(FEtat);
}

TEcranClientNouveau::~TEcranClientNouveau() {
    // The flag belongs to the application, not to the window: one destroyed while locked would
    // leave it set.
    TApplicationFenetres::Courante()->Verrouillee = false;
    // Must name the same method and object as the Add in the constructor, or the publication would
    // go on calling a window that is gone.
    GetPublication()->SurPublication().Remove(Lier<&TEcranClientNouveau::SurPublication>(this));
}

void TEcranClientNouveau::CreerMenus() {
    FLignes.setMenuBar(&Menus);
    QMenu& serveur = *Menus.addMenu(EnQt(RS_Serveur));
    Commande(serveur, RS_SeDeconnecter, [] { FicheNetClient()->SeDeconnecter(); });
    Commande(serveur, RS_Verrouiller, [this] { Verrouiller(); });
    // Commande returns nothing, so the action is taken as the last of the menu. This has to follow
    // its Commande directly, as it does for CmdJournalCache.
    QAction& verrouiller = *serveur.actions().last();
    serveur.addSeparator();
    Commande(serveur, RS_Installer, Installer);
    Commande(serveur, RS_Desinstaller,
             [] { DesinstallerServiceNT(ApplicationOrvane().ServiceNT().FIdentifiant, NomApplication()); });
    Commande(serveur, RS_Options, [this] { TFicheOptions(this).exec(); });
    Commande(serveur, RS_JournalCache, [] {
        if (Ref<IGestionnaireCacheFichiersExternes> cache = CacheFichiersExternes())
            cache->AfficherJournal();
    });
    CmdJournalCache = serveur.actions().last();
    // Settled each time the menu opens, because the cache, its log and the account may have
    // changed since. Locking is greyed without an account, since Verrouiller would do nothing
    // then. The reference to the action holds as long as the menu that owns it.
    connect(&serveur, &QMenu::aboutToShow, this, [this, &verrouiller] {
        Ref<IGestionnaireCacheFichiersExternes> cache = CacheFichiersExternes();
        CmdJournalCache->setVisible(cache && cache->JournalActif());
        verrouiller.setEnabled(Identite().has_value());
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
    // Holds its own copies of the text and the command, since the action can be triggered again
    // and again long after this method has returned.
    auto executer = [texte = ATexte, commande = std::move(ACommande)] {
        NommerTravailEnCours(texte);
        commande();
    };
    connect(AMenu.addAction(EnQt(ATexte)), &QAction::triggered, this,
            [this, executer] { TApplicationFenetres::Courante()->Commander(*this, executer); });
}

void TEcranClientNouveau::Publier() {
    // Decides by the publication as it is at the click, not by the text on the button, which may
    // be older.
    if (PlanningEstPublie()) {
        FicheServeurHttp().Suspendre();
    } else {
        FicheServeurHttp().Reprendre();
        FicheNetClient()->Publier();
    }
    Actualiser();
}

void TEcranClientNouveau::SurPublication(bool APubliee) {
    Actualiser();
    // Only the end of a publication has something to follow; a start just refreshes the window.
    if (!APubliee)
        JaugeArret.Suivre();
}

// The order counts: Demander may give the focus to the tabs, so the right one must be in front by
// then, and Actualiser fills in what the first two have arranged. Calling it again with the same
// state is allowed, and Deverrouiller does so.
void TEcranClientNouveau::AfficherEtat(TypeEtatClient AEtat) {
    FEtat = AEtat;
    OuvrirOnglets();
    Demander();
    Actualiser();
}

// The settings of what is published can be seen once something is, and those of the connection until there is one.
void TEcranClientNouveau::OuvrirOnglets() {
    auto ouvrir = [this](TAffichage& AOnglet, bool AOuvert) {
        if (!AOuvert)
            AOnglet.AbandonnerSaisie();  // or the half typed text would hold, since its field is left
        Onglets.setTabEnabled(Onglets.indexOf(&AOnglet), AOuvert);
    };
    bool publie = FEtat >= EHC_BaseChargee;
    // Read before the tab is opened below, so it is true only on the change from closed to open.
    // Later states then don't pull the user back to Publication from another tab.
    bool nouveau = publie && !Onglets.isTabEnabled(Onglets.indexOf(&Publication));
    ouvrir(Publication, publie);
    ouvrir(Securite, publie);
    // From EHC_ServeurSelectionne until just before EHC_ConnecteAuServeur the tab is left as it
    // is: closing it would drop the entry in progress, though the attempt may still fail.
    if (FEtat < EHC_ServeurSelectionne || FEtat >= EHC_ConnecteAuServeur)
        ouvrir(Connexion, FEtat < EHC_ServeurSelectionne);
    if (nouveau)
        Onglets.setCurrentWidget(&Publication);
    if (FicheNetClient() && FicheNetClient()->EstDeconnectee())
        Onglets.setCurrentWidget(&Connexion);
    // Whoever changes the settings of the connection stays there while it is tried again and again.
    bool attendu = FEtat == EHC_PretPourChargerProfil && !Connexion.isAncestorOf(focusWidget());
    // Comes after the other choices of a tab and so wins over them. EHC_DelogueDuControleur leads
    // to the plannings even when the focus is within the connection's settings; only
    // EHC_PretPourChargerProfil respects it.
    if (attendu || FEtat == EHC_DelogueDuControleur)
        Onglets.setCurrentWidget(&Plannings);
}

// What the connection lacks. While it is typed or tried, and while a planning is loaded, nothing else can be done; a locked
// window asks nothing.
void TEcranClientNouveau::Demander() {
    const TFicheNetClient* fiche = FicheNetClient();
    // Without a connection sheet, or with an automatic login, there is nothing to type and the
    // screen stays hidden.
    bool login = FEtat == EHC_EnCoursDeSaisieDuLogin && fiche && !fiche->LoginAutomatique();
    bool controleur = FEtat >= EHC_ALoguerAuControleur && FEtat <= EHC_EnCoursDeLoginAuControleur;
    // Three outcomes: hidden when not needed or when locked, open for typing, or visible but
    // blocked while an attempt runs. The lock comes first, so no state can bring an identification
    // screen onto a locked window.
    auto montrer = [this](TEcranIdentification& AEcran, bool AVisible, bool ASaisie) {
        if (!AVisible || EstVerrouille())
            AEcran.hide();
        else if (ASaisie)
            AEcran.Demander();
        else
            AEcran.Bloquer();
    };
    montrer(Licence, login, true);
    // Visible over the whole range from EHC_ALoguerAuControleur to EHC_EnCoursDeLoginAuControleur,
    // but typed in only at EHC_EnCoursDeSaisieDuLoginControleur; at the other states of the range
    // it is blocked.
    montrer(LicenceServeur, controleur, FEtat == EHC_EnCoursDeSaisieDuLoginControleur);

    bool chargement = FEtat >= EHC_LoginSaisi && FEtat <= EHC_BaseChargee;
    // rouverts compares with the tabs as they still are, so it must be worked out before the loop
    // enables them. It is true only when they open again, so that the focus isn't taken at every
    // state.
    const bool libres = !login && !controleur && !chargement, rouverts = libres && !Onglets.isEnabled();
    for (QWidget* partie : std::initializer_list<QWidget*>{&Menus, &Onglets})
        partie->setEnabled(libres);
    if (rouverts && !EstVerrouille())
        Onglets.setFocus();  // which would else be on the button that stops the publication
}

void TEcranClientNouveau::AfficherMessage(const Chaine& AMessage) {
    LabelMessage.setText(EnQt(AMessage));
}

bool TEcranClientNouveau::ProposerMiseAJour(const TypeVersion& AVersion) {
    // The answer tells the caller that nothing was proposed, so that it doesn't count as seen.
    if (EstVerrouille())
        return false;
    Editeur.ProposerMiseAJour(AVersion);
    return true;
}

void TEcranClientNouveau::SetUtilisateurConnecte(Cardinal ANumero) {
    const TXiUtilisateur* utilisateurs = GetXiUtilisateur();
    // Without a table of users the name is empty, and Actualiser then shows the state alone.
    FUtilisateur = utilisateurs ? EnQt(LoginCrypteVersChaine(utilisateurs->LoginDeNumero(ANumero))) : QString();
}

void TEcranClientNouveau::Actualiser() {
    QString etat = EnQt(TexteEtat(FEtat));
    // The condition covers both tests: the name is added only from EHC_Logue on and when there is
    // one, as in "Chargement du planning ... (NOM)".
    LabelEtat.setText(FEtat < EHC_Logue || FUtilisateur.isEmpty() ? etat : etat + " (" + FUtilisateur + ")");
    BoutonPublier.setText(EnQt(PlanningEstPublie() ? RS_Arreter : RS_Publier));
    // Exactly this state, not those after it: the button is closed again as soon as the connection
    // leaves EHC_EnEdition.
    BoutonPublier.setEnabled(FEtat == EHC_EnEdition);
    Connexion.SetEtat(FEtat, etat);
    for (TAffichage* onglet : std::initializer_list<TAffichage*>{&Plannings, &Connexion, &Publication, &Securite})
        onglet->Actualiser();
    // A locked window gets no news; the AfficherEtat in Deverrouiller catches up on it.
    if (!EstVerrouille())
        Editeur.AfficherNews(FEtat >= EHC_BaseChargee);
}

void TEcranClientNouveau::Revenir() {
    // Takes away only the minimised bit, so a window that was maximised comes back maximised.
    setWindowState(windowState() & ~Qt::WindowMinimized);
    raise();
    activateWindow();
}

void TEcranClientNouveau::Verrouiller() {
    std::optional<TypeIdentiteConnexion> identite = Identite();
    if (!identite || EstVerrouille())
        return;
    // Set before the steps below because Demander reads it: it then hides the identification
    // screens and leaves the focus in the password field.
    TApplicationFenetres::Courante()->Verrouillee = true;
    InterrompreSaisieEnCours(true);
    for (TAffichage* onglet : std::initializer_list<TAffichage*>{&Connexion, &Publication, &Securite})
        onglet->AbandonnerSaisie();
    LabelVerrou.setText(EnQt(RS_Verrou.Formater(LoginCrypteVersChaine(identite->LoginEtendu))));
    MontrerVerrou(true);
    EditVerrou.setFocus();
    Demander();
    FermerFenetresSecondaires(true);
}

void TEcranClientNouveau::Deverrouiller() {
    TypeIdentiteConnexion identite = Identite().value();
    TypeMotDePasseCrypte saisi;
    saisi.SetValeur(DeQt(EditVerrou.text()));
    EditVerrou.clear();
    // The typed text goes through the same type as the account's password, and the two are
    // compared in the form GetValeur gives. The account is read anew at each try, so a password
    // changed since the lock is the one that counts. After a wrong one the field is empty and the
    // window still locked.
    if (saisi.GetValeur() != identite.MotDePasseEtendu.GetValeur()) {
        LabelVerrou.setText(EnQt(RS_MauvaisMotDePasse.Formater(LoginCrypteVersChaine(identite.LoginEtendu))));
        return;
    }
    // Cleared before AfficherEtat, which would otherwise keep the identification screens hidden.
    // That call makes up for the states that came in during the lock.
    TApplicationFenetres::Courante()->Verrouillee = false;
    MontrerVerrou(false);
    TMessagesFenetres::MontrerCeuxQuiAttendent();
    AfficherEtat(FEtat);
    // The watch was not started again when it locked the window, so it starts here. The reference
    // is tested because the controller is published after the window and withdrawn before it.
    if (Ref<IControleurActiviteUtilisateur> controleur = GetControleurActiviteUtilisateur())
        controleur->Activer();
}

// Two sets that exclude each other. The state, the message and the gauge are in neither, so a
// locked window still tells how the publication is doing.
void TEcranClientNouveau::MontrerVerrou(bool AVerrouille) {
    for (QWidget* partie : std::initializer_list<QWidget*>{&LabelVerrou, &EditVerrou, &BtnDeverrouiller})
        partie->setVisible(AVerrouille);
    for (QWidget* partie : std::initializer_list<QWidget*>{&Menus, &BoutonPublier, &Onglets})
        partie->setVisible(!AVerrouille);
}

// Once: a second request would drop the entries that are leaving. A locked window only closes with its user's session.
void TEcranClientNouveau::closeEvent(QCloseEvent* AEvenement) {
    // Qt must not close the window itself: it stays, disabled and with the text of the stop, until
    // TerminerApplication withdraws it.
    AEvenement->ignore();
    TBoucle& boucle = TBoucle::Principale();
    if (boucle.EstArretDemande() || (EstVerrouille() && !qApp->isSavingSession()))
        return;
    boucle.DemanderArret();
    setEnabled(false);
    LabelEtat.setText(EnQt(RS_Arret));
}
