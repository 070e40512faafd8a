#pragma once
// The account under which the planning is published, asked for while its data server waits.
#include <QLabel>

#include "screens/EcranIdentification.h"

class TEcranLicence : public TEcranIdentification {
public:
    explicit TEcranLicence(QWidget* AProprietaire);

protected:
    void showEvent(QShowEvent* AEvenement) override;

private:
    void SetCaptionBtnAnnuler(bool AChangerDePlanning);
    void Valider(const TypeIdentiteConnexion& AIdentite) override;
    void Annuler() override;

    QLabel LabelNomPlanning;
};
