#pragma once
// What a group, a user and the connected user may do. Nothing is kept between two questions, and none raises. While the
// planning runs its orders in place, for a simulation, a group may do everything.
#include "users/rights/Type_DroitGroupeUtilisateurs.h"
#include "users/tables/TableUTI_Utilisateur.h"

// No right at all for a group that doesn't exist.
TypeDroitsGroupeUtilisateurs LireDroitsGroupeUtilisateurs(Cardinal ANumeroGroupe);

// On the current server profile. These are for the server's own login, which has the administration mask when it has no
// group: the rights of somebody who comes from the web are those of his group, above.
TypeDroitsGroupeUtilisateurs DroitsUtilisateur(const TypeUtilisateur& AUtilisateur);
TypeDroitsGroupeUtilisateurs DroitsUtilisateurConnecte();
TypeGenreAutorisation GenreAutorisationUtilisateurConnecte();

// One right of the connected user: DroitCreerMatiere(), DroitModifierCours() and so on.
#define SANS_ACCESSEUR(Nom, Numero)
#define DECLARER_ACCESSEUR(Nom, Numero) bool Droit##Nom();
DROITS_GROUPE_UTILISATEURS(SANS_ACCESSEUR, DECLARER_ACCESSEUR)
#undef DECLARER_ACCESSEUR

// Changes, which go to the server side and wait for its answer. They answer false when it refuses or can't be reached.
bool CreerGroupeUtilisateurs(const Chaine& ANom, TypeGenreAutorisation AGenre, const Octets& ADroits,
                             const Octets& ADroitsTarvel, Cardinal& ANumeroGroupe);
bool RenommerGroupeUtilisateurs(Cardinal ANumeroGroupe, const Chaine& ANom);
bool ModifierDeconnexionGroupeUtilisateurs(Cardinal ANumeroGroupe, bool ADeconnexionAuto, Cardinal ASecondes);
// Its users may go with it, but for the protected ones.
bool SupprimerGroupeUtilisateurs(Cardinal ANumeroGroupe, bool AAvecUtilisateurs);

// These send nothing, and answer false, for an administration group, for none, and when nothing would change.
bool ModifierDroitsGroupeUtilisateurs(Cardinal ANumeroGroupe, const TypeDroitsGroupeUtilisateurs& ADroits);
bool ModifierTableauDroitsGroupeUtilisateurs(Cardinal ANumeroGroupe, const Octets& ADroits);
bool ModifierGenreGroupeUtilisateurs(Cardinal ANumeroGroupe, TypeGenreAutorisation AGenre);
