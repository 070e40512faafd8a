#pragma once
// Where the page of each space is found. The settings name them: at the start and after each change, the routes follow. An
// empty name changes nothing, and neither does one that is taken or holds a "/", which is logged: only the address in use is
// one to give to others.
#include "http/core/routing/AiguilleurHttp.h"
#include "http/settings/ParametresServeurHttp.h"
#include "objects/values/web/Type_HttpEspace.h"

class TRoutesEspaces {
public:
    // The router outlives this object.
    TRoutesEspaces(TAiguilleurHttp& AAiguilleur, Ref<IGestionParametresServeurHttp> AParametres);
    ~TRoutesEspaces();
    TRoutesEspaces(const TRoutesEspaces&) = delete;

    void Declarer(TypeHttpEspace AEspace, VueChaine AUrl, TAiguilleurHttp::Traitement ATraitement);
    // Once every route of the server is there: no space then takes another route's name.
    void AppliquerNoms();

    // With its first "/"; empty for a space that has no page.
    Chaine GetUrlEspace(TypeHttpEspace AEspace) const;
    // False when the name is taken, be it by that space.
    bool ChangerUrlEspace(TypeHttpEspace AEspace, VueChaine AUrl);

private:
    Chaine NomConfigure(TypeHttpEspace AEspace) const;
    bool PrendreNomConfigure(TypeHttpEspace AEspace);

    TAiguilleurHttp& FAiguilleur;
    Ref<IGestionParametresServeurHttp> FParametres;
    Tableau<TypeHttpEspace, const TTraitementRequeteHttp*> FTraitements = {};
};
