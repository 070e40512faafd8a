#include "application/connection/Connexion.h"

#include "application/connection/FicheNetClient.h"
#include "application/connection/IdentiteServeur.h"
#include "foundation/lifecycle/ApplicationOrvane.h"
#include "transport/links/TracesReseau.h"
#include "transport/peers/I_GestionnaireInterlocuteurs.h"
#include "transport/peers/InterlocuteurServeur.h"

namespace {

std::unique_ptr<TFicheNetClient> Fiche;

void CreerInterlocuteur(Integer AGenre, std::vector<Ref<ICommuniquantReseau>> AClients) {
    TMulticastEventsManager& evenements = ApplicationOrvane().GestionnaireEvenements();
    GetGestionnaireInterlocuteurs()->Enregistrer({AGenre},
                                                 CreerInterlocuteurServeur(AGenre, std::move(AClients), 0, evenements));
}

}  // namespace

void CreerConnexion() {
    TraceReseau();
    Fiche = CreerUnique<TFicheNetClient>(ApplicationOrvane().GestionnaireEvenements(), LireIdentiteServeur());
    CreerInterlocuteur(CanalDonnees, {Fiche->ClientDonnees});
    for (Integer genre : {2, CanalUtilisateurs, 4})
        CreerInterlocuteur(genre, {Fiche->ClientControleur, Fiche->ClientDonnees});
}

void DemarrerConnexion() {
    Fiche->Demarrer();
    TBoucle::Principale().DefinirArretOrdonne([] { Fiche->ArreterEnOrdre(); });
}

void RetirerConnexion() {
    TBoucle::Principale().DefinirArretOrdonne(nullptr);
    Fiche.reset();
}

TFicheNetClient* FicheNetClient() {
    return Fiche.get();
}
