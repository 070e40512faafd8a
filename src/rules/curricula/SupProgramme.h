#pragma once
// Teaching programmes and their contents. A programme serves services, each a subject, a public and teachers; the
// relations of one service share an IdentRPR, its group. Without a number, the current article is meant.
#include "rules/walkers/Parcours.h"

// The first with that owner of the service with exactly that public and these teachers.
Cardinal ProgrammeDeService(Cardinal AProprietaire, const TypeEnsembleCardinal& AProfesseurs, Cardinal AMatiere,
                            const TypeEnsembleCardinal& APublic);
Chaine NomProgramme(Cardinal AProgramme);

struct TypeGroupeDeProgramme {
    Cardinal Matiere;
    Cardinal IdentRPR;
};
std::vector<TypeGroupeDeProgramme> GroupesDeProgramme(Cardinal AProgramme);
// Its teachers, or else its public.
TypeEnsembleCardinal RessourcesDeProgramme(Cardinal AProgramme, Cardinal AGroupe, Cardinal AMatiere, bool AProfesseurs);

// Sessions count from 1, and each content takes as many as it says.
Cardinal ContenuDeSeance(Integer ASeance, Cardinal AProgramme);

Chaine NomContenu(std::optional<Cardinal> AContenu = {});
Chaine DescriptionContenu(std::optional<Cardinal> AContenu = {});
Cardinal NoProgrammeContenu(std::optional<Cardinal> AContenu = {});
TypeEnsembleCardinal DocumentsJointsDeContenu(Cardinal AContenu);

// Only other programs of the product need what follows.
Chaine NomProgramme();
Integer NoOrdreContenu(std::optional<Cardinal> AContenu = {});
TypeEnsembleCardinal ProgrammesDeMatierePublicEtProfesseurs(Cardinal AMatiere, const TypeEnsembleCardinal& APublic,
                                                            const TypeEnsembleCardinal& AProfesseurs);
// None when the resource isn't what the flag says.
TypeEnsembleCardinal ProgrammesDeRessource(Cardinal ARessource, bool AEstProfesseur);
// By their numbers; with a limit, only those whose order is below it.
bool ParcourirContenusDeProgramme(Cardinal AProgramme, Integer ALimite, const TypeRappel& ARappel);
Cardinal ContenuDeProgrammeEtOrdre(Cardinal AProgramme, Integer AOrdre);
Integer ProchainNoOrdre(Cardinal AProgramme);
