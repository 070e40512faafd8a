#include "transport/clients/OvClient.h"

#include "foundation/messages/I_MessageSimple.h"
#include "foundation/product/I_InformationApplication.h"
#include "platform/PrioriteLigne.h"
#include "platform/network/Machine.h"
#include "platform/system/TravailEnCours.h"
#include "serialisation/formatters/SingletonMetaInfo.h"
#include "users/network/OrdresModificationBaseUtilisateurs.h"

TEXTE_TRADUISIBLE(OvClient, MessageDuServeur, u"Message du serveur");
TEXTE_TRADUISIBLE(OvClient, OrdreInconnu, u"L'ordre %s est ignoré : il est inconnu.");

TOvClient::TOvClient(TBoucle& ABoucle)
    : TOvClientServeur(ABoucle), FEcheanceEtape(ABoucle, [this] { Echouer(TexteServeurMuet()); }) {
    ReinitialiserPorts();
}

void TOvClient::ApresConstruction() {
    TOvClientServeur::ApresConstruction();
    FCommUdp.RemplirHost = FCommTcp.RemplirHost = [this](Integer, auto& AHost) { RemplirHostClient(AHost); };
    FCommUdp.SurReceptionHostServeur = [this](Integer, auto& AAdresse, auto& AHost) {
        return HostRecuUdp(AAdresse, AHost);
    };
    FCommTcp.SurReceptionHostServeur = [this](Integer, auto&, auto& AHost) { return HostRecuTcp(AHost); };
    FCommTcp.OnDeconnexionApplicatif = std::bind_front(&TOvClient::DeconnexionApplicatifServeur, this);

    FCommTcp.DeclarerOrdre(CM_REPONDRE_OrdreReseau, [this](auto&, const TypeMessage& AMessage) {
        return !AccepterReponse(AMessage.InfosEchange.IdentConnexion) ||
               ReponseRecueTcp(TypeReponseOrdreReseau::Lire(AMessage.Parametre));
    });
    FCommTcp.DeclarerOrdre(CM_DEBUT_REQUETE, [this](auto&, auto&) {
        DebutRequete();
        return true;
    });
    FCommTcp.DeclarerOrdre(CM_FIN_REQUETE, [this](auto&, auto&) {
        FinRequete();
        return true;
    });
    Declarer(CM_ENVOYER_OrdreReseau, &TOvClient::OrdreRecuTcp);
    Declarer(CM_ENVOYER_MESSAGE, &TOvClient::TraiterMessageServeur);
    Declarer(CM_RECONNEXION, &TOvClient::TraiterReconnexion);
    DeclarerReponseLogin(CM_REPONDRE_IDENTIFICATION, &TOvClient::TraiterReponseIdentification);
    DeclarerReponseLogin(CM_REPONDRE_AUTHENTIFICATION, &TOvClient::TraiterReponseAuthentification);
    DeclarerReponseLogin(CM_REPONDRE_LOGIN, &TOvClient::TraiterReponseLogin);
}

void TOvClient::Declarer(const TypeCodeOrdre& ACode, TypeTraitement ATraitement) {
    FCommTcp.DeclarerOrdre(ACode, [this, ATraitement](auto&, const TypeMessage& AMessage) {
        (this->*ATraitement)(AMessage);
        return true;
    });
}

void TOvClient::SetPortServeurUdp(const Chaine& APort) {
    FCommUdp.PortServeur = APort;
    if (FPortServeurUdpDefaut.empty())
        FPortServeurUdpDefaut = APort;
}

void TOvClient::SetPortServeurTcp(const Chaine& APort) {
    FCommTcp.PortServeur = APort;
    if (FPortServeurTcpDefaut.empty())
        FPortServeurTcpDefaut = APort;
}

void TOvClient::ReinitialiserPorts() {
    FCommUdp.PortServeur = FPortServeurUdpDefaut;
    FCommTcp.PortServeur = FPortServeurTcpDefaut;
}

void TOvClient::ApresActivationTcp() {
    FEcheanceEtape.Demarrer(Delai());
    TOvClientServeur::ApresActivationTcp();
}

void TOvClient::ConnexionTcp() {
    FEcheanceEtape.Demarrer(Delai());
    TOvClientServeur::ConnexionTcp();
}

void TOvClient::IdentConnexionTcp(Integer AIdentParent, Integer AIdentConnexion) {
    if (FEcheanceEtape.EstActive())
        FEcheanceEtape.Demarrer(Delai());
    TOvClientServeur::IdentConnexionTcp(AIdentParent, AIdentConnexion);
}

void TOvClient::DeconnexionTcp(Integer AIdentConnexion) {
    FEcheanceEtape.Arreter();
    FVersionServeur = {};
    FLogue = false;
    FChangementsRetenus.reset();
    ++FConnexionsTerminees;
    TOvClientServeur::DeconnexionTcp(AIdentConnexion);
}

void TOvClient::RemplirHostClient(TypeEnvoiHostClient& AHost) {
    Signaler(Evenements.RemplirHost, AHost);
    AHost = {.GenreProcess = FCommUdp.GenreProcess,
             .GenreProduit = FGenreProduit,
             .Host = NomMachine(),
             .Version = TypeNetVersion::Depuis(GetInformationApplication()->GetVersionApplication())};
}

// The server is where its datagram came from, whatever it calls its machine.
bool TOvClient::HostRecuUdp(const AdresseSocket& AAdresse, const TypeEnvoiHostServeur& AHost) {
    if (!ConnexionTcpAutomatique)
        return TraiterHostServeur(AHost);
    FCommTcp.PortServeur = CardinalEnTexte(AHost.PortTCP);
    FCommTcp.AdresseServeur = AAdresse.Adresse.ToString();
    FCommTcp.Activer(false);
    FCommUdp.Desactiver(MDA_Aucun, false);
    return false;
}

bool TOvClient::HostRecuTcp(const TypeEnvoiHostServeur& AHost) {
    FEcheanceEtape.Arreter();
    FVersionServeur = AHost.VersionBase.EnVersion();
    if (VerifierVersionServeur())
        return TraiterHostServeur(AHost);
    RefuserVersion();
    return true;
}

bool TOvClient::VerifierVersionServeur() {
    if (Evenements.OnVerifierVersionServeur)
        return Evenements.OnVerifierVersionServeur(TypeVersion(FVersionServeur));
    return FVersionServeur.Couper(3) == GetInformationApplication()->GetVersionApplication().Couper(3);
}

bool TOvClient::TraiterHostServeur(const TypeEnvoiHostServeur& AHost) {
    return Consulter(Evenements.SurReceptionHostServeur, AHost);
}

void TOvClient::OrdreRecuTcp(const TypeMessage& AMessage) {
    std::optional<TypeEnvoiOrdreReseau> envoi = TypeEnvoiOrdreReseau::Lire(AMessage);
    if (!envoi || !EstDestinataire(envoi->InfosEchange))
        return;
    NommerTravailEnCours(envoi->NomOrdre);
    const DescriptionClasse* classe = TSingletonMetaInfo::GetMetaInfoParNom(envoi->NomOrdre);
    if (!classe)
        Consigner(RS_OrdreInconnu.Formater(envoi->NomOrdre), PrioriteLigne::Avertissement);
    else if (FChangementsRetenus && classe->DeriveDe(TOrdreModificationBaseUtilisateurs::Description))
        FChangementsRetenus->push_back(std::move(*envoi));
    else
        TraiterOrdre(*classe, std::move(*envoi));
}

// Should an order turn the loop, those that arrive meanwhile queue up behind the others.
void TOvClient::ExecuterOrdresRetenus(TypeOrdresRetenus& AOrdres) {
    while (AOrdres && !AOrdres->empty()) {
        TypeEnvoiOrdreReseau ordre = std::move(AOrdres->front());
        AOrdres->pop_front();
        try {
            ExecuterOrdreRecuTcp(ordre);
        } catch (const Exception& e) {
            Consigner(e.Message());
        }
    }
    AOrdres.reset();
}

bool TOvClient::EstDestinataire(const TypeInfosEchange& AInfosEchange) const {
    switch (AInfosEchange.Genre) {
        case GE_Unique:
            return AInfosEchange.IdentConnexion == IdentConnexion();
        case GE_TousConnectesSauf:
        case GE_TousLoguesSauf:
            return AInfosEchange.IdentConnexion != IdentConnexion();
        case GE_TousConnectes:
        case GE_TousLogues:
        case GE_TousLoguesAvecBasePublieeDemandee:
            return true;
        default:
            return false;
    }
}

void TOvClient::TraiterMessageServeur(const TypeMessage& AMessage) {
    if (!EstPourMoi(AMessage.InfosEchange.IdentConnexion))
        return;
    TypeEnvoiMessage message = TypeEnvoiMessage::Lire(AMessage.Parametre);
    if (!Evenements.OnMessageServeur || !Evenements.OnMessageServeur(message))
        AfficherMessageSimple({.Texte = message.Texte, .Titre = RS_MessageDuServeur});
}
