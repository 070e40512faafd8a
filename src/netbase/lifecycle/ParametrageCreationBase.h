#pragma once
// The first values of the parameter blocks of a planning, and what a user chooses for a new one.
#include "foundation/objects/ObjetInterfacable.h"
#include "netbase/lifecycle/Type_OuvertureBase.h"
#include "objects/values/GrilleTemps.h"

class TBaseXi;
class TParametresTemps;

// With that time grid or, for none, the default one.
void InitialiserParametresBase(TBaseXi& ABaseXi, const TypeGrilleTemps* AGrille);
// Its days, hours and places; the first date stays.
void InstallerGrille(TParametresTemps& ATemps, const TypeGrilleTemps& AGrille);

class TParametrageCreationBase : public Implemente<TObjetInterfacable, IParametrageCreationBase> {
public:
    TJoursOuvres JoursOuvres;
    Integer PlacesParHeure = 2;
    Integer HeuresParJour = 10;
    Chaine RepertoireSauvegardes;  // for the backups and for the archives

    TypeGrilleTemps Grille() const { return {{}, PlacesParHeure * HeuresParJour, HeuresParJour, JoursOuvres}; }
    void Appliquer(TNetBase& ANetBase) override;
};
