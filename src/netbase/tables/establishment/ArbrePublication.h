#pragma once
// The settings of the web site as a new planning has them: 1,639 nodes, of which three take their values from the base.
#include "foundation/containers/EnsembleTrie.h"
#include "foundation/product/TypeVersion.h"
#include "foundation/values/Type_HttpVariable.h"
#include "objects/values/web/Type_HttpRessourceInternet.h"

class TBaseXi;

struct NoeudPublication {
    Chaine Nom;
    Cardinal Indice = 0;
    TypeHttpVariable Type = TypeHttpCategorie;
    Chaine Valeur = {};
    bool Publie = true;
    std::vector<NoeudPublication> Enfants = {};

    static NoeudPublication DeEnsemble(Chaine ANom, const TypeEnsembleCardinal& AValeur);
};

// The kinds that have settings of their own.
inline constexpr TypeHttpRessourceInternet RessourcesPubliees[] = {
    RessourceInternetEnseignants, RessourceInternetDiplomes, RessourceInternetEtudiants, RessourceInternetSalles,
    RessourceInternetMatiere};

// The nodes at the root, in the order in which they are made. AVersionOrigine is the one that the base was read in.
std::vector<NoeudPublication> ArbrePublicationParDefaut(const TBaseXi& ABase, const TypeVersion& AVersionOrigine);
