#pragma once
// The peers, by the kind of their channel.
#include "foundation/objects/DictionnaireExtensions.h"
#include "transport/peers/I_Interlocuteur.h"

// The first leads to the data server alone, once logged in; the second, like channels 2 and 4, to the controller while it is
// connected, else to the data server.
constexpr Integer CanalDonnees = 1;
constexpr Integer CanalUtilisateurs = 8;

struct IGestionnaireInterlocuteurs : virtual IInterface {
    static constexpr TGUID Id = "6AAF7AC2-78F7-4884-A0F7-A18F86661A73"_guid;

    // Raises EListError for a kind that is taken.
    virtual void Enregistrer(std::initializer_list<Integer> AGenres, const Ref<IInterlocuteur>& AInterlocuteur) = 0;
    // Empty for a kind without peer.
    virtual Ref<IInterlocuteur> GetInterlocuteur(Integer AGenre) const = 0;
    virtual void Vider() = 0;
};
ACCESSEUR_EXTENSION(GestionnaireInterlocuteurs)

// Both answer nothing when there is no such peer, or no manager.
Ref<IInterlocuteur> GetInterlocuteurDeGenre(Integer AGenre);
TListeProxiesServicesInvocables* GetListeProxiesDeGenre(Integer AGenre);
