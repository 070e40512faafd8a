#pragma once
// The network settings can come from several places. Each gives one set; the sets are kept by name, and one of them counts.
#include <map>

#include "platform/Types.h"

enum TypeGenreSupport : Byte { GS_Fichier, GS_Registre, GS_LigneDeCommande };

class TParametresReseau {
public:
    explicit TParametresReseau(TypeGenreSupport ASupport) : Support(ASupport) {}
    virtual ~TParametresReseau() = default;
    TParametresReseau(const TParametresReseau&) = delete;

    virtual void Initialiser() {}
    virtual void Lire() = 0;
    virtual void Ecrire() = 0;
    // Gives the values to what they configure.
    virtual void Synchroniser() = 0;
    virtual bool Verifier() const { return true; }

    const TypeGenreSupport Support;
};

class TMultiParametresReseau {
public:
    // Under an empty name, or one that is taken, the set stays its caller's.
    void DefinirJeuParametres(const Chaine& ANom, std::unique_ptr<TParametresReseau>&& AParam);
    // Null for an unknown name. Case counts.
    TParametresReseau* GetJeuParametres(VueChaine ANom) const;

    // An unknown name changes nothing.
    void SetNomJeuCourant(VueChaine ANom);
    const Chaine& NomJeuCourant() const { return FNomJeuCourant; }
    TParametresReseau* Courants() const { return GetJeuParametres(FNomJeuCourant); }

    // Without a name, the current set.
    void Synchroniser(VueChaine ANom = {}) const;
    bool Verifier() const { return Courants() && Courants()->Verifier(); }

private:
    std::map<Chaine, std::unique_ptr<TParametresReseau>, std::less<>> FJeuxParametresReseau;
    Chaine FNomJeuCourant;
};
