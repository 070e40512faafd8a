#pragma once
// The operations of a user on the planning, base number 0: a waiting screen, the work of its network base, and a message when
// that fails. One is made for each request (CreerGestionnaireFichier).
#include "netbase/engine/NetBase.h"
#include "netbase/lifecycle/I_GestionnaireFichier.h"

class TGestionnaireFichier : public Implemente<TObjetInterfacable, IGestionnaireFichier> {
public:
    TGestionnaireFichier(Chaine ANomFichier, TNetBase& ANetBase)
        : FNomFichier(std::move(ANomFichier)), FNetBase(&ANetBase) {}

    bool Ouvrir(bool AExclusif) override;
    bool OuvrirAvecConversionGrille(const TParametrageCreationBase& AParametrage) override;
    bool CreerBase(VueChaine ANomFichier, TParametrageCreationBase& AParametrage) override;
    bool Enregistrer() override;
    bool EnregistrerSous(VueChaine ADossierInitial) override;
    bool CopierBase(VueChaine ACible, bool ADemanderAvantEcrasement, VueChaine ATexteAttente) override;
    bool Fermer() override;

protected:
    void ApresConstruction() override;

private:
    // A base and the one that it replaced, whose name ends in "_ancien", are never open together.
    void AvantOuverture() const;
    // Keeps a copy of the file of an older version, which that version can still open.
    void AvantEnregistrerSous();
    void ApresEnregistrerSous() const;
    void ApresChangementFichier();
    void EnvoyerBase(const Ref<IProgression>& AProgression);
    void Abandonner();
    TNetBase& NetBase() const;

    Chaine FNomFichier;
    std::optional<TypeIdentificationFichier> FFichier;  // nothing when its version couldn't be read
    TNetBase* FNetBase;                                 // null once it has been freed
};

class TInstanciateurGestionnaireFichier : public Implemente<TObjetInterfacable, IInstanciateurGestionnaireFichier> {
public:
    Ref<IGestionnaireFichier> CreerGestionnaireFichier(VueChaine ANom, TNetBase& ANetBase) override;
    void ConvertirCoursApresConversionGrille() override;
};
