#pragma once
// The administration window: what the connection is at, whether the planning is published, and the server's settings. Closing
// it stops the server in order.
#include <QLabel>
#include <QMenuBar>
#include <QPushButton>
#include <QTabWidget>

#include "foundation/objects/ObjetInterfacable.h"
#include "gui/Fiche.h"
#include "screens/FicheParametresAdresseConnexion.h"
#include "screens/FicheParametresSecurite.h"
#include "screens/MenuEditeur.h"
#include "transport/connection/I_FenetresAdministration.h"

class TEcranClientNouveau : public TFiche {
public:
    TEcranClientNouveau();
    ~TEcranClientNouveau() override;

    void AfficherEtat(TypeEtatClient AEtat);
    void AfficherMessage(const Chaine& AMessage);
    void Actualiser();
    bool ProposerMiseAJour(const TypeVersion& AVersion);

    void reject() override {}  // Escape stops no server

protected:
    void closeEvent(QCloseEvent* AEvenement) override;

private:
    void CreerMenus();
    void CreerMenuAssistance(QMenu& AMenu);
    void Commande(QMenu& AMenu, const Chaine& ATexte, TBoucle::Tache ACommande);
    void Publier();
    bool PeutProposer() const;
    void SurPublication(bool) { Actualiser(); }

    TypeEtatClient FEtat = EHC_SuspendreRechercheControleur;
    QMenuBar Menus;
    QLabel LabelLogo;
    QAction* CmdJournalCache = nullptr;
    TMenuEditeur Editeur{*this};
    QLabel LabelEtat, LabelMessage;
    QPushButton BoutonPublier;
    QTabWidget Onglets;  // before its tabs: it would delete those that are still there when it goes
    TFicheParametresAdresseConnexion Publication;
    TFicheParametresSecurite Securite;
};

// The same as the connection sees it.
class TFenetresAdministration : public Implemente<TObjetInterfacable, IFenetresAdministration> {
public:
    void AfficherEtat(TypeEtatClient AEtat) override { Ecran.AfficherEtat(AEtat); }
    void AfficherMessage(const Chaine& AMessage) override { Ecran.AfficherMessage(AMessage); }
    void ActualiserFrameCourante() override { Ecran.Actualiser(); }
    void FermerFenetresSecondaires() override { TFiche::FermerFenetresSecondaires(); }
    bool ProposerMiseAJour(const TypeVersion& AVersion) override { return Ecran.ProposerMiseAJour(AVersion); }

    TEcranClientNouveau Ecran;
};
