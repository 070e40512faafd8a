#pragma once
// The owner of the user base, published under both its interfaces.
#include "foundation/objects/ObjetInterfacable.h"
#include "netbase/file/Type_ModeOuvertureFichier.h"
#include "users/network/I_GestionNetBaseUtilisateurs.h"

class TMulticastEventsManager;

class TGestionBaseUtilisateurs
    : public Implemente<TObjetInterfacable, IGestionBaseUtilisateurs, IGestionNetBaseUtilisateurs> {
public:
    // The file, where one is named, lies in the program's folder.
    explicit TGestionBaseUtilisateurs(Ref<IInstanciateurBase> AInstanciateur, VueChaine ANomFichier = {});

    void Instancier() override;
    void Liberer() override;
    TBaseXiUtilisateurs* GetBaseXi() const override;
    TNetBaseUtilisateurs* GetNetBase() const override;
    TypeCoupleBaseXiNetBase CreerBaseTemporaire() override { return FInstanciateur->Instancier(1); }

    void EcrireDansFlux(TFlux& AFlux, bool AFiltre) override;
    void LireDepuisFlux(TFlux& AFlux, bool AEntier) override;
    void SynchroniserDepuisFormateur(IBinaryFormatter& AFormatter) override;

    Chaine GetNomFichier() const override { return FNomFichier; }
    void SetNomFichier(Chaine ANomFichier) override { FNomFichier = std::move(ANomFichier); }
    bool Charger(bool AEnregistrerApres) override;
    bool Enregistrer() override;
    bool RemplacerFichier(VueChaine AAutreFichier) override;
    TFlux* GetFluxFichier() const override;

protected:
    void AvantDestruction() override { Liberer(); }

private:
    TNetBaseUtilisateurs& NetBase() const;  // raises while there is none

    // Both answer why they failed, for people; nothing when they didn't.
    std::optional<Chaine> LireFichier(VueChaine AChemin, std::vector<TypeModeOuvertureFichier> AModes);
    std::optional<Chaine> CreerFichier();
    bool Recharger();

    const Ref<IInstanciateurBase> FInstanciateur;
    Chaine FNomFichier;
    // Shared with a read under way, during which the loop turns.
    std::shared_ptr<TypeCoupleBaseXiNetBase> FBases;
};

// Steps of the program's start and of its end: an empty user base, without a file.
void PublierBaseUtilisateurs(TMulticastEventsManager* AEvenements);
void RetirerBaseUtilisateurs();
