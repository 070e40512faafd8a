#pragma once
// The weeks and the head count of a course, and where each of its sessions stands in a teacher's programme.
#include "rules/RequetesXi.h"

bool SuiviModificationPageHTMLActif();
// A parent counts only when all its children have its subject.
Integer NombreCoursDeMatiereEtRessource(Cardinal AMatiere, Cardinal ARessource);
// Its own weeks when it is placed, else those that it may take.
TypeDomaine DomaineEffectifCoursCourant();

// That of the fullest week. A class or a part isn't counted again beside a group that holds it.
Cardinal EffectifCalculeCoursCourant(TypeDomaine ADomaine);
// The one that was entered, or else that one, or else "-".
Chaine TexteEffectifCoursCourant(TypeDomaine ADomaine);

// Orders sessions, and isn't their hour: the day's first place stands at midnight, and a course without a place at the end
// of the week. Raises for a course that doesn't exist.
TDateTime DateHeureSeance(Cardinal ACours, Cardinal ASemaine);
// The teacher's sessions in that subject with exactly that public; all of them when the limit is 0.
Integer NombreSeancesAvant(Cardinal AMatiere, Cardinal AProfesseur, const TypeEnsembleCardinal& APublic,
                           TDateTime ALimite);
Integer NumeroSeance(Cardinal ACours, Cardinal ASemaine, Cardinal AProfesseur);
// None for a course that isn't placed, unless the caller has checked that.
Cardinal ProgrammeDeSeance(Cardinal ACours, Cardinal ASemaine, Cardinal AProprietaire, bool ADejaVerifie);
Cardinal ContenuProgrammeDeSeance(Cardinal ACours, Cardinal ASemaine, Cardinal AProfesseur);

// Only other programs of the product need what follows.
bool EstCoursCourantImpose();
TypeDomaine DomaineEffectifCours(Cardinal ACours);
// Each child replaced by its parent; ascending and each once with the flag.
TableauCardinal CoursPeresOuCours(const TableauCardinal& ACours, bool ADistincts);
// Raised (false) by who is about to rewrite every course, and lowered (true) afterwards. Answers its new value.
Integer CompteurModificationsEnMasse(bool AFin);
