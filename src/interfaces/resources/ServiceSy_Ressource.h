/*
 * Declares, through one macro list, the service that creates, changes, links and deletes
 * resources, and that the teacher, room and tutorial group services extend. Each row gives a
 * return type, a name and the parameters, where a Numero mark tells which table a plain Cardinal
 * numbers. Many changes come twice: for one resource, and for a span of them with an option, which
 * returns a Ref<IResultat>. The number of a created row, where it is given, comes back through a
 * reference. The free function at the end wraps SupprimerTableau, for callers that want a yes or
 * no and perhaps the numbers that failed.
 */
#pragma once
// Changes the resources of every genre: teachers, groups, classes, their parts and rooms.
#include "foundation/containers/EnsembleTrie.h"
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/values/resources/Type_GenreDisponibilite.h"
#include "transport/services/DeclarationService.h"

// The tables that the marks name, for the descriptions of the services that extend this one.
struct TXiCalendrier;
// The user groups that a protection names. AjouterProtectionsAuTableau, EnleverProtections and
// EnleverProtectionsAuTableau take them as one span and the users as a second, right after it.
// Both spans have the same C++ type, as do the resources that come first in the two table forms,
// so only the order of the arguments tells them apart: a swap compiles and passes a group's number
// off as a user's.
struct TXiCopieGroupeUtilisateur;
// The users, taken in two ways. The protection methods want a span of them beside the groups,
// while ModifierAccesLimite, ModifierProprio and their table forms want a single number.
// ModifierAccesLimite pairs that number with a TypeProtectionAcces, ModifierProprio has it alone
// after the resource: the limit and the owner are set by separate calls, and neither call carries
// a value for the other.
struct TXiCopieUtilisateur;
// The labels of a class. AjouterLibelleClasse gives the number of the label in ANumeroCree, but
// EffacerLibelleClasse takes the number of the resource. Whoever erases a label therefore needs no
// label number, and passing the one got on creation would compile, since both are Cardinals, and
// would point at another resource or at none.
struct TXiLibelleClasse;
// The links between two resources. AjouterLien gives the number of the new link, while
// AjouterLiensAvecTableau, which links a span of resources to a single one, gives only a count in
// ANbLiensCrees. Links are removed by their ends, not by their own number: both ends for
// SupprimerLien, a span and one end for SupprimerLiensAvecTableau, one end for
// SupprimerTousLesLiens. All three ask for AMemeObligatoire, so the caller has to decide about
// obligatory links at each removal.
struct TXiLiensPartie;
// The subjects. AjouterMatiere, ModifierMatierePerso and their table forms take two of them,
// ANumeroMatiere and then ANumeroMatierePerso, with the same type and the same mark, so nothing
// but the order shows which is which. The modifying methods have them side by side; AjouterMatiere
// puts the genre and the number of the new relation between them, its table form the genre alone.
// The genre also moves: it follows the subject in AjouterMatiere but precedes it in
// EnleverMatiere.
struct TXiMatiere;
// The partitions. CreerRessource and Dupliquer take one and give one number back,
// CreationAutomatiqueTDOptions takes a span and fills an array with the numbers, and
// AjouterPartitionsAuTableau takes a span of resources and one of partitions but gives no numbers.
// CreerRessource has one signature for all genres, so a partition is an argument even for a
// teacher. The Creer of each extending service asks for less: the one for tutorial groups keeps
// the partition, those for teachers and rooms have none.
struct TXiPartition;
// The protections, as rows with a number of their own. SupprimerProtection is the one method of
// the list that takes that number, and it takes no resource with it, so a resource's number given
// there would be read as a protection's. The other removals start from the resource:
// EnleverProtections with the groups and users concerned, EnleverToutesLesProtections with the
// resource and an option. AjouterProtectionsAuTableau doesn't give the numbers of what it adds.
struct TXiProtectionRessource;
// The relation between a resource and a subject. AjouterMatiere gives its number in
// ANumeroRelationCreee, which isn't the last parameter: ANumeroMatierePerso follows it, whereas
// the other numbers of created rows end their parameter lists. The table form gives no relation
// numbers. EnleverMatiere doesn't need one either, as it takes the resource, the genre and the
// subject instead.
struct TXiRelationRessourceMatiere;
// The relation between two resources, kept apart from the links above, with its own pair of
// methods. CreerRelationRessources gives the number of the new relation, but
// SupprimerRelationsEntreLesRessources takes the two resources, so a caller can't use that number
// here to remove one relation alone. It returns void and has no output parameter, so it doesn't
// tell how many relations went.
struct TXiRelationRessources;

// Done; partly done; refused, since it is protected against the user; refused for another reason.
ENUMERATION(TypeResultatModificationDisponibilite, RMI_OK, RMI_Partielle, RMI_Protege, RMI_Erreur)

// clang-format off
#define METHODES_PROPRES_IServiceRessource(M) \
    M(void, CreerRessource, (TypeGenreRessource) AGenre, (const Chaine&) ACode, (const Chaine&) ANom, \
      (const Chaine&) APrenom, (Cardinal, Numero<TXiPartition>) ANumeroPartition, (Boolean) ACreerRelationsTDs, \
      (Integer) AEffectif, (Integer) AApportAnnuel, (Cardinal&, Numero<TXiRessource>) ANumeroCree) \
    M(void, Dupliquer, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (Cardinal, Numero<TXiPartition>) ANumeroPartition, (Cardinal&, Numero<TXiRessource>) ANumeroCree) \
    M(Ref<IResultat>, CreationAutomatiqueTDOptions, (Boolean) AAvecCodePromo, (Boolean) AAvecNomPromo, \
      (Boolean) AAvecNomPartition, (Boolean) AHorsDecomptesHoraires, (const Chaine&) AModeLeCode, \
      (const Chaine&) AModeLeNom, (Integer) ANombreACreer, \
      (std::span<const Cardinal>, Numero<TXiPartition>) ATableauPartitions, (Boolean) ACreerTD, \
      (Integer) ATailleMaxDiplEtPart, (TypeOptionOperationTableau) AOption, \
      (TableauCardinal&, Numero<TXiRessource>) ATableauResultat) \
    M(void, CreerRelationRessources, (Cardinal, Numero<TXiRessource>) ANumeroRessource1, \
      (Cardinal, Numero<TXiRessource>) ANumeroRessource2, (Cardinal&, Numero<TXiRelationRessources>) ANumeroCree) \
    M(void, AjouterLien, (Cardinal, Numero<TXiRessource>) ANumeroRessource1, \
      (Cardinal, Numero<TXiRessource>) ANumeroRessource2, (Cardinal&, Numero<TXiLiensPartie>) ANumeroCree) \
    M(Ref<IResultat>, AjouterLiensAvecTableau, (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Integer&) ANbLiensCrees, \
      (TypeOptionOperationTableau) AOption) \
    M(void, AjouterLibelleClasse, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (const Chaine&) ALibelle, \
      (Boolean) APourCreation, (Cardinal&, Numero<TXiLibelleClasse>) ANumeroCree) \
    M(void, AjouterMatiere, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (Cardinal, Numero<TXiMatiere>) ANumeroMatiere, (TypeGenreRessource) AGenreRessource, \
      (Cardinal&, Numero<TXiRelationRessourceMatiere>) ANumeroRelationCreee, \
      (Cardinal, Numero<TXiMatiere>) ANumeroMatierePerso) \
    M(Ref<IResultat>, AjouterMatiereAuTableau, (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (Cardinal, Numero<TXiMatiere>) ANumeroMatiere, (TypeGenreRessource) AGenreRessource, \
      (Cardinal, Numero<TXiMatiere>) ANumeroMatierePerso, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, AjouterProtectionsAuTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (std::span<const Cardinal>, Numero<TXiCopieGroupeUtilisateur>) ATableauGroupes, \
      (std::span<const Cardinal>, Numero<TXiCopieUtilisateur>) ATableauUsers, (TypeOptionOperationTableau) AOption) \
    M(void, Modifier, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (TypeRessource&, Var, Article<TXiRessource>) ARessource) \
    M(void, ModifierNom, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (const Chaine&) ANom) \
    M(Ref<IResultat>, ModifierNomTableau, (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (const Chaine&) ANom, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierCode, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (const Chaine&) ACode) \
    M(Ref<IResultat>, ModifierCodeTableau, (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (const Chaine&) ACode, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, ModifierCouleurTableau, (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (TColor) ACouleur, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierMaxHeuresJour, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Integer) AMaxHeuresJour) \
    M(Ref<IResultat>, ModifierMHJDuTableau, (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (Integer) AMaxHeuresJour, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, ModifierMHHDuTableau, (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (Integer) AMaxHeuresHebdo, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierMaxHeuresHebdo, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Integer) AMaxHeuresHebdo) \
    M(Ref<IResultat>, ModifierEffectifDuTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, (Integer) AEffectif, \
      (TypeOptionOperationTableau) AOption) \
    M(void, ModifierEffectifSaisi, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Integer) AEffectif) \
    M(void, ModifierPublication, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Boolean) AEstPublie) \
    M(Ref<IResultat>, ModifierPublicationTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, (Boolean) AEstPublie, \
      (TypeOptionOperationTableau) AOption) \
    M(void, ModifierAccesLimite, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (TypeProtectionAcces) AProtection, (Cardinal, Numero<TXiCopieUtilisateur>) ANumeroCopieUtilisateur) \
    M(Ref<IResultat>, ModifierAccesLimiteTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, (TypeProtectionAcces) AProtection, \
      (Cardinal, Numero<TXiCopieUtilisateur>) ANumeroCopieUtilisateur, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierCalendrier, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (Cardinal, Numero<TXiCalendrier>) ANumeroCalendrier) \
    M(Ref<IResultat>, ModifierCalendrierDuTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (Cardinal, Numero<TXiCalendrier>) ANumeroCalendrier, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierProprio, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (Cardinal, Numero<TXiCopieUtilisateur>) ANumeroCopieUtilisateur) \
    M(Ref<IResultat>, ModifierProprioTableau, (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (Cardinal, Numero<TXiCopieUtilisateur>) ANumeroCopieUtilisateur, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierIdentifiant, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (const Chaine&) AIdentifiant) \
    M(void, ModifierIdentifiantConnexion, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (const Chaine&) AIdentifiant) \
    M(void, MettreAJourDomaineModifie, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Boolean) AAjout, \
      (const TypeDomaine&) ADomaine) \
    M(void, ModifierMatierePerso, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (Cardinal, Numero<TXiMatiere>) ANumeroMatiere, (Cardinal, Numero<TXiMatiere>) ANumeroMatierePerso, \
      (Boolean) AUniquement) \
    M(Ref<IResultat>, ModifierMatierePersoDuTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (Cardinal, Numero<TXiMatiere>) ANumeroMatiere, (Cardinal, Numero<TXiMatiere>) ANumeroMatierePerso, \
      (Boolean) AUniquement, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, AjouterUneDisponibilite, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (TypeGenreDisponibilite) AGenreDispo, (const TypeDomaine&) ADomaine, (Integer) APremierJour, \
      (Integer) ADernierJour, (Integer) APlaceJourDebut, (Integer) APlaceJourFin, \
      (TypeResultatModificationDisponibilite&) AResultat) \
    M(Ref<IResultat>, AjouterUneDisponibiliteAuTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, (TypeGenreDisponibilite) AGenreDispo, \
      (const TypeDomaine&) ADomaine, (Integer) APremierJour, (Integer) ADernierJour, (Integer) APlaceJourDebut, \
      (Integer) APlaceJourFin, (Integer&) ANbTotalementTraites, (Integer&) ANbTraitesPartiellement, \
      (Integer&) ANbProteges, (TypeOptionOperationTableau) AOption) \
    M(void, AjouterDisponibilite, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Integer) ADebut, \
      (Integer) AFin, (const TypeDomaine&) ADomaine, (TypeGenreDisponibilite) AGenre) \
    M(Ref<IResultat>, AjouterPartitionsAuTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (std::span<const Cardinal>, Numero<TXiPartition>) ATableauPartition, (TypeOptionOperationTableau) AOption) \
    M(void, SupprimerDisponibilites, (Cardinal, Numero<TXiRessource>) ANumeroRessource) \
    M(void, Supprimer, (Cardinal, Numero<TXiRessource>) ANumeroRessource) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (TypeOptionOperationTableau) AOption) \
    M(void, SupprimerRelationsEntreLesRessources, (Cardinal, Numero<TXiRessource>) ANumeroRessource1, \
      (Cardinal, Numero<TXiRessource>) ANumeroRessource2) \
    M(void, SupprimerLien, (Cardinal, Numero<TXiRessource>) ANumeroRessource1, \
      (Cardinal, Numero<TXiRessource>) ANumeroRessource2, (Boolean) AMemeObligatoire) \
    M(Ref<IResultat>, SupprimerLiensAvecTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Boolean) AMemeObligatoire, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, SupprimerTousLesLiens, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (Boolean) AMemeObligatoire, (TypeOptionOperationTableau) AOption) \
    M(void, EffacerLibelleClasse, (Cardinal, Numero<TXiRessource>) ANumeroRessource) \
    M(void, EnleverMatiere, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (TypeGenreRessource) AGenreRessource, \
      (Cardinal, Numero<TXiMatiere>) ANumeroMatiere) \
    M(Ref<IResultat>, EnleverToutesLesMatieres, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, EnleverMatieresAuTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (std::span<const Cardinal>, Numero<TXiMatiere>) ATableauMatieres, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, EnleverProtections, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (std::span<const Cardinal>, Numero<TXiCopieGroupeUtilisateur>) ATableauGroupes, \
      (std::span<const Cardinal>, Numero<TXiCopieUtilisateur>) ATableauUsers, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, EnleverProtectionsAuTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (std::span<const Cardinal>, Numero<TXiCopieGroupeUtilisateur>) ATableauGroupes, \
      (std::span<const Cardinal>, Numero<TXiCopieUtilisateur>) ATableauUsers, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, EnleverUneDisponibilite, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (TypeGenreDisponibilite) AGenreDispo, (const TypeDomaine&) ADomaine, (Integer) APremierJour, \
      (Integer) ADernierJour, (Integer) APlaceJourDebut, (Integer) APlaceJourFin, \
      (TypeResultatModificationDisponibilite&) AResultat) \
    M(Ref<IResultat>, EnleverUneDisponibiliteDuTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, (TypeGenreDisponibilite) AGenreDispo, \
      (const TypeDomaine&) ADomaine, (Integer) APremierJour, (Integer) ADernierJour, (Integer) APlaceJourDebut, \
      (Integer) APlaceJourFin, (Integer&) ANbTotalementTraites, (Integer&) ANbTraitesPartiellement, \
      (Integer&) ANbProteges, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, EnleverToutesLesProtections, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, EffacerIdentifiantTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierIdentifiantCAS, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (const Chaine&) AIdentifiantCAS) \
    M(Ref<IResultat>, EffacerIdentifiantCASTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, EffacerIdentifiantConnexionTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, (TypeOptionOperationTableau) AOption) \
    M(void, SupprimerProtection, (Cardinal, Numero<TXiProtectionRessource>) ANumeroProtectionRessource)
// clang-format on
INTERFACE_SERVICE(IServiceRessource, IInterface, "32B01E50-A3AD-4153-90CA-120E403F01B4")

// In the program's planning. False when some couldn't be deleted: they are added to AEchecs, if the service names them.
bool SupprimerRessourcesTableau(std::span<const Cardinal> ANumeros, TypeEnsembleCardinal* AEchecs = nullptr);
