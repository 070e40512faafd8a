#pragma once
// The rules by theme. What concerns a family of courses is checked with its parent.
#include "services/checks/Verification.h"

void VerifierUnCours(TVerification& AVerification, Cardinal ACours);

// The steps of a course, in their order. The first answers the course that goes on, 0 when there is none.
Cardinal VerifierParente(TVerification& AVerification, Cardinal ACours);
void VerifierPlaceEtDuree(TVerification& AVerification, Cardinal ACours);
void VerifierSemaines(TVerification& AVerification, Cardinal ACours);
void VerifierRelationsDuCours(TVerification& AVerification, Cardinal ACours);
void VerifierCompactage(TVerification& AVerification, Cardinal APere);
// Whether the groups of the course stand for its classes and their parts.
bool GroupesCoherents(TVerification& AVerification, Cardinal ACours);
// Whether somebody would be in the course twice, with his class and with a part.
void VerifierDoublePresence(TVerification& AVerification, Cardinal ACours);
// What lies outside the grid or the year, and elements in families that don't take them, always go: no cause tells of it.
void NormaliserDisponibilites();
void NormaliserFamilles(TVerification& AVerification);

void VerifierDisponibilitesDesCours(TVerification& AVerification);
void VerifierDisponibilitesDesRessources(TVerification& AVerification);
void VerifierRelationsDesRessources(TVerification& AVerification);
void VerifierRessources(TVerification& AVerification);
void VerifierLiensPartie(TVerification& AVerification);
void VerifierSuperpositions(TVerification& AVerification);
