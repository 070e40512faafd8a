#include "transport/connection/ParametresReseauClientSy.h"

#include <cstdio>

#include "foundation/lifecycle/LigneDeCommande.h"
#include "foundation/settings/OvRegistre.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

namespace {

namespace Valeur {
constexpr VueChaine DerniereSauvegarde = u"Derniere Sauvegarde";
constexpr VueChaine RechercheUdp = u"Activer Recherche UDP";  // from before there was a mode; only read
constexpr VueChaine Mode = u"Mode Connexion Serveur";
constexpr VueChaine AdresseServeur = u"Adresse IP du Serveur";
constexpr VueChaine PortServeur = u"Port TCP du Serveur";
constexpr VueChaine PortUdpControleur = u"Port UDP serveur de licences";
constexpr VueChaine PortTcpControleur = u"Port TCP serveur de licences";
constexpr VueChaine AdresseControleur = u"Adresse IP du serveur de licences";
constexpr VueChaine Verrouillage = u"Verrouillage automatique actif";
}  // namespace Valeur

enum ModeEnregistre : Integer { ControleurParRecherche, ControleurParAdresse, ServeurParAdresse };

// 0 for a text that is no date.
TDateTime LireDateSauvegarde(VueChaine ATexte) {
    int jour = 0, mois = 0, annee = 0, heure = 0, minute = 0, seconde = 0;
    std::sscanf(EnUtf8(ATexte).c_str(), "%2d/%2d/%4d %2d:%2d:%2d", &jour, &mois, &annee, &heure, &minute, &seconde);
    return DateValide(annee, mois, jour) ? EncoderDate(annee, mois, jour) + EncoderHeure(heure, minute, seconde) : 0;
}

bool MachinePlusRecente(TRegistre& ARegistre) {
    const Chaine jamais = u"5/2/2007 00:00:00";
    return LireDateSauvegarde(ARegistre.LireUserClef(Valeur::DerniereSauvegarde, jamais)) <=
           LireDateSauvegarde(ARegistre.LireMachineClef(Valeur::DerniereSauvegarde, jamais));
}

bool EstCommutateur(const Chaine& AParametre) {
    return AParametre.starts_with(u'-') || AParametre.starts_with(u'/');
}

}  // namespace

Chaine CleRegistreConnexion() {
    return Chaine(CleRegistreServeurHttp) + u"\\Connexion";
}

void TParametresReseauClientSy::Initialiser() {
    ConnexionAuControleur.Initialiser(FClientControleur);
    ConnexionAuServeur.Initialiser(FClientDonnees);
    ModeConnexion = MC_Controleur;
}

void TParametresReseauClientSy::Synchroniser() {
    ConnexionAuControleur.ConnexionTcpAutomatique = true;
    ConnexionAuControleur.Synchroniser(FClientControleur);
    ConnexionAuServeur.Synchroniser(FClientDonnees);
}

bool TParametresReseauClientSy::Verifier() const {
    return (ModeConnexion == MC_Controleur ? ConnexionAuControleur : ConnexionAuServeur).Verifier();
}

void TParametresReseauClientSy::CopierDepuis(const TParametresReseauClientSy& ASource) {
    ConnexionAuControleur = ASource.ConnexionAuControleur;
    ConnexionAuServeur = ASource.ConnexionAuServeur;
    ModeConnexion = ASource.ModeConnexion;
    NomProfil = ASource.NomProfil;
}

TableauChaine TParametresReseauClientSy::ConstruireParametresLigneDeCommande(const Chaine& ANomProfil) const {
    const TParametresConnexionClient& serveur = ConnexionAuServeur;
    const TParametresConnexionClient& controleur = ConnexionAuControleur;
    if (ModeConnexion == MC_Serveur)
        return {u"-P", ANomProfil, u"-ST", serveur.PortTcpServeur, u"-SA", serveur.AdresseIpServeur};
    if (controleur.RechercheUdpActivee)
        return {u"-P", ANomProfil, u"-CU", controleur.PortUdpServeur};
    return {u"-P", ANomProfil, u"-CT", controleur.PortTcpServeur, u"-CA", controleur.AdresseIpServeur};
}

void TParametresReseauClientSyRegistre::Lire() {
    TRegistre registre(CleRegistreConnexion());
    TypeOrdreLectureClefs ordre = MachinePlusRecente(registre) ? OLC_UserMachine : OLC_MachineUser;
    auto lire = [&](VueChaine ANom, Chaine& AValeur) { AValeur = registre.LireClefs(ANom, AValeur, ordre); };

    bool recherche = registre.LireClefs(Valeur::RechercheUdp, 1, OLC_MachineUser) != 0;
    Integer mode =
        registre.LireClefs<Integer>(Valeur::Mode, recherche ? ControleurParRecherche : ControleurParAdresse, ordre);
    ModeConnexion = mode >= ServeurParAdresse ? MC_Serveur : MC_Controleur;

    ConnexionAuServeur.RechercheUdpActivee = false;
    lire(Valeur::AdresseServeur, ConnexionAuServeur.AdresseIpServeur);
    lire(Valeur::PortServeur, ConnexionAuServeur.PortTcpServeur);

    ConnexionAuControleur.RechercheUdpActivee = mode == ControleurParRecherche;
    lire(Valeur::PortUdpControleur, ConnexionAuControleur.PortUdpServeur);
    lire(Valeur::PortTcpControleur, ConnexionAuControleur.PortTcpServeur);
    lire(Valeur::AdresseControleur, ConnexionAuControleur.AdresseIpServeur);

    VerrouillageAutomatique = registre.LireClefs<Integer>(Valeur::Verrouillage, VerrouillageAutomatique, ordre) != 0;
    Synchroniser();
}

void TParametresReseauClientSyRegistre::Ecrire() {
    Integer mode = ConnexionAuControleur.RechercheUdpActivee ? ControleurParRecherche : ControleurParAdresse;
    if (ModeConnexion == MC_Serveur)
        mode = ServeurParAdresse;

    TRegistre registre(CleRegistreConnexion());
    registre.EcrireClefs(Valeur::DerniereSauvegarde, FormaterDate(u"dd/mm/yyyy hh:nn:ss", Maintenant()));
    registre.EcrireClefs(Valeur::AdresseServeur, ConnexionAuServeur.AdresseIpServeur);
    registre.EcrireClefs(Valeur::PortServeur, ConnexionAuServeur.PortTcpServeur);
    registre.EcrireClefs(Valeur::PortUdpControleur, ConnexionAuControleur.PortUdpServeur);
    registre.EcrireClefs(Valeur::PortTcpControleur, ConnexionAuControleur.PortTcpServeur);
    registre.EcrireClefs(Valeur::AdresseControleur, ConnexionAuControleur.AdresseIpServeur);
    registre.EcrireClefs(Valeur::Mode, mode);
    registre.EcrireClefs(Valeur::Verrouillage, Integer(VerrouillageAutomatique));
}

void TParametresReseauClientSyLigneDeCommande::Lire() {
    FPrmCnxPresent = TCmdLine::ParamCount() == 1 && !EstCommutateur(TCmdLine::ParamStr(1));
    if (FPrmCnxPresent)
        NomProfil = TCmdLine::ParamStr(1);

    LireCommutateur(u"P", NomProfil);
    if (LireCommutateur(u"CU", ConnexionAuControleur.PortUdpServeur)) {
        ModeConnexion = MC_Controleur;
        ConnexionAuControleur.RechercheUdpActivee = true;
    }
    if (LireAdresse(u"CT", u"CA", ConnexionAuControleur))
        ModeConnexion = MC_Controleur;
    if (LireAdresse(u"ST", u"SA", ConnexionAuServeur))
        ModeConnexion = MC_Serveur;

    if (FPrmCnxPresent)
        Synchroniser();
}

bool TParametresReseauClientSyLigneDeCommande::LireCommutateur(VueChaine ACommutateur, Chaine& AValeur) {
    std::optional<Chaine> valeur = TCmdLine::ValeurParam(ACommutateur);
    if (!valeur)
        return false;
    AValeur = *valeur;
    FPrmCnxPresent = true;
    return true;
}

bool TParametresReseauClientSyLigneDeCommande::LireAdresse(VueChaine ACommutateurPort, VueChaine ACommutateurAdresse,
                                                           TParametresConnexionClient& AConnexion) {
    if (!LireCommutateur(ACommutateurPort, AConnexion.PortTcpServeur))
        return false;
    AConnexion.RechercheUdpActivee = false;
    AConnexion.AdresseIpServeur = TCmdLine::ValeurParam(ACommutateurAdresse).value_or(u"localhost");
    return true;
}
