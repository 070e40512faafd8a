/*
 * Runs this same program again with administrator rights and shows what it printed.
 * PeutDemanderLesDroits tells whether that can be offered; ExecuterEnAdministrateur starts the
 * command, and Montrer reports its result. Elevation, which both public functions read, must be
 * filled before.
 */
#include "foundation/lifecycle/Administrateur.h"

#include "foundation/messages/I_MessageSimple.h"
#include "foundation/threads/EchangeHorsBoucle.h"
#include "platform/Erreurs.h"
#include "platform/system/Processus.h"
#include "platform/text/Texte.h"

TypeElevation Elevation;

namespace {

// Of pkexec itself: whoever was asked declined, or the rights can't be had.
constexpr int CodeDecline = 126, CodeRefuse = 127;

void Montrer(const ResultatProgramme& AResultat) {
    Chaine texte = DeUtf8(SansBlancs(AResultat.Sortie));
    // Declined or refused rights are only logged. Otherwise empty output shows nothing, and any
    // code but 0 makes the message an error.
    if (AResultat.Code == CodeDecline || AResultat.Code == CodeRefuse)
        Consigner(texte);
    else if (!texte.empty())
        AfficherMessageSimple(
            {.Texte = texte, .Genre = AResultat.Code == 0 ? GenreMessage::Information : GenreMessage::Erreur});
}

}  // namespace

bool PeutDemanderLesDroits() {
    return !Elevation.EstAdministrateur && access(Elevation.Commande.c_str(), X_OK) == 0;
}

void ExecuterEnAdministrateur(const TableauChaine& AArguments, const Chaine& ASecret) {
    // Never deleted, so no destructor runs for it when the program ends.
    static TEchangeHorsBoucle& execution = *new TEchangeHorsBoucle;
    if (execution.EstEnCours())  // its user is still being asked
        return;
    std::vector<std::string> commande = {Elevation.Commande, CheminProcessus()};
    for (const Chaine& argument : AArguments)
        commande.push_back(EnUtf8(argument));
    // The secret stays out of the argument list and is handed over separately. Both texts are
    // captured by value, as the work outlasts this call.
    execution.Lancer([commande = std::move(commande),
                      entree = EnUtf8(ASecret)](const std::stop_token&) { return ExecuterProgramme(commande, entree); },
                     [](std::future<ResultatProgramme> AResultat) { Montrer(AResultat.get()); });
}
