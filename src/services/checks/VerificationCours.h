#pragma once
// What the course service asks after it has created or regrouped a course. Neither changes anything but for a repair.
#include "platform/Types.h"

class TBaseXiSy;
class TListeProxiesServicesInvocables;

// True when nothing is wrong with the course; also for one that doesn't exist, and while the whole planning is checked.
bool VerifierCours(TBaseXiSy& ABase, Cardinal ANumeroCours);

// A group stands for the classes, TDs and options of a course. True when the course's groups don't fit them: a repair, through
// the list's course service, takes such groups off, or out of the weeks in which one of these is missing.
bool VerifierGroupesCours(TBaseXiSy& ABase, TListeProxiesServicesInvocables& AServices, Cardinal ANumeroCours,
                          bool AReparer);
