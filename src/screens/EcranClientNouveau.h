#pragma once
// The administration window: what the connection is at, whether the planning is published, and the server's settings. Closing
// it stops the server in order.
//
// It asks for what the connection lacks, and is closed to everything else meanwhile. Left alone, it locks.
#include <QLabel>
#include <QMenuBar>
#include <QPushButton>
#include <QTabWidget>

#include "foundation/objects/ObjetInterfacable.h"
#include "gui/ApplicationFenetres.h"
#include "gui/Fiche.h"
#include "screens/EcranLicence.h"
#include "screens/EcranLicenceServeur.h"
#include "screens/FicheParametresAdresseConnexion.h"
#include "screens/FicheParametresClient.h"
#include "screens/FicheParametresSecurite.h"
#include "screens/FichePlannings.h"
#include "screens/JaugeArret.h"
#include "screens/MenuEditeur.h"
#include "transport/connection/I_FenetresAdministration.h"

class TEcranClientNouveau : public TFiche {
public:
    TEcranClientNouveau();
    ~TEcranClientNouveau() override;

    void AfficherEtat(TypeEtatClient AEtat);
    void AfficherMessage(const Chaine& AMessage);
    void SetUtilisateurConnecte(Cardinal ANumero);
    void Actualiser();
    bool ProposerMiseAJour(const TypeVersion& AVersion);

    void Revenir();  // before all others, also when it has been reduced to an icon

    // With all other windows closed. The password of the account under which the planning is published opens it again. Without such
    // an account it stays open.
    void Verrouiller();
    bool EstVerrouille() const { return TApplicationFenetres::Courante()->Verrouillee; }

    void reject() override {}  // Escape stops no server

protected:
    void closeEvent(QCloseEvent* AEvenement) override;

private:
    void CreerMenus();
    void CreerMenuAssistance(QMenu& AMenu);
    void Commande(QMenu& AMenu, const Chaine& ATexte, TBoucle::Tache ACommande);
    void Publier();
    void SurPublication(bool APubliee);
    void OuvrirOnglets();
    void Demander();
    void Deverrouiller();
    void MontrerVerrou(bool AVerrouille);

    TypeEtatClient FEtat = EHC_SuspendreRechercheControleur;
    QString FUtilisateur;

    QMenuBar Menus;
    QLabel LabelLogo;
    QAction* CmdJournalCache = nullptr;
    TMenuEditeur Editeur{*this};
    QLabel LabelEtat, LabelMessage;
    QPushButton BoutonPublier;
    TJaugeArret JaugeArret;
    QLabel LabelVerrou;
    QLineEdit EditVerrou;
    QPushButton BtnDeverrouiller;
    QTabWidget Onglets;  // before its tabs: it would delete those that are still there when it goes
    TFichePlannings Plannings;
    TFicheParametresClient Connexion;
    TFicheParametresAdresseConnexion Publication;
    TFicheParametresSecurite Securite;
    TEcranLicence Licence;
    TEcranLicenceServeur LicenceServeur;
};

// The same as the connection sees it.
class TFenetresAdministration : public Implemente<TObjetInterfacable, IFenetresAdministration> {
public:
    void AfficherEtat(TypeEtatClient AEtat) override { Ecran.AfficherEtat(AEtat); }
    bool PeuventDemander() const override { return true; }
    void SetUtilisateurConnecte(Cardinal ANumero) override { Ecran.SetUtilisateurConnecte(ANumero); }
    void AfficherMessage(const Chaine& AMessage) override { Ecran.AfficherMessage(AMessage); }
    void ActualiserFrameCourante() override { Ecran.Actualiser(); }
    void FermerFenetresSecondaires() override { TFiche::FermerFenetresSecondaires(); }
    bool ProposerMiseAJour(const TypeVersion& AVersion) override { return Ecran.ProposerMiseAJour(AVersion); }

    TEcranClientNouveau Ecran;
};
