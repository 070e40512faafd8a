#pragma once
// The file dialog of the planning, and the programs of the desktop. Both stay in the program's folder; the last two functions
// below serve what people keep for themselves, anywhere, and take the paths of the machine.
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

// One of the program's folder, by the system's own path; nothing when the user cancels, or inside a wait.
std::optional<Chaine> ChoisirFichierExistant(const Chaine& ATitre, VueChaine ADossierInitial, const Chaine& AFiltre);
// Asks where to write, proposing that path, and before it replaces a file when told to. The path comes
// back without its extension; nothing when the user cancels, or inside a wait.
std::optional<Chaine> EnregistrerLeFichierSous(const Chaine& ACheminPropose, VueChaine AExtension,
                                               bool ADemanderAvantEcraser);
void OuvertureExplorateur(const Chaine& ADossier);
