#include "web/settings/ParametresUtilisateurHttpSecretariat.h"

#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/establishment/TableSy_Calendrier.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "rules/resources/Requetes_Ressources.h"
#include "rules/resources/Requetes_Salles.h"
#include "users/rights/I_InterventionsBaseUtilisateurs.h"
#include "web/functions/UtilitaireHttpDroits.h"
#include "web/settings/PreferencesSecretariat.h"

namespace {

template <class T>
bool EstVisible(const TypeEnsembleCardinal& AIdentsInvisibles, Cardinal ANumero) {
    return AIdentsInvisibles.Count() == 0 || !AIdentsInvisibles.Contains(XiSy<T>().IdentDeNumero(ANumero));
}

}  // namespace

std::unique_ptr<TParametresUtilisateurHttp> CreerParametresUtilisateurHttp(const TBaseXiSy& ABaseXi,
                                                                           TypeHttpEspace AGenreEspace) {
    if (AGenreEspace == HttpEspace_Secretariat)
        return std::make_unique<TParametresUtilisateurHttpSecretariat>(ABaseXi);
    return std::make_unique<TParametresUtilisateurHttp>(ABaseXi);
}

bool TParametresUtilisateurHttpSecretariat::Charger(TBaseXiSy& ABaseXi, TypeHttpEspace, IFormatter* AFormatter,
                                                    Cardinal ANumeroUtilisateur) {
    auto stockees = std::make_unique<TPreferencesSecretariat>(ABaseXi);
    bool lues = !AFormatter || stockees->Lire(*AFormatter);

    AppliquerPreferences(stockees->Preferences);
    FAffichages = stockees->Affichages();
    if (stockees->Preferences.FiltrageDonneesActif) {
        FListeIdentMatieresInvisible = stockees->Matieres.IdentsInvisibles();
        FListeIdentRessourcesInvisible = stockees->Ressources.IdentsInvisibles();
        FListeIdentElevesInvisible = stockees->Eleves.IdentsInvisibles();
        FListeIdentCalendriersInvisible = stockees->IdentsCalendriersInvisibles();
    }
    const auto& droits = GetGestionnaireUtilitairesHttp(ABaseXi).Utilitaire<TUtilitaireHttpDroits>();
    if (Cardinal groupe = droits.GroupeDeCopie(ANumeroUtilisateur))
        AppliquerDroits(groupe);
    return lues;
}

void TParametresUtilisateurHttpSecretariat::AppliquerPreferences(const TParametresUtilisateur& APreferences) {
    AfficherSemainesCalendaires = APreferences.AfficherSemainesCalendaires;
    HoraireVisibleEcranZod = TypeEnsembleInteger(APreferences.HoraireVisibleEcranZod.Items());
    HoraireVisibleEcranPlanning = TypeEnsembleInteger(APreferences.HoraireVisibleEcranPlanning.Items());
    GenreNumeroOrdreSeance = APreferences.AfficherNumeroOrdreSessionCours;
    FormatPonderationStr = APreferences.FormatParDefautDAffichagePonderations;
    for (TypeHttpRessourceInternet genre : GenresAvecOnglet) {
        FContenuCouleur[genre] =
            APreferences.GetGenreAffichageCouleurCours(THttpRessourceInternet::GetGenreRessourceEx(genre));
        FPeriodeConsultation[genre] = {.Domaine = DomaineAnnee};
    }
    ActiverPeriodeConsultation = true;
    AvecChoixPeriodeCalendrier = true;
    InterdireModifCoursVerrouillesRouge = APreferences.Calculateur.LeVerrouillageEstActif(true);
    EtatPourCoursPoseManuellement = APreferences.EtatPourCoursPoseManuellement;
    LimiterSaisieAbsences = false;
}

void TParametresUtilisateurHttpSecretariat::AppliquerDroits(Cardinal AGroupe) {
    const TypeDroitsGroupeUtilisateurs droits = LireDroitsGroupeUtilisateurs(AGroupe);
    AutoriserCreationCours = droits.CreerCours;
    AutoriserModificationCours = droits.ModifierCours;
    AutoriserSuppressionCours = droits.SupprimerCours;
    AutoriserReservationSalle = droits.ReservationDeSalles;
    AutoriserSaisieSalleDansCoursProtege = droits.AccesSallesDesCoursProteges;
    InterdireSaisieDispoEnseignant = !droits.ModifierProf;
    InterdireSaisieDispoDiplome = !droits.ModifierDiplome;
    InterdireSaisieDispoSalle = !droits.ModifierSalle;
    AutoriserSaisieSalleDansCours = true;
    AutoriserSaisieInvalide = true;
    AutoriserSaisieJourFerie = true;
    AutoriserCommentaireReservationSalle = true;
}

bool TParametresUtilisateurHttpSecretariat::EstMatiereVisible(Cardinal ANumeroMatiere) const {
    return EstVisible<TXiMatiere>(FListeIdentMatieresInvisible, ANumeroMatiere);
}

bool TParametresUtilisateurHttpSecretariat::EstEleveVisible(Cardinal ANumeroEleve) const {
    return EstVisible<TXiEleve>(FListeIdentElevesInvisible, ANumeroEleve);
}

bool TParametresUtilisateurHttpSecretariat::EstCalendrierVisible(Cardinal ANumeroCalendrier) const {
    return EstVisible<TXiCalendrier>(FListeIdentCalendriersInvisible, ANumeroCalendrier);
}

bool TParametresUtilisateurHttpSecretariat::EstRessourceVisible(Cardinal ANumeroRessource,
                                                                Cardinal ANumeroGroupe) const {
    if (FListeIdentRessourcesInvisible.Count() == 0)
        return true;
    auto visible = [this](Cardinal ANumero) {
        return EstVisible<TXiRessource>(FListeIdentRessourcesInvisible, ANumero);
    };

    TypeGenreRessource genre = XiSy<TXiRessource>().GenreRessource(ANumeroRessource);
    if (ANumeroGroupe && GenresClassesEtParties.Contient(genre))
        return visible(ANumeroGroupe);
    if (EstGenrePartie(genre))
        return visible(ANumeroRessource) && visible(TRequetesRessources().RessourceMere(ANumeroRessource));
    if (visible(ANumeroRessource))
        return true;
    return genre == Salle && TRequetesSalles().EstGroupeDeSalles(ANumeroRessource) &&
           std::ranges::any_of(TRequetesRessources().ListeComposantes(ANumeroRessource, false), visible);
}
