/*
 * Builds the default tree of publication settings for the web spaces, from nodes that hold either
 * a typed value in text form or child nodes. Small functions make settings, tabs and displays;
 * larger ones nest them into spaces, the home page and the resources; Racines joins the top-level
 * nodes. Nearly everything is constant: the base supplies the name of the establishment and the
 * visible hours, and the original version decides the password length. Order matters, because tabs
 * and genres get their position from their rank in a list.
 */
#include "netbase/tables/establishment/ArbrePublication.h"

#include "objects/engine/BaseXi.h"
#include "objects/parameters/ParametresSy_LibelleHeure.h"
#include "objects/tables/establishment/TableSy_Etablissement.h"
#include "objects/values/Type_ParametreAffichage.h"
#include "objects/values/web/Type_HttpEspace.h"
#include "objects/values/web/Type_HttpOngletInternet.h"
#include "serialisation/values/HttpChaine.h"

namespace ArbrePublication {

// Each text is used below under its second argument with RS_ in front, as the label of a tab, the
// name of a space or the title of a search.
TEXTE_TRADUISIBLE(ArbrePublication, EspaceEnseignants, u"Espace Enseignants");
TEXTE_TRADUISIBLE(ArbrePublication, EspaceSecretariat, u"Espace Secrétariat");
TEXTE_TRADUISIBLE(ArbrePublication, EspaceAppariteurs, u"Espace Appariteurs");
TEXTE_TRADUISIBLE(ArbrePublication, EspaceEtudiants, u"Espace Étudiants");
TEXTE_TRADUISIBLE(ArbrePublication, EspaceInvites, u"Espace Invités");
TEXTE_TRADUISIBLE(ArbrePublication, MesDonnees, u"Mes données");
TEXTE_TRADUISIBLE(ArbrePublication, EmploiDuTemps, u"Emploi du temps");
TEXTE_TRADUISIBLE(ArbrePublication, Recapitulatif, u"Récapitulatif des cours");
TEXTE_TRADUISIBLE(ArbrePublication, CoursAnnules, u"Cours annulés");
TEXTE_TRADUISIBLE(ArbrePublication, ContenusDesCours, u"Contenus des cours");
TEXTE_TRADUISIBLE(ArbrePublication, IndisposDemiJournee, u"Indisponibilités par demi-journée");
// Tab 23 bears this label in the teachers' own space and IndisposEtVoeux in that of the
// secretariat.
TEXTE_TRADUISIBLE(ArbrePublication, IndisposPasHoraire, u"Indisponibilités et voeux par pas horaire");
TEXTE_TRADUISIBLE(ArbrePublication, IndisposEtVoeux, u"Indisponibilités et voeux");
TEXTE_TRADUISIBLE(ArbrePublication, HistoriqueDemandes, u"Historique des demandes");
TEXTE_TRADUISIBLE(ArbrePublication, InfosPersonnelles, u"Informations personnelles");
TEXTE_TRADUISIBLE(ArbrePublication, Compte, u"Compte");
TEXTE_TRADUISIBLE(ArbrePublication, Absences, u"Absences");
TEXTE_TRADUISIBLE(ArbrePublication, SaisieAbsences, u"Saisie des absences");
TEXTE_TRADUISIBLE(ArbrePublication, ReleveAbsences, u"Relevé d'absences");
TEXTE_TRADUISIBLE(ArbrePublication, Enseignants, u"Enseignants");
TEXTE_TRADUISIBLE(ArbrePublication, Promotions, u"Promotions");
TEXTE_TRADUISIBLE(ArbrePublication, Etudiants, u"Étudiants");
TEXTE_TRADUISIBLE(ArbrePublication, Salles, u"Salles");
TEXTE_TRADUISIBLE(ArbrePublication, Matieres, u"Matières");
TEXTE_TRADUISIBLE(ArbrePublication, ListeIntervenants, u"Liste d'intervenants");
TEXTE_TRADUISIBLE(ArbrePublication, ListeEtudiants, u"Liste d'étudiants");
TEXTE_TRADUISIBLE(ArbrePublication, SallesLibres, u"Salles libres");
TEXTE_TRADUISIBLE(ArbrePublication, SallesLibresMaintenant, u"Salles libres maintenant");
TEXTE_TRADUISIBLE(ArbrePublication, SallesAttitrees, u"Salles attitrées");
TEXTE_TRADUISIBLE(ArbrePublication, SallesAOuvrir, u"Salles à ouvrir ou à fermer");
TEXTE_TRADUISIBLE(ArbrePublication, Scolarite, u"Scolarité");
TEXTE_TRADUISIBLE(ArbrePublication, SaisieDuNom, u"Saisie du nom");
TEXTE_TRADUISIBLE(ArbrePublication, SaisieDuCode, u"Saisie du code");
TEXTE_TRADUISIBLE(ArbrePublication, SaisieDuLibelleLong, u"Saisie du libellé long");

// Nodes that follow each other: braces join several, and none is nothing.
struct Noeuds : std::vector<NoeudPublication> {
    Noeuds() = default;
    // Left implicit so that a function can return a single node as Noeuds and a node can stand
    // among lists in braces.
    Noeuds(NoeudPublication ANoeud) { push_back(std::move(ANoeud)); }
    // Flattens one level and keeps the order: {a, {b, c}, {}} becomes a, b, c. The positions given
    // later count on this, as a hidden group inside the braces takes up as many ranks as it has
    // nodes.
    Noeuds(std::initializer_list<Noeuds> ASuites) {
        for (const Noeuds& suite : ASuites)
            Ajouter(suite);
    }
    void Ajouter(const Noeuds& ASuite) { insert(end(), ASuite.begin(), ASuite.end()); }
};

// A node that groups others and is given no value. AIndice tells apart nodes of the same name,
// such as the Onglet nodes of one space.
Noeuds Categorie(const Char* ANom, Cardinal AIndice, Noeuds AEnfants) {
    return NoeudPublication{.Nom = ANom, .Indice = AIndice, .Enfants = std::move(AEnfants)};
}
// Booleen, Nombre, Texte, Couleur and Annee end here: the value is kept as text and AType says how
// to read it back.
Noeuds Reglage(const Char* ANom, TypeHttpVariable AType, Chaine AValeur) {
    return NoeudPublication{.Nom = ANom, .Type = AType, .Valeur = std::move(AValeur)};
}
Noeuds Booleen(const Char* ANom, bool AValeur) {
    return Reglage(ANom, TypeHttpBoolean, THttpChaine::BooleanToString(AValeur));
}
Noeuds Nombre(const Char* ANom, Cardinal AValeur) {
    return Reglage(ANom, TypeHttpCardinal, THttpChaine::CardinalToString(AValeur));
}
Noeuds Texte(const Char* ANom, Chaine AValeur) {
    return Reglage(ANom, TypeHttpString, std::move(AValeur));
}
Noeuds Couleur(const Char* ANom, const Char* AValeur) {
    return Reglage(ANom, TypeHttpColor, AValeur);
}
Noeuds Annee(const Char* ANom) {
    return Reglage(ANom, TypeHttpDomaine, THttpChaine::TypeDomaineToString(DomaineAnnee));
}

// Not published; what stands under them isn't concerned.
Noeuds Cache(Noeuds ANoeuds, bool ACache = true) {
    // Changes the top nodes alone, and sets the flag both ways: with ACache false the nodes become
    // published. Children keep their own flag, so to mark a whole tab as hidden its sub-tabs need
    // a Cache of their own.
    for (NoeudPublication& noeud : ANoeuds)
        noeud.Publie = !ACache;
    return ANoeuds;
}
// Both arguments are worked out before the call, so the nodes are built even when they are
// dropped.
Noeuds Si(bool ACondition, Noeuds ANoeuds) {
    return ACondition ? ANoeuds : Noeuds();
}

// A tab is a TypeHttpOngletInternet. Its position is its rank, which Onglets gives it.
Noeuds OngletSansLibelle(Cardinal ANumero, Noeuds AEnfants) {
    // The number serves twice, as the index of the node and as its Numero setting.
    return Categorie(u"Onglet", ANumero, {Nombre(u"Numero", ANumero), AEnfants});
}
Noeuds Onglet(Cardinal ANumero, const TexteTraduisible& ALibelle, Noeuds AEnfants = {}) {
    return OngletSansLibelle(ANumero, {Texte(u"Libelle", ALibelle), AEnfants});
}
// Puts Position in front of the children of each category, counting up from APosition and
// including hidden ones. A list must go through here once, since a second pass would add another
// Position instead of replacing the first.
Noeuds Positionner(Noeuds ACategories, Cardinal APosition) {
    for (NoeudPublication& categorie : ACategories)
        categorie.Enfants.insert(categorie.Enfants.begin(), Nombre(u"Position", APosition++).front());
    return ACategories;
}
// Sub-tabs go through here as well, so the count starts again at 0 inside each tab.
Noeuds Onglets(Noeuds AOnglets) {
    return Positionner(std::move(AOnglets), 0);
}

// clang-format off

// The tabs that several spaces have.
Noeuds EmploiDuTemps(Cardinal AOnglet) { return Onglet(AOnglet, RS_EmploiDuTemps); }
// These tabs have a fixed number, while a timetable placed under a tab takes the number of that
// tab: EmploiDuTemps(3) stands under tab 3.
Noeuds Recapitulatif() { return Onglet(11, RS_Recapitulatif); }
Noeuds CoursAnnules() { return Onglet(24, RS_CoursAnnules); }
Noeuds SaisieAbsences() { return Onglet(13, RS_SaisieAbsences); }
Noeuds ReleveAbsences() { return Onglet(14, RS_ReleveAbsences); }
Noeuds ListeEtudiants() { return Onglet(16, RS_ListeEtudiants); }
Noeuds Intervenants() { return Onglet(17, RS_ListeIntervenants); }
Noeuds IndisposEtVoeux() { return Onglet(23, RS_IndisposEtVoeux); }
Noeuds SallesLibres() { return Onglet(12, RS_SallesLibres); }
Noeuds SallesDAppariteur() { return {Onglet(26, RS_SallesAttitrees), Onglet(22, RS_SallesAOuvrir)}; }
Noeuds InfosEtCompte() { return {Onglet(19, RS_InfosPersonnelles), Onglet(1, RS_Compte)}; }

Noeuds Filtre() { return {Cache(Booleen(u"FiltreEditable", true)), Booleen(u"AvecFiltre", false)}; }
Noeuds MotDePasse() { return {Booleen(u"AvecMotDePasse", false), Cache(Texte(u"MotDePasse", {}))}; }

// The caller's settings go before the sub-tabs: the teachers' space passes a filter, the guests' a
// password and the students' nothing. The secretariat builds its own tab 3, as it publishes the
// two sub-tabs hidden here.
Noeuds OngletPromotions(Noeuds AReglages) {
    return Onglet(3, RS_Promotions, {AReglages, Onglets({EmploiDuTemps(3), Recapitulatif(), Cache({CoursAnnules(), Intervenants()})})});
}
// Hidden on both levels, because hiding the tab doesn't touch its sub-tabs.
Noeuds OngletEnseignants() {
    return Cache(Onglet(2, RS_Enseignants, Onglets(Cache({EmploiDuTemps(2), Recapitulatif()}))));
}
Noeuds OngletMatieres(Noeuds AReglages) {
    return Cache(Onglet(21, RS_Matieres, {AReglages, Onglets(Cache(EmploiDuTemps(21)))}));
}

Noeuds OngletsDesEnseignants() {
    // Hidden tabs keep their rank. Under RS_MesDonnees the timetable is 0 and the summary 1, the
    // five hidden tabs take 2 to 6, and InfosEtCompte gets 7 and 8.
    return Onglets({
        Onglet(0, RS_MesDonnees, Onglets({EmploiDuTemps(0), Recapitulatif(),
            Cache({CoursAnnules(), Onglet(10, RS_ContenusDesCours), Onglet(6, RS_IndisposDemiJournee),
                   Onglet(23, RS_IndisposPasHoraire), Onglet(9, RS_HistoriqueDemandes)}),
            InfosEtCompte()})),
        Cache(Onglet(25, RS_Absences, Onglets(Cache({SaisieAbsences(), ReleveAbsences()})))),
        OngletEnseignants(),
        OngletPromotions(Filtre()),
        Onglet(4, RS_Etudiants, {Filtre(), Onglets({ListeEtudiants(), Cache({EmploiDuTemps(4), Recapitulatif(), CoursAnnules()})})}),
        Onglet(5, RS_Salles, Onglets({EmploiDuTemps(5), Cache(SallesLibres())})),
        OngletMatieres({}),
    });
}

Noeuds OngletsDesEtudiants() {
    // Shared by two tabs while it has no positions yet; each Onglets call numbers its own copy, 1
    // to 4 in both cases since the timetable comes first.
    Noeuds suivi = {Recapitulatif(), Cache({CoursAnnules(), ReleveAbsences(), Intervenants()})};
    return Onglets({
        Onglet(0, RS_MesDonnees, Onglets({EmploiDuTemps(0), suivi, Onglet(20, RS_Scolarite), InfosEtCompte()})),
        Onglet(4, RS_Etudiants, Onglets({EmploiDuTemps(4), suivi})),
        OngletPromotions({}),
        OngletEnseignants(),
        Cache(Onglet(5, RS_Salles, Onglets(Cache(EmploiDuTemps(5))))),
        OngletMatieres({}),
    });
}

Noeuds OngletsDesInvites() {
    // Differs from Recapitulatif() by the hidden ActifEditable, placed before the label, and
    // serves the teachers' tab alone; the promotions and students of this space use the common
    // one.
    Noeuds recapitulatif = OngletSansLibelle(11, {Cache(Booleen(u"ActifEditable", false)), Texte(u"Libelle", RS_Recapitulatif)});
    return Onglets({
        Cache(Onglet(2, RS_Enseignants, {MotDePasse(), Onglets(Cache({EmploiDuTemps(2), recapitulatif}))})),
        OngletPromotions(MotDePasse()),
        Cache(Onglet(4, RS_Etudiants, {MotDePasse(), Onglets(Cache({EmploiDuTemps(4), Recapitulatif(), CoursAnnules()}))})),
        Onglet(5, RS_Salles, {MotDePasse(), Onglets(EmploiDuTemps(5))}),
        OngletMatieres(MotDePasse()),
    });
}

// No tab of this space is hidden, unlike in those of the teachers, students and guests.
Noeuds OngletsDuSecretariat() {
    Noeuds cours = {Recapitulatif(), CoursAnnules()};
    return Onglets({
        Onglet(0, RS_MesDonnees, Onglets({Onglet(9, RS_HistoriqueDemandes), InfosEtCompte()})),
        Onglet(25, RS_Absences, Onglets({SaisieAbsences(), ReleveAbsences()})),
        Onglet(2, RS_Enseignants, {MotDePasse(), Onglets({EmploiDuTemps(2), IndisposEtVoeux(), cours, Onglet(10, RS_ContenusDesCours)})}),
        Onglet(3, RS_Promotions, {MotDePasse(), Onglets({EmploiDuTemps(3), IndisposEtVoeux(), cours, Intervenants()})}),
        Onglet(4, RS_Etudiants, {MotDePasse(), Onglets({ListeEtudiants(), EmploiDuTemps(4), cours})}),
        Onglet(5, RS_Salles, {MotDePasse(), Onglets({EmploiDuTemps(5), IndisposEtVoeux(), SallesDAppariteur(), SallesLibres()})}),
    });
}

Noeuds OngletsDesAppariteurs() {
    return Onglets({
        Onglet(0, RS_MesDonnees, Onglets({SallesDAppariteur(), InfosEtCompte()})),
        Onglet(5, RS_Salles, {MotDePasse(), Onglets({EmploiDuTemps(5), SallesLibres()})}),
    });
}

// A mobile space has a single level of tabs, so the timetable has no tab above it and its number,
// 2 for teachers or 4 for students, comes from the caller.
Noeuds OngletsMobiles(Cardinal AOnglet) {
    return Onglets({EmploiDuTemps(AOnglet), Recapitulatif(), Onglet(27, RS_SallesLibresMaintenant)});
}

// The settings of the spaces.
Noeuds Aide() { return Cache(Booleen(u"PublierAide", true)); }
Noeuds Theme(Cardinal ATheme, const Char* ACouleur) { return {Nombre(u"Theme", ATheme), Couleur(u"CouleurPersonnalisee", ACouleur)}; }
Noeuds GenreEspace(TypeHttpEspace AEspace) { return Nombre(u"NumeroGenreEspace", AEspace); }
Noeuds GenreRessource(TypeHttpRessourceInternet AGenre) { return Nombre(u"NumeroGenreRessource", AGenre); }
// AAvecIdentification is true for teachers, secretariat and appariteurs, false for students and
// guests.
Noeuds Acces(bool AAvecIdentification) {
    return {Booleen(u"AvecRecherche", true), Booleen(u"AfficherOnglets", true), Booleen(u"AvecIdentification", AAvecIdentification)};
}
Noeuds SaisieDuNom(Cardinal AGenre) { return {Nombre(u"NumeroGenreRecherche", AGenre), Booleen(u"SaisieNomDansListe", false)}; }
// ANombreOnglets is a figure set by the caller and isn't counted from the tabs of the space.
Noeuds Entete(const TexteTraduisible& ANom, Cardinal ANombreOnglets) {
    return {Booleen(u"EnteteRappelNom", true), Texte(u"EnteteNom", ANom), Nombre(u"NombreOnglets", ANombreOnglets),
            Categorie(u"OngletParDefaut", 0, {Nombre(u"Onglet", OngletAccueil), Nombre(u"SousOnglet", OngletAccueil)})};
}
// Serves both the spaces, which pass false, and the resources, which pass true for promotions.
Noeuds PeriodeConsultation(bool ADeLaRessource) {
    return Cache({Nombre(u"PeriodeConsultation.Semaines", 4), Nombre(u"PeriodeConsultation.Semaines2", 4),
                  Nombre(u"PeriodeConsultation.Genre", 0), Booleen(u"PeriodeConsultation.Ressource", ADeLaRessource),
                  Annee(u"PeriodeConsultation")});
}
Noeuds ConsultationDEspace() {
    return Cache({Booleen(u"ActiverPeriodeConsultation", false), Booleen(u"AvecChoixPeriodeCalendrier", false), PeriodeConsultation(false)});
}
// Published and hidden settings alternate here, so each Cache covers one group. ReservationDeSalle
// needs another inside, as the outer one stops at the category itself.
Noeuds SaisiesDesEnseignants() {
    return {
        Cache({Booleen(u"LimiterSaisieAbsences", true), Nombre(u"NbrJoursLimitesSaisieAbsences", 3)}),
        Annee(u"PeriodeConsultationIndispos"), Booleen(u"AvecDelaiMinSaisieIndispos", false), Nombre(u"DelaiMinSaisieIndispos", 2),
        Cache({Booleen(u"AutoriserCreationCours", false), Booleen(u"AutoriserSuppressionCours", false),
               Booleen(u"AutoriserModificationCours", false), Booleen(u"AutoriserReservationSalle", false),
               Categorie(u"ReservationDeSalle", 0, Cache({Booleen(u"AutoriserSaisieInvalide", false),
                   Booleen(u"AutoriserJourFerieInvalide", true), Booleen(u"AutoriserCommentaire", true)}))}),
    };
}

Noeuds Espace(TypeHttpEspace AEspace, Noeuds AEnfants) { return Categorie(u"Espace", AEspace, std::move(AEnfants)); }
// Carries just its kind, its resource and its tabs, without the theme and access settings of the
// full spaces.
Noeuds EspaceMobile(TypeHttpEspace AEspace, TypeHttpRessourceInternet AGenre, Noeuds AOnglets) {
    return Espace(AEspace, {GenreEspace(AEspace), GenreRessource(AGenre), AOnglets});
}

Noeuds EspaceZOD() {
    Noeuds onglets;
    // The tabs are gathered without a position; the Onglets call below numbers them 0 to 3 once
    // the list is complete.
    for (auto genre : {RessourceInternetEnseignants, RessourceInternetDiplomes, RessourceInternetEtudiants, RessourceInternetSalles})
        onglets.Ajouter(OngletSansLibelle(GenreRessourceInternetEnOngletInternet(genre), Theme(12, u"#B8CC8C")));
    return Espace(HttpEspace_ZOD, {GenreEspace(HttpEspace_ZOD), Onglets(onglets)});
}

// ALongueurMotDePasse goes to the teachers' space alone. Mobile spaces are Espace nodes of their
// own beside the full ones, told apart by their index.
Noeuds Espaces(Cardinal ALongueurMotDePasse) {
    return {
        Espace(HttpEspace_Enseignants, {Aide(), Theme(7, u"#98D9A5"), GenreEspace(HttpEspace_Enseignants),
            GenreRessource(RessourceInternetEnseignants), Acces(true), Nombre(u"LongueurMotDePasse", ALongueurMotDePasse),
            SaisieDuNom(1), Entete(RS_EspaceEnseignants, 5), SaisiesDesEnseignants(), ConsultationDEspace(), OngletsDesEnseignants()}),
        EspaceMobile(HttpMobile_Enseignants, RessourceInternetEnseignants, OngletsMobiles(2)),
        Espace(HttpEspace_Etudiants, {Theme(11, u"#C8AE71"), GenreEspace(HttpEspace_Etudiants),
            GenreRessource(RessourceInternetEtudiants), Acces(false), SaisieDuNom(3), Entete(RS_EspaceEtudiants, 4),
            ConsultationDEspace(), OngletsDesEtudiants()}),
        EspaceMobile(HttpMobile_Etudiants, RessourceInternetEtudiants, OngletsMobiles(4)),
        Espace(HttpEspace_Invites, {Theme(6, u"#919DF2"), GenreEspace(HttpEspace_Invites), Acces(false),
            Entete(RS_EspaceInvites, 4), ConsultationDEspace(), OngletsDesInvites()}),
        Espace(HttpEspace_Secretariat, {Aide(), Theme(3, u"#D9968D"), GenreEspace(HttpEspace_Secretariat), Acces(true),
            SaisieDuNom(3), Entete(RS_EspaceSecretariat, 4), OngletsDuSecretariat()}),
        Espace(HttpEspace_Appariteur, {Aide(), Theme(5, u"#FFB266"), GenreEspace(HttpEspace_Appariteur), Acces(true),
            SaisieDuNom(3), Entete(RS_EspaceAppariteurs, 1), OngletsDesAppariteurs()}),
        EspaceMobile(HttpMobile_Appariteur, RessourceInternetPersonnel, Onglets(SallesDAppariteur())),
        EspaceZOD(),
    };
}

Noeuds AccesEspace(TypeHttpEspace AEspace, const TexteTraduisible& ANom, Cardinal APosition) {
    return Categorie(u"AccesEspace", AEspace,
        {Texte(u"NomEspace", ANom), GenreEspace(AEspace), Nombre(u"Position", APosition), Texte(u"TexteInformatif", {})});
}

// Five spaces have an entry here; the mobile ones and HttpEspace_ZOD have none. The positions are
// given by hand and start at 1, not at 0 like those of the tabs.
Noeuds PageAccueil() {
    return Categorie(u"PageAccueil", 0, {
        Texte(u"TexteIntroductif", {}), Booleen(u"AvecEnteteHauteurFixe", true), Nombre(u"EnteteHauteurFixe", 150),
        Nombre(u"EnteteHauteurPourcentage", 10), Couleur(u"Entete.CouleurFond", u"#990000"),
        Couleur(u"NomEtablissementCouleurTexte", u"#FFFFFF"), Nombre(u"NomEtablissementTailleTexte", 26),
        Texte(u"AdresseLogoEtablissement", u"http://"),
        AccesEspace(HttpEspace_Enseignants, RS_EspaceEnseignants, 1), AccesEspace(HttpEspace_Secretariat, RS_EspaceSecretariat, 2),
        AccesEspace(HttpEspace_Appariteur, RS_EspaceAppariteurs, 3), AccesEspace(HttpEspace_Etudiants, RS_EspaceEtudiants, 4),
        AccesEspace(HttpEspace_Invites, RS_EspaceInvites, 5),
    });
}

// What the timetables of one kind show. A genre is a TypeHttpContenuCours; those that are resources say how to name them.
Noeuds Genres(std::initializer_list<Cardinal> AGenres) {
    Noeuds genres;
    for (Cardinal genre : AGenres) {
        Noeuds nom = NoeudPublication::DeEnsemble(u"ParametreAffichage", {PAI_Nom});
        // Genres 0 to 3 and 16 also get a ParametreAffichage set that holds PAI_Nom; genre 4, for
        // instance, has NumeroGenre as its sole child at this stage.
        genres.Ajouter(Categorie(u"Genre", genre, {Nombre(u"NumeroGenre", genre), Si(genre <= 3 || genre == 16, nom)}));
    }
    return genres;
}

// The genres are numbered here, from 1, so they must come without a position.
Noeuds Affichage(Cardinal ANumero, Noeuds AReglages, Cardinal ANombreEditables, Cardinal APositionEditable, Noeuds AGenres) {
    return Categorie(u"Affichage", ANumero, {Nombre(u"NumeroAffichage", ANumero), AReglages,
        Cache({Nombre(u"NombreGenresEditable", ANombreEditables), Nombre(u"PositionGenreEditable", APositionEditable)}),
        Positionner(AGenres, 1)});
}

Noeuds Affichages(TypeHttpRessourceInternet AGenre) {
    bool salles = AGenre == RessourceInternetSalles;
    // Genre 0 is hidden for RessourceInternetMatiere and published for the others; genre 16 is
    // hidden throughout. The three displays below share the order 0, 1, 2, 16, 3.
    Noeuds ressources = {Cache(Genres({0}), AGenre == RessourceInternetMatiere), Genres({1, 2}), Cache(Genres({16})), Genres({3})};
    Noeuds options = {Booleen(u"AfficherCoursNonPlace", true),
                      Cache({Booleen(u"AfficherEnseignantCivilite", true), Booleen(u"AfficherSalleLibelleLong", true)})};
    // Each list is numbered as a whole, hidden genres included: in display 0 genre 8 takes 1,
    // genres 0, 1, 2, 16 and 3 take 2 to 6, and genres 10, 4, 5, 6 and 7 take 7 to 11.
    return {
        Affichage(0, {}, 10, 0, {Cache(Genres({8})), ressources, Cache(Genres({10, 4, 5, 6, 7}))}),
        Affichage(2, options, salles ? 9 : 10, 1, {Genres({9}), ressources, Cache(Genres({10})), Genres({4, 5, 6, 7}), Cache(Genres({11}))}),
        Affichage(3, {}, salles ? 8 : 9, 0, {ressources, Cache(Genres({4, 5, 10, 7, 11}))}),
    };
}

Noeuds Contenus() {
    Noeuds genres;
    // Names the thirteen genres that the displays use between them. Their order here sets their
    // position: genre 9 gets 1, genre 8 gets 2 and genre 11 gets 13.
    for (Cardinal genre : {9, 8, 0, 1, 2, 16, 3, 10, 4, 5, 6, 7, 11})
        genres.Ajouter(Categorie(u"Genre", genre, {}));
    return Categorie(u"Contenus", 0, Positionner(genres, 1));
}

// The position is passed in and not counted, so a search left out through Si doesn't move the
// others.
Noeuds Recherche(const Char* ANom, Cardinal AGenre, Cardinal APosition, Noeuds AIntitule) {
    return Categorie(ANom, AGenre, {Nombre(u"Position", APosition), Nombre(u"NumeroGenreRecherche", AGenre), AIntitule});
}

Noeuds Ressource(TypeHttpRessourceInternet AGenre) {
    bool promotions = AGenre == RessourceInternetDiplomes;
    bool etudiants = AGenre == RessourceInternetEtudiants;
    // The searches depend on the resource: students have the name alone, promotions have the name,
    // the code and a hidden long label, and the rest have the name and the code. The secondary
    // search is for promotions and students. Students get no consultation period.
    return Categorie(u"Ressource", AGenre, {
        Recherche(u"Recherche", 1, 0, Texte(u"IntituleRecherche", RS_SaisieDuNom)),
        Si(!etudiants, Recherche(u"Recherche", 0, 1, Texte(u"IntituleRecherche", RS_SaisieDuCode))),
        Si(promotions, Cache(Recherche(u"Recherche", 2, 2, Texte(u"IntituleRecherche", RS_SaisieDuLibelleLong)))),
        Si(promotions || etudiants, {Recherche(u"RechercheSecondaire", 1, 0, {}), Cache(Booleen(u"AfficherPartition", true))}),
        Cache(Booleen(u"AvecChoixRechercheSecondaire", promotions || etudiants)),
        Booleen(u"SaisieNomDansListe", false), Booleen(u"AfficherDomainePresence", true), Booleen(u"NePasAfficherSequences", false),
        Booleen(u"DebutJournee", true), Booleen(u"FinJournee", true), Booleen(u"NePasAfficherDemiJournee", false),
        Cache({Booleen(u"AvecLibelleLongSurBandeau", AGenre == RessourceInternetSalles),
               Booleen(u"AfficherLibelleLongSurBandeau", false), Booleen(u"AvecZonesIndisponibilites", !etudiants)}),
        Booleen(u"AfficherZonesIndisponibilites", !etudiants), Booleen(u"AvecChoixPeriodeCalendrier", false),
        Si(!etudiants, {Booleen(u"ActiverPeriodeConsultation", true), PeriodeConsultation(promotions)}),
        Cache(Nombre(u"GenreCouleurCours", 0)), Booleen(u"AvecExportICAL", false), Contenus(), Affichages(AGenre),
    });
}

// clang-format on

Noeuds OngletGeneral(TypeHttpOngletInternet AOnglet, bool AAvecRecherche, TypeHttpRessourceInternet AGenre) {
    return Categorie(u"OngletGeneral", AOnglet, {Booleen(u"AvecRecherche", AAvecRecherche), GenreRessource(AGenre)});
}

Noeuds Divers(const TBaseXi& ABase) {
    const auto& etablissements = ABase.Xi<TXiEtablissement>();
    // The main establishment may be missing, and then the default name is published in its place.
    const TypeEtablissement* principal = etablissements.GetArticle(etablissements.NumeroEtablissementPrincipal);
    Chaine nom = principal ? principal->Nom : etablissements.NomEtablissementParDefaut();
    return Categorie(u"Divers", 0, Texte(u"NomEtablissement", nom));
}

Noeuds PlanningGeneral(const TBaseXi& ABase) {
    // Turns the visible places into a set of Cardinal, the form DeEnsemble takes, and hides the
    // node.
    auto horaires = [&](const Char* ANom, TypeVisibiliteLibelle AVisibilite) {
        std::vector<Integer> places = ABase.Parametres<TParametresLibelleHeure>().PlacesVisibles(AVisibilite);
        return Cache(NoeudPublication::DeEnsemble(ANom, TableauCardinal(places.begin(), places.end())));
    };
    return Categorie(u"PlanningGeneral", 0,
                     {Booleen(u"ConserverNumerosCalendaires", true), horaires(u"HorairesGrille", VisibleEcranZod),
                      horaires(u"HorairesPlanning", VisibleEcranPlanning)});
}

Noeuds Racines(const TBaseXi& ABase, const TypeVersion& AVersionOrigine) {
    // An original version below 7.0.0 gives a password length of 0, any other gives 8: 6.9.9 leads
    // to 0 and 7.0.0 itself to 8.
    Noeuds racines = {Divers(ABase), PageAccueil(), Espaces(AVersionOrigine < TypeVersion{{7, 0, 0}} ? 0 : 8),
                      PlanningGeneral(ABase), Categorie(u"Personnel", 0, Booleen(u"AvecExportICAL", true))};
    for (TypeHttpRessourceInternet genre : RessourcesPubliees)
        racines.Ajouter(Ressource(genre));
    for (TypeHttpOngletInternet onglet : {OngletInternetMesDonnees, OngletInternetCompte})
        racines.Ajouter(OngletGeneral(onglet, false, RessourceInternetEnseignants));
    // The same resources come round again, this time as tabs, with
    // GenreRessourceInternetEnOngletInternet giving the tab of each. Unlike the two tabs above,
    // they have a search.
    for (TypeHttpRessourceInternet genre : RessourcesPubliees)
        racines.Ajouter(OngletGeneral(GenreRessourceInternetEnOngletInternet(genre), true, genre));
    return racines;
}

}  // namespace ArbrePublication

// Leaves Publie at its default, so a caller that wants the set hidden passes the node through
// Cache, as PlanningGeneral does.
NoeudPublication NoeudPublication::DeEnsemble(Chaine ANom, const TypeEnsembleCardinal& AValeur) {
    return {.Nom = std::move(ANom),
            .Type = TypeHttpEnsembleCardinal,
            .Valeur = THttpChaine::EnsembleCardinalToString(AValeur)};
}

// AVersionOrigine has no effect beyond the password length of the teachers' space.
std::vector<NoeudPublication> ArbrePublicationParDefaut(const TBaseXi& ABase, const TypeVersion& AVersionOrigine) {
    return ArbrePublication::Racines(ABase, AVersionOrigine);
}
