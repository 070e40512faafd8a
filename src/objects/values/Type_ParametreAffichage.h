#pragma once
// What the label of a person, a resource or a subject shows. Preferences and web settings keep the ranks.
#include "foundation/objects/Description.h"

ENUMERATION(TypeParametreAffichage, PAI_Couleur, PAI_Civilite, PAI_Code, PAI_LibelleLong, PAI_Nom, PAI_Prenom, PAI_Site,
            PAI_Partition, PAI_Diplome, PAI_CodeTDOpt, PAI_NomTDOpt, PAI_LibelleLongTDOpt, PAI_CouleurTDOpt,
            PAI_CouleurDiplome, PAI_CodeDiplome, PAI_NomDiplome, PAI_LibelleLongDiplome, PAI_InitialeDuPrenom,
            PAI_PrenomComplet, PAI_EnMajuscule, PAI_GroupeSalle, PAI_SansChevrons, PAI_SansValeurParDefaut)
using TypeParametresAffichage = Ensemble<TypeParametreAffichage>;
