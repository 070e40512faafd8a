#pragma once
// How freely a course moves among its weeks, and what the course service is told when these weeks change.
#include "foundation/containers/Liste.h"
#include "serialisation/values/Domaine.h"

ENUMERATION(TypeMobiliteCours, Determine, Mobile, Cumulable)

using TypeListeDomaine = Liste<TypeDomaine>;

// The first domain of the answer has the weeks that one of these has at least, the second those that two have, and so on.
TypeListeDomaine EmpilerDomaines(const TypeListeDomaine& ADomaines);

// DRC: the weeks of a resource's relation with the course.
struct TypeParamModifDomaineRessource {
    TypeDomaine DRCAAjouter;
    TypeDomaine DRCAEnlever;
    Boolean CreerSiInexistante = false;
    Boolean AffecterPartiellement = false;
    Boolean RemplacementRessource = false;

    void Clear() { *this = {}; }
};
DECRIRE(TypeParamModifDomaineRessource, DRCAAjouter, DRCAEnlever, CreerSiInexistante, AffecterPartiellement,
        RemplacementRessource)

// DP: the weeks that the course may take; DC: those that it has.
struct TypeParamModifExistenceCours {
    TypeDomaine DPAAjouter;
    TypeDomaine DPAEnlever;
    TypeDomaine DCAAjouter;
    TypeDomaine DCAEnlever;
    Boolean RemplacementPeriode = false;
    Integer NouvNbSeances = 0;
    Boolean LeVerrouillageEstActif = false;
    Boolean PlacementSurJourFerie = false;
    Integer PlaceFutur = 0;
    Boolean OnForcePlacementCours = false;
    Boolean DeplacementDomaineAEnleverVersDomaineAJouter = false;
    TypeDomaine PeriodeAffichage;

    void Clear() { *this = {}; }
};
DECRIRE(TypeParamModifExistenceCours, DPAAjouter, DPAEnlever, DCAAjouter, DCAEnlever, RemplacementPeriode,
        NouvNbSeances, LeVerrouillageEstActif, PlacementSurJourFerie, PlaceFutur, OnForcePlacementCours,
        DeplacementDomaineAEnleverVersDomaineAJouter, PeriodeAffichage)
