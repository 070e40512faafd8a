#pragma once
// A value for each week of the year. The operations that take a domain touch its weeks only.
#include "serialisation/values/Domaine.h"

struct TypeFixedArrayOfValeurHebdomadaire {
    std::array<Integer, TypeDomaine::DerniereSemaineAnnee> FValeurs = {};

    // Both raise ERangeError outside the weeks 1 to 52.
    Integer GetValeur(Cardinal ASemaine) const;
    void SetValeur(Cardinal ASemaine, Integer AValeur);

    void Remplir(Integer AValeur, TypeDomaine ADomaineFiltre);  // the other weeks become 0
    void Vider() { FValeurs = {}; }
    void Copier(const TypeFixedArrayOfValeurHebdomadaire& ATableau) { *this = ATableau; }
    void Ajouter(const TypeFixedArrayOfValeurHebdomadaire& ATableau, TypeDomaine ADomaineFiltre);
    void Soustraire(const TypeFixedArrayOfValeurHebdomadaire& ATableau, TypeDomaine ADomaineFiltre);

    Integer Cumuler(TypeDomaine ADomaineFiltre) const;
    TypeDomaine DomaineValeursPositives(TypeDomaine ADomaineFiltre) const;
    Integer ValeurMinimale() const { return std::ranges::min(FValeurs); }
    Integer ValeurMaximale() const { return std::max(std::ranges::max(FValeurs), 0); }  // never negative

    bool operator==(const TypeFixedArrayOfValeurHebdomadaire&) const = default;
};
DECRIRE(TypeFixedArrayOfValeurHebdomadaire, FValeurs)
