#pragma once
// The personal subjects: a class or a part may see a subject of its own in place of the course's.
#include "rules/RequetesXi.h"

class TRelationRessourceMatiere {
public:
    // What is neither a class nor a part has the subject itself; a relation without a personal subject gives 0.
    static Cardinal NumeroMatierePersoDeRessourceEtMatiere(Cardinal ANumeroRessource, Cardinal ANumeroMatiere,
                                                           bool AAvecMatiereSiVide);

    // As a resource sees it, or a student: through those of the public that they are in, and through their first class
    // when these disagree.
    static Cardinal NumeroMatiereOuMatierePerso(bool AEstEleve, Cardinal ANumeroRessource, Cardinal ANumeroCours,
                                                TypeDomaine ADomaine);
    static Cardinal NumeroMatiereOuMatierePerso(bool AEstEleve, Cardinal ANumeroRessource,
                                                const TypeEnsembleCardinal& APublic, Cardinal ANumeroMatiere);
    static Cardinal NumeroMatiereOuMatierePersoDeCoursAnnule(bool AEstEleve, Cardinal ANumeroRessource,
                                                             Cardinal ANumeroAnnulationCours, TypeDomaine ADomaine);
};

Cardinal RelationRessourceMatiere(TypeGenreRessource AGenre, Cardinal ARessource, Cardinal AMatiere);

// Only other programs of the product need what follows.

// Makes the relation current; when there is none, the current one stays.
bool ChercherMatierePerso(Cardinal AMatierePerso, TypeGenreRessource AGenre, Cardinal ARessource);
bool EstMatierePersoDeRessource(Cardinal AMatierePerso, Cardinal ARessource);
