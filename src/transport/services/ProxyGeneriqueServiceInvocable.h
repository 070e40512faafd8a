#pragma once
// A proxy that holds the description of its service: for each slot, the parameters, which way they travel and how they
// are written. The data server sends its own, and a call follows it, so the two programs only have to agree on slots
// and types. A method whose description doesn't fit the declared types raises before it sends anything; the others work.
//
// The request holds the in parameters in their order, the answer the out parameters last first, the result at the end.
#include "transport/services/ProxyServiceInvocable.h"
#include "transport/services/parameters/InfoParametreServiceInvocable.h"

struct MethodeDeclaree;
class TSoucheService;

struct TInfoMethodeServiceInvocable {
    Chaine Nom;
    // These two say how the peer lays a call out in its memory. They travel, and mean nothing here.
    Word TailleParametres = 0;
    bool ResultatRegistre = false;
    Cardinal Options = 0;  // the special authorisations that each call asks for
    TListeInfoParametresServiceInvocable Parametres;

    // By name, as GetParametre of the list; an unknown one raises.
    TInfoParametreServiceInvocable& GetInfoParametre(VueChaine ANom);

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) const;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat);
    void Tracer(IFormatter& AFormatter) const;
};

class TProxyGeneriqueServiceInvocable : public TProxyServiceInvocable {
    CLASSE(TProxyGeneriqueServiceInvocable, TProxyServiceInvocable)
public:
    TProxyGeneriqueServiceInvocable();
    ~TProxyGeneriqueServiceInvocable() override;

    // The first three are those of IInterface.
    Integer NbMethodes() const { return Integer(FMethodes.size()); }
    const TInfoMethodeServiceInvocable& GetIemeMethode(Integer AIndice) const;
    // Ignores case; null when there is none.
    TInfoMethodeServiceInvocable* GetInfoMethode(VueChaine ANom);

    // The calling side, with the address of each declared parameter. Variables change only when the whole answer was read.
    void InvoquerMethode(Integer AIndiceMethode, std::span<const void* const> AArguments);
    Octets InvoquerLocalement(Integer AIndiceMethode, const Ref<IInterface>& AContexte, VueOctets ARequete) override;

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

protected:
    // Also the service's own interface, when this program declares it.
    void* ObtenirInterface(const TGUID& AGuid) override;
    void EcrireDescription(IFormatter& AFormatter) const override;

    Chaine FNomService;
    std::vector<TInfoMethodeServiceInvocable> FMethodes;  // by slot

private:
    // The declaration of a slot, checked against its description with the tables of the formatter's context.
    const MethodeDeclaree& MethodeVerifiee(Integer AIndiceMethode, const IFormatter& AFormatter) const;

    std::unique_ptr<TSoucheService> FSouche;  // made when it is first asked for
};
