/*
 * Turns a call on a described service into bytes and back, on both sides. The calling side,
 * InvoquerMethode, copies the arguments into a TValeursAppel, writes a request, sends it through
 * the invoker, and reads the answer back. The executing side, InvoquerLocalement, reads the
 * request, calls the implementation and writes the answer. Both first go through MethodeVerifiee,
 * which pairs this program's declaration with the description in FMethodes, so that values and
 * serialisers match rank by rank. The invoker has to be set before a remote call, the
 * implementation before a local one.
 */
#include "transport/services/ProxyGeneriqueServiceInvocable.h"

#include "platform/text/Texte.h"
#include "serialisation/formatters/BinaryFormatter.h"
#include "transport/services/ServiceAPart.h"
#include "transport/services/ValeursAppel.h"
#include "transport/services/parameters/BlocsDescription.h"

TEXTE_TRADUISIBLE(ProxyGeneriqueServiceInvocable, IndiceInvalide, u"L'indice de méthode %d est invalide");
TEXTE_TRADUISIBLE(ProxyGeneriqueServiceInvocable, MethodeIncompatible,
                  u"La méthode d'indice %d (%s) du service %s n'a pas les paramètres attendus");
TEXTE_TRADUISIBLE(ProxyGeneriqueServiceInvocable, SansImplementation, u"Le service %s ne s'exécute pas ici");
TEXTE_TRADUISIBLE(ProxyGeneriqueServiceInvocable, ParametreInconnu, u"La méthode %s n'a pas de paramètre %s");

REALISER_CLASSE(TProxyGeneriqueServiceInvocable)

namespace {

// An empty name, the size, the flag, the options and the count of parameters.
constexpr Integer OctetsMinParMethode = 4 + 2 + 1 + 4 + 4;

// A request or an answer, being written or read.
struct Message {
    explicit Message(Ref<IInterface> AContexte, Octets AContenu = {}) : Flux(std::move(AContenu)) {
        Formatter->SetContexte(std::move(AContexte));
    }

    // Has to stay before the formatter, which is built on it: members are initialised in the order
    // of their declaration.
    TFluxMemoire Flux;
    std::unique_ptr<TBinaryFormatter> Formatter = CreerUnique<TBinaryFormatter>(Flux);
};

[[noreturn]] void ErreurIndice(Integer AIndiceMethode) {
    throw Exception(RS_IndiceInvalide.Formater(AIndiceMethode));
}

}  // namespace

TProxyGeneriqueServiceInvocable::TProxyGeneriqueServiceInvocable() = default;
TProxyGeneriqueServiceInvocable::~TProxyGeneriqueServiceInvocable() = default;

void TProxyGeneriqueServiceInvocable::InvoquerMethode(Integer AIndiceMethode, std::span<const void* const> AArguments) {
    // The loop turns during the call: the list may go meanwhile, and so may the base, whose context is asked for again.
    Ref<IInterface> garde = this;

    Message requete(GetInvocateur()->GetContexte());
    const MethodeDeclaree& methode = MethodeVerifiee(AIndiceMethode, *requete.Formatter);
    const TInfoMethodeServiceInvocable& info = GetIemeMethode(AIndiceMethode);
    TValeursAppel valeurs(methode, info.Parametres);
    valeurs.PrendreArguments(AArguments);
    // InvoquerAPart runs this on its thread, so the writing is deferred. It may run once only,
    // since it moves the bytes out of the stream, and not after this method has ended, since it
    // captures the locals by reference.
    auto ecrire = [&] {
        valeurs.EcrireEntrees(*requete.Formatter);
        return std::move(requete.Flux.Contenu());
    };

    // The thread is used only when the service is registered as a ServiceAPart and the invoker
    // offers IInvocateurAPart. When either is lacking, the request is written here, before
    // InvoquerADistance.
    auto aPart = ServiceAPart::Contient(GetGUID()) ? GetInvocateur().Comme<IInvocateurAPart>() : nullptr;
    Octets octets = aPart ? aPart->InvoquerAPart(GetGUID(), AIndiceMethode, ecrire, info.Options)
                          : InvoquerADistance(AIndiceMethode, ecrire(), info.Options);

    Message reponse(GetInvocateur()->GetContexte(), std::move(octets));
    valeurs.LireSorties(*reponse.Formatter);
    valeurs.RendreArguments(AArguments);
}

Octets TProxyGeneriqueServiceInvocable::InvoquerLocalement(Integer AIndiceMethode, const Ref<IInterface>& AContexte,
                                                           VueOctets ARequete) {
    // Held until the end of the call, because service is only a raw address into it.
    Ref<IInterface> implementation = GetImplementation();
    // An implementation that lacks the service's interface leaves service null, and so raises the
    // same error as no implementation at all.
    void* service = implementation ? implementation->QueryInterface(GetGUID()) : nullptr;
    if (!service)
        throw Exception(RS_SansImplementation.Formater(GuidEnTexte(GetGUID())));

    Message requete(AContexte, Octets(ARequete.begin(), ARequete.end()));
    const MethodeDeclaree& methode = MethodeVerifiee(AIndiceMethode, *requete.Formatter);
    TValeursAppel valeurs(methode, GetIemeMethode(AIndiceMethode).Parametres);
    valeurs.LireEntrees(*requete.Formatter);

    valeurs.Appeler(service);

    Message reponse(AContexte);
    valeurs.EcrireSorties(*reponse.Formatter);
    return std::move(reponse.Flux.Contenu());
}

// The declaration is found by GUID, then by slot, and its parameters are compared with those
// described. A slot must exist on both sides: if this program declares slot 5 but the description
// holds five methods, 0 to 4, MethodeDuSlot finds it and GetIemeMethode raises.
const MethodeDeclaree& TProxyGeneriqueServiceInvocable::MethodeVerifiee(Integer AIndiceMethode,
                                                                        const IFormatter& AFormatter) const {
    const ServiceDeclare* service = ServiceDeclare::Chercher(GetGUID());
    const MethodeDeclaree* methode = service ? service->MethodeDuSlot(AIndiceMethode) : nullptr;
    if (!methode)
        ErreurIndice(AIndiceMethode);
    if (!TValeursAppel::Conviennent(*methode, GetIemeMethode(AIndiceMethode).Parametres, AFormatter))
        throw Exception(RS_MethodeIncompatible.Formater(AIndiceMethode, DeAscii(methode->Nom), DeAscii(service->Nom)));
    return *methode;
}

const TInfoMethodeServiceInvocable& TProxyGeneriqueServiceInvocable::GetIemeMethode(Integer AIndice) const {
    if (AIndice < 0 || AIndice >= NbMethodes())
        ErreurIndice(AIndice);
    return FMethodes[AIndice];
}

// The address points into FMethodes, so it is no longer valid once Deserialiser has refilled the
// list. Of several methods with the same name, the first slot wins.
TInfoMethodeServiceInvocable* TProxyGeneriqueServiceInvocable::GetInfoMethode(VueChaine ANom) {
    for (TInfoMethodeServiceInvocable& methode : FMethodes) {
        if (EgauxSansCasseAscii(methode.Nom, ANom))
            return &methode;
    }
    return nullptr;
}

// The proxy's own interfaces come first. Only the service's GUID leads to the stub, which is made
// once and belongs to the proxy; its counts are the proxy's, so whoever holds the service's
// interface keeps both alive.
void* TProxyGeneriqueServiceInvocable::ObtenirInterface(const TGUID& AGuid) {
    if (void* propre = TProxyServiceInvocable::ObtenirInterface(AGuid))
        return propre;
    const ServiceDeclare* service = AGuid == GetGUID() ? ServiceDeclare::Chercher(AGuid) : nullptr;
    if (!service)
        return nullptr;
    if (!FSouche)
        FSouche = service->CreerSouche(*this);
    return FSouche->InterfaceService();
}

// Deserialiser reads in this same order: the base's part, the name, the count, then the methods by
// slot.
void TProxyGeneriqueServiceInvocable::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TProxyServiceInvocable::Serialiser(AFormatter, AFormat);
    AFormatter.WriteString(FNomService);
    AFormatter.WriteInteger(NbMethodes());
    for (const TInfoMethodeServiceInvocable& methode : FMethodes)
        methode.Serialiser(AFormatter, AFormat);
}

void TProxyGeneriqueServiceInvocable::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TProxyServiceInvocable::Deserialiser(AFormatter, AFormat);
    AFormatter.ReadString(FNomService);
    FMethodes.clear();
    for (Integer n = LireNombreExact(AFormatter, OctetsMinParMethode); n > 0; --n)
        FMethodes.emplace_back().Deserialiser(AFormatter, AFormat);
}

void TProxyGeneriqueServiceInvocable::EcrireDescription(IFormatter& AFormatter) const {
    TProxyServiceInvocable::EcrireDescription(AFormatter);
    EcrireBloc(AFormatter, u"NomService", FNomService);
    EcrireBloc(AFormatter, u"Methodes", [&] {
        // The slots of IInterface are left out: of five methods, only slots 3 and 4 are traced,
        // and of three or fewer, none.
        for (Integer slot = PremierSlot; slot < NbMethodes(); ++slot)
            EcrireBloc(AFormatter, u"Methode", [&] { FMethodes[slot].Tracer(AFormatter); });
    });
}

TInfoParametreServiceInvocable& TInfoMethodeServiceInvocable::GetInfoParametre(VueChaine ANom) {
    TInfoParametreServiceInvocable* parametre = Parametres.GetParametre(ANom);
    if (!parametre)
        throw Exception(RS_ParametreInconnu.Formater(Nom, ANom));
    return *parametre;
}

// The order is that of Deserialiser. OctetsMinParMethode adds up the smallest sizes of these
// fields, 4 + 2 + 1 + 4 + 4 = 15 bytes, so it has to follow when a field is added or changed.
void TInfoMethodeServiceInvocable::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) const {
    AFormatter.WriteString(Nom);
    AFormatter.WriteWord(TailleParametres);
    AFormatter.WriteBool(ResultatRegistre);
    AFormatter.WriteCardinal(Options);
    Parametres.Serialiser(AFormatter, AFormat);
}

void TInfoMethodeServiceInvocable::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    AFormatter.ReadString(Nom);
    AFormatter.ReadWord(TailleParametres);
    AFormatter.ReadBool(ResultatRegistre);
    AFormatter.ReadCardinal(Options);
    Parametres.Deserialiser(AFormatter, AFormat);
}

// The trace shows the name and the parameters only; the size, the flag and the options travel but
// don't appear here.
void TInfoMethodeServiceInvocable::Tracer(IFormatter& AFormatter) const {
    EcrireBlocClasse(AFormatter, "TInfoMethodeServiceInvocable");
    EcrireBloc(AFormatter, u"Nom", Nom);
    EcrireBloc(AFormatter, u"Parametres", [&] { Parametres.Tracer(AFormatter); });
}
