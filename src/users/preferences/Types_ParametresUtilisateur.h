/*
 * Declares enumerations for settings, with no logic of its own. Some of them name a single value,
 * others up to four. Two also serve as the elements of a set, so that a setting of such a type can
 * hold several choices at once, or none.
 */
#pragma once
// The choices that preferences offer in the product's other programs. This server acts on none of them: it carries them.
#include "users/preferences/FluxPreferences.h"

ENUMERATION_OUVERTE(TypeAffichageDestinataireDemandeReservation, add_Toutes)
ENUMERATION_OUVERTE(TypeAffichageRealiseSemaineConcernee, SemaineCourante)
ENUMERATION_OUVERTE(TypeChoixSaisieVoeuxIndispo, svi_EnGrille)
ENUMERATION_OUVERTE(TypeConfirmationSuppressionCours, CSC_Entier)
ENUMERATION_OUVERTE(TypeFamilleServiceProf, SansFamille)
ENUMERATION_OUVERTE(TypeGenreAffichageVolumeRestant, VolumeRestantProgramme)
ENUMERATION_OUVERTE(TypeNomenclatureFichierPhoto, Ph_NomPrenoms, Ph_PrenomsNom)
ENUMERATION_OUVERTE(TypeParametreCoursAAfficherRessourceLiee, carl_ClasseAvecParties, carl_GroupeAvecComposantes,
                    carl_PartiesAvecClasse, carl_PartiesAvecPartieLiee)
ENUMERATION_OUVERTE(TypeParametreCreationAutoTDOpt, PrefixeParCodePromo, PrefixeParNomPartition, HorsDecomptesHoraires)
ENUMERATION_OUVERTE(TypeParametreGenreAffichageRessourceEleve, ElevesDeClasse)
ENUMERATION_OUVERTE(TypeSelectionProfAffichageOccupation, SPAO_PondereeAnnuelle, SPAO_NonPondereeAnnuelle,
                    SPAO_NonPondereePeriode)

using TypeCoursAAfficherRessourceLiee = Ensemble<TypeParametreCoursAAfficherRessourceLiee>;
using TypeParametresCreationAutoTDOpt = Ensemble<TypeParametreCreationAutoTDOpt>;
