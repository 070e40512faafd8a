#include "screens/FicheOptions.h"

#include <QHeaderView>

#include "foundation/messages/I_MessageSimple.h"
#include "gui/SaisieOption.h"
#include "http/published/catalogue/OptionsFichiersInternet.h"
#include "printing/OptionsImpressionSy.h"
#include "serialisation/options/OptionsCommunProduits.h"
#include "serialisation/options/OptionsLibrairies.h"
#include "serialisation/options/SupOptionsDebug.h"
#include "web/functions/OptionsHttp.h"

TEXTE_TRADUISIBLE(FicheOptions, Titre, u"Options");
TEXTE_TRADUISIBLE(FicheOptions, Jeu, u"&Jeu d'options :");
TEXTE_TRADUISIBLE(FicheOptions, Colonnes, u"Option;Description;Type;Valeur");
TEXTE_TRADUISIBLE(FicheOptions, Modifier, u"&Modifier ...");
TEXTE_TRADUISIBLE(FicheOptions, Defaut, u"Valeur par &défaut");
TEXTE_TRADUISIBLE(FicheOptions, Enregistrer, u"&Enregistrer");
TEXTE_TRADUISIBLE(FicheOptions, Supprimer, u"&Supprimer le fichier");
TEXTE_TRADUISIBLE(FicheOptions, EchecEnregistrement, u"Les options n'ont pas pu être enregistrées.");

namespace {

const DeclNomOptions* const Jeux[] = {&DeclOptionsApplicationHttp,  &DeclOptionsCommunProduitsServeurHttp,
                                      &DeclOptionsFichiersInternet, &DeclOptionsLibrairies,
                                      &DeclOptionsCommunProduits,   &DeclOptionsDebug,
                                      &DeclOptionsImpressionSy};

}  // namespace

TFicheOptions::TFicheOptions(QWidget* AProprietaire) : TFiche(u"TFicheOptions", RS_Titre, AProprietaire) {
    NOMMER(ComboJeu);
    NOMMER(ListeOptions);
    NOMMER(BoutonModifier);
    NOMMER(BoutonDefaut);
    NOMMER(BoutonEnregistrer);
    NOMMER(BoutonSupprimer);
    for (const DeclNomOptions* jeu : Jeux)
        ComboJeu.addItem(EnQt(jeu->Nom));
    EntreeAppuie = false;  // whoever chooses a set changes no option
    ListeOptions.setColumnCount(4);
    ListeOptions.setHorizontalHeaderLabels(EnQt(RS_Colonnes).split(';'));
    ListeOptions.setSelectionBehavior(QAbstractItemView::SelectRows);
    ListeOptions.setEditTriggers(QAbstractItemView::NoEditTriggers);
    ListeOptions.setTabKeyNavigation(false);
    ListeOptions.verticalHeader()->hide();
    ListeOptions.horizontalHeader()->setSectionResizeMode(QHeaderView::ResizeToContents);
    ListeOptions.horizontalHeader()->setSectionResizeMode(3, QHeaderView::Stretch);
    ListeOptions.setMinimumSize(800, 400);
    BoutonModifier.setText(EnQt(RS_Modifier));
    BoutonDefaut.setText(EnQt(RS_Defaut));
    BoutonEnregistrer.setText(EnQt(RS_Enregistrer));
    BoutonSupprimer.setText(EnQt(RS_Supprimer));

    Ligne(RS_Jeu, ComboJeu);
    Ligne({&ListeOptions});
    Ligne({&BoutonModifier, &BoutonDefaut, &BoutonEnregistrer, &BoutonSupprimer});

    connect(&ComboJeu, &QComboBox::currentIndexChanged, this, &TFicheOptions::ChoisirJeu);
    SurClic(BoutonModifier, [this] { Editer(); });
    SurClic(BoutonDefaut, [this] { RetablirDefaut(); });
    connect(&ListeOptions, &QTableWidget::itemSelectionChanged, this, &TFicheOptions::ActualiserBoutons);
    connect(&ListeOptions, &QTableWidget::itemActivated, &BoutonModifier, &QPushButton::click);
    SurClic(BoutonEnregistrer, [this] {
        if (!FOptions->ToFile())
            AfficherMessageSimple({.Texte = RS_EchecEnregistrement, .Genre = GenreMessage::Erreur});
        ActualiserBoutons();
    });
    SurClic(BoutonSupprimer, [this] {
        FOptions->DeleteFile();
        ActualiserBoutons();
    });
    ChoisirJeu(0);
}

void TFicheOptions::ChoisirJeu(int ARang) {
    FOptions = std::make_unique<TOptionsWrapper>(*Jeux[ARang]);
    ListeOptions.setRowCount(FOptions->GetNbOptions());
    Montrer();
    ListeOptions.selectRow(0);
}

// A value that isn't the default is in bold.
void TFicheOptions::Montrer() {
    for (Integer numero = 0; numero < FOptions->GetNbOptions(); ++numero) {
        QFont police = ListeOptions.font();
        police.setBold(!FOptions->GetEstValeurParDefaut(numero));
        const Chaine textes[] = {FOptions->GetStrIdentifiant(numero), FOptions->GetStrDescription(numero),
                                 FOptions->GetStrType(numero), FOptions->GetStrValeur(numero)};
        for (int colonne = 0; colonne < 4; ++colonne) {
            auto* cellule = new QTableWidgetItem(EnQt(textes[colonne]));
            cellule->setFont(police);
            ListeOptions.setItem(numero, colonne, cellule);
        }
    }
    ActualiserBoutons();
}

void TFicheOptions::ActualiserBoutons() {
    const int numero = ListeOptions.currentRow();
    BoutonDefaut.setEnabled(numero >= 0 && !FOptions->GetEstValeurParDefaut(numero));
    BoutonSupprimer.setEnabled(FOptions->FileExists());
}

void TFicheOptions::Editer() {
    if (ListeOptions.currentRow() < 0)
        return;
    FOptions->EditerOptionNumero(ListeOptions.currentRow(), *Creer<TSaisieOption>());
    FOptions->Valider();
    Montrer();
}

void TFicheOptions::RetablirDefaut() {
    if (ListeOptions.currentRow() < 0)
        return;
    FOptions->AffecterValeurParDefautAOptionNumero(ListeOptions.currentRow());
    FOptions->Valider();
    Montrer();
}
