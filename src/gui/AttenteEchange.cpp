#include "gui/AttenteEchange.h"

TEXTE_TRADUISIBLE(AttenteEchange, Annuler, u"&Annuler");

TFicheAttente::TFicheAttente(QWidget* AProprietaire, const Chaine& ATexte)
    : TFiche(u"TFicheAttente", ATexte, AProprietaire) {
    NOMMER(LabelAttente);
    NOMMER(Jauge);
    NOMMER(BoutonAnnuler);
    LabelAttente.setTextFormat(Qt::PlainText);
    LabelAttente.setText(EnQt(ATexte));
    Jauge.setRange(0, 0);  // nobody knows how long it takes
    Jauge.setMinimumWidth(400);
    BoutonAnnuler.setText(EnQt(RS_Annuler));
    Ligne({&LabelAttente});
    Ligne({&Jauge});
    Ligne({&BoutonAnnuler});
    connect(&BoutonAnnuler, &QPushButton::clicked, this, &QDialog::reject);
}
