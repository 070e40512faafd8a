/*
 * Builds the constant helpers that describe the columns of courses, parents, missed courses and
 * absences. Each table of columns is a macro expanded twice, first to define the translatable
 * headers, then to make the rows that point to them. Functions join a table to its lists and to
 * the rules that hide, show or authorise columns; the constants at the end hold the results. A
 * row's place in its table is the column's value and its default rank, so moving a row changes
 * both. Rules name columns by text, and the compiler doesn't check that such a name exists.
 */
#include "users/preferences/columns/ColonnesParDefaut.h"

// Each column with its stored name, its short and long headers, and its widths.
// clang-format off
#define COLONNES_COURS(Bidon, Titree)                                                                                          \
    Bidon(ColCoursBidon, Largeurs(40, 100))                                                                                    \
    Titree(ColCoursRegroupement, u"Et.", u"Etiquette", Largeurs(45, 100))                                                      \
    Titree(ColCoursDuree, u"Durée", u"Durée", Largeurs(45, 100))                                                               \
    Titree(ColCoursDureePlaceeSurPeriode, u"DP/pér", u"Durée placée sur période", Largeurs(45, 45, 45, 60, 60, 60, 60, 100))   \
    Titree(ColCoursDureeAnnuelle, u"D/ann", u"Durée annuelle", Largeurs(45, 45, 45, 60, 60, 60, 60, 100))                      \
    Titree(ColCoursPeriode, u"Du-Au/Pé", u"Du-Au sur la période", Largeurs(70, 80, 90, 110, 110, 110, 110, 300))               \
    Titree(ColCoursPeriodeAnnuelle, u"Du-Au/An", u"Du-Au sur l'année", Largeurs(70, 80, 90, 110, 110, 110, 110, 300))          \
    Titree(ColCoursJourHeure, u"Place", u"Place", Largeurs(52, 62, 62, 70, 70, 70, 70, 250))                                   \
    Titree(ColCoursFractionnement, u"SP.", u"Statut de la place", Largeurs(34, 100))                                           \
    Titree(ColCoursMobile, u"Mb.", u"Mobilité", Largeurs(34, 100))                                                             \
    Titree(ColCoursNbSeance, u"Nb.Séa", u"Nb. séances", Largeurs(34, 100))                                                     \
    Titree(ColCoursEtat, u"État", u"État", Largeurs(18, 22, 22, 30, 30, 30, 30, 100))                                          \
    Titree(ColCoursTypologie, u"Type", u"Type", Largeurs(52, 62, 62, 70, 70, 70, 70, 150))                                     \
    Titree(ColCoursFamille, u"Fam.", u"Famille", Largeurs(52, 62, 62, 70, 70, 70, 70, 150))                                    \
    Titree(ColCoursMatiere, u"Mat.", u"Matière", Largeurs(75, 85, 85, 100, 100, 100, 100, 200))                                \
    Titree(ColCoursProf, u"Ens.", u"Enseignant", Largeurs(95, 105, 105, 120, 120, 120, 120, 200))                              \
    Titree(ColCoursClasse, u"Promo.", u"Promotion", Largeurs(97, 107, 107, 115, 115, 115, 115, 200))                           \
    Titree(ColCoursSalle, u"Salle", u"Salle", Largeurs(52, 62, 62, 70, 70, 70, 70, 200))                                       \
    Titree(ColCoursSite, u"Site", u"Site", Largeurs(75, 80, 80, 95, 95, 95, 95, 500))                                          \
    Titree(ColCoursEff, u"Eff. sai", u"Effectif saisi", Largeurs(18, 22, 22, 30, 30, 30, 30, 100))                             \
    Titree(ColCoursEffCalcule, u"Eff. calc", u"Effectif calculé", Largeurs(18, 22, 22, 30, 30, 30, 30, 100))                   \
    Titree(ColCoursPond, u"Pond.", u"Pondération", Largeurs(50, 56, 56, 68, 68, 68, 68, 150))                                  \
    Titree(ColCoursPondT2, u"P. T2", u"Pondération T2", Largeurs(50, 56, 56, 68, 68, 68, 68, 150))                             \
    Titree(ColCoursProprietaire, u"Accès", u"Droits accès", Largeurs(33, 37, 37, 45, 45, 45, 45, 100))                         \
    Titree(ColCoursProfil, u"Profil", u"Profil d'utilisation", Largeurs(50, 100))                                              \
    Titree(ColCoursMemo, u"Mémo", u"Mémo", Largeurs(180, 180, 180, 200, 200, 200, 200, 500))                                   \
    Titree(ColCoursDemandeReservation, u"Dem.res.", u"Demande réservation", Largeurs(34, 100))                                 \
    Titree(ColCoursStatusExportVindalor, u"VD", u"VD", Largeurs(35, 35, 40, 40, 40, 40, 40, 100))                              \
    Titree(ColCoursCreateur, u"Créateur", u"Créateur du cours", Largeurs(33, 37, 37, 45, 45, 45, 45, 100))                     \
    Titree(ColCoursDernierModifiant, u"Mod.", u"Modifiant", Largeurs(33, 37, 37, 45, 45, 45, 45, 100))                         \
    Titree(ColCoursDateModif, u"Date", u"Date Modif.", Largeurs(95, 105, 105, 120, 120, 120, 120, 100))                        \
    Titree(ColCoursDerniereModif, u"Modif.", u"Dernière modif.", Largeurs(180, 180, 180, 200, 200, 200, 200, 500))             \
    Titree(ColCoursRespecterPause, u"Pauses", u"Pauses", Largeurs(35, 35, 45, 50, 55, 55, 55, 100))                            \
    Titree(ColCoursNbSeancesPlacables, u"S. plaça", u"Nombre de séances plaçables", Largeurs(35, 35, 45, 50, 55, 55, 55, 100)) \
    Titree(ColCoursAppelOblig, u"Prés. oblig.", u"Prés. oblig.", Largeurs(100))                                                \
    Titree(ColCoursCursus, u"Cursus", u"Cursus associés", Largeurs(95, 105, 105, 120, 120, 120, 120, 200))

// ColParentsNom has the value 2 and ColParentsProvince, the last, 17. A row put between others
// shifts the values and default ranks of those that follow.
#define COLONNES_PARENTS(Bidon, Titree)                                                                                               \
    Bidon(ColCoursBidon, Largeurs(40, 100))                                                                                           \
    Titree(ColParentsCivilite, u"Civilité", u"Civilité", Largeurs(27, 35, 35, 38, 38, 38, 38, 100))                                   \
    Titree(ColParentsNom, u"Nom", u"Nom", Largeurs(150, 170, 205, 250, 250, 250, 250, 250))                                           \
    Titree(ColParentsPrenom, u"Prénom", u"Prénom", Largeurs(150, 170, 205, 250, 250, 250, 250, 250))                                  \
    Titree(ColParentsProfession, u"Prof.", u"Profession", Largeurs(120, 130, 150, 170, 170, 170, 170, 750))                           \
    Titree(ColParentsSituation, u"S.Prof.", u"Situation Professionnelle", Largeurs(120, 130, 150, 170, 170, 170, 170, 750))           \
    Titree(ColParentsAdresse, u"Adr.", u"Adresse", Largeurs(150, 170, 205, 250, 250, 250, 250, 250))                                  \
    Titree(ColParentsCodePostal, u"CP", u"Code postal", Largeurs(40, 100))                                                            \
    Titree(ColParentsVille, u"Ville", u"Ville", Largeurs(120, 130, 150, 170, 170, 170, 170, 750))                                     \
    Titree(ColParentsPays, u"Pays", u"Pays", Largeurs(120, 130, 150, 170, 170, 170, 170, 750))                                        \
    Titree(ColParentsTelFixe, u"T. Fixe", u"Tél. Fixe", Largeurs(75, 82, 82, 90, 90, 90, 90, 100))                                    \
    Titree(ColParentsTelPortIndicatif, u"Ind.", u"Indicatif", Largeurs(30, 100))                                                      \
    Titree(ColParentsTelPort, u"T. Port.", u"Tél. Portable", Largeurs(75, 82, 82, 90, 90, 90, 90, 100))                               \
    Titree(ColParentsTelBureau, u"T. Bur.", u"Tél. de Bureau", Largeurs(75, 82, 82, 90, 90, 90, 90, 100))                             \
    Titree(ColParentsEmail, u"Adresse e-mail", u"Adresse e-mail", Largeurs(150, 170, 205, 250, 250, 250, 250, 220))                   \
    Titree(ColParentsDestinataireAbsence, u"Dest. des Abs.", u"Destinataire des absences", Largeurs(27, 35, 35, 38, 38, 38, 38, 100)) \
    Titree(ColParentsSMSAutorise, u"SMS", u"SMS", Largeurs(27, 35, 35, 38, 38, 38, 38, 100))                                          \
    Titree(ColParentsProvince, u"Province", u"Province", Largeurs(120, 130, 150, 170, 170, 170, 170, 750))

// A column's name is the token exactly as spelt, so the two that begin with ColCoursManques must
// be written that way in a rule too.
#define COLONNES_COURS_MANQUES(Bidon, Titree)                                   \
    Bidon(ColCoursManqBidon, Largeurs(40, 100))                                 \
    Titree(ColCoursManqEtudiant, u"Etudiant", u"Etudiant", Largeurs(180))       \
    Titree(ColCoursManqMatiere, u"Matiere", u"Matière", Largeurs(120))          \
    Titree(ColCoursManqType, u"Type", u"Type", Largeurs(120))                   \
    Titree(ColCoursManqEnseignant, u"Enseignant", u"Enseignant", Largeurs(180)) \
    Titree(ColCoursManqPromotion, u"Promotion", u"Promotion", Largeurs(120))    \
    Titree(ColCoursManqDate, u"Date", u"Date", Largeurs(210))                   \
    Titree(ColCoursManqHCours, u"Cours", u"Tous", Largeurs(50))                 \
    Titree(ColCoursManqHOblig, u"Oblig.", u"Oblig.", Largeurs(50))              \
    Titree(ColCoursManquesJustif, u"Just.", u"Just.", Largeurs(50))             \
    Titree(ColCoursManquesMotif, u"Motif", u"Motif", Largeurs(200))

// This table serves a screen list and a print list, hence the pairs of widths:
// ColAbsenceEleveEtudiant takes 180 on a screen and 350 in print.
#define COLONNES_ABSENCE_ELEVE(Bidon, Titree)                                                  \
    Bidon(ColAbsenceEleveBidon, Largeurs(40))                                                  \
    Titree(ColAbsenceEleveEtudiant, u"Etudiant", u"Etudiant", Largeurs(180, 350))              \
    Titree(ColAbsenceElevePromotion, u"Promotion", u"Promotion", Largeurs(120, 250))           \
    Titree(ColAbsenceEleveDateEtHeure, u"Date et heure", u"Date et heure", Largeurs(210, 400)) \
    Titree(ColAbsenceEleveHCours, u"Tous", u"Tous", Largeurs(50, 150))                         \
    Titree(ColAbsenceEleveHOblig, u"Oblig.", u"Oblig.", Largeurs(50, 150))                     \
    Titree(ColAbsenceEleveMotif, u"Motif", u"Motif", Largeurs(100, 150))                       \
    Titree(ColAbsenceEleveCourrier, u"Courrier", u"Courrier à envoyer", Largeurs(240, 280))    \
    Titree(ColAbsenceEleveSms, u"SMS", u"SMS à envoyer", Largeurs(240, 280))                   \
    Titree(ColAbsenceEleveJustif, u"Justifiée", u"Justifiée", Largeurs(58, 100))

// The names differ from those of COLONNES_ABSENCE_ELEVE even where the headers agree. A name also
// forms the names of two texts, so the same titled name in both tables would define them twice.
#define COLONNES_GRILLE_ABSENCE_ELEVE(Bidon, Titree)                                              \
    Bidon(ColGrilleAbsenceEleveBidon, Largeurs(40))                                               \
    Titree(ColGrilleAbsenceEleveEtudiant, u"Étudiant", u"Étudiant", Largeurs(180))                \
    Titree(ColGrilleAbsenceEleveDateHeur, u"Date et heure", u"Date et heure", Largeurs(213))      \
    Titree(ColGrilleAbsenceEleveHCours, u"Tous", u"Tous", Largeurs(52))                           \
    Titree(ColGrilleAbsenceEleveHOblig, u"Oblig.", u"Oblig.", Largeurs(52))                       \
    Titree(ColGrilleAbsenceEleveMotif, u"Motif", u"Motif", Largeurs(100))                         \
    Titree(ColGrilleAbsenceEleveCourrier, u"Courrier", u"Courrier à envoyer", Largeurs(240, 280)) \
    Titree(ColGrilleAbsenceEleveSms, u"SMS", u"SMS à envoyer", Largeurs(240, 280))                \
    Titree(ColGrilleAbsenceEleveJustif, u"Justifiée", u"Justifiée", Largeurs(58))
// clang-format on

namespace {

using Regle = TColonneHelper::Regle;
using enum TColonneHelper::Condition;
using enum TColonneHelper::Portee;

// One for each resolution of the screen and the last for print; or one for all screens; or one for everything.
template <class... L>
    requires(sizeof...(L) == Decrit<TypeGenreResolution>::Nombre)
constexpr TypeTableauTaille Largeurs(L... ALargeurs) {
    // The widths are stored as they come, so the one for print must be last. A call with five
    // widths, say, meets neither this constraint nor another overload, and doesn't compile.
    return {{ALargeurs...}};
}
constexpr TypeTableauTaille Largeurs(Integer AEcran, Integer AImpression) {
    // Largeurs(45, 100) gives 45 seven times, then 100.
    return {{AEcran, AEcran, AEcran, AEcran, AEcran, AEcran, AEcran, AImpression}};
}
constexpr TypeTableauTaille Largeurs(Integer ALargeur) {
    // Largeurs(180) thus becomes 180 in all eight places.
    return Largeurs(ALargeur, ALargeur);
}

// The dummy has no headers, so the first expansion makes nothing of it. This also lets
// ColCoursBidon stand in two tables without a text being defined twice.
#define SANS_TEXTES(Nom, Tailles)
// Tailles is accepted only to match the shape of an entry. It is a single argument despite its
// commas, since they stand inside the parentheses of Largeurs.
#define AVEC_TEXTES(Nom, TexteCourt, TexteLong, Tailles)           \
    TEXTE_TRADUISIBLE(ColonnesParDefaut, Nom##_Court, TexteCourt); \
    TEXTE_TRADUISIBLE(ColonnesParDefaut, Nom##_Long, TexteLong);
// The empty u"" joined to the stringised name makes the whole a UTF-16 literal. Court and Long
// aren't given, so they keep their nullptr.
#define LIGNE_BIDON(Nom, Tailles) {u"" #Nom, Tailles},
// ColCoursDuree gives the name u"ColCoursDuree" and the addresses of RS_ColCoursDuree_Court and
// RS_ColCoursDuree_Long.
#define LIGNE_TITREE(Nom, TexteCourt, TexteLong, Tailles) {u"" #Nom, Tailles, &RS_##Nom##_Court, &RS_##Nom##_Long},
// The order of the two expansions matters: the rows take the addresses of texts that must already
// be declared. The array's size follows from the number of rows.
#define TABLE_DE_COLONNES(Nom, Colonnes) \
    Colonnes(SANS_TEXTES, AVEC_TEXTES) constexpr TColonneHelper::Colonne Nom[] = {Colonnes(LIGNE_BIDON, LIGNE_TITREE)};

// The lists of columns are expanded only here, which is why they can use Largeurs although it is
// declared after them. The courses get 36 rows, with values from 0 to 35.
TABLE_DE_COLONNES(ColonnesCours, COLONNES_COURS)
TABLE_DE_COLONNES(ColonnesParents, COLONNES_PARENTS)
TABLE_DE_COLONNES(ColonnesCoursManques, COLONNES_COURS_MANQUES)
TABLE_DE_COLONNES(ColonnesAbsenceEleve, COLONNES_ABSENCE_ELEVE)
TABLE_DE_COLONNES(ColonnesGrilleAbsenceEleve, COLONNES_GRILLE_ABSENCE_ELEVE)

constexpr bool Donner = true, Retirer = false;
// ColVisible isn't among them, so a column created with these attributes isn't shown until a rule
// gives it that one.
constexpr TypeAttributsColonne Usuels = {ColAutorise, ColEditable, ColSupprimable};
// Taking these away both withdraws the right to a column and hides it.
constexpr TypeAttributsColonne Offerte = {ColAutorise, ColVisible};

// What all the helpers for courses share; callers add the rules for showing and authorising. The
// rule here names three screen lists whatever AListe is. It doesn't reach the print lists, where
// duration, subject and teacher keep ColSupprimable.
TColonneHelper HelperCours(TypeEnumereListe AListe, TypeGenreInfosColonne AGenre) {
    return {.Colonnes = ColonnesCours,
            .Listes = {{AListe, AGenre, Usuels}},
            .BidonSansAttributs = true,
            .Supprimables = {{{ListeAffichageCours, ListeAffichageCoursNonPlaces, ListeAffichageCoursPourAbsences},
                              Retirer,
                              {ColSupprimable},
                              Celles,
                              {u"ColCoursDuree", u"ColCoursMatiere", u"ColCoursProf"}}}};
}

// ADesEffectifs decides whether the two headcount columns are merely allowed, with ColAutorise, or
// also shown, with Offerte. No rule gives back what another takes away: applied again to the same
// table with modification access, they don't restore ColCoursPond.
std::vector<Regle> AutorisationsCours(TypeEnumereListe AListe, TypeAttributsColonne ADesEffectifs) {
    // With modification access, in Italy and with CFA inactive, ColCoursPond keeps its attributes,
    // while ColCoursPondT2 and ColCoursStatusExportVindalor lose both. ColCoursPondT2 stands in
    // two rules because either condition is enough to remove it.
    return {{{AListe}, Donner, ADesEffectifs, Celles, {u"ColCoursEff", u"ColCoursEffCalcule"}},
            {{AListe}, Retirer, Offerte, Celles, {u"ColCoursPond", u"ColCoursPondT2"}, EnConsultation},
            {{AListe}, Retirer, Offerte, Celles, {u"ColCoursPondT2"}, SansCFA},
            {{AListe}, Retirer, Offerte, Celles, {u"ColCoursStatusExportVindalor"}, EnItalieOuEnAngleterre}};
}

TColonneHelper HelperCoursAffiches(TypeEnumereListe AListe) {
    TColonneHelper helper = HelperCours(AListe, Affichage);
    // Ranks match names by position, so adding or removing a name calls for the same change in the
    // ranks. If ranks were set at creation, ColCoursNbSeance moves from 10 to 3, while a column
    // not named here keeps its own: ColCoursRegroupement stays at 1. Ranks may repeat, as the two
    // columns for the period both get 5. Toujours has to be written out because Rangs comes after
    // Si in the structure.
    helper.Visibles = {{{AListe},
                        Donner,
                        {ColVisible},
                        Celles,
                        {u"ColCoursDuree", u"ColCoursNbSeance", u"ColCoursDureeAnnuelle", u"ColCoursPeriode",
                         u"ColCoursPeriodeAnnuelle", u"ColCoursJourHeure", u"ColCoursFractionnement", u"ColCoursMobile",
                         u"ColCoursEtat", u"ColCoursTypologie", u"ColCoursMatiere", u"ColCoursProf", u"ColCoursClasse",
                         u"ColCoursSalle", u"ColCoursNbSeancesPlacables"},
                        Toujours,
                        {2, 3, 4, 5, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15}}};
    // The headcounts get the right to be shown but not ColVisible, unlike in the printed list.
    helper.Autorisations = AutorisationsCours(AListe, {ColAutorise});
    return helper;
}

TColonneHelper HelperCoursImprimes(TypeEnumereListe AListe) {
    TColonneHelper helper = HelperCours(AListe, Impression);
    // No ranks are given, so the columns keep those of their creation. ColCoursPeriodeAnnuelle and
    // ColCoursNbSeancesPlacables, shown on the screen, aren't shown here.
    helper.Visibles = {
        {{AListe},
         Donner,
         {ColVisible},
         Celles,
         {u"ColCoursDuree", u"ColCoursNbSeance", u"ColCoursDureeAnnuelle", u"ColCoursPeriode", u"ColCoursJourHeure",
          u"ColCoursFractionnement", u"ColCoursMobile", u"ColCoursEtat", u"ColCoursTypologie", u"ColCoursMatiere",
          u"ColCoursProf", u"ColCoursClasse", u"ColCoursSalle"}}};
    helper.Autorisations = AutorisationsCours(AListe, Offerte);
    // Visibles shows ColCoursEtat, and this rule withdraws it along with the right to it.
    // InitialiserAutorisationsColonnes must therefore run after
    // InitialiserColonnesNonVisiblesParDefaut; in the other order ColVisible would come back.
    helper.Autorisations.push_back({{AListe}, Retirer, Offerte, Celles, {u"ColCoursEtat"}});
    return helper;
}

TColonneHelper HelperCoursPourAbsences(TypeEnumereListe AListe, TypeGenreInfosColonne AGenre) {
    // The views point to literals, which last as long as the program, so the rules can keep copies
    // of them after this local vector is gone.
    const std::vector<VueChaine> utiles = {u"ColCoursDuree", u"ColCoursPeriode",   u"ColCoursJourHeure",
                                           u"ColCoursEtat",  u"ColCoursTypologie", u"ColCoursMatiere",
                                           u"ColCoursProf",  u"ColCoursClasse",    u"ColCoursAppelOblig"};
    TColonneHelper helper = HelperCours(AListe, AGenre);
    // Only the screen list is restricted as soon as it is created. The print list starts with
    // plain Usuels and relies on the rules below.
    if (AGenre == Affichage) {
        // ColCoursSalle isn't in utiles: created for modification with ColAutorise, ColEditable
        // and ColSupprimable, it is left with ColSupprimable alone. ColCoursMatiere keeps all
        // three and gains ColVisible.
        helper.ApresCreation = {{{AListe}, Donner, {ColVisible}, Celles, utiles},
                                {{AListe}, Retirer, {ColAutorise, ColEditable}, ToutesSauf, utiles}};
    }
    // The two rules divide the table: the nine columns of utiles gain Offerte, and the rest, the
    // dummy included, lose it. No column falls under both, so their order doesn't matter.
    helper.Visibles = {{{AListe}, Donner, Offerte, Celles, utiles}, {{AListe}, Retirer, Offerte, ToutesSauf, utiles}};
    // With the same rules in both sets, either call alone, or both in any order, leaves the same
    // ColAutorise and ColVisible. The rules have no condition, so access and country make no
    // difference to them.
    helper.Autorisations = helper.Visibles;
    return helper;
}

// On the screen all columns are shown but the dummy, and some can't be hidden.
TColonneHelper HelperAbsences(std::span<const TColonneHelper::Colonne> AColonnes,
                              std::vector<TColonneHelper::ListeCreee> AListes, std::vector<VueChaine> AImposees) {
    // This is read before AListes is moved from below. There must be at least one list, with the
    // screen's first, since the rules go to that one alone.
    TypeEnumereListe ecran = AListes.front().Liste;
    // Visibles gives no names after ToutesSauf, so it shows the dummy as well, and the rule in
    // Autorisations then hides it; the second must be applied after the first. BidonSansAttributs
    // stays false, so setting the headers doesn't clear the dummy's attributes. A second list
    // keeps the attributes it was created with.
    return {.Colonnes = AColonnes,
            .Listes = std::move(AListes),
            .Supprimables = {{{ecran}, Retirer, {ColSupprimable}, Celles, std::move(AImposees)}},
            .Visibles = {{{ecran}, Donner, {ColVisible}, ToutesSauf}},
            .Autorisations = {{{ecran}, Retirer, Offerte, Celles, {AColonnes.front().Nom}}}};
}

}  // namespace

// This helper and the next differ only in their list: columns, ranks and rights are the same.
const TColonneHelper TColonneCoursHelper = HelperCoursAffiches(ListeAffichageCours);
const TColonneHelper TColonneCoursNonPlacesHelper = HelperCoursAffiches(ListeAffichageCoursNonPlaces);
const TColonneHelper TColonneCoursImpressionHelper = HelperCoursImprimes(ListeImpressionCours);
// The only helper here that has rules to apply at creation.
const TColonneHelper TColonneCoursAbsenceHelper = HelperCoursPourAbsences(ListeAffichageCoursPourAbsences, Affichage);
const TColonneHelper TColonneCoursImpressionPourAbsencesHelper =
    HelperCoursPourAbsences(ListeImpressionCoursPourAbsences, Impression);

// One helper creates both lists: 18 columns in two lists make 36 articles. ToutesSauf with no
// names shows the dummy too, until InitialiserLibellesColonnes empties its attributes because of
// BidonSansAttributs; that call must therefore follow the rules of Visibles. Autorisations is
// empty, so access matters only for ColEditable at creation, and country not at all. The surname
// and first name lose ColSupprimable on the screen but keep it in print.
const TColonneHelper TColonneParentsHelper = {
    .Colonnes = ColonnesParents,
    .Listes = {{ListeAffichageParents, Affichage, Usuels}, {ListeImpressionParents, Impression, Usuels}},
    .BidonSansAttributs = true,
    .Supprimables =
        {{{ListeAffichageParents}, Retirer, {ColSupprimable}, Celles, {u"ColParentsNom", u"ColParentsPrenom"}}},
    .Visibles = {{{ListeAffichageParents, ListeImpressionParents}, Donner, {ColVisible}, ToutesSauf}}};

// The rules all go to this single list. ColCoursManqEtudiant loses ColSupprimable, and the other
// columns keep it.
const TColonneHelper TColonneCoursManquesHelper =
    HelperAbsences(ColonnesCoursManques, {{ListeAffichageCoursManques, Affichage, Usuels}}, {u"ColCoursManqEtudiant"});

// The screen list stands first, as HelperAbsences requires. No rule touches the print list, so
// ColVisible has to be among its attributes from the start; with Usuels, nothing in this helper
// would show its columns.
const TColonneHelper TColonneAbsenceEleveHelper =
    HelperAbsences(ColonnesAbsenceEleve,
                   {{ListeAffichageAbsenceEleve, Affichage, Usuels},
                    {ListeImpressionAbsenceEleve, Impression, {ColAutorise, ColVisible, ColSupprimable}}},
                   {u"ColAbsenceEleveEtudiant", u"ColAbsenceEleveDateEtHeure"});

// The student column keeps ColSupprimable here, unlike in the two helpers above; only the date and
// time lose it. The rule repeats the table's spelling, DateHeur, because names are compared to the
// letter.
const TColonneHelper TColonneGrilleAbsenceEleveHelper =
    HelperAbsences(ColonnesGrilleAbsenceEleve, {{ListeAffichageGrilleAbsenceEleve, Affichage, Usuels}},
                   {u"ColGrilleAbsenceEleveDateHeur"});
