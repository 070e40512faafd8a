#include "transport/clients/OvClientServeur.h"

#include "foundation/messages/I_MessageSimple.h"
#include "users/base/GlobalesNotificationBaseUtilisateurs.h"
#include "users/base/I_GestionBaseUtilisateurs.h"

TEXTE_TRADUISIBLE(OvClientServeur, ServeurMuet, u"%s:%s n'a pas répondu en %d s.");

TOvClientServeur::TOvClientServeur(TBoucle& ABoucle)
    : FBoucle(ABoucle),
      FCommUdp(ABoucle),
      FCommTcp(ABoucle),
      FEcheanceReponse(ABoucle, [this] { Echouer(TexteServeurMuet()); }) {
    SetDelai(DelaiParDefautMs);
}

void TOvClientServeur::ApresConstruction() {
    ConfigurerLienUdp();
    ConfigurerLienTcp();
    SuivreBaseUtilisateurs(true);
}

void TOvClientServeur::AvantDestruction() {
    SuivreBaseUtilisateurs(false);
    DesactiverClient(MDA_Aucun, TypeLiens::Tout(), true);
}

void TOvClientServeur::ConfigurerLienUdp() {
    FCommUdp.OnAvantActivation = [this] { return Consulter(Evenements.OnAvantActivationUdp); };
    FCommUdp.OnAvantDesactivation = [this] { return Consulter(Evenements.OnAvantDesactivationUdp); };
    FCommUdp.OnApresActivation = [this] { Signaler(Evenements.OnApresActivationUdp); };
    FCommUdp.OnApresDesactivation = [this] { Signaler(Evenements.OnApresDesactivationUdp); };
    FCommUdp.SurErreurRecherche = [this](const EExceptionReseau& AErreur) { Echouer(AErreur.Message()); };
    FCommUdp.OnServeursPresentsModifies = [this] {
        PublierCommunication(ECC_ChangementServeursPresents, 0, 0);
        Signaler(Evenements.SurChangementServeursPresents);
    };
}

void TOvClientServeur::ConfigurerLienTcp() {
    FCommTcp.OnAvantActivation = [this] { return AutoriserActivationTcp(); };
    FCommTcp.OnAvantDesactivation = [this] { return AutoriserDesactivationTcp(); };
    FCommTcp.OnApresActivation = [this] { ApresActivationTcp(); };
    FCommTcp.OnApresDesactivation = [this] {
        Signaler(Evenements.OnApresDesactivationTcp);
        Publisher.NotifierEvenementClientServeur(ECS_OnChangementActivationTcp);
    };
    FCommTcp.OnConnexion = [this] { ConnexionTcp(); };
    FCommTcp.OnIdentConnexion = std::bind_front(&TOvClientServeur::IdentConnexionTcp, this);
    FCommTcp.OnDeconnexion = std::bind_front(&TOvClientServeur::DeconnexionTcp, this);
    FCommTcp.SurErreurSocket = std::bind_front(&TOvClientServeur::SurErreurSocket, this);
    FCommTcp.SurMauvaisFormat = [this](const AdresseSocket&, const Chaine& ARaison) {
        Signaler(Evenements.SurMauvaisFormatEchangeDonnees, ARaison);
    };
}

void TOvClientServeur::ActiverClient(TypeLiens ALiens) {
    bool udp = ALiens.Contient(LienUdp);
    bool tcp = ALiens.Contient(LienTcp);
    if ((udp && !Consulter(Evenements.OnAvantActivationUdp)) || (tcp && !AutoriserActivationTcp()))
        return;
    try {
        if (udp && !FCommUdp.Activer(true))
            return;
        if (tcp && !FCommTcp.Activer(true))
            FCommUdp.Desactiver(MDA_Aucun, true);
    } catch (...) {
        DesactiverClient(MDA_Aucun, TypeLiens::Tout(), true);
        throw;
    }
}

void TOvClientServeur::DesactiverClient(TypeModeDeconnexionApplicatif ACause, TypeLiens ALiens, bool AForcer) {
    bool udp = ALiens.EstVide() || ALiens.Contient(LienUdp);
    bool tcp = ALiens.EstVide() || ALiens.Contient(LienTcp);
    if (!AForcer && ((udp && !Consulter(Evenements.OnAvantDesactivationUdp)) || (tcp && !AutoriserDesactivationTcp())))
        return;
    if (udp)
        FCommUdp.Desactiver(ACause, true);
    if (tcp)
        FCommTcp.Desactiver(ACause, true);
}

void TOvClientServeur::EnvoyerDeconnexionServeur(const TypeInfosEchange& AInfosEchange,
                                                 TypeModeDeconnexionApplicatif ACause) {
    FCommTcp.EnvoyerDeconnexion(AInfosEchange, ACause);
}

bool TOvClientServeur::AutoriserActivationTcp() {
    bool accord = Consulter(Evenements.OnAvantActivationTcp);
    if (!accord)
        Publisher.NotifierEvenementClientServeur(ECS_OnRefusActivation);
    return accord;
}

bool TOvClientServeur::AutoriserDesactivationTcp() {
    bool accord = Consulter(Evenements.OnAvantDesactivationTcp);
    if (accord)
        Publisher.NotifierEvenementClientServeur(ECS_QueryDesactivation, &accord);
    return accord;
}

void TOvClientServeur::ApresActivationTcp() {
    Signaler(Evenements.OnApresActivationTcp);
    Publisher.NotifierEvenementClientServeur(ECS_OnChangementActivationTcp);
}

void TOvClientServeur::ConnexionTcp() {
    Signaler(Evenements.OnConnexionTcp);
}

void TOvClientServeur::IdentConnexionTcp(Integer AIdentParent, Integer AIdentConnexion) {
    PublierCommunication(ECC_CommunicationPrete, AIdentParent, AIdentConnexion);
    Signaler(Evenements.OnIdentConnexionTcp, AIdentParent, AIdentConnexion);
}

void TOvClientServeur::DeconnexionTcp(Integer AIdentConnexion) {
    FOrdresEnAttente.clear();
    FEcheanceReponse.Arreter();
    FAttenteTerminee = true;
    PublierCommunication(ECC_DeconnexionTCP, AIdentConnexion, 0);
    Signaler(Evenements.OnDeconnexionTcp);
}

void TOvClientServeur::PublierCommunication(TypeEvenementCommunicationClient AEvenement, Integer AIdentLocal,
                                            Integer AIdentConnexion) {
    if (GestionnaireEvenements)
        GestionnaireEvenements->Event<TEvenementCommunicationClient>().Invoke(*this, AEvenement, AIdentLocal,
                                                                              AIdentConnexion);
}

void TOvClientServeur::SurErreurSocket(TErrorEvent AErreur, const Chaine& ACause) {
    if (Evenements.OnErreurSocketTcp)
        return Evenements.OnErreurSocketTcp(AErreur, ACause);
    TypeMsgErreurSocketTCP erreur{AErreur, FCommTcp.AdresseServeur};
    AfficherMessageSimpleNonBloquant(TexteErreurSocket(AErreur, erreur.Adresse, ACause), {}, 5'000);
    Publisher.NotifierEvenementClientServeur(ECS_OnErreurSocketTCP, &erreur);
}

void TOvClientServeur::Echouer(const Chaine& ARaison) {
    if (Evenements.SurEchec)
        Evenements.SurEchec(ARaison);
    else
        Consigner(ARaison);
    DesactiverClient(MDA_Aucun, TypeLiens::Tout(), true);
}

Chaine TOvClientServeur::TexteServeurMuet() const {
    return RS_ServeurMuet.Formater(FCommTcp.AdresseServeur, FCommTcp.PortServeur, Delai() / 1000);
}

Cardinal TOvClientServeur::GetArticleProfilServeur() const {
    TXiProfilServeur* profils = GetXiProfilServeur();
    return profils ? profils->NumeroDIdent(FNumeroProfilServeur) : 0;
}

void TOvClientServeur::SuivreBaseUtilisateurs(bool ASuivre) {
    SuivreTable<TXiProfilServeur, &TEvenementsClient::OnChangementProfilsServeurs>(ASuivre);
    SuivreTable<TXiUtilisateur, &TEvenementsClient::OnChangementUtilisateurs>(ASuivre);
    SuivreTable<TXiGroupeUtilisateurs, &TEvenementsClient::OnChangementGroupesUtilisateurs>(ASuivre);
    SuivreTable<TXiAffectationUtilisateur, &TEvenementsClient::OnChangementAffectationsUtilisateurs>(ASuivre);
}

template <class T, TEvenementsClient::TypeChangement TEvenementsClient::*Evenement>
void TOvClientServeur::SuivreTable(bool ASuivre) {
    TypeNotifierChangement<T> methode = Lier<&TOvClientServeur::SurChangementTable<T, Evenement>>(this);
    if (ASuivre)
        ChangementsDe<T>().Add(methode);
    else
        ChangementsDe<T>().Remove(methode);
}

template <class T, TEvenementsClient::TypeChangement TEvenementsClient::*Evenement>
void TOvClientServeur::SurChangementTable(TypeGenreModif ACommande, Cardinal AIdent, T&) {
    Signaler(Evenements.*Evenement, ACommande, AIdent);
    Publisher.NotifierEvenementClientServeur(ECS_OnChangementBaseUtilisateurs, &AIdent);
}
