// The functions of a timetable page: the weeks that have courses, the courses of some of them, and what keeps it open.
#include "web/handlers/RequeteHttpDeleguee.h"
#include "web/helpers/UtilitaireHttpDomaineDePresence.h"
#include "web/helpers/UtilitaireHttpEmploiDuTemps.h"
#include "web/settings/UtilitaireHttpParametresDePublication.h"

void Controle::DonneesEmploiDuTemps(const TAppelHttp& AAppel) {
    const TParametresHttpConsultation& parametres = AAppel.Parametres;
    Verifier(PeutVoirEmploiDuTemps(AAppel), u"DonneesEmploiDuTemps");
    TypeDomaine permis =
        AAppel.Utilitaires.Utilitaire<TUtilitaireHttpParametresDePublication>().PeriodeConsultationDeLaRecherche(
            parametres, parametres.GenreRecherche, parametres.NumeroRecherche);
    Verifier(TUtilitaireHttpEmploiDuTemps::LireDomaineDemande(AAppel.Requete) <= permis, u"DonneesEmploiDuTemps");
}

namespace {

using TRequeteHttpDomaineDePresence = TRequeteHttpDeleguee<&TUtilitaireHttpDomaineDePresence::RemplirDomaineDePresence>;

const Fonction<TRequeteHttpDomaineDePresence> DomaineDePresence({
    .Nom = u"FonctionDomaineDePresence",
    .Espaces = TousSaufAccueil,
    .Controles = {Controle::DomaineDePresence, Controle::CoherenceParametreDansXML,
                  Controle::PublicationRessourceRecherche},
});

using TRequeteHttpEmploiDuTemps = TRequeteHttpDeleguee<&TUtilitaireHttpEmploiDuTemps::RemplirEmploiDuTemps>;

const Fonction<TRequeteHttpEmploiDuTemps> EmploiDuTemps({
    .Nom = u"FonctionEmploiDuTemps",
    .Espaces = TousSaufAccueil,
    .Controles = {Controle::DonneesEmploiDuTemps, Controle::CoherenceParametreDansXML,
                  Controle::PublicationRessourceRecherche},
});

using TRequeteHttpRenvoyerListeDeRessource = TRequeteHttpDeleguee<&TUtilitaireHttpListeDeRessource::RemplirRecherche>;

const Fonction<TRequeteHttpRenvoyerListeDeRessource> RenvoyerListeDeRessource({
    .Nom = u"FonctionRenvoyerListeDeRessource",
    .Espaces = TousSaufAccueil,
    .Controles = {Controle::DonneesListeDeRessource, Controle::CoherenceParametreDansXML},
});

// The call itself keeps the session alive.
class TRequeteHttpPresence : public TRequeteHttpConsultation {
public:
    using TRequeteHttpConsultation::TRequeteHttpConsultation;

    void RemplirReponse(const TParametresHttpConsultation&, TNoeudXml) override {}
};

const Fonction<TRequeteHttpPresence> Presence({.Nom = u"Presence", .Espaces = TousSaufAccueil});

}  // namespace
