#include "screens/EcranLicence.h"

#include "application/connection/Connexion.h"
#include "application/connection/FicheNetClient.h"
#include "users/base/I_GestionBaseUtilisateurs.h"

TEXTE_TRADUISIBLE(EcranLicence, TitrePlanning, u"Connexion au planning :");
TEXTE_TRADUISIBLE(EcranLicence, Annuler, u"Annuler");
TEXTE_TRADUISIBLE(EcranLicence, ChangerDePlanning, u"Changer de planning");

TEcranLicence::TEcranLicence(QWidget* AProprietaire) : TEcranIdentification(u"TEcranLicence", AProprietaire) {
    NOMMER(LabelNomPlanning);
    LabelNomPlanning.setTextFormat(Qt::PlainText);
    FLignes.insertRow(0, EnQt(RS_TitrePlanning), &LabelNomPlanning);
}

void TEcranLicence::SetCaptionBtnAnnuler(bool AChangerDePlanning) {
    BtnAnnuler.setText(EnQt(AChangerDePlanning ? RS_ChangerDePlanning : RS_Annuler));
}

void TEcranLicence::showEvent(QShowEvent* AEvenement) {
    if (const TFicheNetClient* fiche = FicheNetClient()) {
        LabelNomPlanning.setText(EnQt(fiche->NomPlanning() + u" - " + fiche->NomFichierBase()));
        // Where the settings name it, somebody who didn't want it learns so here.
        SetCaptionBtnAnnuler(fiche->ParametresReseau().ModeConnexion == MC_Controleur && !fiche->PlanningChoisi());
    }
    LabelNomPlanning.setToolTip("<p>" + LabelNomPlanning.text().toHtmlEscaped());
    TEcranIdentification::showEvent(AEvenement);
}

void TEcranLicence::Valider(const TypeIdentiteConnexion& AIdentite) {
    if (GetNumeroProfilServeurCourant() == 0)
        return;
    FicheNetClient()->ValiderLogin(AIdentite);
    Bloquer();
}

void TEcranLicence::Annuler() {
    FicheNetClient()->AnnulerLogin();
}
