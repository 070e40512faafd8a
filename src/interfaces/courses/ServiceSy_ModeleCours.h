#pragma once
// Changes the models from which new courses are made.
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/values/bookings/Type_Administre.h"
#include "objects/values/courses/Type_GenreFractionnement.h"
#include "objects/values/courses/Type_StatusExportationVindalor.h"
#include "objects/values/resources/Type_ProtectionAcces.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceModeleCours(M) \
    M(void, Creer, (const Chaine&) ANomModele, (Cardinal&, Numero<TXiModeleCours>) ANumeroCree) \
    M(void, ModifierNom, (Cardinal, Numero<TXiModeleCours>) ANumeroModeleCours, (const Chaine&) ANomModele) \
    M(void, ModifierProprietaire, (Cardinal, Numero<TXiModeleCours>) ANumeroModeleCours, \
      (Cardinal, Numero<TXiCopieUtilisateur>) ANumeroProprietaire) \
    M(Ref<IResultat>, ModifierProprietaireTableau, \
      (std::span<const Cardinal>, Numero<TXiModeleCours>) ATableauModelesCours, \
      (Cardinal, Numero<TXiCopieUtilisateur>) ANumeroProprietaire, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierTypologieCours, (Cardinal, Numero<TXiModeleCours>) ANumeroModeleCours, \
      (Cardinal, Numero<TXiTypologieCours>) ANumeroTypologie) \
    M(void, ModifierStatutExportVindalor, (Cardinal, Numero<TXiModeleCours>) ANumeroModeleCours, \
      (TypeStatusExportationVindalor) AStatut) \
    M(void, ModifierRespectDesPauses, (Cardinal, Numero<TXiModeleCours>) ANumeroModeleCours, \
      (Boolean) ARespectDesPauses) \
    M(void, ModifierPresenceObligatoire, (Cardinal, Numero<TXiModeleCours>) ANumeroModeleCours, \
      (Boolean) APresenceObligatoire) \
    M(void, ModifierPonderation, (Cardinal, Numero<TXiModeleCours>) ANumeroModeleCours, \
      (Cardinal, Numero<TXiPonderation>) ANumeroPonderation) \
    M(void, ModifierSiteCours, (Cardinal, Numero<TXiModeleCours>) ANumeroModeleCours, \
      (Cardinal, Numero<TXiSite>) ANumeroSite) \
    M(void, ModifierEffectif, (Cardinal, Numero<TXiModeleCours>) ANumeroModeleCours, (Cardinal) AEffectif) \
    M(void, ModifierRubriques, (Cardinal, Numero<TXiModeleCours>) ANumeroModeleCours, \
      (std::span<const Cardinal>, Numero<TXiSousFamille>) ASousFamilles, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierMemoCours, (Cardinal, Numero<TXiModeleCours>) ANumeroModeleCours, (const Chaine&) AMemo) \
    M(void, ModifierIndisposEtVoeux, (Cardinal, Numero<TXiModeleCours>) ANumeroModeleCours, \
      (std::span<const Integer>) APlacesIndispos, (std::span<const Integer>) APlacesVoeux) \
    /* A protected course also has limited access; limiting it takes the owners away. */ \
    M(void, ModifierProtectionCours, (Cardinal, Numero<TXiModeleCours>) ANumeroModeleCours, \
      (TypeProtectionAcces) AProtection) \
    M(void, AjouterAdministre, (Cardinal, Numero<TXiModeleCours>) ANumeroModeleCours, \
      (TypeGenreAdministre) AGenreAdministre, \
      (Cardinal, NumeroEtGenre<TXiCopieGroupeUtilisateur, TXiCopieUtilisateur>("AGenreAdministre")) ANumeroAdministre) \
    M(void, EnleverAdministre, (Cardinal, Numero<TXiModeleCours>) ANumeroModeleCours, \
      (TypeGenreAdministre) AGenreAdministre, \
      (Cardinal, NumeroEtGenre<TXiCopieGroupeUtilisateur, TXiCopieUtilisateur>("AGenreAdministre")) ANumeroAdministre) \
    M(void, ModifierAccesLimiteUtilProfil, (Cardinal, Numero<TXiModeleCours>) ANumeroModeleCours, \
      (Boolean) AAccesLimiteUtilProfil) \
    M(void, ModifierPlacement, (Cardinal, Numero<TXiModeleCours>) ANumeroModeleCours, (Boolean) ACoursMobile, \
      (TypeGenreFractionnement) AFractionnement) \
    M(void, Supprimer, (Cardinal, Numero<TXiModeleCours>) ANumeroModeleCours) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiModeleCours>) ATableauModelesCours, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceModeleCours, IInterface, "B86A02F0-B0EA-4196-9C67-0BDAC9446542")
