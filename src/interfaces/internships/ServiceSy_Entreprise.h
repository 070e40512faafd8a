#pragma once
// Changes the companies that host internships, each with a contact. When one goes, letters and SMS forget its contact.
#include "interfaces/results/ResultatOperationTableau.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceEntreprise(M) \
    M(void, Creer, (const Chaine&) ANom, (Cardinal&, Numero<TXiEntreprise>) ANumeroCree) \
    M(void, Supprimer, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiEntreprise>) ATableauEntreprises, \
      (TypeOptionOperationTableau) AOption) \
    M(void, ModifierNom, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, (const Chaine&) ANom) \
    M(void, ModifierAdresse1, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, (const Chaine&) AAdresse) \
    M(void, ModifierAdresse2, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, (const Chaine&) AAdresse) \
    M(void, ModifierAdresse3, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, (const Chaine&) AAdresse) \
    M(void, ModifierAdresse4, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, (const Chaine&) AAdresse) \
    M(void, ModifierCodePostal, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, (const Chaine&) ACodePostal) \
    M(void, ModifierVille, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, (Cardinal, Numero<TXiLieu>) AVille) \
    M(void, ModifierPays, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, \
      (Cardinal, Numero<TXiPays>) ANumeroPays) \
    M(void, ModifierProvince, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, \
      (Cardinal, Numero<TXiProvince>) ANumeroProvince) \
    M(void, ModifierTelephoneFixe, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, (const Chaine&) ATelephone) \
    M(void, ModifierTelephonePortableIndicatif, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, \
      (const Chaine&) AIndicatif) \
    M(void, ModifierTelephonePortableNumero, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, \
      (const Chaine&) ANumero) \
    M(void, ModifierFax, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, (const Chaine&) AFax) \
    M(void, ModifierActivite, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, \
      (Cardinal, Numero<TXiActiviteEntreprise>) ANumeroActivite) \
    M(void, ModifierAPE, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, (const Chaine&) AAPE) \
    M(void, ModifierCiviliteResponsable, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, \
      (Cardinal, Numero<TXiCivilite>) ANumeroCiviliteResponsable) \
    M(void, ModifierNomResponsable, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, (const Chaine&) ANom) \
    M(void, ModifierPrenomsResponsable, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, (const Chaine&) APrenoms) \
    M(void, ModifierFonctionResponsable, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, \
      (Cardinal, Numero<TXiFonctionDansEntreprise>) ANumeroFonctionResponsable) \
    M(void, ModifierEmailResponsable, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, (const Chaine&) AEmail) \
    M(void, ModifierTelephoneFixeResponsable, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, \
      (const Chaine&) ATelephone) \
    M(void, ModifierTelephonePortableIndicatifResponsable, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, \
      (const Chaine&) AIndicatif) \
    M(void, ModifierTelephonePortableNumeroResponsable, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, \
      (const Chaine&) ANumero) \
    M(void, ModifierFaxResponsable, (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, (const Chaine&) AFax)
// clang-format on
INTERFACE_SERVICE(IServiceEntreprise, IInterface, "3211DB19-9C77-4213-9246-52F2CF091A7B")
