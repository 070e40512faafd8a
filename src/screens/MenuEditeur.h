#pragma once
// What the maker offers in the menu "Assistance": its news, with the pages that they lead to, and updates.
#include <QMenu>

#include "messaging/vendor/InfosDynamiques.h"
#include "screens/FicheSkinMAJAuto.h"

class TMenuEditeur {
public:
    explicit TMenuEditeur(QWidget& AFenetre) : FFenetre(AFenetre), FMiseAJour(&AFenetre) {}

    void Completer(QMenu& AMenu);
    // Shows the messages that ask for it, each once. Returns at once.
    void AfficherNews(bool ABaseChargee) const;
    void ProposerMiseAJour(const TypeVersion& AVersion) { FMiseAJour.Rechercher(AVersion); }

private:
    void AjouterInfos(QMenu& AMenu, QAction& AAvant);
    void AjouterMenus(QMenu& AMenu, QAction* AAvant, const std::vector<TypeMenuRSS>& AMenus);
    void Lier(QAction& ALigne, TBoucle::Tache ACommande) const;

    QWidget& FFenetre;
    std::unique_ptr<QWidget> FLignesInfos;  // owns those that are made anew each time that the menu opens
    TFicheSkinMAJAuto FMiseAJour;
};
