#pragma once
// Changes the requests for rooms: who asks, who answers, and the course for which the room is wanted.
#include "foundation/values/TypesGraphiques.h"
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/values/bookings/Type_DemandeReservation.h"
#include "objects/values/establishment/Type_GenreCalendrier.h"
#include "serialisation/values/Domaine.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceDemandeReservation(M) \
    /* One request for each room; all share the course. The first one comes out. */ \
    M(void, CreerSansCourExistant, (TypeDemandeurDemandeReservation) AGenreDemandeur, \
      (Cardinal, NumeroEtGenre<TXiRessource, TXiCopieUtilisateur>("AGenreDemandeur")) ANumeroDemandeur, \
      (Integer) ADureeDemande, (const TypeDomaine&) ADomaineDemande, (Cardinal, Numero<TXiMatiere>) ANumeroMatiere, \
      (Cardinal, Numero<TXiSite>) ANumeroSite, (Cardinal, Numero<TXiCalendrier>) ANumeroCalendrier, \
      (TColor) ACouleurMatiere, (TypeGenreCalendrier) APeriodeCalendrier, \
      (Cardinal, Numero<TXiTypologieCours>) ANumeroTypologie, (Integer) AEffectif, (Integer) APlace, \
      (TypeEtatLorsDemande) AEtatLorsDemande, (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessource, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessourceProbleme, \
      (std::span<const Cardinal>, Numero<TXiSousFamille>) ATableauSousFamille, \
      (const Chaine&) ACommentaireDemandeur, (Cardinal&, Numero<TXiCours>) ANumeroCoursCree, \
      (Cardinal&, Numero<TXiDemandeReservation>) ANumeroCree) \
    /* The last one comes out. */ \
    M(void, CreerAvecCoursExistant, (TypeDemandeurDemandeReservation) AGenreDemandeur, \
      (Cardinal, NumeroEtGenre<TXiRessource, TXiCopieUtilisateur>("AGenreDemandeur")) ANumeroDemandeur, \
      (Cardinal, Numero<TXiCours>) ANumeroCours, (const TypeDomaine&) ADomaineDemande, \
      (Cardinal, Numero<TXiSite>) ANumeroSite, (Cardinal, Numero<TXiCalendrier>) ANumeroCalendrier, \
      (TypeGenreCalendrier) APeriodeCalendrier, (Cardinal) AEffectif, (TypeEtatLorsDemande) AEtatLorsDemande, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauSalle, \
      (std::span<const Cardinal>, Numero<TXiSousFamille>) ATableauSousFamille, \
      (const Chaine&) ACommentaireDemandeur, (Cardinal&, Numero<TXiDemandeReservation>) ANumeroCree) \
    M(Ref<IResultat>, CreerHistoriqueCours, (Integer) ADureeDemande, (Cardinal, Numero<TXiMatiere>) ANumeroMatiere, \
      (Cardinal, Numero<TXiTypologieCours>) ANumeroTypologie, (Integer) APlace, \
      (Cardinal&, Numero<TXiDemandeReservationHistoriqueCours>) ANumeroCree) \
    M(Ref<IResultat>, CreerRelationReservationHistoriqueCoursRessource, \
      (Cardinal, Numero<TXiDemandeReservationHistoriqueCours>) ANumeroDemandeReservationHistoriqueCours, \
      (Cardinal, Numero<TXiRessource>) ANumeroRessource, (const TypeDomaine&) ADomaineRessource, \
      (Cardinal&, Numero<TXiRelationDemandeReservationHistoriqueCoursRessource>) ANumeroCree) \
    M(Ref<IResultat>, AjouterDestinatairesTableau, \
      (std::span<const Cardinal>, Numero<TXiDemandeReservation>) ATableauDemandeReservation, \
      (std::span<const Cardinal>, Numero<TXiCopieUtilisateur>) ATableauCopieUtilisateur, \
      (std::span<const Cardinal>, Numero<TXiCopieGroupeUtilisateur>) ATableauCopieGroupeUtilisateur, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, SupprimerDestinatairesTableau, \
      (std::span<const Cardinal>, Numero<TXiDemandeReservation>) ATableauDemandeReservation, \
      (std::span<const Cardinal>, Numero<TXiCopieUtilisateur>) ATableauCopieUtilisateur, \
      (std::span<const Cardinal>, Numero<TXiCopieGroupeUtilisateur>) ATableauCopieGroupeUtilisateur, \
      (TypeOptionOperationTableau) AOption) \
    /* The answer. How many courses couldn't be deleted comes out. */ \
    M(Ref<IResultat>, ModifierEtatDemandeTableau, \
      (std::span<const Cardinal>, Numero<TXiDemandeReservation>) ATableauDemandeReservation, \
      (TypeEtatDemandeReservation) AEtatDemande, (Cardinal, Numero<TXiRessource>) ANumeroDemandeurProfesseur, \
      (Boolean) AAvecSupprDuCoursPourAnnulation, (Integer&) ANombreCoursProbleme, (Boolean) AOnForce, \
      (TypeOptionOperationTableau) AOption) \
    /* The rooms that each request named first. */ \
    M(Ref<IResultat>, CopierSallesDansCoursAssociePourTableau, \
      (std::span<const Cardinal>, Numero<TXiDemandeReservation>) ATableauDemandeReservation, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, SupprimerTableau, \
      (std::span<const Cardinal>, Numero<TXiDemandeReservation>) ATableauDemandeReservation, (Boolean) AOnforce, \
      (TypeOptionOperationTableau) AOption) \
    M(void, SupprimerDemandeReservationDestinataire, \
      (Cardinal, Numero<TXiRelationDemandeReservationDestinataire>) ANumeroRelationDemandeReservationDestinataire) \
    /* "<<CHAINEAREMPLACER>>" stands for the reason that the request has. */ \
    M(Ref<IResultat>, ModifierMotifTransfertTableau, \
      (std::span<const Cardinal>, Numero<TXiDemandeReservation>) ATableauDemandeReservation, \
      (const Chaine&) AMotifTransfert, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, AjouterSalleDansCoursAssocie, \
      (Cardinal, Numero<TXiDemandeReservation>) ANumeroDemandeReservation, \
      (Cardinal, Numero<TXiRessource>) ANumeroSalle, (const TypeDomaine&) ADomaine, (Boolean) AAffectationPartielle)
// clang-format on
INTERFACE_SERVICE(IServiceDemandeReservation, IInterface, "37171724-D6A3-4923-8BB5-2DC4B572ABD8")
