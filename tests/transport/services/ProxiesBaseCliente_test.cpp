// From the peer to a call and back, with the executing side in this process, behind the bytes of each order.
#include "transport/services/ProxiesBaseCliente.h"

#include "transport/peers/Interlocuteur.h"
#include "transport/services/CopieDEssai.h"
#include "transport/services/NetInvocateurService.h"
#include "transport/services/OrdreInvocationService.h"
#include "transport/services/ProxyAutoServiceInvocable.h"
#include "transport/services/ServiceDEssai.h"

namespace {

// Registers one service as a server would: description, implementation, and the mask of clients
// that may receive it. The proxy is stored under its own GUID, so one service appears once in a
// list.
void Recenser(TListeProxiesServicesInvocables& AListe, const ServiceDeclare& AService, Ref<IInterface> AImplementation,
              Cardinal ATypesDeClient) {
    Ref<TProxyAutoServiceInvocable> proxy = Creer<TProxyAutoServiceInvocable>(AService);
    proxy->SetImplementation(std::move(AImplementation));
    proxy->SetTypesDeClient(ATypesDeClient);
    // Null for a service without a Compter. The option set here travels with the description, and
    // the client finds it again in its calls.
    if (TInfoMethodeServiceInvocable* compter = proxy->GetInfoMethode(u"Compter"))
        compter->Options = 8;
    AListe.SetProxy(proxy->GetGUID(), proxy);
}

// Gives the proxies of one list, and names another.
struct TServicesDuServeur
    : Implemente<TObjetInterfacable, IServiceGestionProxies, IServiceIdentifiantListeProxies, IServiceSimple> {
    // The list is held by reference and must outlive this object; the identifier is copied.
    TServicesDuServeur(TListeProxiesServicesInvocables& AListe, const TGUID& AAutre) : Liste(AListe), Autre(AAutre) {}

    void RecupererProxies(Cardinal ATypeDeClient, TypeTableauProxies& AProxies, Ref<IGestionDonneesAnnexes>&) override {
        // The mask is applied here, so a client gets no proxy that isn't meant for its type.
        AProxies = Liste.TableauProxies(ATypeDeClient);
    }
    TGUID GetIdentifiantReseau() override { return Autre; }
    Integer Compter(const Chaine& ATexte) override { return Integer(ATexte.size()); }

    TListeProxiesServicesInvocables& Liste;
    const TGUID Autre;
};

// Plays both ends of a connection. The client's Autre is the server, and an order executed on the
// client is processed against that server in the same call.
struct TPairDEssai : Implemente<TInterlocuteur, IComportementSynchrone> {
    TPairDEssai() : Implemente(1, TComportementSynchrone) {}

    // The reference is good until Fermer or the next call, which destroy the list.
    TListeProxiesServicesInvocables& CreerListe() {
        FListeProxies = std::make_unique<TListeProxiesServicesInvocables>();
        return *FListeProxies;
    }
    // Afterwards the peer acts as a closed connection: ExecuterSynchrone returns an error without
    // writing a byte.
    void Fermer() {
        FListeProxies.reset();
        Autre = nullptr;
    }

    Ref<IResultat> ExecuterSynchrone(TOrdreReseau& AOrdre, Integer AOptions) override {
        if (!Autre)
            return Creer<TErreur>(u"Tentative d'envoi sur connexion close");
        Options = AOptions;
        auto requete = CreerUnique<TBinaryFormatter>(), reponse = CreerUnique<TBinaryFormatter>();
        // The order becomes bytes and a second object is read from them, so the executing side
        // can't see anything that wasn't serialised. Each buffer is rewound between writing and
        // reading.
        requete->WriteInterface(&AOrdre, TFSModeRequete);
        requete->GetStream().DefinirPosition(0);
        Ref<TOrdreReseau> recu = LireOrdre(*requete, TFSModeRequete);
        // The receiver has to know its peer before it runs, because the lists of services are
        // found there.
        recu->Recevoir(Autre, 1);
        recu->ExecuterTraiter();
        recu->EcrireReponse(*reponse, TFSModeReponse);
        reponse->GetStream().DefinirPosition(0);
        // The answer is read into the caller's own order, which is how the result gets back to it.
        AOrdre.LireReponse(*reponse, TFSModeReponse);
        // Null says that the order made the trip. A call that failed on the other side says so in
        // the answer, not here.
        return nullptr;
    }

    Ref<IInterlocuteur> Autre;
    Integer Options = 0;
};

struct ProxiesBaseCliente : testing::Test {
    ProxiesBaseCliente() {
        TListeProxiesServicesInvocables& racine = Serveur->CreerListe();
        // The root list leads to the second one: its service returns the identifier of DeLaBase,
        // with which a client can address that list.
        auto deLaRacine = Creer<TServicesDuServeur>(racine, DeLaBase.IdentifiantReseau);
        // With this mask the management service stays out of the lists handed to remote clients.
        Recenser(racine, IServiceGestionProxies::Declaration, deLaRacine, ClientLocal);
        Recenser(racine, IServiceIdentifiantListeProxies::Declaration, deLaRacine, TousClients);
        auto deLaBase = Creer<TServicesDuServeur>(DeLaBase, TGUID());
        Recenser(DeLaBase, IServiceGestionProxies::Declaration, deLaBase, ClientLocal);
        Recenser(DeLaBase, IServiceSimple::Declaration, deLaBase, ClientUTI);
        Serveur->AjouterListeProxies(&DeLaBase);

        // Needed before the next line, which already fetches the proxies through this connection.
        Client->Autre = Serveur;
        RecupererProxiesDistants(Client->CreerListe(), CreerInvocateurServiceRacine(Client, TousClientsDistants));
    }
    // Closes the client while the server and its list still exist.
    ~ProxiesBaseCliente() override { Client->Fermer(); }

    // Declared first and so destroyed last: Serveur keeps a pointer to it, and its services a
    // reference.
    TListeProxiesServicesInvocables DeLaBase;
    Ref<TPairDEssai> Serveur = Creer<TPairDEssai>();
    Ref<TPairDEssai> Client = Creer<TPairDEssai>();
};

TEST_F(ProxiesBaseCliente, ChaqueAppelPorteLeGenreDeBaseEtLesOptionsDeSaMethode) {
    // IServiceSimple was registered for ClientUTI, so a client of another type doesn't find it.
    EXPECT_FALSE(TProxiesServicesDistantsClientSy(Client).ProxyRecense(IServiceSimple::Id));

    TProxiesServicesDistantsClientUTI liste(Client);
    EXPECT_EQ(GetService<IServiceSimple>(liste)->Compter(u"abc"), 3);
    // The 8 is the option that Recenser gave to Compter; the 2 is added by the client's side,
    // giving 10.
    EXPECT_EQ(Client->Options, 2 | 8);
}

TEST_F(ProxiesBaseCliente, UnAppelQuiNEstPasPartiLeve) {
    TProxiesServicesDistantsClientUTI liste(Client);
    // The client still has its proxy, but the list it names is gone from the server, so the
    // refusal comes from there.
    Serveur->RetirerListeProxies(&DeLaBase);
    EXPECT_THROW(GetService<IServiceSimple>(liste)->Compter(u""), Exception);

    Client->Fermer();
    // Now the order doesn't leave at all, and the error returned by ExecuterSynchrone is raised as
    // EResultat. A new list can't be fetched either.
    EXPECT_THROW(GetService<IServiceSimple>(liste)->Compter(u""), EResultat);
    EXPECT_THROW(TProxiesServicesDistantsClientUTI{Client}, Exception);
}

}  // namespace
