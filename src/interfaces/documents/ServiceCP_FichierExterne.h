#pragma once
// The files that are kept beside the base, with the articles that describe them. Paths are relative to the folder of a
// genre: one that leaves it, or a genre without a folder, is refused. Failures on the disk raise a TResultatFichierExterne.
//
// What a file held before its first change is kept aside, until RollBack brings it back or SupprimerRollBackInformations
// drops it.
#include "serialisation/containers/FluxSerialisable.h"
#include "transport/services/DeclarationService.h"

// Only this process calls it.
// clang-format off
#define METHODES_PROPRES_IServiceFichierExterne(M) \
    /* The article and the file; the article alone; the article of a file that is in place, if it is. */ \
    M(void, CreerFichier, (const Chaine&) ANomFichierRelatif, (Cardinal) AGenre, \
      (const Ref<TFluxSerialisable>&) AStream, (Cardinal&) ANumeroCree) \
    M(void, CreerEnregistrement, (const Chaine&) ANomFichierRelatif, (Cardinal) AGenre, (Int64) ATaille, \
      (const Chaine&) ACheckSum, (Cardinal&) ANumeroCree) \
    M(void, CreerEnregistrementFichier, (const Chaine&) ANomFichierRelatif, (Cardinal) AGenre, \
      (const Ref<TFluxSerialisable>&) AStream, (Cardinal&, Var) ANumeroCree) \
    M(void, ModifierNomFichier, (Cardinal) ANumeroFichierExterne, (const Chaine&) ANomFichierRelatif) \
    M(void, ModifierFichier, (Cardinal) ANumeroFichierExterne, (const Ref<TFluxSerialisable>&) AStream, \
      (Boolean) AFichierPhysiqueSeulement) \
    M(Boolean, ModifierEnregistrement, (Cardinal) ANumeroFichierExterne, (const Ref<TFluxSerialisable>&) AStream) \
    M(Boolean, RenommerFichierPhysique, (const Chaine&) AAncienFichierRelatif, \
      (const Chaine&) ANouveauFichierRelatif, (Cardinal) AGenre) \
    M(void, GestionFichierPhysiqueAbsent, (Cardinal) ANumeroFichierExterne) \
    /* The article and the file; the file alone; the article alone; the files that no article names. */ \
    M(void, SupprimerFichier, (Cardinal) ANumeroFichierExterne, (Boolean) AAccepteFichierPhysiqueAbsent) \
    M(Boolean, SupprimerFichierPhysique, (Cardinal) ANumeroFichierExterne) \
    M(void, SupprimerArticle, (Cardinal) ANumeroFichierExterne) \
    M(void, SupprimerFichiersObsoletes) \
    M(void, SupprimerRollBackInformations) \
    M(void, RollBack) \
    M(void, GetStreamFichier, (Cardinal) ANumeroFichierExterne, (Ref<TFluxSerialisable>&) AStream)
// clang-format on
INTERFACE_SERVICE(IServiceFichierExterne, IInterface, "44463C4F-FEC3-44CD-BB37-4CEAABCFACB1")

// clang-format off
#define METHODES_PROPRES_IServiceFichierExterneServeur(M) \
    M(void, GetStreamFichierServeur, (Cardinal, Numero<TXiFichierExterne>) ANumeroFichierExterne, \
      (Ref<TFluxSerialisable>&) AStream)
// clang-format on
INTERFACE_SERVICE(IServiceFichierExterneServeur, IInterface, "586DBC57-E330-4A76-963C-0C97EF92B4DD")
