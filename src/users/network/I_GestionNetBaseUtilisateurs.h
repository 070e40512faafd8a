#pragma once
// The manager of the user base, for those who fill it or store it. This server has no file of its own: it fetches the
// base from the server side at each connection.
#include "netbase/lifecycle/I_InstanciateurBase.h"
#include "serialisation/formatters/Formatter.h"
#include "users/base/I_GestionBaseUtilisateurs.h"

class TNetBaseUtilisateurs;

struct IGestionNetBaseUtilisateurs : virtual IGestionBaseUtilisateurs {
    static constexpr TGUID Id = "783C5CAB-2AAC-4BDD-9289-F35B5E566B7A"_guid;

    // An empty base, in place of an earlier one. There is none before the first, nor after the second.
    virtual void Instancier() = 0;
    virtual void Liberer() = 0;
    virtual TNetBaseUtilisateurs* GetNetBase() const = 0;
    // Another one, which is the caller's and is never published.
    virtual TypeCoupleBaseXiNetBase CreerBaseTemporaire() = 0;

    // The two sides of a fetch. A filtered stream has the server profiles alone; one that is read whole replaces the
    // base, and calls the peer on the way, where any other is synchronised into it. All raise when they fail.
    virtual void EcrireDansFlux(TFlux& AFlux, bool AFiltre) = 0;
    virtual void LireDepuisFlux(TFlux& AFlux, bool AEntier) = 0;
    virtual void SynchroniserDepuisFormateur(IBinaryFormatter& AFormatter) = 0;

    // Empty for no file.
    virtual Chaine GetNomFichier() const = 0;
    virtual void SetNomFichier(Chaine ANomFichier) = 0;
    // Reads the file, or makes it where there is none. Tells people why when it fails.
    virtual bool Charger(bool AEnregistrerApres) = 0;
    // True at once unless the file is open for writing.
    virtual bool Enregistrer() = 0;
    // Raises when the other file can't be read; the base is then the one of its own file again.
    virtual bool RemplacerFichier(VueChaine AAutreFichier) = 0;
    // Null while it is closed.
    virtual TFlux* GetFluxFichier() const = 0;
};

ACCESSEUR_EXTENSION(GestionNetBaseUtilisateurs)
