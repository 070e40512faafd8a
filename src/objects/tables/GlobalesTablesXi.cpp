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
