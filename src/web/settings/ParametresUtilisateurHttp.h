#pragma once
// What the space of a web session shows and allows: the contents of a course in each display, the weeks that may be
// consulted, the entries. They are loaded once, from the planning's publication settings or, in the secretariat, from the
// user's own preferences and rights.
//
// A session outlives a planning that is replaced, so these are plain values and idents: what must ask a planning asks the
// program's current one.
#include "foundation/containers/EnsembleTrie.h"
#include "foundation/containers/Liste.h"
#include "objects/values/Type_ParametreAffichage.h"
#include "objects/values/courses/Type_EtatCours.h"
#include "objects/values/courses/Type_FormatPonderationStr.h"
#include "objects/values/web/Type_HttpContenuCours.h"
#include "objects/values/web/Type_PublicationSurInternet.h"
#include "serialisation/values/Domaine.h"

struct IFormatter;
class TBaseXiSy;

ENUMERATION(TypeGenreHttpPeriodeConsultation, HttpPeriodeConsultation_AuChoix, HttpPeriodeConsultation_ParSemaine,
            HttpPeriodeConsultation_DeRessource, HttpPeriodeConsultation_DepuisDebutAnnee)

struct TypeHttpPeriodeConsultation {
    TypeGenreHttpPeriodeConsultation Genre = HttpPeriodeConsultation_AuChoix;
    TypeDomaine Domaine;          // when it is chosen
    Cardinal NombreSemaines = 0;  // after the current one
};

// The kinds that have a tab, and so settings, of their own.
inline constexpr std::array GenresAvecOnglet = {RessourceInternetEnseignants, RessourceInternetDiplomes,
                                                RessourceInternetEtudiants, RessourceInternetSalles,
                                                RessourceInternetMatiere};
inline constexpr std::array AffichagesInternet = {AffichageInternetGrille, AffichageInternetFiche,
                                                  AffichageInternetListe, AffichageInternetDetailSeances};

// What the timetables of each kind show of a course. All sessions but the secretariat's share one.
struct TypeAffichagesHttp {
    struct Affichage {
        TypeHttpContenusCours ContenuPublie;
        TypeListeInteger OrdreContenusPublies;
        Tableau<TypeHttpContenuCours, TypeParametresAffichage> ParametreAffichage;

        // One that is there already keeps its place.
        void PublierEnDernier(TypeHttpContenuCours AContenu) {
            if (!ContenuPublie.Contient(AContenu))
                OrdreContenusPublies.Append(AContenu);
            ContenuPublie += AContenu;
        }
    };
    struct Onglet {
        Tableau<GenreTypeAffichageInternet, Affichage> Affichages = {};
        bool AvecCoursNonPlacesZODEnListe = false;
    };

    Tableau<TypeHttpRessourceInternet, Onglet> Onglets = {};
};

class TParametresUtilisateurHttp {
public:
    // With the defaults.
    explicit TParametresUtilisateurHttp(const TBaseXiSy& ABaseXi);
    virtual ~TParametresUtilisateurHttp();

    // False when they are loaded already, which changes nothing, and when the secretariat's preferences can't be read
    // whole. Only the secretariat has a use for the formatter, which may be null, and for the number of a user's copy.
    bool ChargerParametresUtilisateur(TypeHttpEspace AGenreEspace, IFormatter* AFormatter, Cardinal ANumeroUtilisateur);
    bool EstCharge() const { return !FNonCharge; }

    // But for the first, these answer for the tab under which the kind stands.
    TypeGenreAffichageCouleurCours GetGenreAffichageCouleurCoursDeRessource(TypeHttpRessourceInternet AGenre) const {
        return FContenuCouleur[AGenre];
    }
    TypeHttpContenusCours GetContenusCoursEstPublie(GenreTypeAffichageInternet AAffichage,
                                                    TypeHttpRessourceInternet AGenre) const {
        return Onglet(AGenre).Affichages[AAffichage].ContenuPublie;
    }
    const TypeListeInteger& GetOrdreContenusCoursEstPublie(GenreTypeAffichageInternet AAffichage,
                                                           TypeHttpRessourceInternet AGenre) const {
        return Onglet(AGenre).Affichages[AAffichage].OrdreContenusPublies;
    }
    TypeParametresAffichage GetParametreAffichage(TypeHttpRessourceInternet AGenre,
                                                  GenreTypeAffichageInternet AAffichage,
                                                  TypeHttpContenuCours AContenu) const {
        return Onglet(AGenre).Affichages[AAffichage].ParametreAffichage[AContenu];
    }
    bool GetAvecCoursNonPlacesZODEnListe(TypeHttpRessourceInternet AGenre) const {
        return Onglet(AGenre).AvecCoursNonPlacesZODEnListe;
    }
    static bool AvecGestionContenuPublicEtAutrePublic(TypeHttpEspace AGenreEspace, TypeHttpRessourceInternet AGenre);

    // Students have the period of the diplomas. The second needs no session.
    TypeHttpPeriodeConsultation GetPeriodeConsultation(TypeHttpRessourceInternet AGenre) const;
    static TypeHttpPeriodeConsultation GetPeriodeConsultationDirect(const TBaseXiSy& ABaseXi,
                                                                    TypeHttpEspace AGenreEspace,
                                                                    TypeHttpRessourceInternet AGenre);

    // Empty when there is no limit.
    TypeEnsembleDateTime GetDatesSaisieAbsencesAutorisees() const;

    // Only a user of the secretariat hides anything. A class or a part that is asked for with a group is as visible as that.
    virtual bool EstMatiereVisible(Cardinal) const { return true; }
    virtual bool EstRessourceVisible(Cardinal, [[maybe_unused]] Cardinal ANumeroGroupe = 0) const { return true; }
    virtual bool EstEleveVisible(Cardinal) const { return true; }
    virtual bool EstCalendrierVisible(Cardinal) const { return true; }

    TypeEnsembleInteger HoraireVisibleEcranZod;
    TypeEnsembleInteger HoraireVisibleEcranPlanning;
    bool AfficherSemainesCalendaires = true;
    TypeNumeroOrdreSeance GenreNumeroOrdreSeance = TNOS_Sans;
    TypeFormatPonderationStr FormatPonderationStr = FPDefaut;
    bool ActiverPeriodeConsultation = false;
    bool AvecChoixPeriodeCalendrier = false;

    bool AutoriserCreationCours = false;
    bool AutoriserModificationCours = false;
    bool AutoriserSuppressionCours = false;
    bool AutoriserReservationSalle = false;
    bool AutoriserSaisieSalleDansCours = false;
    bool AutoriserSaisieSalleDansCoursProtege = false;
    bool AutoriserSaisieInvalide = false;
    bool AutoriserSaisieJourFerie = false;
    bool AutoriserCommentaireReservationSalle = false;
    bool InterdireModifCoursVerrouillesRouge = false;
    TypeEtatCours EtatPourCoursPoseManuellement = Pose;
    bool LimiterSaisieAbsences = true;
    Cardinal NbrJoursLimitesSaisieAbsences = 0;  // working days before today
    bool InterdireSaisieDispoEnseignant = false;
    bool InterdireSaisieDispoDiplome = false;
    bool InterdireSaisieDispoSalle = false;

protected:
    virtual bool Charger(TBaseXiSy& ABaseXi, TypeHttpEspace AGenreEspace, IFormatter* AFormatter,
                         Cardinal ANumeroUtilisateur);

    std::shared_ptr<const TypeAffichagesHttp> FAffichages;
    Tableau<TypeHttpRessourceInternet, TypeGenreAffichageCouleurCours> FContenuCouleur = {};
    Tableau<TypeHttpRessourceInternet, TypeHttpPeriodeConsultation> FPeriodeConsultation = {};

private:
    const TypeAffichagesHttp::Onglet& Onglet(TypeHttpRessourceInternet AGenre) const {
        return FAffichages->Onglets[THttpRessourceInternet::GenreRessourceInternetToGenreRessourceOnglet(AGenre)];
    }
    void ChargerAutorisations(const TBaseXiSy& ABaseXi, TypeHttpEspace AGenreEspace);

    bool FNonCharge = true;
};

// Of the class that goes with the space.
std::unique_ptr<TParametresUtilisateurHttp> CreerParametresUtilisateurHttp(const TBaseXiSy& ABaseXi,
                                                                           TypeHttpEspace AGenreEspace);
