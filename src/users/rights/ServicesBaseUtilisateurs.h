#pragma once
// The services through which the user base is changed. They run on the server side, and a change shows here only when its
// order comes back. Of their methods, only those that this program calls are declared.
#include "transport/services/DeclarationService.h"
#include "transport/services/ProxyServiceInvocable.h"
#include "users/tables/TableUTI_GroupeUtilisateurs.h"
#include "users/tables/TableUTI_Utilisateur.h"

// clang-format off
#define METHODES_PROPRES_IServiceGroupeUtilisateurs(M)                                                                  \
    M(void, Creer, (TypeGenreAutorisation) AGenre, (const Chaine&) ANom, (const Octets&) ADroits,                       \
      (const Octets&) ADroitsTarvel, (Cardinal&, Numero<TXiGroupeUtilisateurs>) ANumeroCree)                            \
    M(void, ModifierNom, (Cardinal, Numero<TXiGroupeUtilisateurs>) ANumero, (const Chaine&) ANom)                       \
    M(void, ModifierDroits, (Cardinal, Numero<TXiGroupeUtilisateurs>) ANumero, (const Octets&) ADroits)                 \
    AU_SLOT(M, 7)                                                                                                       \
    M(void, ModifierAutorisations, (Cardinal, Numero<TXiGroupeUtilisateurs>) ANumero, (TypeGenreAutorisation) AGenre)   \
    M(void, ModifierDeconnexion, (Cardinal, Numero<TXiGroupeUtilisateurs>) ANumero, (Boolean) ADeconnexionAuto,         \
      (Cardinal) ADelai)                                                                                                \
    M(void, Supprimer, (Cardinal, Numero<TXiGroupeUtilisateurs>) ANumero)
INTERFACE_SERVICE(IServiceGroupeUtilisateurs, IInterface, "CB0D3342-BFD7-4E40-BF10-0431D89D0CD8")

// The two values around the name are the server side's business; 0 will do.
#define METHODES_PROPRES_IServiceUtilisateur(M)                                                                         \
    M(void, Creer, (Cardinal) AValeur1, (const Chaine&) ANom, (Cardinal) AValeur2, (const TypeLoginCrypte&) ALogin,     \
      (TypeGenreUtilisateur) AGenre, (Cardinal&, Numero<TXiUtilisateur>) ANumeroCree)                                   \
    AU_SLOT(M, 17)                                                                                                      \
    M(void, Supprimer, (Cardinal, Numero<TXiUtilisateur>) ANumero)
INTERFACE_SERVICE(IServiceUtilisateur, IInterface, "962FC43B-DBEB-4C81-901F-C9CC16B65FCD")

#define METHODES_PROPRES_IServiceProfilServeur(M)
INTERFACE_SERVICE(IServiceProfilServeur, IInterface, "3EFE287E-A0DB-49B0-AC54-F5AD6AF3D4C0")
// clang-format on

// All raise when there is no list, or when it lacks the service.
inline Ref<IServiceGroupeUtilisateurs> GetServiceGroupesUtilisateurs(const TListeProxiesServicesInvocables* AListe) {
    return GetService<IServiceGroupeUtilisateurs>(AListe);
}
inline Ref<IServiceUtilisateur> GetServiceUtilisateurs(const TListeProxiesServicesInvocables* AListe) {
    return GetService<IServiceUtilisateur>(AListe);
}
inline Ref<IServiceProfilServeur> GetServiceProfilsServeur(const TListeProxiesServicesInvocables* AListe) {
    return GetService<IServiceProfilServeur>(AListe);
}
