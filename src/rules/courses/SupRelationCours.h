#pragma once
// The relations between a course and one resource, ranked from 1 by their numbers, and the weeks in which it takes part.
#include "objects/values/courses/Type_GenreCompactabilite.h"
#include "rules/walkers/Parcours.h"

Cardinal ChercherRelationCours(Cardinal ACours, Cardinal ARessource);  // the first
Integer RangRelationCours(Cardinal ARelation);

// By its first relation alone, and never of a group. The course's own weeks bound the answer unless it is mobile; with
// the flag also when it is mobile and placed.
bool RessourcePresenteDansCours(Cardinal ARessource, Cardinal ACours, TypeDomaine ADomaine, bool AAvecDomaineCours);
// By any relation, within the course's effective weeks.
bool RessourceDansCoursSurDomaine(Cardinal ARessource, Cardinal ACours, TypeDomaine ADomaine);
// The weeks of the resource, of what it contains or belongs to, and of the parts linked to it in their class; within the
// course's own weeks, or else within those that it may take.
TypeDomaine DomainePresenceRessourceDansCours(Cardinal ARessource, Cardinal ACours, bool AAvecDomaineCours,
                                              bool AAvecComposantes, bool AAvecLiens);

Integer NombreRessourcesEffectivesDuCoursCourant();
// How many times the course takes the room, or rooms of that group.
TypeIntegerParSemaine OccupationSalleParSemaine(Cardinal ASalle, Cardinal ACours);
TableauCardinal RelationsDeLaSalleOuDeSesSalles(Cardinal ASalle, Cardinal ACours);

ENUMERATION(TypeCritereCompactage, ccDuree, ccMatiere, ccTypologie, ccPonderation, ccPonderationT2, ccProtection,
            ccProprietaire, ccMemo, ccEtat, ccMobilite, ccFractionnement, ccPlace, ccDomaine, ccRelations, ccSite)
// What the first criterion that tells them apart means; empty when none does.
TypeEnsembleCompactabilite ComparerCoursPourCompactage(Cardinal ACours1, Cardinal ACours2,
                                                       Ensemble<TypeCritereCompactage> ACriteres);

// Only other programs of the product need what follows.
bool AccederRelationCoursParRang(Cardinal ACours, Cardinal ARessource, Integer ARang);
// From the current relation to that of the same resource and rank in another course.
bool AccederRelationHomologue(Cardinal ACours);
bool AccederRelationHomologueCoursCourant();
TypeRappel RessourceCourantePresenteDansCours(Cardinal ACours, TypeDomaine ADomaine);
Integer NombrePublicsDuCours(Cardinal ACours);  // groups don't count
// A callback for a walk over courses, which never stops it.
TypeRappel CollecterRessourcesDuCoursCourant(TypeEnsembleCardinal& ARessources, TypeDomaine ADomaine);
