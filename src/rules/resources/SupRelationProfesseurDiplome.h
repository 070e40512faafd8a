#pragma once
// Whether two resources get on: by their links, their courses and their unavailabilities. And the diplomas of teachers, each
// a class or a part.
#include "rules/RequetesXi.h"

// One belongs to the other, or a group holds both; they have courses at the same time.
ENUMERATION(TypeCompatibiliteLien, clPossible, clGenresIncorrects, clDejaAffiliees, clEmploisDuTemps, clInexistante)

// Whether a link may join two parts.
TypeCompatibiliteLien TesterCompatibiliteLienPartie(Cardinal ARessource1, Cardinal ARessource2);

// No course of one stands in the way of the other. Both are in the way of each other in a course that they share. The
// flag takes in the courses of the class, or of the room group, to which each belongs.
bool EmploisDuTempsCompatibles(Cardinal ARessource1, Cardinal ARessource2, bool AAvecRessourcesMeres);
// The first is available, by itself or its class, whenever the second has a placed course.
bool RessourceDisponiblePourCours(Cardinal ARessource1, Cardinal ARessource2);

// Only other programs of the product need what follows.
class TRelationProfesseurDiplome {
public:
    // By ascending numbers.
    static TableauCardinal ListeDiplome(Cardinal AProfesseur);
    static TableauCardinal ListeProfesseur(Cardinal ADiplome);
    static Cardinal GetNumeroRelationProfesseurDiplome(Cardinal AProfesseur, Cardinal ADiplome);
};
