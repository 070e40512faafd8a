/*
 * Stands for a server reached through one of several links. Each order goes through the first
 * usable link; the events of those links keep the connection identifier current, and the list of
 * services is fetched at first use and dropped at a disconnection. ApresConstruction subscribes to
 * the events and AvantDestruction unsubscribes.
 */
#include "transport/peers/InterlocuteurServeur.h"

#include "transport/peers/I_GestionnaireInterlocuteurs.h"
#include "transport/peers/InterlocuteurReseau.h"
#include "transport/services/NetInvocateurService.h"

TEXTE_TRADUISIBLE(InterlocuteurServeur, SansServices, u"Impossible d'obtenir les services du canal %d : %s");

namespace {

class TInterlocuteurServeur : public Implemente<TInterlocuteurReseau, IInterlocuteurServeur> {
public:
    TInterlocuteurServeur(Integer AGenre, std::vector<Ref<ICommuniquantReseau>> ACommuniquants, Cardinal AOptions,
                          TMulticastEventsManager& AGestionnaireEvenements)
        : Implemente(AGenre, TComportementSynchrone),
          FCommuniquants(std::move(ACommuniquants)),
          FOptions(AOptions),
          FEvenement(AGestionnaireEvenements.Event<TEvenementCommunicationClient>()) {}

    Integer GetIdentConnexion() const override { return FIdentConnexion; }
    void SetIdentConnexion(Integer AIdentConnexion) override { FIdentConnexion = AIdentConnexion; }

    Ref<ICommuniquantReseau> GetCommuniquant() const override {
        for (const Ref<ICommuniquantReseau>& communiquant : FCommuniquants) {
            // The order of the links is their priority. With two connected links of which only the
            // second is logged in, channel 1 takes the second and channel 8 the first.
            if (communiquant->EstConnecte() && (GetGenre() != CanalDonnees || communiquant->EstLogue()))
                return communiquant;
        }
        return nullptr;
    }

    TListeProxiesServicesInvocables* GetListeProxies() override {
        // EstConnecte goes through GetCommuniquant, so on channel 1 nothing is fetched before the
        // login. A fetch that fails with an Exception leaves the list null, and the next call
        // tries again.
        if (!FListeProxies && EstConnecte())
            RecupererListeProxies();
        return FListeProxies.get();
    }

protected:
    void ApresConstruction() override { FEvenement.Add(Lier<&TInterlocuteurServeur::SurCommunication>(this)); }
    void AvantDestruction() override { FEvenement.Remove(Lier<&TInterlocuteurServeur::SurCommunication>(this)); }
    TypeInfosEchange GetDestinataire() const override { return {FIdentConnexion, GE_Unique}; }

private:
    void RecupererListeProxies() {
        try {
            // Filled aside and kept only when complete, so a failure midway leaves no partial
            // list.
            auto liste = std::make_unique<TListeProxiesServicesInvocables>();
            Ref<IInvocateurService> invocateur = CreerInvocateurServiceRacine(this, TousClientsDistants);
            invocateur->SetOptions(FOptions);
            RecupererProxiesDistants(*liste, invocateur);
            FListeProxies = std::move(liste);
        } catch (const Exception& e) {
            Consigner(RS_SansServices.Formater(GetGenre(), e.Message()));
        }
    }

    void SurCommunication(ICommuniquantReseau& AClient, TypeEvenementCommunicationClient AEvenement,
                          Integer AIdentLocal, Integer AIdentConnexion) {
        // The event may also tell of clients that aren't among these links; theirs must not touch
        // this identifier or list.
        if (std::ranges::count(FCommuniquants, &AClient, &Ref<ICommuniquantReseau>::Get) == 0)
            return;
        if (AEvenement == ECC_CommunicationPrete && AIdentLocal == 0)
            FIdentConnexion = AIdentConnexion;
        if (AEvenement == ECC_DeconnexionTCP) {
            // The proxies of the list may be the last to hold this peer.
            Ref<IInterlocuteur> moi = this;
            // The end of any connection of these links clears both, whatever its local identifier.
            // Pointers got earlier from GetListeProxies are dead after this, and the next call
            // fetches a new list.
            FIdentConnexion = 0;
            FListeProxies.reset();
        }
    }

    const std::vector<Ref<ICommuniquantReseau>> FCommuniquants;
    const Cardinal FOptions;
    // Belongs to the manager's side and must outlive this peer, since AvantDestruction still uses
    // it.
    TMulticastEvent<TEvenementCommunicationClient>& FEvenement;
    Integer FIdentConnexion = 0;
};

}  // namespace

Ref<IInterlocuteur> CreerInterlocuteurServeur(Integer AGenre, std::vector<Ref<ICommuniquantReseau>> ACommuniquants,
                                              Cardinal AOptions, TMulticastEventsManager& AGestionnaireEvenements) {
    return Creer<TInterlocuteurServeur>(AGenre, std::move(ACommuniquants), AOptions, AGestionnaireEvenements);
}
