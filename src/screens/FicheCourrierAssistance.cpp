#include "screens/FicheCourrierAssistance.h"

#include <QApplication>
#include <QClipboard>
#include <QRegularExpressionValidator>

#include "export/CleUnique.h"
#include "gui/AttenteEchange.h"
#include "gui/DialogueFichiers.h"
#include "gui/MessagesFenetres.h"
#include "gui/OvClipboard.h"
#include "messaging/TestsConnexion.h"
#include "messaging/mail/I_DemandeParametresInternet.h"
#include "messaging/support/EnvoiAssistance.h"
#include "netbase/lifecycle/ListeNetBases.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(FicheCourrierAssistance, Titre, u"Poser une question au service d'assistance");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, Etablissement, u"Nom de l'ét&ablissement :");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, Expediteur, u"&Nom de l'expéditeur (Réf. client : %s) * :");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, Telephone, u"&Téléphone * :");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, Direct, u"&Direct");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, Standard, u"&Standard");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, Contact, u"Nom de votre &contact :");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, Email, u"E-&Mail du destinataire * :");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, Fichier, u"&Base de données :");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, Parcourir, u"&Parcourir...");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, AvecBase, u"&Joindre une base de données");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, Description, u"Desc&ription du problème * :");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, Capture,
                  u"Insérer la capture écran (Vous pouvez faire une capture à tout moment avec [Ctrl + Impr. écran])");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, Obligatoires, u"Les champs marqués d'un astérisque (*) sont obligatoires.");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, Envoyer, u"&Envoyer");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, Annuler, u"Annuler");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, EnvoiImpossible, u"Envoi impossible !");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, BaseAbsente,
                  u"La base de données n'existe pas ou le chemin d'accès n'est pas correct.");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, ChampVide, u"Un des champs obligatoires n'est pas rempli.");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, BaseInexistante, u"Base de données inexistante !");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, VerifierNom, u"Vérifier le nom et le chemin d'accès de la base.");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, FiltreBases, u"Bases SYLVARO (*.syv)");
TEXTE_TRADUISIBLE(FicheCourrierAssistance, Verification, u"Vérification de la connexion au serveur de messagerie");
TEXTE_TRADUISIBLE(
    FicheCourrierAssistance, EchecConnexion,
    u"La connexion avec le serveur SMTP a échoué (%s). \r\nVeuillez compléter vos paramètres de connexion.");

TFicheEnvoiCourrierAssistance::TFicheEnvoiCourrierAssistance(QWidget* AProprietaire, TCourrierAssistance& ACourrier,
                                                             bool AAvecChoixFichier)
    : TFiche(u"TFicheEnvoiCourrierAssistance", RS_Titre, AProprietaire), FCourrier(ACourrier) {
    NOMMER(EditNomEtablissement);
    NOMMER(EditNomExpediteur);
    NOMMER(EditTelephone);
    NOMMER(RBDirect);
    NOMMER(RBStandard);
    NOMMER(EditContact);
    NOMMER(EditEmailDest);
    NOMMER(EditNomFichier);
    NOMMER(BtnParcourir);
    NOMMER(CBAvecBase);
    NOMMER(MemoDescription);
    NOMMER(CBAvecCaptureEcran);
    NOMMER(BtnValider);
    NOMMER(BtnAnnuler);
    EditNomEtablissement.setMaxLength(200);
    EditTelephone.setValidator(new QRegularExpressionValidator(QRegularExpression("( *[0-9]){0,12} *"), this));
    RBDirect.setText(EnQt(RS_Direct));
    RBStandard.setText(EnQt(RS_Standard));
    BtnParcourir.setText(EnQt(RS_Parcourir));
    CBAvecBase.setText(EnQt(RS_AvecBase));
    for (QPushButton* bouton : {&BtnParcourir, &BtnValider, &BtnAnnuler})
        bouton->setAutoDefault(false);  // Enter in a field sends nothing half written
    MemoDescription.setTabChangesFocus(true);
    MemoDescription.setMinimumSize(500, 150);
    CBAvecCaptureEcran.setText(EnQt(RS_Capture));
    BtnValider.setText(EnQt(RS_Envoyer));
    BtnAnnuler.setText(EnQt(RS_Annuler));

    Ligne(RS_Etablissement, EditNomEtablissement);
    Ligne(RS_Expediteur.Formater(Remplacer(FCourrier.NumeroClient, u"&", u"&&")), EditNomExpediteur);
    Ligne(RS_Telephone, {&EditTelephone, &RBDirect, &RBStandard});
    Ligne(RS_Contact, EditContact);
    Ligne(RS_Email, EditEmailDest);
    if (AAvecChoixFichier) {
        Ligne(RS_Fichier, {&EditNomFichier, &BtnParcourir});
        Ligne({&CBAvecBase});
    }
    Ligne(RS_Description, MemoDescription);
    Ligne({&CBAvecCaptureEcran});
    Ligne({new QLabel(EnQt(RS_Obligatoires))});
    Ligne({&BtnValider, &BtnAnnuler});
    Afficher();

    connect(&EditTelephone, &QLineEdit::editingFinished, this, [this] {
        FCourrier.SetTelephone(DeQt(EditTelephone.text()));
        EditTelephone.setText(EnQt(FCourrier.TelephoneFormate()).trimmed());
    });
    connect(&EditTelephone, &QLineEdit::returnPressed, &EditContact, qOverload<>(&QWidget::setFocus));
    connect(&EditNomFichier, &QLineEdit::editingFinished, this, [this] {
        if (!FCourrier.BasePubliee)
            ChangerBase(DeQt(EditNomFichier.text().trimmed()));
    });
    SurClic(BtnParcourir, [this] {
        if (std::optional<Chaine> base = ChoisirFichierExistant(RS_Titre, DossierDe(FCourrier.NomBase), RS_FiltreBases))
            ChangerBase(*base);
    });
    connect(QApplication::clipboard(), &QClipboard::dataChanged, this, [this] { AfficherCapture(); });
    TOvClipboard::SurImpressionEcran(*this);
    connect(&BtnValider, &QPushButton::clicked, this, &TFicheEnvoiCourrierAssistance::accept);
    connect(&BtnAnnuler, &QPushButton::clicked, this, &QDialog::reject);
}

void TFicheEnvoiCourrierAssistance::Afficher() {
    EditNomEtablissement.setText(EnQt(FCourrier.NomEtablissement));
    EditNomExpediteur.setText(EnQt(FCourrier.NomExpediteur));
    EditTelephone.setText(EnQt(FCourrier.TelephoneFormate()).trimmed());
    (FCourrier.TelephoneDirect ? RBDirect : RBStandard).setChecked(true);
    EditContact.setText(EnQt(FCourrier.NomContact));
    EditEmailDest.setText(EnQt(FCourrier.EMailContact));
    MemoDescription.setPlainText(EnQt(FCourrier.Description));
    AfficherBase();
    AfficherCapture();
}

void TFicheEnvoiCourrierAssistance::AfficherBase() {
    const bool existe = FCourrier.BaseExiste();
    EditNomFichier.setText(
        EnQt(FCourrier.BasePubliee ? NomDeFichier(FCourrier.NomBase) : VueChaine(FCourrier.NomBase)));
    EditNomFichier.setEnabled(!FCourrier.BasePubliee);
    BtnParcourir.setVisible(!FCourrier.BasePubliee && EditNomFichier.parent());
    CBAvecBase.setEnabled(existe);
    CBAvecBase.setChecked(existe && FCourrier.AvecBase);
}

void TFicheEnvoiCourrierAssistance::AfficherCapture() {
    if (QImage capture = TOvClipboard::CreateGraphicFromClipboard(); !capture.isNull())
        FCapture = std::move(capture);
    CBAvecCaptureEcran.setEnabled(!FCapture.isNull());
}

// A name that names no file gives way to the former one.
void TFicheEnvoiCourrierAssistance::ChangerBase(const Chaine& ANomBase) {
    if (ANomBase.empty() || FichierExiste(ANomBase)) {
        FCourrier.NomBase = ANomBase;
    } else if (!BtnAnnuler.hasFocus()) {
        AfficherMessageSimple({.Texte = RS_VerifierNom, .Titre = RS_BaseInexistante, .Genre = GenreMessage::Erreur});
        EditNomFichier.setFocus();
    }
    AfficherBase();
}

void TFicheEnvoiCourrierAssistance::Lire() {
    FCourrier.NomEtablissement = DeQt(EditNomEtablissement.text());
    FCourrier.NomExpediteur = DeQt(EditNomExpediteur.text());
    FCourrier.SetTelephone(DeQt(EditTelephone.text()));
    FCourrier.TelephoneDirect = RBDirect.isChecked();
    FCourrier.NomContact = DeQt(EditContact.text());
    FCourrier.EMailContact = DeQt(EditEmailDest.text().trimmed());
    FCourrier.Description = DeQt(MemoDescription.toPlainText());
    FCourrier.AvecBase = CBAvecBase.isChecked();
    FCourrier.InclureCaptureEcran = CBAvecCaptureEcran.isChecked();
    FCourrier.CaptureEcran = FCourrier.InclureCaptureEcran ? EnPng(FCapture) : Octets();
}

void TFicheEnvoiCourrierAssistance::accept() {
    Lire();
    const TypeErreurConformiteInfos erreur = FCourrier.VerificationConformiteInfos();
    if (erreur == TECIAucun)
        return TFiche::accept();
    QWidget* const controles[] = {nullptr,        &EditNomFichier, &MemoDescription, &EditNomExpediteur,
                                  &EditTelephone, &EditEmailDest};  // by TypeErreurConformiteInfos
    controles[erreur]->setFocus();
    AfficherMessageSimple({.Texte = erreur == TECIBase ? RS_BaseAbsente : RS_ChampVide,
                           .Titre = RS_EnvoiImpossible,
                           .Genre = GenreMessage::Erreur});
}

namespace {

// Why these settings reach no server; empty when they do, nothing when the user gives up.
std::optional<Chaine> EssayerConnexion(QWidget& AProprietaire, const TypeParametresSmtp& AParametres) {
    return AttendreEchange(&AProprietaire, RS_Verification, [AParametres](std::stop_token AArret) {
        try {
            EssayerServeurSmtp(AParametres, nullptr, AArret);
            return Chaine();
        } catch (const Exception& e) {
            return e.Message();
        }
    });
}

// The settings that reach a server, corrected by the user until they do.
std::optional<TypeParametresSmtp> VerificationConnectionInternet(QWidget& AProprietaire) {
    for (;;) {
        TypeParametresSmtp parametres = ObtenirParametresSmtpComplets();
        std::optional<Chaine> echec = EssayerConnexion(AProprietaire, parametres);
        if (!echec)
            return std::nullopt;
        if (echec->empty())
            return parametres;
        TMessagesFenetres::AttendreLecture(
            {.Texte = RS_EchecConnexion.Formater(*echec), .Genre = GenreMessage::Erreur});
        if (!ModifierParametresSmtp())
            return std::nullopt;
    }
}

}  // namespace

void LancerCourrierAssistance(QWidget& AProprietaire) {
    std::optional<TypeParametresSmtp> parametres = VerificationConnectionInternet(AProprietaire);
    if (!parametres)
        return;
    TCourrierAssistance courrier(*GetInformationApplication(), LireParametresEditeur());
    courrier.BasePubliee = true;
    const bool avecBase = courrier.BaseExiste();
    if (avecBase) {
        courrier.NomBase = NomFichierNetBase(0);
        courrier.NomEtablissement = TEtablissement::StrNomEtablissementPrincipal();
    }
    if (TFicheEnvoiCourrierAssistance(&AProprietaire, courrier, avecBase).exec() == QDialog::Accepted)
        GetEnvoiAssistance()->Envoyer(courrier, *parametres);
}
