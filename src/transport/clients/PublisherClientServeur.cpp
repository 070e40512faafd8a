#include "transport/clients/PublisherClientServeur.h"

namespace {

// By value; 4 has no event.
constexpr VueChaine Noms[] = {u"ECS_OnRefusActivation",
                              u"ECS_QueryDesactivation",
                              u"ECS_OnChangementActivationTcp",
                              u"ECS_OnChangementBaseUtilisateurs",
                              u"",
                              u"ECS_OnChangementStatut",
                              u"ECS_OnAvantExecutionRequete",
                              u"ECS_OnApresExecutionRequete",
                              u"ECS_OnErreurSocketTCP",
                              u"ECS_OnChangementClientsPresents",
                              u"ECS_OnChangementClientsConnectes",
                              u"ECS_OnChangementClientsAContacter"};

}  // namespace

TableauChaine TPublisherClientServeur::EvenementClientServeur(TypeEvenementClientServeur AEvt) {
    return {Chaine(Noms[AEvt])};
}

std::optional<TypeEvenementClientServeur> TPublisherClientServeur::QuelEvenementClientServeur(VueChaine AMorceauEvt) {
    auto nom = std::ranges::find(Noms, AMorceauEvt);
    if (AMorceauEvt.empty() || nom == std::end(Noms))
        return std::nullopt;
    return TypeEvenementClientServeur(nom - Noms);
}
