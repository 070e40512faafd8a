#include "screens/FicheStatutInfosDynamiques.h"

TEXTE_TRADUISIBLE(FicheStatutInfosDynamiques, Titre, u"Paramétrer l'assistance en temps réel");
TEXTE_TRADUISIBLE(FicheStatutInfosDynamiques, Communication,
                  u"&Demander les informations de l'éditeur à chaque démarrage");
TEXTE_TRADUISIBLE(FicheStatutInfosDynamiques, Affichage, u"&Montrer les nouveaux messages au démarrage");

TFicheStatutInfosDynamiques::TFicheStatutInfosDynamiques(StatutInfosDynamiques AStatut, QWidget* AProprietaire)
    : TFiche(u"TFicheStatutInfosDynamiques", RS_Titre, AProprietaire) {
    NOMMER(CBCommunication);
    NOMMER(CBAffichage);
    CBCommunication.setText(EnQt(RS_Communication));
    CBAffichage.setText(EnQt(RS_Affichage));
    CBCommunication.setChecked(AStatut != StatutInfosDynamiques::Inactif);
    CBAffichage.setChecked(AStatut == StatutInfosDynamiques::AvecAffichage);
    CBAffichage.setEnabled(CBCommunication.isChecked());
    Ligne({&CBCommunication});
    Ligne({&CBAffichage});
    LigneValidation();
    connect(&CBCommunication, &QCheckBox::toggled, &CBAffichage, &QWidget::setEnabled);
}

StatutInfosDynamiques TFicheStatutInfosDynamiques::GetStatut() const {
    return !CBCommunication.isChecked() ? StatutInfosDynamiques::Inactif
           : CBAffichage.isChecked()    ? StatutInfosDynamiques::AvecAffichage
                                        : StatutInfosDynamiques::SansAffichage;
}
