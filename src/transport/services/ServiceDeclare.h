#pragma once
// What DECRIRE_SERVICE makes of a list of methods: constants for the one engine that handles the bytes of every call.
#include "objects/engine/RecordXi.h"
#include "objects/engine/Referencement.h"
#include "transport/services/parameters/ValeurParametre.h"

class TProxyGeneriqueServiceInvocable;

// Slots 0 to 2 are those of IInterface, and are never called through a proxy.
constexpr Integer PremierSlot = 3;

struct MarqueParametre {
    enum Sortes : Byte { Aucune, Numero, NumeroEtGenre, Article };

    Sortes Sorte = Aucune;
    std::span<const CleTable> Tables = {};  // one, or one for each genre
    const char* ParametreGenre = nullptr;
};

struct ParametreDeclare {
    const char* Nom;
    const DescripteurRecord* Valeur;  // how the engine holds it: an open array as a vector
    Byte Mode;
    bool EstTableauOuvert = false;
    MarqueParametre Marque = {};

    // Whether the caller gave a variable to be filled.
    constexpr bool EstVariable() const { return (Mode & ModeSortie) && Mode != ModeEntreeSortie; }
};

struct MethodeDeclaree {
    const char* Nom;
    Integer Slot;
    std::span<const ParametreDeclare> Parametres;  // the result first, when there is one
    // Calls the method of an implementation, with a value for each of the parameters above.
    void (*Appeler)(void* AService, void* const* AValeurs);
};

// The object behind the interface of a remote service: each method hands its arguments to the proxy, which owns it and
// keeps its counts.
class TSoucheService : public virtual IInterface {
public:
    explicit TSoucheService(TProxyGeneriqueServiceInvocable& AProxy) : FProxy(AProxy) {}
    virtual ~TSoucheService();

    virtual void* InterfaceService() = 0;

    void* QueryInterface(const TGUID& AGuid) final;
    Integer _AddRef() final;
    Integer _Release() final;

protected:
    template <class R, class... A>
    R AppelerADistance(Integer ASlot, const A&... AArguments) {
        if constexpr (std::is_void_v<R>) {
            Transmettre(ASlot, {Adresse(EnValeur(AArguments))...});
        } else {
            R resultat = {};
            Transmettre(ASlot, {&resultat, Adresse(EnValeur(AArguments))...});
            return resultat;
        }
    }

private:
    void Transmettre(Integer ASlot, std::initializer_list<const void*> AArguments);

    static const void* Adresse(const auto& AValeur) { return &AValeur; }
    static const auto& EnValeur(const auto& AArgument) { return AArgument; }
    template <class T>
    static std::vector<T> EnValeur(const std::span<const T>& ATableau) {
        return {ATableau.begin(), ATableau.end()};
    }

    TProxyGeneriqueServiceInvocable& FProxy;
};

struct ServiceDeclare {
    const char* Nom;
    TGUID Id;
    std::span<const MethodeDeclaree> Methodes;  // by increasing slots
    std::unique_ptr<TSoucheService> (*CreerSouche)(TProxyGeneriqueServiceInvocable& AProxy);

    // Both answer null for what this program doesn't declare.
    static const ServiceDeclare* Chercher(const TGUID& AId);
    const MethodeDeclaree* MethodeDuSlot(Integer ASlot) const;
};

// Each declared service, in no order. Its unit adds it when the program starts.
struct ServiceConnu {
    explicit ServiceConnu(const ServiceDeclare& AService)
        : Service(AService), Precedent(std::exchange(Dernier, this)) {}

    const ServiceDeclare& Service;
    const ServiceConnu* Precedent;
    static inline const ServiceConnu* Dernier = nullptr;
};
