#pragma once
// What may change of a course: its weeks and the number of its sessions, and the resources that take part in it, by the
// protections and by the weeks in which they are free. Only asks, about the program's planning.
#include "objects/tables/courses/TableSy_Cours.h"
#include "rules/RequetesXi.h"

// Of a parent, a field with NonCommun has the weeks that not all children have.
struct TypeLimitesModificationDomaines {
    Integer NbCoursPotentielModifiable = 0;  // the courses whose weeks would change, 0 when they can't
    Integer NbCoursDomaineModifiable = 0;
    Integer NbCours = 0;
    Integer NbSemainesMin = 0;
    Integer NbSemainesMax = 0;
    Integer NbSemainesRequises = 0;  // that the family must keep
    Integer NombreSemaines = 0;
    TypeDomaine DomainePotentiel;
    TypeDomaine DomainePotentielModifiable;  // the weeks that may come or go
    TypeDomaine DomainePotentielNonCommun;
    TypeDomaine DomainePotentielDisponible;  // those that nobody has locked
    TypeDomaine DomaineCours;
    TypeDomaine DomaineCoursModifiable;
    TypeDomaine DomaineCoursNonCommun;
};
// The record may already differ from the stored course, whose number tells its family.
TypeLimitesModificationDomaines CalculerLimitesModificationDomaines(Cardinal ANumero, const TypeCours& ACours);

// By the protections of the course and of rooms, for the connected user. False when either doesn't exist.
bool EstAjoutRessourceInterdit(Cardinal ARessource, Cardinal ACours);
bool EstRetraitRessourceInterdit(Cardinal ARessource, Cardinal ACours);

// The weeks in which the resource takes part already, itself or by what it contains, belongs to or shares students with.
TypeDomaine DomainePresenceDansCours(Cardinal ARessource, Cardinal ACours,
                                     const TypeEnsembleCardinal& ARelationsExclues = {});

struct TypeOptionsDomaineLibre {
    bool AvecIndisponibilites = true;
    Integer NombreSallesRequises = 1;       // 0 when the resource takes part already, which then doesn't count
    TypeEnsembleCardinal RelationsExclues;  // those that are to go
};
// The weeks of the domain in which the resource could join the course, where that stands. Without a place, only its
// presence in the course and the number of rooms in a group count.
TypeDomaine DomaineLibreRessource(Cardinal ARessource, Cardinal ACours, TypeDomaine ADomaine,
                                  const TypeOptionsDomaineLibre& AOptions = {});

// Whether anybody would be left without the resource. A group's own members don't count where they come with it.
bool CoursGardeAutreRessource(Cardinal ARessource, Cardinal ACours, TypeDomaine ADomaine);

// The weeks of the domain in which the resource has another placed course, or is unavailable, at the time of that one.
// Rooms count for their group.
TypeDomaine SemainesOccupeesALaPlaceDe(const TypeCours& ACours, Cardinal ARessource, TypeDomaine ADomaine,
                                       const TypeEnsembleCardinal& ARelationsExclues = {}, Cardinal ACoursIgnore = 0);
TypeDomaine SemainesIndisponiblesALaPlaceDe(const TypeCours& ACours, Cardinal ARessource, TypeDomaine ADomaine);

// Only other programs of the product need what follows.

struct TypeOptionsClassement {
    Cardinal Remplacee = 0;  // the resource whose place it would take; courses without her are left out
    bool VerifierDroits = false;
    bool AvecIndisponibilites = true;
    bool Intersection = false;  // the weeks free for all the courses, rather than for one
    TypeDomaine Domaine = DomaineAnnee;
};
struct TypeClassementCours {
    TypeDomaine Domaine;
    TypeEnsembleCardinal Partiels;  // it is free in some of the course's weeks
    TypeEnsembleCardinal Complets;  // in all of them
    TypeEnsembleCardinal Traites;
};

// Where the resource could take part. Parents are replaced by their children.
TypeClassementCours ClasserCoursSelonRessource(std::span<const Cardinal> ACours, Cardinal ARessource,
                                               const TypeOptionsClassement& AOptions);
