// What one consults while one enters a course or asks for a room.
#include "web/handlers/RequeteHttpDeleguee.h"
#include "web/helpers/UtilitaireHttpReservationDeSalle.h"
#include "web/helpers/UtilitaireHttpSerialiser.h"

namespace {

using TRequeteHttpListeContenus = TRequeteHttpDeleguee<&TUtilitaireHttpSerialiser::RemplirListeContenus>;

const Fonction<TRequeteHttpListeContenus> ListeContenus({
    .Nom = u"ListeContenus",
    .Espaces = EnseignantsEtSecretariat,
    .Controles = {Controle::AuthentificationObligatoire},
});

using TRequeteHttpReservationDeSalle = TRequeteHttpDeleguee<&TUtilitaireHttpReservationDeSalle::RemplirDiagnostic>;

const Fonction<TRequeteHttpReservationDeSalle> Diagnostic({
    .Nom = u"Diagnostic",
    .Espaces = EnseignantsEtSecretariat,
    .Controles = {Controle::AuthentificationObligatoire, Controle::DonneesEmploiDuTemps, Controle::CoherenceRecherche,
                  Controle::PublicationRessourceRecherche},
});

using TRequeteHttpDemandesReservationDeSalle =
    TRequeteHttpDeleguee<&TUtilitaireHttpReservationDeSalle::RemplirDemandesDuCours>;

const Fonction<TRequeteHttpDemandesReservationDeSalle> PageDemandesReservationDeSalle({
    .Nom = u"PageDemandesReservationDeSalle",
    .Espaces = EnseignantsEtSecretariat,
    .Controles = {Controle::AuthentificationObligatoire},
    .Acces = {AccesSurSiteOnglet_HistoriqueDemandeSalle},
});

}  // namespace
