#pragma once
// Nobody holds a service: one asks a list of proxies for it.
//
//     GetService<IServiceCivilite>(liste)->ModifierNom(numero, u"Dr");
//
// A proxy either wraps an implementation of this process, or sends the calls to the data server through its invoker.
// The caller can't tell which, except that a remote call turns the event loop until its answer has come.
#include <unordered_map>

#include "serialisation/formatters/ObjetSerialisable.h"

// The kinds of clients to which a proxy is given, a bit each.
constexpr Cardinal ClientSy = 4;
constexpr Cardinal ClientUTI = 16;
constexpr Cardinal TousClientsDistants = 0x7FFF'FFFF;
constexpr Cardinal ClientLocal = 0x8000'0000;
constexpr Cardinal TousClients = 0xFFFF'FFFF;

// What travels beside the parameters of every call of a list.
struct IGestionDonneesAnnexes : virtual IInterface {
    static constexpr TGUID Id = "92CBCDB6-8F4A-44B7-BB23-2BEBB36FE65E"_guid;

    // On the calling side.
    virtual Octets GetDonneesAnnexes() = 0;
    // On the executing side, around the call: the first answers a handle that the second ends.
    virtual Ref<IInterface> DebutInvocation(VueOctets ADonneesAnnexes) = 0;
    virtual void FinInvocation(const Ref<IInterface>& AInvocation, bool ASucces) = 0;
};

// Carries the calls of remote proxies to one list of a peer.
struct IInvocateurService : virtual IInterface {
    static constexpr TGUID Id = "CE9E0713-0EB7-4B55-BEE5-1635DC1EADD8"_guid;

    // Waits for the answer. Raises what the other side raised, and when the call couldn't be made.
    virtual Octets Invoquer(const TGUID& AService, Integer AIndiceMethode, Octets ARequete, Cardinal AOptions) = 0;

    virtual Cardinal GetTypeDeClient() const = 0;
    // Added to those of each call.
    virtual Cardinal GetOptions() const = 0;
    virtual void SetOptions(Cardinal AOptions) = 0;
    virtual Ref<IInterface> GetContexte() const = 0;
    virtual Ref<IGestionDonneesAnnexes> GetGestionDonneesAnnexes() const = 0;
    virtual void SetGestionDonneesAnnexes(Ref<IGestionDonneesAnnexes> AGestion) = 0;
};

struct IProxyServiceInvocable : virtual IInterface {
    static constexpr TGUID Id = "B670E164-117C-42AD-A167-7BED7ED77EDA"_guid;

    virtual TGUID GetGUID() const = 0;
    virtual void SetGUID(const TGUID& AGuid) = 0;
    virtual Ref<IInterface> GetImplementation() const = 0;  // empty in a remote proxy
    virtual void SetImplementation(Ref<IInterface> AImplementation) = 0;
    virtual Cardinal GetTypesDeClient() const = 0;
    virtual void SetTypesDeClient(Cardinal ATypes) = 0;
    virtual Ref<IInvocateurService> GetInvocateur() const = 0;  // empty in a local one
    virtual void SetInvocateur(Ref<IInvocateurService> AInvocateur) = 0;

    // Runs a call that came from a peer, and answers what goes back.
    virtual Octets InvoquerLocalement(Integer AIndiceMethode, const Ref<IInterface>& AContexte, VueOctets ARequete) = 0;
};
using TypeTableauProxies = std::vector<Ref<IProxyServiceInvocable>>;

class TProxyServiceInvocable : public Implemente<TObjetSerialisable, IProxyServiceInvocable, IFSTraceInfoInvocation> {
    CLASSE(TProxyServiceInvocable, TObjetSerialisable)
public:
    TGUID GetGUID() const override { return FGUIDService; }
    void SetGUID(const TGUID& AGuid) override { FGUIDService = AGuid; }
    Ref<IInterface> GetImplementation() const override { return FImplementation; }
    void SetImplementation(Ref<IInterface> AImplementation) override { FImplementation = std::move(AImplementation); }
    Cardinal GetTypesDeClient() const override { return FTypesDeClient; }
    void SetTypesDeClient(Cardinal ATypes) override { FTypesDeClient = ATypes; }
    Ref<IInvocateurService> GetInvocateur() const override { return FInvocateur; }
    void SetInvocateur(Ref<IInvocateurService> AInvocateur) override { FInvocateur = std::move(AInvocateur); }

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Tracer(IFormatter& AFormatter, const TFormatSerialisation&) final { EcrireDescription(AFormatter); }

protected:
    virtual void EcrireDescription(IFormatter& AFormatter) const;
    Octets InvoquerADistance(Integer AIndiceMethode, Octets ARequete, Cardinal AOptions) const;

private:
    TGUID FGUIDService;
    Ref<IInterface> FImplementation;
    Cardinal FTypesDeClient = TousClients;
    Ref<IInvocateurService> FInvocateur;
};

// It outlives the services that register in it, which know it without a count.
class TListeProxiesServicesInvocables {
public:
    // The identifier is the name of the list for a peer; the first constructor draws one.
    TListeProxiesServicesInvocables();
    explicit TListeProxiesServicesInvocables(const TGUID& AIdentifiantReseau);
    virtual ~TListeProxiesServicesInvocables();
    TListeProxiesServicesInvocables(const TListeProxiesServicesInvocables&) = delete;

    // The implementation when there is one, else the proxy. Both raise "Service non recensé".
    Ref<IInterface> GetService(const TGUID& AService) const;
    Ref<IProxyServiceInvocable> GetProxy(const TGUID& AService) const;
    bool ProxyRecense(const TGUID& AService) const { return FProxies.contains(AService); }
    // Those that are given to at least one of these kinds of clients.
    TypeTableauProxies TableauProxies(Cardinal ATypeDeClient) const;

    // Replaces the one that is there; an empty one removes it.
    void SetProxy(const TGUID& AService, Ref<IProxyServiceInvocable> AProxy);
    void Vider() { FProxies.clear(); }

    // Runs a call that came from a peer, and answers what goes back.
    Octets InvoquerViaProxy(const TGUID& AService, Integer AIndiceMethode, const Ref<IInterface>& AContexte,
                            VueOctets ARequete, VueOctets ADonneesAnnexes) const;

    const TGUID IdentifiantReseau;
    Ref<IGestionDonneesAnnexes> GestionDonneesAnnexes;  // may stay empty

private:
    std::unordered_map<TGUID, Ref<IProxyServiceInvocable>> FProxies;
};

// The getter of every service. A base may have no list: null raises as a list that lacks the service does.
Ref<IInterface> GetService(const TListeProxiesServicesInvocables* AListe, const TGUID& AService);
template <class I>
Ref<I> GetService(const TListeProxiesServicesInvocables* AListe) {
    return GetService(AListe, I::Id).template Exiger<I>();
}
template <class I>
Ref<I> GetService(const TListeProxiesServicesInvocables& AListe) {
    return GetService<I>(&AListe);
}
