#pragma once
// How the server reaches its planning, and the button that connects or disconnects it. The settings of the registry can be
// changed while the controller isn't reached; those that the command line gave are only shown.
#include <QButtonGroup>
#include <QGroupBox>
#include <QLabel>
#include <QProgressBar>
#include <QPushButton>
#include <QRadioButton>

#include "gui/Affichage.h"
#include "transport/connection/I_MachineEtatClient.h"

class TFicheNetClient;

class TFicheParametresClient : public TAffichage {
public:
    TFicheParametresClient();
    // The state of the connection, and how the window names it.
    void SetEtat(TypeEtatClient AEtat, const QString& ATexte);
    void Actualiser() override;

private:
    // What the connection is at, under either set of settings. It is orange until a peer is reached.
    class TPanneauConnexion : public QFrame, private TLignes {
    public:
        // Each has its own letters: both panels may be seen.
        TPanneauConnexion(const QString& ASuffixe, const Chaine& ACommentaire, const TexteTraduisible& ASeConnecter,
                          const TexteTraduisible& ASeDeconnecter);
        void Montrer(TypeEtatClient AEtat, const QString& ATexteEtat, bool ACourant);

        QPushButton BtnConnecter;

    private:
        const TexteTraduisible FSeConnecter, FSeDeconnecter;
        QLabel LabelCommentaire, LabelEtatCnx;
        QProgressBar JaugeRecherche;
    };

    void CreerParametresPersonnalisables();
    void CreerParametresLigneDeCommande();
    void SaisirVoie(int AVoie);
    void ConnecterOuDeconnecter(VueChaine AJeu);
    void ActualiserVoie(const TFicheNetClient& AFiche);
    void ActualiserLigneDeCommande(const TFicheNetClient& AFiche);

    TypeEtatClient FEtat = EHC_SuspendreRechercheControleur;
    QString FTexteEtat;

    QGroupBox PanelPrincipalPrmPerso, GBConnexionControleur, GBConnexionServeur;
    QButtonGroup FVoies;
    QRadioButton RBRechercheUDP, RBRechercheTCP, RBConnexionAuServeur;
    QLineEdit EditPortUdpControleurViaPrmPerso, EditAdresseIpControleurViaPrmPerso, EditPortTcpControleurViaPrmPerso;
    QLineEdit EditAdresseIpServeurViaPrmPerso, EditPortTcpServeurViaPrmPerso;
    QPushButton BtnDefaut;
    TPanneauConnexion PanelRechercheViaPrmPerso;

    QGroupBox PanelPrincipalPrmLigneCommande, GBConnexionAuPlanningViaPrmLgnCmd;
    QLabel LabelInfosCnxControleurViaPrmLgnCmd, LabelInfosConnexionPlanningViaPrmLgnCmd;
    QLineEdit EditAdresseIpServeurViaPrmLgnCmd, EditPortTcpServeurViaPrmLgnCmd;
    TPanneauConnexion PanelRechercheViaPrmLgnCmd;
};
