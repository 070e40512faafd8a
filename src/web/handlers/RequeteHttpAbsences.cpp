// The roll call, and the report of a student's absences.
#include "web/handlers/RequeteHttpDeleguee.h"
#include "web/helpers/UtilitaireHttpAbsence.h"

namespace {

using TRequeteHttpSaisieAbsence = TRequeteHttpDeleguee<&TUtilitaireHttpAbsence::RemplirPageSaisieAbsence>;

const Fonction<TRequeteHttpSaisieAbsence> PageSaisieAbsence({
    .Nom = u"PageSaisieAbsence",
    .Espaces = EnseignantsEtSecretariat,
    .Controles = {Controle::AuthentificationObligatoire, Controle::PageSaisieAbsence},
    .Acces = {AccesSurSiteOnglet_SaisieAbsence},
});

using TRequeteHttpReleveAbsence = TRequeteHttpDeleguee<&TUtilitaireHttpAbsence::RemplirPageReleveAbsence>;

const Fonction<TRequeteHttpReleveAbsence> PageReleveAbsence({
    .Nom = u"PageReleveAbsence",
    .Espaces = EspacesAvecCompte,
    .Controles = {Controle::ReleveAbsence, Controle::PublicationRessourceRecherche},
    .Acces = {AccesSurSiteOnglet_ReleveAbsencePersonnel, AccesSurSiteOnglet_ReleveAbsence},
});

}  // namespace
