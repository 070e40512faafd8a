#include "screens/FicheAPropos.h"

#include <QDialogButtonBox>

#include "foundation/product/I_InformationApplication.h"
#include "foundation/text/ChainesUtiles.h"
#include "gui/GestionLogo.h"
#include "printing/windows/ImprimableAPropos.h"

TFicheAPropos::TFicheAPropos(QWidget* AProprietaire)
    : TFiche(u"TFicheAPropos", GetInformationApplication()->GetLibelleEdition(), AProprietaire) {
    NOMMER(LabelLogo);
    NOMMER(LabelTexte);
    LabelLogo.setPixmap(TGestionLogo::GetGraphicAPropos());
    LabelTexte.setTextFormat(Qt::PlainText);
    LabelTexte.setText(EnQt(JoindreChaines(u"\n", LignesAPropos())));
    Ligne({&LabelLogo});
    Ligne({&LabelTexte});
    auto* boutons = new QDialogButtonBox(QDialogButtonBox::Ok);
    connect(boutons, &QDialogButtonBox::accepted, this, &QDialog::accept);
    FLignes.addRow(boutons);
}
