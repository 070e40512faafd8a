#pragma once
// Fetches the published planning from the data server, and the parameters of a user. With a cache only what differs from its
// copy travels; a copy that turns out to be of no use costs one more transfer, of the whole base. All raise on a failure.
#include "foundation/messages/I_Progression.h"
#include "netbase/transfer/I_GestionCacheNetBase.h"
#include "netbase/transfer/InfosFlux.h"

struct TypeUtilisateurTransfert {
    Byte Genre = 0;
    Cardinal Ident = 0;
    Cardinal IdentEtendu = 0;
};

// Both streams stand at their starts.
struct TypeBaseRecue {
    TFluxMemoire Base;  // its file name and its file, for TListeNetBases::ChargerDepuisFlux
    TFluxMemoire ParametresUtilisateur;
    bool Minimale = false;  // rebuilt with the cache
    Int64 OctetsRecus = 0;  // for the base
};

class TUtilitairesTransfertBase {
public:
    // The progression and the cache may be empty.
    static TypeBaseRecue RecupererBaseEtParametresUtilisateur(const Ref<IProgression>& AProgression,
                                                              const Ref<IGestionCacheNetBase>& ACache,
                                                              VueChaine AIdentifiantBase,
                                                              const TableauChaine& ANomsFiltres,
                                                              TypeUtilisateurTransfert AUtilisateur);
    static TypeBaseRecue RecupererBase(const Ref<IProgression>& AProgression, const Ref<IGestionCacheNetBase>& ACache,
                                       VueChaine AIdentifiantBase, const TableauChaine& ANomsFiltres);
    static TFluxMemoire RecupererParametresUtilisateur(const Ref<IProgression>& AProgression,
                                                       TypeUtilisateurTransfert AUtilisateur,
                                                       TypeGenreBaseDemandee AGenreBaseDemandee,
                                                       VueChaine AIdentifiantBase);
};
