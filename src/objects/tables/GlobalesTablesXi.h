#pragma once
// The planning of the program, for code that isn't handed one, and whether the connection lets it be changed.
#include "objects/engine/MajGlobalesTablesXi.h"
#include "objects/tables/BaseXiSy.h"

// Base number 0. While there is none the first answers null, and the second raises EAccessViolation.
TBaseXiSy* GetBaseXiSy();
TBaseXiSy& BaseXiSy();

// Makes another planning the program's for as long as one lives. The loop must not turn meanwhile.
class [[nodiscard]] TPlanningConcerne {
public:
    explicit TPlanningConcerne(TBaseXiSy& ABase);
    TPlanningConcerne(const TPlanningConcerne&) = delete;
    ~TPlanningConcerne();

private:
    TBaseXiSy& FBase;
    TBaseXiSy* const FPrecedente;
};

// Told of the bases that open and close, it keeps both right.
class TMajGlobalesTablesXiSy : public TMajGlobalesTablesXi {
public:
    TMajGlobalesTablesXiSy();
};

ENUMERATION(TypeModeAccesTables, MAT_Aucun, MAT_Modification, MAT_Consultation)

TypeModeAccesTables ModeAccesTables();  // none before the first login
TypeModeAccesTables ModeAccesTablesPrecedent();

// Called after each login, and whenever the right to change the planning comes or goes. It raises the event.
void MettreAJourGlobalesTablesXi(bool AModificationPermise);

TYPE_METHODE(TNotifMajGlobalesTablesXi, void());
TMulticastEvent<TNotifMajGlobalesTablesXi>& EvenementMajGlobalesTablesXi();
