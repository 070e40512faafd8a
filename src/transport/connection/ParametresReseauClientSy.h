#pragma once
// The way to the planning: through the controller, found by a search or at its address, or straight to the data server. It is
// kept in the registry; the command line overrides a copy of that.
#include "transport/connection/ParametresConnexion.h"
#include "transport/connection/ParametresReseau.h"

Chaine CleRegistreConnexion();

enum TypeModeConnexion : Byte { MC_Controleur, MC_Serveur };

class TParametresReseauClientSy : public TParametresReseau {
public:
    TParametresConnexionClient ConnexionAuControleur;
    TParametresConnexionClient ConnexionAuServeur;
    TypeModeConnexion ModeConnexion = MC_Controleur;
    Chaine NomProfil;  // the planning to ask the controller for
    bool VerrouillageAutomatique = true;

    void Initialiser() override;
    void Synchroniser() override;
    // Of the end that the mode starts with.
    bool Verifier() const override;

    // All but the lock.
    void CopierDepuis(const TParametresReseauClientSy& ASource);
    // The switches that give these settings to a service.
    TableauChaine ConstruireParametresLigneDeCommande(const Chaine& ANomProfil) const;

protected:
    // The clients outlive the set.
    TParametresReseauClientSy(TypeGenreSupport ASupport, TOvClient& AClientControleur, TOvClient& AClientDonnees)
        : TParametresReseau(ASupport), FClientControleur(AClientControleur), FClientDonnees(AClientDonnees) {}

private:
    TOvClient& FClientControleur;
    TOvClient& FClientDonnees;
};

// Written for the machine and for the user; read from the one that was written last.
class TParametresReseauClientSyRegistre : public TParametresReseauClientSy {
public:
    TParametresReseauClientSyRegistre(TOvClient& AClientControleur, TOvClient& AClientDonnees)
        : TParametresReseauClientSy(GS_Registre, AClientControleur, AClientDonnees) {}

    void Lire() override;
    void Ecrire() override;
};

// -P planning; -CU port; -CT port [-CA address]; -ST port [-SA address], a later one of these winning; or the planning alone.
class TParametresReseauClientSyLigneDeCommande : public TParametresReseauClientSy {
public:
    TParametresReseauClientSyLigneDeCommande(TOvClient& AClientControleur, TOvClient& AClientDonnees)
        : TParametresReseauClientSy(GS_LigneDeCommande, AClientControleur, AClientDonnees) {}

    void Lire() override;
    void Ecrire() override {}
    // Whether the command line has said anything of the connection.
    bool PrmCnxPresent() const { return FPrmCnxPresent; }

private:
    bool LireCommutateur(VueChaine ACommutateur, Chaine& AValeur);
    bool LireAdresse(VueChaine ACommutateurPort, VueChaine ACommutateurAdresse, TParametresConnexionClient& AConnexion);

    bool FPrmCnxPresent = false;
};
