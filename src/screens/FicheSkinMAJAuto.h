#pragma once
// An update, from its search to its installation. Closed by its user, the window gives up what is under way; closed with all the
// others, as when the screen locks, it goes on and can be called back.
#include <QCheckBox>
#include <QLabel>
#include <QProgressBar>
#include <QPushButton>

#include "foundation/threads/EchangeHorsBoucle.h"
#include "gui/Fiche.h"
#include "messaging/vendor/MAJAutomatique.h"

class TFicheSkinMAJAuto : public TFiche {
public:
    explicit TFicheSkinMAJAuto(QWidget* AProprietaire);

    // Shows what is under way, or searches. At the program's start nothing shows unless there is an update.
    void Rechercher(const TypeVersion& AVersion, bool ALancement = false);

    void reject() override;

protected:
    void closeEvent(QCloseEvent* AEvenement) override;

private:
    void SurOffre(std::future<std::optional<TypeOffreMiseAJour>> AOffre, const TypeVersion& AVersion);
    void TelechargerLaVersion();
    void SurInstalleur(std::future<std::unique_ptr<TInstalleur>> AInstalleur);
    void LancerLInstallation();

    // The first line, and which of the others go with it.
    void Montrer(const Chaine& ATexte, std::initializer_list<QWidget*> ALignes);
    void Progresser(const Chaine& ATexte, bool AFini);

    TEchangeHorsBoucle FEchange;
    std::optional<TypeOffreMiseAJour> FOffre;
    std::unique_ptr<TInstalleur> FInstalleur;
    std::shared_ptr<std::atomic<int>> FPourcentage;
    TMinuterie FJauge, FArret;

    QLabel LabelVersionDisponible, LabelDateMaj, LienHypertexte, lbProgression, LabelIndicationMenuAssistance;
    QProgressBar OvbsSkinGauge;
    QCheckBox CBAlerteMaj;
    QPushButton BtnFermer, btnAnnuler;
};
