#pragma once
#include "application/base/I_EcransPlanning.h"
#include "foundation/objects/ObjetInterfacable.h"
#include "platform/system/Boucle.h"
#include "transport/connection/I_FenetresAdministration.h"

// Keeps what the windows tell of the planning current when its file is opened, closed or renamed.
class TFicheGlobales : public Implemente<TObjetInterfacable, IFicheGlobales> {
public:
    void FichierZoDCharge(bool) override { Actualiser(); }
    void FichierZoDNomFichier() override { Actualiser(); }

private:
    // Once its tables are whole.
    static void Actualiser() {
        TBoucle::Principale().PosterHorsAttente([] { FenetresAdministration()->ActualiserFrameCourante(); });
    }
};
