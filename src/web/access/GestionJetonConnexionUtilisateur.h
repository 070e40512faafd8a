#pragma once
// The store of the connection tokens, in memory only. Each creation, reading and deletion also drops those that have expired.
#include "foundation/objects/ObjetInterfacable.h"
#include "objects/engine/TableXi.h"
#include "web/access/I_GestionJetonConnexionUtilisateur.h"

struct IPublication;

struct TXiJetonconnexionUtilisateur : TXiC<TypeJetonconnexionUtilisateur> {
    Index ParIdentification{*this, {"JetonIdentification"}, Unique};
    Index ParAuthentification{*this, {"JetonAuthentification"}};
    Index ParDate{*this, {"DateDeCreationDuJeton"}};
};

class TGestionJetonconnexionUtilisateur : public Implemente<TObjetInterfacable, IGestionJetonConnexionUtilisateur> {
public:
    Cardinal CreerJeton(TypeJetonconnexionUtilisateur& AJeton) override;
    bool RecupererJeton(TypeJetonconnexionUtilisateur& AJeton, Cardinal& ANumero,
                        const Chaine& AIdentification) override;
    bool SupprimerJeton(const Chaine& AIdentification) override {
        return SupprimerJetonDeNumero(TrouverJeton(AIdentification));
    }
    Chaine GetJetonAuthentification(Cardinal ANumero) const override;
    bool EstJetonValide(const Chaine& AIdentification) const override {
        return EstNumeroJetonValide(TrouverJeton(AIdentification));
    }
    bool EstNumeroJetonValide(Cardinal ANumero) const override;
    Cardinal NombreJetons() const override { return FJetons.ParDate.NbElements(); }
    Integer GetDureeValidite() const override { return FDureeValidite; }
    void SetDureeValidite(Integer ASecondes) override { FDureeValidite = ASecondes; }
    std::optional<TypeJetonconnexionUtilisateur> LireJetonDeNumero(Cardinal ANumero) const override;
    bool SupprimerJetonDeNumero(Cardinal ANumero) override;

protected:
    void Vider() { FJetons.Vider(); }

private:
    Cardinal TrouverJeton(const Chaine& AIdentification) const;
    Int64 AgeEnSecondes(Cardinal ANumero) const;
    void Purger();

    Integer FDureeValidite = 120;
    TXiJetonconnexionUtilisateur FJetons;
};

class THttpGestionJetonconnexionUtilisateur
    : public Implemente<TGestionJetonconnexionUtilisateur, ISupGestionJetonConnexionUtilisateur> {
public:
    // It forgets its tokens whenever that publication, where there is one, loads a base.
    explicit THttpGestionJetonconnexionUtilisateur(Ref<IPublication> APublication);
    ~THttpGestionJetonconnexionUtilisateur() override;

    void CreerJetonDepuisInfos(const TypeInfosJeton& AInfos, Chaine& AIdentification,
                               Chaine& AAuthentification) override;
    bool RecupererInfosJeton(TypeInfosJeton& AInfos, Cardinal& ANumero, const Chaine& AIdentification) override;
    Cardinal IdentUtilisateurJeton(Cardinal ANumero) const override;

    Chaine PageRedirection(VueChaine AIdentification, VueChaine AIdentifiantCadre,
                           VueChaine AEspace = u"enseignant") const override;
    Chaine GetAdresseServeur() const override { return FAdresseServeur; }
    void SetAdresseServeur(Chaine AAdresse) override { FAdresseServeur = std::move(AAdresse); }
    Chaine GetPort() const override { return FPort; }
    void SetPort(Chaine APort) override { FPort = std::move(APort); }

private:
    void SurBaseChargee(bool) { Vider(); }

    const Ref<IPublication> FPublication;
    Chaine FAdresseServeur;
    Chaine FPort;
};
