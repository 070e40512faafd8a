#include "web/settings/ParametresUtilisateurHttp.h"

#include <cmath>

#include "objects/parameters/ParametresSy_LibelleHeure.h"
#include "objects/tables/establishment/TableSy_PublicationSurInternet.h"
#include "platform/time/Horloge.h"
#include "rules/establishment/Requetes_PublicationSurInternet.h"
#include "web/settings/AffichagesPublies.h"

namespace {

TypeHttpRessourceInternet GenreDeLaPeriode(TypeHttpRessourceInternet AGenre) {
    return AGenre == RessourceInternetEtudiants
               ? RessourceInternetDiplomes
               : THttpRessourceInternet::GenreRessourceInternetToGenreRessourceOnglet(AGenre);
}

TypeEnsembleInteger EnPlaces(const TypeEnsembleCardinal& ANumeros) {
    return TypeEnsembleInteger(std::vector<Integer>(ANumeros.begin(), ANumeros.end()));
}

// That day or one of the next five in that direction; the day itself when all are days off.
TDateTime JourOuvreProche(const TJoursOuvres& AJoursOuvres, TDateTime ADate, Integer ASens) {
    for (Integer ecart = 0; ecart <= 5; ++ecart) {
        TDateTime jour = ADate + ASens * ecart;
        if (AJoursOuvres.EstUnJourOuvre(jour))
            return jour;
    }
    return ADate;
}

}  // namespace

TParametresUtilisateurHttp::TParametresUtilisateurHttp(const TBaseXiSy& ABaseXi) {
    static const auto aucun = std::make_shared<const TypeAffichagesHttp>();
    FAffichages = aucun;
    const auto& libelles = ABaseXi.Parametres<TParametresLibelleHeure>();
    HoraireVisibleEcranZod = TypeEnsembleInteger(libelles.PlacesVisibles(VisibleEcranZod));
    HoraireVisibleEcranPlanning = TypeEnsembleInteger(libelles.PlacesVisibles(VisibleEcranPlanning));
}

TParametresUtilisateurHttp::~TParametresUtilisateurHttp() = default;

bool TParametresUtilisateurHttp::ChargerParametresUtilisateur(TypeHttpEspace AGenreEspace, IFormatter* AFormatter,
                                                              Cardinal ANumeroUtilisateur) {
    return std::exchange(FNonCharge, false) && Charger(BaseXiSy(), AGenreEspace, AFormatter, ANumeroUtilisateur);
}

bool TParametresUtilisateurHttp::Charger(TBaseXiSy& ABaseXi, TypeHttpEspace AGenreEspace, IFormatter*, Cardinal) {
    const auto& publication = ABaseXi.Xi<TXiPublicationSurInternet>();
    AfficherSemainesCalendaires = publication.ConserverNumerosCalendaires();
    HoraireVisibleEcranZod = EnPlaces(publication.HorairesGrille());
    HoraireVisibleEcranPlanning = EnPlaces(publication.HorairesPlanning());
    GenreNumeroOrdreSeance = publication.GenreNumeroOrdreSeance();

    FAffichages = GetGestionnaireUtilitairesHttp(ABaseXi).Utilitaire<TAffichagesPublies>().Actuels();
    for (TypeHttpRessourceInternet genre : GenresAvecOnglet) {
        FContenuCouleur[genre] = TRequetesPublicationSurInternet(ABaseXi).GenreCouleurDeLaRessourceHttp(genre);
        FPeriodeConsultation[genre] = GetPeriodeConsultationDirect(ABaseXi, AGenreEspace, genre);
    }

    Cardinal espace = publication.CategorieEspaceOuOnglet(AGenreEspace);
    ActiverPeriodeConsultation = publication.LireBooleen(espace, u"ActiverPeriodeConsultation");
    AvecChoixPeriodeCalendrier = publication.LireBooleen(espace, u"AvecChoixPeriodeCalendrier");
    ChargerAutorisations(ABaseXi, AGenreEspace);
    return true;
}

void TParametresUtilisateurHttp::ChargerAutorisations(const TBaseXiSy& ABaseXi, TypeHttpEspace AGenreEspace) {
    const auto& publication = ABaseXi.Xi<TXiPublicationSurInternet>();
    AutoriserCreationCours = publication.AutoriserCreationCours(AGenreEspace);
    AutoriserModificationCours = publication.AutoriserModificationCours(AGenreEspace);
    AutoriserSuppressionCours = publication.AutoriserSuppressionCours(AGenreEspace);
    AutoriserReservationSalle = publication.AutoriserReservationSalle(AGenreEspace);
    AutoriserSaisieInvalide = publication.AutoriserSaisieInvalide(AGenreEspace);
    AutoriserSaisieJourFerie = !publication.AutoriserJourFerieInvalide(AGenreEspace);
    AutoriserCommentaireReservationSalle = publication.AutoriserCommentaire(AGenreEspace);
    if (AGenreEspace == HttpEspace_Enseignants) {
        LimiterSaisieAbsences = publication.LimiterSaisieAbsences();
        NbrJoursLimitesSaisieAbsences = publication.NbrJoursLimitesSaisieAbsences();
    }
}

bool TParametresUtilisateurHttp::AvecGestionContenuPublicEtAutrePublic(TypeHttpEspace AGenreEspace,
                                                                       TypeHttpRessourceInternet AGenre) {
    return AGenre == RessourceInternetEtudiants ||
           (AGenreEspace == HttpEspace_Secretariat && GenresDePublic.Contient(AGenre));
}

TypeHttpPeriodeConsultation TParametresUtilisateurHttp::GetPeriodeConsultation(TypeHttpRessourceInternet AGenre) const {
    return FPeriodeConsultation[GenreDeLaPeriode(AGenre)];
}

TypeHttpPeriodeConsultation TParametresUtilisateurHttp::GetPeriodeConsultationDirect(const TBaseXiSy& ABaseXi,
                                                                                     TypeHttpEspace AGenreEspace,
                                                                                     TypeHttpRessourceInternet AGenre) {
    const auto& publication = ABaseXi.Xi<TXiPublicationSurInternet>();
    TypeHttpEspace espace = THttpEspace::EspaceMobileToEspace(AGenreEspace);
    if (espace == HttpEspace_Secretariat || espace == HttpEspace_Appariteur)
        return {.Domaine = DomaineAnnee};
    if (espace == HttpEspace_Accueil && !publication.AucunePeriodeConsultation())
        return {};

    Cardinal categorie = publication.CategorieEspaceOuOnglet(espace);
    if (!publication.LireBooleen(categorie, u"ActiverPeriodeConsultation"))
        categorie = publication.CategorieRessource(GenreDeLaPeriode(AGenre));
    switch (publication.LireCardinal(categorie, u"PeriodeConsultation.Genre")) {
        case HttpPeriodeConsultation_AuChoix:
            return {.Domaine = publication.LireDomaine(categorie, u"PeriodeConsultation")};
        case HttpPeriodeConsultation_ParSemaine:
            return {HttpPeriodeConsultation_ParSemaine,
                    {},
                    publication.LireCardinal(categorie, u"PeriodeConsultation.Semaines")};
        case HttpPeriodeConsultation_DeRessource:
            return {.Genre = HttpPeriodeConsultation_DeRessource};
        case HttpPeriodeConsultation_DepuisDebutAnnee:
            return {HttpPeriodeConsultation_DepuisDebutAnnee,
                    {},
                    publication.LireCardinal(categorie, u"PeriodeConsultation.Semaines2")};
        default:
            return {};
    }
}

TypeEnsembleDateTime TParametresUtilisateurHttp::GetDatesSaisieAbsencesAutorisees() const {
    TypeEnsembleDateTime dates;
    if (!LimiterSaisieAbsences)
        return dates;
    const TypeGrilleTemps grille = GrilleSy();
    const TDateTime aujourdhui = std::floor(Maintenant());
    TDateTime jour = aujourdhui < grille.PremiereDate
                         ? JourOuvreProche(grille.JoursOuvres, grille.PremiereDate, 1)
                         : JourOuvreProche(grille.JoursOuvres, std::min(aujourdhui, grille.DerniereDate()), -1);
    dates.Add(jour);
    for (Cardinal i = 0; i < NbrJoursLimitesSaisieAbsences; ++i) {
        jour = JourOuvreProche(grille.JoursOuvres, jour - 1, -1);
        if (jour < grille.PremiereDate)
            break;
        dates.Add(jour);
    }
    return dates;
}
