#include "objects/tables/GlobalesTablesXi.h"

namespace {

TBaseXiSy* GBase = nullptr;
TypeModeAccesTables GModeAcces = MAT_Aucun;
TypeModeAccesTables GModeAccesPrecedent = MAT_Aucun;

}  // namespace

TBaseXiSy* GetBaseXiSy() {
    return GBase;
}

TBaseXiSy& BaseXiSy() {
    TBaseXiSy* base = GetBaseXiSy();
    if (!base)
        ErreurAccesNul();
    return *base;
}

TPlanningConcerne::TPlanningConcerne(TBaseXiSy& ABase) : FBase(ABase), FPrecedente(std::exchange(GBase, &ABase)) {}

TPlanningConcerne::~TPlanningConcerne() {
    if (GBase == &FBase)  // or it has been freed meanwhile
        GBase = FPrecedente;
}

TMajGlobalesTablesXiSy::TMajGlobalesTablesXiSy() {
    AjouterGlobaleBase(GBase);
}

TypeModeAccesTables ModeAccesTables() {
    return GModeAcces;
}

TypeModeAccesTables ModeAccesTablesPrecedent() {
    return GModeAccesPrecedent;
}

void MettreAJourGlobalesTablesXi(bool AModificationPermise) {
    GModeAccesPrecedent = std::exchange(GModeAcces, AModificationPermise ? MAT_Modification : MAT_Consultation);
    EvenementMajGlobalesTablesXi().Invoke();
}

TMulticastEvent<TNotifMajGlobalesTablesXi>& EvenementMajGlobalesTablesXi() {
    static TMulticastEvent<TNotifMajGlobalesTablesXi> evenement;
    return evenement;
}
