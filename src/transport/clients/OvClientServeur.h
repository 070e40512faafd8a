#pragma once
// The end point through which the program talks to one server: it starts and stops the two links together, sends orders, hands
// each answer to the order that waits for it, and executes the orders of the server.
//
// Answers carry no number: they match the orders by their arrival alone. So an order that gets none in time can't be given up
// by itself: the link is closed. Nothing is ever sent twice.
#include <deque>

#include "foundation/events/MulticastEvent.h"
#include "transport/clients/EvenementsClient.h"
#include "transport/clients/PublisherClientServeur.h"
#include "transport/links/CommunicationTcp.h"
#include "transport/links/CommunicationUdp.h"
#include "transport/orders/OrdreReseau.h"

ENUMERATION(TypeLien, LienUdp, LienTcp)
using TypeLiens = Ensemble<TypeLien>;

// An order that wants to know through what, and from where, it came.
struct IOrdreAvecOrigine : virtual IInterface {
    static constexpr TGUID Id = "456E8CAD-84E5-468C-91D0-CB7BE6FAA85B"_guid;

    virtual void SetOrigine(ICommuniquantReseau& ACommuniquant, const AdresseSocket& AEmetteur) = 0;
};

// The connection ended before an order could leave: it may be sent again.
CLASSE_EXCEPTION(EOrdreNonEnvoye, Exception);

// A large order, which reads no table: it is written on a thread, while the loop turns.
struct IOrdreEcritAPart : virtual IInterface {
    static constexpr TGUID Id = "C2D07B18-96EF-4A35-8B41-E7F3052A6D9C"_guid;
};

class TOvClientServeur : public Implemente<TObjetInterfacable, ICommuniquantReseau> {
public:
    static constexpr Cardinal DelaiParDefautMs = 120'000;

    TEvenementsClient Evenements;
    TPublisherClientServeur Publisher;
    // Where TEvenementCommunicationClient is raised; null for nowhere.
    TMulticastEventsManager* GestionnaireEvenements = nullptr;

    void SetGenreProcess(TypeGenreProcess AGenre) { FCommUdp.GenreProcess = AGenre; }
    void SetGenreProduit(TypeProduitOrvane AProduit) { FGenreProduit = AProduit; }
    void SetCodeProduit(VueChaine ACode) { FCommUdp.CodeProduit = ACode; }
    void SetMaintienConnexion(bool AMaintien) { FCommTcp.MaintienConnexion = AMaintien; }
    // What the server has for each step of a connection, for each answer, and to acknowledge bytes.
    void SetDelai(Cardinal ADelaiMs) { FCommTcp.DelaiAcquittementMs = ADelaiMs; }

    // Raises EExceptionReseau when the search can't start; both links are stopped then.
    void ActiverClient(TypeLiens ALiens);
    void DesactiverClient(TypeModeDeconnexionApplicatif ACause, TypeLiens ALiens, bool AForcer);
    void EnvoyerDeconnexionServeur(const TypeInfosEchange& AInfosEchange, TypeModeDeconnexionApplicatif ACause);

    bool EstActifUdp() const override { return FCommUdp.Actif(); }
    bool EstConnecte() const override { return FCommTcp.Actif(); }
    bool EstActif() const { return EstActifUdp() || EstConnecte(); }

    // Inside another wait, of whatever client, the first answers an error and sends nothing.
    Ref<IResultat> EnvoyerOrdreReseauSynchrone(const TypeInfosEchange& AInfosEchange, TOrdreReseau& AOrdre,
                                               Integer AAutorisationsSpeciales) override;
    Ref<IResultat> EnvoyerOrdreReseauAsynchrone(const TypeInfosEchange& AInfosEchange, TOrdreReseau& AOrdre,
                                                Integer AAutorisationsSpeciales) override;

    // The planning that the client works with, by the ident of its server profile; and that profile's article, or 0.
    Cardinal GetNumeroProfilServeur() const { return FNumeroProfilServeur; }
    void SetNumeroProfilServeur(Cardinal AIdent) { FNumeroProfilServeur = AIdent; }
    Cardinal GetArticleProfilServeur() const;

protected:
    explicit TOvClientServeur(TBoucle& ABoucle);
    void ApresConstruction() override;
    void AvantDestruction() override;

    virtual void ApresActivationTcp();
    virtual void ConnexionTcp();
    virtual void IdentConnexionTcp(Integer AIdentParent, Integer AIdentConnexion);
    virtual void DeconnexionTcp(Integer AIdentConnexion);
    // Tells the owner why, and closes both links.
    void Echouer(const Chaine& ARaison);

    // What it raises is answered to the server, or logged.
    void ExecuterOrdreRecuTcp(const TypeEnvoiOrdreReseau& AEnvoi);
    // False when it has ended a synchronous wait: the caller then goes on before any later frame is looked at.
    bool ReponseRecueTcp(TypeReponseOrdreReseau AReponse);

    Cardinal Delai() const { return FCommTcp.DelaiAcquittementMs; }
    Chaine TexteServeurMuet() const;

    TBoucle& FBoucle;
    TCommunicationUdpClient FCommUdp;
    TCommunicationTcpClient FCommTcp;
    TypeProduitOrvane FGenreProduit = PQ_NONASSIGNE;

private:
    enum TypeModeEnvoiOrdre : Byte { MEO_Synchrone, MEO_Asynchrone };

    void ConfigurerLienUdp();
    void ConfigurerLienTcp();
    bool AutoriserActivationTcp();
    bool AutoriserDesactivationTcp();
    void SurErreurSocket(TErrorEvent AErreur, const Chaine& ACause);
    void PublierCommunication(TypeEvenementCommunicationClient AEvenement, Integer AIdentLocal,
                              Integer AIdentConnexion);

    void SuivreBaseUtilisateurs(bool ASuivre);
    template <class T, TEvenementsClient::TypeChangement TEvenementsClient::*Evenement>
    void SuivreTable(bool ASuivre);
    template <class T, TEvenementsClient::TypeChangement TEvenementsClient::*Evenement>
    void SurChangementTable(TypeGenreModif ACommande, Cardinal AIdent, T& ATable);

    void EnvoyerOrdre(TypeModeEnvoiOrdre AMode, const TypeInfosEchange& AInfosEchange, TOrdreReseau& AOrdre,
                      Integer AAutorisationsSpeciales);
    Octets AttendreReponse();
    void RepondreOrdre(TOrdreReseau& AOrdre, Integer AIdentConnexion);

    Cardinal FNumeroProfilServeur = 0;
    std::deque<TypeModeEnvoiOrdre> FOrdresEnAttente;  // the oldest first
    TMinuterie FEcheanceReponse;                      // of the oldest
    bool FAttenteTerminee = false;
    std::optional<Octets> FReponse;  // to the synchronous order
};
