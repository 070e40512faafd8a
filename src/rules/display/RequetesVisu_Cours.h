#pragma once
// The texts of what describes a course: its subject, its type, its families, its cancellations.
#include "foundation/values/TypesGraphiques.h"
#include "objects/values/Type_ParametreAffichage.h"
#include "platform/text/Texte.h"
#include "rules/RequetesXi.h"

// Compared by the name alone, ignoring case.
struct TypeNomEtCouleur {
    Chaine Nom;
    TColor Couleur = 0;

    bool operator==(const TypeNomEtCouleur& AAutre) const { return !ComparerSansCasse(Nom, AAutre.Nom); }
    bool operator<(const TypeNomEtCouleur& AAutre) const { return ComparerSansCasse(Nom, AAutre.Nom) < 0; }
};

class TRequetesVisuMatiere : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    // White for a subject that doesn't exist.
    Chaine LibelleMatiere(Cardinal AMatiere, TypeParametresAffichage AParametres, TColor& ACouleur,
                          VueChaine ASeparateur) const;
    Chaine LibelleMatiereSansCouleur(Cardinal AMatiere, TypeParametresAffichage AParametres,
                                     VueChaine ASeparateur) const;
};

class TRequetesVisuTypologieCours : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    // With the flag, the type "Aucun" has an empty text.
    Chaine LibelleTypologie(Cardinal ATypologie, bool ASansValeurParDefaut) const;
};

class TRequetesVisuAnnulationCours : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    Chaine LibelleTypologieDeLAnnulation(Cardinal AAnnulation) const;
    Chaine LibelleMotifAnnulation(Cardinal AAnnulation) const;
};

// Only other programs of the product need what follows.
class TRequetesVisuFamille : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    Chaine NomFamille(Cardinal AFamille) const;
    Chaine NomSousFamille(Cardinal ASousFamille) const;
};
