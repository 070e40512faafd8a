#pragma once
// Changes what curricula and modules teach: their subjects, the labels that optional subjects share, and the hours of
// each type of course.
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/values/curricula/Type_GenreApport.h"
#include "objects/values/curricula/Type_NatureApport.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceMatiereCursus(M) \
    M(void, CreerLibelle, (const Chaine&) ALibelle, (Double) AECTS, \
      (Cardinal&, Numero<TXiLibelleMatiereCursus>) ANumeroCree) \
    M(void, CreerPourLElementDuGenre, (Cardinal, Numero<TXiMatiere>) ANumeroMatiere, (TypeGenreApport) AGenre, \
      (Cardinal, Element("AGenre")) ANumeroElement, (TypeNatureApport) ANature, (Double) AECTS, \
      (Cardinal, Numero<TXiLibelleMatiereCursus>) ANumeroLibelle, (Cardinal&, Numero<TXiMatiereCursus>) ANumeroCree) \
    M(Ref<IResultat>, AjouterMatieresPourElementsDuGenre, \
      (std::span<const Cardinal>, Numero<TXiMatiere>) ATableauMatieres, (TypeGenreApport) AGenre, \
      (std::span<const Cardinal>, Element("AGenre")) ATableauElements, (TypeNatureApport) ANature, \
      (const Chaine&) ALibelle, (Double) AECTS, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, ModifierMatieresDesLibelles, \
      (std::span<const Cardinal>, Numero<TXiMatiere>) ATableauMatieresAjoutees, \
      (std::span<const Cardinal>, Numero<TXiMatiere>) ATableauMatieresEnlevees, (TypeGenreApport) AGenre, \
      (std::span<const Cardinal>, Numero<TXiLibelleMatiereCursus>) ATableauLibelles, \
      (TypeOptionOperationTableau) AOption) \
    M(void, DupliquerLesMatieresDeLElementDuGenre, (Cardinal, Element("AGenre")) ANumeroElementADupliquer, \
      (TypeGenreApport) AGenre, (Cardinal, Element("AGenre")) ANouvelElement) \
    M(void, ModifierNatureEtECTS, (Cardinal, Numero<TXiMatiereCursus>) ANumeroMatiereCursus, \
      (TypeNatureApport) ANature, (Double) AECTS) \
    /* A duration of 0 deletes it. */ \
    M(void, ModifierQuotite, (Cardinal, Numero<TXiMatiereCursus>) ANumeroMatiereCursus, \
      (Cardinal, Numero<TXiTypologieCours>) ANumeroType, (Integer) ADuree, \
      (Cardinal&, Numero<TXiApportCursus>) ANumeroCree) \
    M(Ref<IResultat>, ModifierQuotitesPourTableau, \
      (std::span<const Cardinal>, Numero<TXiMatiereCursus>) ATableauMatieresCursus, \
      (Cardinal, Numero<TXiTypologieCours>) ANumeroType, (Integer) ADuree, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, ModifierTableauLibelles, \
      (std::span<const Cardinal>, Numero<TXiLibelleMatiereCursus>) ATableauLibelles, (const Chaine&) ALibelle, \
      (TypeGenreApport) AGenreApport, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, ModifierNaturePourTableau, \
      (std::span<const Cardinal>, Numero<TXiMatiereCursus>) ATableauMatieresCursus, (TypeNatureApport) ANature, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, ModifierECTSPourTableau, \
      (std::span<const Cardinal>, Numero<TXiMatiereCursus>) ATableauMatieresCursus, (Double) AECTS, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, ModifierECTSPourTableauLibelles, \
      (std::span<const Cardinal>, Numero<TXiLibelleMatiereCursus>) ATableauLibelles, (Double) AECTS, \
      (TypeOptionOperationTableau) AOption) \
    /* A label goes with its last subject. */ \
    M(void, Supprimer, (Cardinal, Numero<TXiMatiereCursus>) ANumeroMatiereCursus) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiMatiereCursus>) ATableauMatieresCursus, \
      (TypeOptionOperationTableau) AOption) \
    M(void, SupprimerMatieresPourTableau, \
      (std::span<const Cardinal>, Numero<TXiMatiereCursus>) ATableauMatieresCursus, \
      (std::span<const Cardinal>, Numero<TXiLibelleMatiereCursus>) ATableauLibelles, (Integer&) ANombreEchecs, \
      (TypeOptionOperationTableau) AOption) \
    M(void, SupprimerApportsDeLElementDuGenre, (TypeGenreApport) AGenre, (Cardinal, Element("AGenre")) ANumeroElement, \
      (TypeOptionOperationTableau) AOption) \
    M(void, SupprimerApportDeLElementDuGenreEtMatiere, (Cardinal, Element("AGenre")) ANumeroElement, \
      (TypeGenreApport) AGenre, (Cardinal, Numero<TXiMatiere>) ANumeroMatiere) \
    M(Ref<IResultat>, SupprimerApportsDeLElementDuGenreEtTableauMatieres, \
      (std::span<const Cardinal>, Numero<TXiMatiere>) ATableauMatieres, (Cardinal, Element("AGenre")) ANumeroElement, \
      (TypeGenreApport) AGenre, (TypeOptionOperationTableau) AOption) \
    M(void, EnleverApportCursus, (Cardinal, Numero<TXiApportCursus>) ANumeroApportCursus) \
    M(Ref<IResultat>, EnleverTableauApportsCursus, \
      (std::span<const Cardinal>, Numero<TXiApportCursus>) ATableauApportsCursus, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceMatiereCursus, IInterface, "87748C19-B65E-4845-B5BA-5BBD18251124")
