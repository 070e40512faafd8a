/*
 * Writes a session's user settings as XML nodes for the web client. AjouterParametres is the
 * entry: it opens "Parametres" under the answer, writes a few flags, then passes that node down so
 * that the hours, the calendars and the rights are appended in turn. The hours come from the
 * labels of the planning's grid, the calendars go only to a signed-in user of a space with
 * accounts, and most rights are sent only when they hold. The session is read, not changed, and
 * its ParametresUtilisateurHttp must be set before the call.
 */
#include "web/settings/UtilitaireHttpParametresUtilisateur.h"

#include "objects/parameters/ParametresSy_LibelleHeure.h"
#include "web/functions/FonctionHttp.h"
#include "web/helpers/UtilitaireHttpSerialiser.h"
#include "web/settings/ParametresUtilisateurHttp.h"
#include "web/settings/UtilitaireHttpListeDeRessource.h"
#include "web/settings/UtilitaireHttpParametresDePublication.h"

namespace {

// The end of the day always has its hour.
TypeEnsembleCardinal AvecFinDuJour(const TypeEnsembleInteger& APlaces, Integer APlacesParJour) {
    // The numbers are positions in the list of "Heure" nodes, and AjouterHeures adds one node past
    // the last place. With 10 places a day, {0, 4} becomes {0, 4, 10}, and node 10 holds the end
    // of the day.
    TableauCardinal places(APlaces.begin(), APlaces.end());
    places.push_back(APlacesParJour);
    return places;
}

}  // namespace

void TUtilitaireHttpParametresUtilisateur::AjouterParametres(TNoeudXml AReponse,
                                                             const TypeParametresHttpSession& ASession) const {
    const TParametresUtilisateurHttp& reglages = *ASession.ParametresUtilisateurHttp;
    TNoeudXml parametres = TXml::CreerNoeud(AReponse, u"Parametres");
    // The node doesn't bear the name of its field: AfficherSemainesCalendaires leaves as
    // ConserverNumerosCalendaires.
    TXml::CreerBoolean(parametres, u"ConserverNumerosCalendaires", reglages.AfficherSemainesCalendaires);
    TXml::CreerBoolean(parametres, u"ActiverPeriodeConsultation", reglages.ActiverPeriodeConsultation);
    TXml::CreerBoolean(parametres, u"AvecChoixPeriodeCalendrier", reglages.AvecChoixPeriodeCalendrier);
    AjouterHeures(parametres, reglages);
    // First of two conditions: AjouterCalendriers also requires a space with accounts.
    if (ASession.EstAuthentifie)
        AjouterCalendriers(parametres, ASession);
    AjouterAutorisations(parametres, ASession);
}

void TUtilitaireHttpParametresUtilisateur::AjouterHeures(TNoeudXml AParametres,
                                                         const TParametresUtilisateurHttp& AReglages) const {
    const auto& libelles = FBaseXi.Parametres<TParametresLibelleHeure>();
    const Integer placesParJour = libelles.Grille().PlacesParJour;
    TNoeudXml liste = TXml::CreerNoeud(AParametres, u"ListeHeures");
    TXml::CreerEnsembleCardinal(liste, u"HorairesGrille",
                                AvecFinDuJour(AReglages.HoraireVisibleEcranZod, placesParJour));
    TXml::CreerEnsembleCardinal(liste, u"HorairesPlanning",
                                AvecFinDuJour(AReglages.HoraireVisibleEcranPlanning, placesParJour));
    // A node doesn't say which place it is for: its rank in the list is the place, so the order
    // must be kept.
    for (Integer place = 0; place < placesParJour; ++place) {
        TNoeudXml heure = TXml::CreerNoeud(liste, u"Heure");
        TXml::CreerNoeud(heure, u"Debut", SansGenre, libelles.GetHoraire(H_Debut, place));
        TXml::CreerNoeud(heure, u"Fin", SansGenre, libelles.GetHoraire(H_Fin, place));
    }
    // One node more than there are places, with a "Debut" and no "Fin". With 10 places it is node
    // 10 and takes the end of place 9. This relies on a grid of at least one place.
    TXml::CreerNoeud(TXml::CreerNoeud(liste, u"Heure"), u"Debut", SansGenre,
                     libelles.GetHoraire(H_Fin, placesParJour - 1));
}

void TUtilitaireHttpParametresUtilisateur::AjouterCalendriers(TNoeudXml AParametres,
                                                              const TypeParametresHttpSession& ASession) const {
    if (!EspacesAvecCompte.Contient(ASession.GenreEspace))
        return;
    const TParametresUtilisateurHttp& reglages = *ASession.ParametresUtilisateurHttp;
    // The search is for the user himself: his own number and genre stand as the resource whose
    // calendars are wanted.
    TParametresHttpConsultation siens;
    siens.NumeroRecherche = ASession.NumeroAccesUtilisateur;
    siens.GenreRecherche = ASession.GenreUtilisateur();
    siens.ParametresUtilisateurHttp = ASession.ParametresUtilisateurHttp;

    // Whoever may change courses isn't held to a period; nor is the staff.
    bool avecPeriode = ASession.GenreEspace == HttpEspace_Etudiants ||
                       (ASession.GenreEspace == HttpEspace_Enseignants && !reglages.AutoriserCreationCours &&
                        !reglages.AutoriserSuppressionCours && !reglages.AutoriserModificationCours);
    // The whole year holds unless a period applies. A teacher who may only change courses, for
    // example, already gets the year, since one of the three rights is enough.
    TypeDomaine domaine = DomaineAnnee;
    if (avecPeriode)
        domaine = Utilitaire<TUtilitaireHttpParametresDePublication>().PeriodeConsultationDeRessource(
            reglages, siens.GenreRecherche, siens.NumeroRecherche);
    // The calendars of a person don't depend on the links between resources.
    Utilitaire<TUtilitaireHttpSerialiser>().RemplirListeCalendriers(siens, AParametres, {}, domaine);
}

void TUtilitaireHttpParametresUtilisateur::AjouterAutorisations(TNoeudXml AParametres,
                                                                const TypeParametresHttpSession& ASession) {
    const TParametresUtilisateurHttp& reglages = *ASession.ParametresUtilisateurHttp;
    TNoeudXml autorisations = TXml::CreerNoeud(AParametres, u"Autorisations");
    // False rights are left out, so an absent node stands for false.
    auto siVrai = [&](VueChaine ANom, bool AValeur) {
        if (AValeur)
            TXml::CreerBoolean(autorisations, ANom, true);
    };
    siVrai(u"AutoriserCreationCours", reglages.AutoriserCreationCours);
    siVrai(u"AutoriserModificationCours", reglages.AutoriserModificationCours);
    siVrai(u"AutoriserSuppressionCours", reglages.AutoriserSuppressionCours);
    siVrai(u"AutoriserReservationSalle", reglages.AutoriserReservationSalle);
    siVrai(u"AutoriserSaisieSalleDansCours", reglages.AutoriserSaisieSalleDansCours);
    siVrai(u"AutoriserSaisieSalleDansCoursProtege", reglages.AutoriserSaisieSalleDansCoursProtege);
    siVrai(u"AutoriserSaisieInvalide", reglages.AutoriserSaisieInvalide);
    siVrai(u"AutoriserSaisieJourFerie", reglages.AutoriserSaisieJourFerie);
    siVrai(u"AutoriserCommentaireReservationSalle", reglages.AutoriserCommentaireReservationSalle);
    siVrai(u"InterdireModifCoursVerrouillesRouge", reglages.InterdireModifCoursVerrouillesRouge);
    // Pose is the implied state: an absent node stands for it.
    if (reglages.EtatPourCoursPoseManuellement != Pose)
        TXml::CreerCardinal(autorisations, u"EtatPourCoursPoseManuellement", reglages.EtatPourCoursPoseManuellement);
    siVrai(u"LimiterSaisieAbsences", reglages.LimiterSaisieAbsences);
    // Written even when LimiterSaisieAbsences is false and left out, so the number alone doesn't
    // tell that a limit applies.
    TXml::CreerCardinal(autorisations, u"NbrJoursLimitesSaisieAbsences", reglages.NbrJoursLimitesSaisieAbsences);
    siVrai(u"InterdireSaisieDispoEnseignant", reglages.InterdireSaisieDispoEnseignant);
    siVrai(u"InterdireSaisieDispoDiplome", reglages.InterdireSaisieDispoDiplome);
    siVrai(u"InterdireSaisieDispoSalle", reglages.InterdireSaisieDispoSalle);
}
