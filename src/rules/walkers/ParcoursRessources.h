#pragma once
// Walks and questions over what resources contain, what contains them, and the links between parts. Without a number
// they start from the current resource; during a callback the resource reached is current.
#include "rules/walkers/Parcours.h"

bool ParcourirRessourcesContenantes(TypeGenreRessource AGenre, const TypeRappel& ARappel);
// Those of TRequetesRessources::ListeComposantes.
bool ParcourirComposantes(bool AAvecLiensPartie, const TypeRappel& ARappel);
// All that it contains but groups.
bool ParcourirComposantesDuGroupe(Cardinal AGroupe, const TypeRappel& ARappel);
bool ParcourirComposantesDuGroupeCourant(const TypeRappel& ARappel);
bool ParcourirLiensPartieDe(Cardinal ARessource, bool AMemeMereSeulement, bool AAutreMereSeulement,
                            const TypeRappel& ARappel);

// A callback that gathers, and never stops.
TypeRappel AjouterRessourceCourante(TypeEnsembleCardinal& AEnsemble);

// By ascending numbers.
TableauCardinal ListeRessourcesContenantes(Cardinal ARessource, TypeGenreRessource AGenre);
TableauCardinal ListeRessourcesContenuesDeGenre(Cardinal ARessource, TypeGenreRessource AGenre,
                                                Cardinal APartitionExclue = 0);

TypeEnsembleCardinal RessourcesLieesParLiensPartie(Cardinal ARessource);
bool RessourceCouranteDansGroupe(Cardinal AGroupe);
Integer NombreComposantesRessource(Cardinal ARessource);
Integer NombreComposantesRessourceCourante();

// Only other programs of the product need what follows.
bool ParcourirSallesDuGroupe(const TypeRappel& ARappel);
// Of a class, or of a resource of that genre; a part gives itself and what is linked to it. Each one's partition is
// current too.
bool ParcourirRessourcesContenuesDeGenre(TypeGenreRessource AGenre, Cardinal APartitionExclue,
                                         const TypeRappel& ARappel);
bool ParcourirLiensPartie(bool AMemeMereSeulement, bool AAutreMereSeulement, const TypeRappel& ARappel);
// AjouterRessourceCourante for classes and parts only.
TypeRappel AjouterPublicCourant(TypeEnsembleCardinal& AEnsemble);
TableauCardinal ListeSallesDuGroupe(Cardinal AGroupe);  // by ascending numbers
// The only other resource of its own genre that contains it; 0 when there are several, too.
Cardinal RessourceContenanteUnique(Cardinal ARessource, TypeGenreRessource AGenre);
// 0 for what is neither a class nor a part, unlike that of TRequetesClasses.
Cardinal ClasseDeLaRessource(Cardinal ARessource);
bool ChercherRelationsEntreRessources(Cardinal ARessource1, Cardinal ARessource2, Cardinal& ARelation12,
                                      Cardinal& ARelation21);
// Makes current the relation in which the first contains the second.
bool ChercherRelationRessources(Cardinal ARessource1, Cardinal ARessource2);
// One contains the other, or a link joins them.
bool RessourcesLiees(Cardinal ARessource1, Cardinal ARessource2);
// When the second fails, the current resource stays.
bool AccederRessourceMere();
bool AccederRessourceMereDe(Cardinal ARessource);
// By their names. When there is none, the first of a later genre is current and the answer is false.
bool AccederPremiereRessourceDeGenre(TypeGenreRessource AGenre);
