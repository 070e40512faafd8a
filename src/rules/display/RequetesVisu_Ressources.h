#pragma once
// The texts of resources other than teachers. A label that stays empty falls back to the name, unless
// PAI_SansValeurParDefaut is given.
#include "foundation/values/TypesGraphiques.h"
#include "objects/values/Type_ParametreAffichage.h"
#include "rules/RequetesXi.h"

class TRequetesVisuRessources : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    Chaine NomRessource(Cardinal ARessource) const;
    // Whether a list shows one of its components; with the flag a class is judged by its partitions instead.
    bool ComposanteExtraite(Cardinal ARessource, bool AAvecPartitions, const TypeEnsembleCardinal& APartitions) const;
    // "J.-P." for "jean-pierre marie".
    static Chaine InitialesDuPrenom(VueChaine APrenom);
};

class TRequetesVisuClasse : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    // Of a class or a part: "<L1> <TD> A1", or "<>A1" with nothing in front.
    Chaine LibelleClasseSansCouleur(Cardinal ARessource, TypeParametresAffichage AParametres,
                                    VueChaine ASeparateur) const;

    // Only other programs of the product need what follows.

    // A colour that doesn't apply stays as it is.
    Chaine LibelleClasse(Cardinal ARessource, TypeParametresAffichage AParametres, TColor& ACouleurClasse,
                         TColor& ACouleurPartie, VueChaine ASeparateur) const;

private:
    Chaine TexteClasse(Cardinal AClasse, TypeParametresAffichage AParametres, VueChaine ASeparateur) const;
    Chaine TextePartie(Cardinal APartie, TypeParametresAffichage AParametres, VueChaine ASeparateur) const;
    VueChaine NomComplet(Cardinal ARessource) const;
};

class TRequetesVisuGroupe : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    // "[G1 - Amphi]"
    Chaine LibelleGroupe(Cardinal AGroupe, TypeParametresAffichage AParametres, VueChaine ASeparateur) const;
};

class TRequetesVisuSalle : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    // With its group, "<LB>L1 - <Labos>Labo 1".
    Chaine LibelleSalle(Cardinal ASalle, TypeParametresAffichage AParametres, VueChaine ASeparateur) const;
};
