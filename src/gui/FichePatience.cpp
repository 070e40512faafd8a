#include "gui/FichePatience.h"

#include "foundation/product/I_InformationApplication.h"

TEXTE_TRADUISIBLE(FichePatience, Fermer, u"&Fermer");
TEXTE_TRADUISIBLE(FichePatience, Fin, u"Fin de traitement");

TFichePatience::TFichePatience(const Chaine& ATitre) : TFiche(u"TFichePatience", ATitre, Principale()) {
    NOMMER(Texte);
    NOMMER(BoutonFermer);
    setAttribute(Qt::WA_DeleteOnClose);
    if (Ref<IInformationApplication> application = GetInformationApplication())
        setWindowTitle(EnQt(application->GetLibelleEdition() + u" - " + ATitre));
    Texte.setReadOnly(true);
    Texte.setTabChangesFocus(true);
    Texte.setMinimumSize(600, 300);
    BoutonFermer.setText(EnQt(RS_Fermer));
    BoutonFermer.setEnabled(false);
    Ligne({&Texte});
    Ligne({&BoutonFermer});
    connect(&BoutonFermer, &QPushButton::clicked, this, &QWidget::close);
    show();
}

void TFichePatience::Ajouter(const Chaine& ATexte) {
    Texte.appendPlainText(EnQt(ATexte));
}

void TFichePatience::Terminer() {
    Ajouter(RS_Fin);
    BoutonFermer.setEnabled(true);
}

void TFichePatience::reject() {
    if (BoutonFermer.isEnabled())
        TFiche::reject();
}
