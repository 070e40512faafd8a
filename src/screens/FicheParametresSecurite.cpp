#include "screens/FicheParametresSecurite.h"

#include <QSignalBlocker>

#include "http/product/ServeurHttpSy.h"
#include "http/settings/BlackListServeurHttp.h"

TEXTE_TRADUISIBLE(FicheParametresSecurite, Securite, u"Sécurité");
TEXTE_TRADUISIBLE(FicheParametresSecurite, Quarantaine, u"Suspendre la connexion des adresses IP suspectes");
TEXTE_TRADUISIBLE(FicheParametresSecurite, Duree, u"&Durée :");
TEXTE_TRADUISIBLE(FicheParametresSecurite, Durees,
                  u"1 minute;5 minutes;10 minutes;30 minutes;1 heure;12 heures;1 jour");
TEXTE_TRADUISIBLE(FicheParametresSecurite, Saisies, u"Conserver dans un fichier journalier l'historique des saisies.");
TEXTE_TRADUISIBLE(FicheParametresSecurite, Privilegiees, u"Adresses IP &jamais suspendues :");
TEXTE_TRADUISIBLE(FicheParametresSecurite, Adresse, u"Ad&resse :");
TEXTE_TRADUISIBLE(FicheParametresSecurite, Ajouter, u"Aj&outer");
TEXTE_TRADUISIBLE(FicheParametresSecurite, Modifier, u"&Modifier");
TEXTE_TRADUISIBLE(FicheParametresSecurite, Supprimer, u"Su&pprimer");
TEXTE_TRADUISIBLE(FicheParametresSecurite, Debloquer, u"Dé&bloquer les IP suspendues");

using Parametres = IGestionParametresServeurHttp;

namespace {

// The page of the journals switches it too.
Ref<IAdministrationJournal> JournalDesSaisies() {
    return GetServeurHttpSy()->GetListeJournaux().GetJournal(u"Saisie");
}

}  // namespace

TFicheParametresSecurite::TFicheParametresSecurite() : TAffichage(u"PRM_SECU", RS_Securite) {
    NOMMER(CBQuarantaine);
    NOMMER(ComboDuree);
    NOMMER(CBSaisies);
    NOMMER(ListeIP);
    NOMMER(EditIP);
    NOMMER(BoutonAjouter);
    NOMMER(BoutonModifier);
    NOMMER(BoutonSupprimer);
    NOMMER(BoutonDebloquer);
    ComboDuree.addItems(EnQt(RS_Durees).split(';'));  // in the order of their codes
    BoutonAjouter.setText(EnQt(RS_Ajouter));
    BoutonModifier.setText(EnQt(RS_Modifier));
    BoutonSupprimer.setText(EnQt(RS_Supprimer));
    BoutonDebloquer.setText(EnQt(RS_Debloquer));
    ListeIP.setMaximumHeight(120);

    Reglage(RS_Quarantaine, CBQuarantaine, &Parametres::GetQuarantaineIPSuspecte,
            &Parametres::SetQuarantaineIPSuspecte);
    Reglage(RS_Duree, ComboDuree, &Parametres::GetDureeQuarantaineIPSuspecte,
            &Parametres::SetDureeQuarantaineIPSuspecte);
    CBSaisies.setText(EnQt(RS_Saisies));
    Ligne({&CBSaisies});
    Attacher(
        CBSaisies, [] { return JournalDesSaisies()->GetActif(); },
        [](bool AActif) { GetServeurHttpSy()->GetListeJournaux().Activer(*JournalDesSaisies(), AActif); });
    Ligne(RS_Privilegiees, ListeIP);
    Ligne(RS_Adresse, EditIP);
    Ligne({&BoutonAjouter, &BoutonModifier, &BoutonSupprimer});
    Ligne({&BoutonDebloquer});

    connect(&ListeIP, &QListWidget::currentTextChanged, &EditIP, &QLineEdit::setText);
    connect(&EditIP, &QLineEdit::textChanged, this, &TFicheParametresSecurite::ActualiserBoutons);
    connect(&EditIP, &QLineEdit::returnPressed, &BoutonAjouter, &QPushButton::click);
    auto surClic = [this](QPushButton& ABouton, void (*AChanger)(const Chaine& AChoisie, const Chaine& ASaisie)) {
        connect(&ABouton, &QPushButton::clicked, this, [this, AChanger] {
            const QListWidgetItem* choisie = ListeIP.currentItem();
            Appliquer([AChanger, choisie = choisie ? DeQt(choisie->text()) : Chaine(),
                       saisie = DeQt(EditIP.text().trimmed())] { AChanger(choisie, saisie); });
        });
    };
    surClic(BoutonAjouter, [](const Chaine&, const Chaine& ASaisie) {
        GetGestionParametresServeurHttp()->AjouterIPPrivilegiee(ASaisie);
    });
    surClic(BoutonModifier, [](const Chaine& AChoisie, const Chaine& ASaisie) {
        GetGestionParametresServeurHttp()->ModifierIPPrivilegiee(AChoisie, ASaisie);
    });
    surClic(BoutonSupprimer, [](const Chaine& AChoisie, const Chaine&) {
        GetGestionParametresServeurHttp()->SupprimerIPPrivilegiee(AChoisie);
    });
    surClic(BoutonDebloquer, [](const Chaine&, const Chaine&) { GetBlackListServeurHttp()->EffacerLaBlacklist(); });
}

void TFicheParametresSecurite::Actualiser() {
    TAffichage::Actualiser();
    ComboDuree.setEnabled(CBQuarantaine.isChecked());
    {
        const QListWidgetItem* courante = ListeIP.currentItem();
        const QString choisie = courante ? courante->text() : QString();
        QSignalBlocker sansSuite(ListeIP);  // what is being typed stays
        ListeIP.clear();
        for (const Chaine& adresse : GetGestionParametresServeurHttp()->GetIPPrivilegiees()) {
            auto* ligne = new QListWidgetItem(EnQt(adresse), &ListeIP);
            if (ligne->text() == choisie)
                ListeIP.setCurrentItem(ligne);
        }
    }
    ActualiserBoutons();
}

void TFicheParametresSecurite::ActualiserBoutons() {
    const QString saisie = EditIP.text().trimmed();
    const bool nouvelle = !saisie.isEmpty() && ListeIP.findItems(saisie, Qt::MatchExactly).isEmpty();
    const bool choisie = ListeIP.currentRow() >= 0;
    BoutonAjouter.setEnabled(nouvelle);
    BoutonModifier.setEnabled(nouvelle && choisie);
    BoutonSupprimer.setEnabled(choisie);
}
