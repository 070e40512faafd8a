#pragma once
// Changes the staff who reach the web spaces without being teachers: caretakers, with the rooms that they look after, and
// copies of users.
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/values/staff/Type_GenrePersonnel.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServicePersonnel(M) \
    M(void, Creer, (const Chaine&) ANom, (const Chaine&) APrenoms, (Cardinal&, Numero<TXiPersonnel>) ANumeroCree) \
    M(void, Supprimer, (Cardinal, Numero<TXiPersonnel>) ANumeroPersonnel) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiPersonnel>) ATableauPersonnels, \
      (TypeOptionOperationTableau) AOption) \
    M(void, ModifierCivilite, (Cardinal, Numero<TXiPersonnel>) ANumeroPersonnel, \
      (Cardinal, Numero<TXiCivilite>) ANumeroCivilite) \
    M(void, ModifierNom, (Cardinal, Numero<TXiPersonnel>) ANumeroPersonnel, (const Chaine&) ANom) \
    M(void, ModifierPrenoms, (Cardinal, Numero<TXiPersonnel>) ANumeroPersonnel, (const Chaine&) APrenoms) \
    M(void, ModifierEmail, (Cardinal, Numero<TXiPersonnel>) ANumeroPersonnel, (const Chaine&) AEmail) \
    M(void, ModifierTelephoneFixe, (Cardinal, Numero<TXiPersonnel>) ANumeroPersonnel, (const Chaine&) ATelephoneFixe) \
    M(void, ModifierTelephonePortableIndicatif, (Cardinal, Numero<TXiPersonnel>) ANumeroPersonnel, \
      (const Chaine&) ATelephonePortableIndicatif) \
    M(void, ModifierTelephonePortableNumero, (Cardinal, Numero<TXiPersonnel>) ANumeroPersonnel, \
      (const Chaine&) ATelephonePortableNumero) \
    M(void, ModifierIdentifiantConnexion, (Cardinal, Numero<TXiPersonnel>) ANumeroPersonnel, \
      (const Chaine&) AIdentifiant) \
    M(void, ModifierMotDePasse, (Cardinal, Numero<TXiPersonnel>) ANumeroPersonnel, (const Chaine&) AMotDePasse) \
    M(Ref<IResultat>, ModifierMotDePasseDuTableau, \
      (std::span<const Cardinal>, Numero<TXiPersonnel>) ATableauPersonnels, (const Chaine&) AMotDePasse, \
      (TypeOptionOperationTableau) AOption) \
    M(void, ModifierEspaceDirevIri, (Cardinal, Numero<TXiPersonnel>) ANumeroPersonnel, \
      (TypeEspaceDirevIri) AEspaceDirevIri) \
    M(Ref<IResultat>, ModifierEspaceDirevIriDuTableau, \
      (std::span<const Cardinal>, Numero<TXiPersonnel>) ATableauPersonnels, (TypeEspaceDirevIri) AEspaceDirevIri, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, GenererAutomatiquementMotDePasseTableau, \
      (std::span<const Cardinal>, Numero<TXiPersonnel>) ATableau, (Integer) ANbCaracteres, \
      (TypeOptionOperationTableau) AOption) \
    M(void, AssocierLesSalles, (Cardinal, Numero<TXiPersonnel>) ANumeroPersonnel, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauSalle) \
    M(void, AssocierLesSallesPourTableau, (std::span<const Cardinal>, Numero<TXiPersonnel>) ATableauLogisticiens, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauSalle, (TypeOptionOperationTableau) AOption) \
    M(void, EnleverLesSallesAssociees, (Cardinal, Numero<TXiPersonnel>) ANumeroPersonnel, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauSalle) \
    M(void, EnleverLesSallesAssocieesPourTableau, \
      (std::span<const Cardinal>, Numero<TXiPersonnel>) ATableauLogisticiens, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauSalle, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierIdentifiantCAS, (Cardinal, Numero<TXiPersonnel>) ANumeroPersonnel, \
      (const Chaine&) AIdentifiantCAS) \
    M(Ref<IResultat>, EffacerIdentifiantCASTableau, (std::span<const Cardinal>, Numero<TXiPersonnel>) ATableau, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServicePersonnel, IInterface, "0EFB5631-7A9D-4D5D-A7D0-9B756F92D623")
