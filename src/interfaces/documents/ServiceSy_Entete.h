#pragma once
// Changes the letterheads. The methods that all the maker's products share come first, then those of this one.
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/tables/documents/TableSy_Entete.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceEnteteCP(M) \
    M(void, Creer, (const Chaine&) ALibelle, (Cardinal&, Numero<TXiEntete>) ANumeroCree) \
    M(void, ModifierLibelle, (Cardinal, Numero<TXiEntete>) ANumeroEntete, (const Chaine&) ALibelle) \
    M(void, ModifierAfficherLeLogo, (Cardinal, Numero<TXiEntete>) ANumeroEntete, (Boolean) AAfficherLeLogo) \
    M(void, ModifierTailleR, (Cardinal, Numero<TXiEntete>) ANumeroEntete, (Cardinal) ATailleR) \
    M(void, ModifierTailleB, (Cardinal, Numero<TXiEntete>) ANumeroEntete, (Cardinal) ATailleB) \
    M(void, ModifierAfficherLeTexte, (Cardinal, Numero<TXiEntete>) ANumeroEntete, (Boolean) AAfficherLeTexte) \
    M(void, ModifierProportions, (Cardinal, Numero<TXiEntete>) ANumeroEntete, (Boolean) AProportions) \
    M(void, ModifierAffichageADroite, (Cardinal, Numero<TXiEntete>) ANumeroEntete, (Boolean) AAffichageADroite) \
    M(void, ModifierAffichageCadre, (Cardinal, Numero<TXiEntete>) ANumeroEntete, (Boolean) AAffichageCadre) \
    /* An index counts from 1. Outside its range nothing changes. */ \
    M(void, ModifierTexte, (Cardinal, Numero<TXiEntete>) ANumeroEntete, (Cardinal) AIndex, (const Chaine&) ATexte) \
    M(void, ModifierAutorisationTexte, (Cardinal, Numero<TXiEntete>) ANumeroEntete, (Cardinal) AIndex, \
      (Boolean) AAutorisationTexte) \
    M(void, ModifierPolice, (Cardinal, Numero<TXiEntete>) ANumeroEntete, (Cardinal) AIndex, (const Chaine&) APolice) \
    M(void, ModifierHeight, (Cardinal, Numero<TXiEntete>) ANumeroEntete, (Cardinal) AIndex, (Word) AHeight) \
    M(void, ModifierStyle, (Cardinal, Numero<TXiEntete>) ANumeroEntete, (Cardinal) AIndex, (Word) AStyle) \
    M(void, ModifierCouleur, (Cardinal, Numero<TXiEntete>) ANumeroEntete, (Cardinal) AIndex, (Integer) ACouleur) \
    M(void, ModifierAlignementTexte, (Cardinal, Numero<TXiEntete>) ANumeroEntete, \
      (TypeAlignementTexte) AAlignementTexte) \
    M(void, ModifierLogo, (Cardinal, Numero<TXiEntete>) ANumeroEntete, (const Octets&) ALogo) \
    M(void, SupprimerLogo, (Cardinal, Numero<TXiEntete>) ANumeroEntete) \
    M(void, _Supprimer, (Cardinal, Numero<TXiEntete>) ANumeroEntete) \
    M(Ref<IResultat>, _SupprimerTableau, (std::span<const Cardinal>, Numero<TXiEntete>) ATableauEntetes, \
      (TypeOptionOperationTableau) AOption) \
    M(void, CreerSurModele, (TypeEnteteCP&, Var, Article<TXiEntete>) AEntete, \
      (Cardinal&, Numero<TXiEntete>) ANumeroCree) \
    M(void, ModifierSurModele, (Cardinal, Numero<TXiEntete>) ANumeroEntete, \
      (TypeEnteteCP&, Var, Article<TXiEntete>) AEntete)
// clang-format on
INTERFACE_SERVICE(IServiceEnteteCP, IInterface, "A96F5354-8DD4-426F-B87C-6CF60A337002")

// clang-format off
#define METHODES_PROPRES_IServiceEntete(M) \
    M(void, Supprimer, (Cardinal, Numero<TXiEntete>) ANumeroEntete) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiEntete>) ATableauEntetes, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceEntete, IServiceEnteteCP, "2B3E4AD7-6716-4BB4-910B-E07320A3D785")
