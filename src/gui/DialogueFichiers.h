#pragma once
// The file dialog of the planning, and the programs of the desktop. Both stay in the program's folder.
#include "application/base/I_EcransPlanning.h"
#include "foundation/messages/I_OuvreurDocument.h"
#include "foundation/objects/ObjetInterfacable.h"

class TDialogueFichiers : public Implemente<TObjetInterfacable, IDialogueFichiers> {
public:
    // Asked inside a wait, nothing is chosen.
    std::optional<Chaine> ChoisirFichierPourSauvegarde(VueChaine ATitre, VueChaine ADossierInitial,
                                                       VueChaine ANomPropose, VueChaine AFiltre) override;
};

class TOuvreurDocument : public Implemente<TObjetInterfacable, IOuvreurDocument> {
public:
    void Ouvrir(VueChaine ADocument) override;
};
