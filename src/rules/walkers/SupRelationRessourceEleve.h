#pragma once
// Walks and questions over the resources that a student belongs to, whatever the dates. During a callback the relation and
// its resource are current.
#include "rules/walkers/Parcours.h"

// Classes, then TDs, then options.
bool ParcourirRessourcesDeLEleve(Cardinal AEleve, const TypeRappel& ARappel);
bool ParcourirRessourcesDeLEleveCourant(const TypeRappel& ARappel);

bool EleveDansClasse(Cardinal AEleve, Cardinal AClasse);
bool EleveDansPartie(Cardinal AEleve, Cardinal APartie);

// Only other programs of the product need what follows.

// Of any genre, by ascending numbers of relations.
bool ParcourirRelationsDeLEleve(Cardinal AEleve, const TypeRappel& ARappel);
bool ParcourirRelationsDeLEleveCourant(const TypeRappel& ARappel);
// When there is none, the current relation stays.
bool AccederRelationRessourceEleve(Cardinal AEleve, TypeGenreRessource AGenre, Cardinal ARessource);
Cardinal NumeroRelationRessourceEleve(Cardinal ARessource, Cardinal AEleve);
bool EleveDansClasseCourante(Cardinal AEleve);
// The class or part of the lowest number.
Cardinal PremiereRessourceDeLEleve(Cardinal AEleve);
