#pragma once
// The account of whoever administers the controller.
#include "screens/EcranIdentification.h"

class TEcranLicenceServeur : public TEcranIdentification {
public:
    explicit TEcranLicenceServeur(QWidget* AProprietaire);

protected:
    void showEvent(QShowEvent* AEvenement) override;

private:
    void Valider(const TypeIdentiteConnexion& AIdentite) override;
    void Annuler() override;
    void AvertirSansProfil();
};
