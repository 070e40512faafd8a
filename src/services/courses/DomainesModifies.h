#pragma once
// Marks the weeks in which timetables have changed on the resources concerned, for those who publish them as pages. It goes
// through the list's resource service; a failure is logged, and stops nobody.
#include "serialisation/values/Domaine.h"

class TListeProxiesServicesInvocables;

// Adds nothing unless published pages are tracked. False when nothing was asked, or when it failed.
bool MettreAJourDomaineModifieRessource(const TListeProxiesServicesInvocables& AServices, Cardinal ARessource,
                                        bool AAjout, TypeDomaine ADomaine);

// These mark the resource of each relation, and all that it shares students or rooms with, for the relation's weeks in the
// domain. A course without a place counts only when forced.
void MarquerDomaineModifieRelation(const TListeProxiesServicesInvocables& AServices, Cardinal ARelation,
                                   TypeDomaine ADomaine = DomaineAnnee, bool AForcer = false);
void MarquerDomaineModifieCours(const TListeProxiesServicesInvocables& AServices, Cardinal ACours,
                                TypeDomaine ADomaine = DomaineAnnee, bool AForcer = false);
void MarquerDomaineModifieCoursTableau(const TListeProxiesServicesInvocables& AServices,
                                       std::span<const Cardinal> ACours);
