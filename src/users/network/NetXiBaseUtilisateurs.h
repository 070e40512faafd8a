#pragma once
// The network tables of the user base, whose layouts follow the version of the data that are read.
#include "netbase/engine/NetBase.h"

// The names of its data items.
constexpr const char* NomNetLiveEdu = "LiveEdu";
constexpr const char* NomNetProfilServeur = "ProfilServeur";
constexpr const char* NomNetUtilisateur = "Utilisateur";
constexpr const char* NomNetGroupeUtilisateurs = "GroupeUtilisateurs";
constexpr const char* NomNetAffectationUtilisateur = "AffectationUtilisateur";

void CreerNetTablesUtilisateurs(TNetBase& ANetBase);

// The state block of one of these tables: a mark and the number of its articles. Reading raises when either differs.
// That of the profiles goes on with an entry for each (NetBaseUtilisateurs.h).
void EcrireEtat(const TXi_& ATable, IFormatter& AFormatter);
void LireEtat(const TXi_& ATable, IFormatter& AFormatter);
