// The calculator against a plain reading of its rules, on small plannings drawn at random.
#include "calculator/RechercheNaive.h"

#include <random>

#include "calculator/Calcul.h"
#include "calculator/RessourcesLibres.h"
#include "objects/tables/resources/TableSy_Site.h"
#include "objects/tables/resources/TableSy_TrajetSite.h"

namespace {

// Every value comes from the one generator, Hasard, so a seed fixes the whole planning. Adding,
// removing or moving a draw changes everything drawn after it for the same seed.
struct PlanningAuHasard : Calcul {
    std::mt19937 Hasard;

    // Both ends are included: Tirer(3) gives 0, 1, 2 or 3. AMaximum must not be -1, which would
    // make the modulus zero, and Tirer(0) returns 0 but still consumes a draw.
    Integer Tirer(Integer AMaximum) { return Integer(Hasard() % Cardinal(AMaximum + 1)); }
    bool UneFoisSur(Integer ANombre) { return Tirer(ANombre - 1) == 0; }
    // The list must not be empty. Repeating a value raises its odds, as with a state listed twice
    // out of four, which comes up half the time.
    template <class T>
    T Un(const std::vector<T>& AChoix) {
        return AChoix[Hasard() % AChoix.size()];
    }
    // Keeps each week of AParmi with two chances in three and starts over while nothing was kept,
    // so callers get at least one week. An empty AParmi would loop forever.
    TypeDomaine DesSemaines(TypeDomaine AParmi = Semaines(1, 8)) {
        TypeDomaine semaines;
        while (semaines.EstVide()) {
            for (Cardinal semaine : AParmi) {
                if (!UneFoisSur(3))
                    semaines.AjouterSemaine(semaine);
            }
        }
        return semaines;
    }

    // The order matters: rooms and courses pick from Sites, filled by ReglerSites, and courses use
    // Chimie, created by ReglerRessources.
    void Dessiner() {
        auto& temps = Base->Parametres<TParametresTemps>();
        // The sets have four, six and five days, with gaps in the first and the last, so a day's
        // rank in the grid can differ from its number in the week. Four days is the minimum that
        // the places drawn below count on.
        temps.JoursOuvres = Un<TJoursOuvres>({{1, 2, 4, 5}, {1, 2, 3, 4, 5, 6}, {2, 4, 5, 6, 7}});
        temps.PlacesParJour = 12;
        temps.HeuresParJour = 6;
        ReglerJournee();
        ReglerSites();
        ReglerRessources();
        // A draw whose first day is already a holiday is dropped, so a planning may get fewer than
        // three of them.
        for (Integer i = 0; i < 3; ++i) {
            TDateTime debut = Jour(1 + Tirer(7), Tirer(6)) + 20 * i;
            if (!Xi<TXiJourFerie>().EstUnJourFerie(debut))
                Ajouter<TXiJourFerie>({.DateDebut = debut, .DateFin = debut + Tirer(3)});
        }
        for (Integer i = 0; i < 25; ++i)
            AjouterUnCours(true);
    }
    void ReglerJournee() {
        auto& journee = Base->Parametres<TParametresDemiPension>();
        journee.Activation = !UneFoisSur(3);
        // The tightest window, 5 to 7, still holds the longest Duree of 2.
        journee.Debut = 4 + Tirer(1);
        journee.Fin = 7 + Tirer(1);
        journee.Duree = 1 + Tirer(1);
        journee.PlaceDemiJournee = 6;
        journee.EspacementMinimumClasse = Tirer(2);
        journee.EspacementMinimumProfesseur = Tirer(2);
        journee.Pauses[1].Active = true;
        journee.Pauses[1].Place = Byte(3);
    }
    void ReglerSites() {
        auto& sites = Base->Parametres<TParametresSite>();
        // SurPauses stands twice in the list, so half of the plannings use it.
        sites.Activation = Un<TypeGenreActivation>({Aucune, ToutMoment, SurPauses, SurPauses});
        sites.Pauses[0].Activation = true;
        // Ranges from 2 to 9, so this pause can fall before, on or after the second one, which
        // stays at 6.
        sites.Pauses[0].Position = 2 + Tirer(7);
        sites.Pauses[1].Activation = UneFoisSur(2);
        sites.Pauses[1].Position = 6;
        sites.MaxChangementProf = Tirer(2);
        sites.MaxChangementEleves = Tirer(2);
        constexpr Integer UneSemaine = std::numeric_limits<Integer>::min() + 1;
        for (const char16_t* nom : {u"Nord", u"Sud", u"Est"})
            Sites.push_back(Ajouter<TXiSite>({.Nom = nom}));
        // Each ordered pair gets its own draw, so the trip from Nord to Sud may differ from the
        // trip back. Three sites give six rows.
        for (Cardinal depart : Sites) {
            for (Cardinal arrivee : Sites) {
                if (depart != arrivee)
                    Ajouter<TXiTrajetSite>(
                        {.NumeroSiteA = depart,
                         .NumeroSiteB = arrivee,
                         .DureeTrajet = Un<Integer>({0, 30, 31, 90, -1, -2, UneSemaine, UneSemaine + 1})});
            }
        }
    }
    void ReglerRessources() {
        Chimie = Ajouter<TXiMatiere>({.Libelle = u"Chimie", .MaxHeuresHebdo = 8});
        Changer<TXiMatiere>(1, [&](auto& A) { A.MaxHeuresJour = 3 + Tirer(2); });
        // Links the two subjects that AjouterUnCours chooses between, so the relation can come
        // into play between any two drawn courses.
        Ajouter<TXiRelationMatieres>({.NumeroMatiere1 = 1, .NumeroMatiere2 = Chimie});
        for (Cardinal ressource : Toutes) {
            Changer<TXiRessource>(ressource, [&](auto& A) {
                A.MaxHeuresJour = Tirer(7);
                A.MaxHeuresHebdo = Tirer(16);
                if (A.Genre == Professeur) {
                    A.JoursParSemaineMaximum = Tirer(3);
                    A.DemiJoursParSemaineMaximum = Tirer(4);
                    A.JoursParAnMaximum = Tirer(20);
                }
                // One room in four gets 0 instead of the number of a site.
                if (A.Genre == Salle)
                    A.NumeroSite = UneFoisSur(4) ? 0 : Un(Sites);
            });
            if (UneFoisSur(2)) {
                // The start goes up to 45 and the end is capped at 47, the last place of four days
                // of 12, so the range fits even the shortest week drawn.
                Integer place = Tirer(45);
                Ajouter<TXiDisponibiliteRessource>({.Genre = Un<TypeGenreDisponibilite>({GRVoeu, GRDisponibilite}),
                                                    .NumeroRessource = ressource,
                                                    .PlaceDebut = place,
                                                    .PlaceFin = std::min(place + Tirer(15), 47),
                                                    .DomaineDisponibilite = DesSemaines()});
            }
        }
    }
    // Draws one course with its resources and returns its number. With APlace false the course
    // stays APoser and no place is set, but it can still receive the same kinds of resources and
    // availabilities.
    Cardinal AjouterUnCours(bool APlace) {
        TypeDomaine semaines = DesSemaines();
        Cardinal cours = AjouterCours([&](TypeCours& ACours) {
            ACours.ParenteCours = CoursSimple;
            ACours.Etat = APlace ? Un<TypeEtatCours>({Pose, Pose, TjsPose, Impose}) : APoser;
            ACours.Duree = 1 + Tirer(3);
            // The day is 0 to 3, which exists in every set of working days, and the start leaves
            // room for the duration: with 4 places, Tirer(8) lets the course end at place 11 at
            // the latest.
            if (APlace)
                ACours.Place = 12 * Tirer(3) + Tirer(12 - ACours.Duree);
            ACours.NumeroMatiere = UneFoisSur(2) ? Chimie : 1;
            ACours.DomainePotentiel = semaines;
            ACours.DomaineCours = semaines;
            ACours.NombreSemaines = semaines.NombreSemaines();
            ACours.RespecterPauses = UneFoisSur(2);
            ACours.NumeroSite = UneFoisSur(3) ? Un(Sites) : 0;
        });
        // Shuffling a copy and keeping the first one to three gives distinct resources, and leaves
        // Toutes in its order for the tests that walk through it.
        Numeros ressources = Toutes;
        std::ranges::shuffle(ressources, Hasard);
        ressources.resize(std::size_t(1 + Tirer(2)));
        // One resource in three attends on a drawn subset of the course's weeks, never outside
        // them.
        for (Cardinal ressource : ressources)
            AjouterAuCours(cours, ressource, UneFoisSur(3) ? DesSemaines(semaines) : semaines);
        // The first resource is sometimes added a second time with its own draw of weeks, which
        // may overlap those it already has.
        if (UneFoisSur(4))
            AjouterAuCours(cours, ressources[0], DesSemaines(semaines));
        if (UneFoisSur(3)) {
            // At most 35 + 12 = 47, so no cap is needed to stay within four days.
            Integer place = Tirer(35);
            Ajouter<TXiDisponibiliteCours>({.Genre = Un<TypeGenreDisponibilite>({GRVoeu, GRDisponibilite}),
                                            .NumeroCours = cours,
                                            .PlaceDebut = place,
                                            .PlaceFin = place + Tirer(12),
                                            .DomaineDisponibilite = DesSemaines()});
        }
        return cours;
    }

    // What the calculator says, in the terms of the plain reading.
    static TLectureNaive::TypeRefus RefusDuCalculateur(const TEvaluationCours& AEvaluation, TypeContrainte ARegle,
                                                       TypeCoordGrille ACoord) {
        TLectureNaive::TypeRefus refus;
        TDiagnosticPlace diagnostic = AEvaluation.CreerDiagnosticPlace();
        AEvaluation.GetDiagnosticPlace(ACoord, diagnostic);
        for (const TypeElementDiagnostic& element : diagnostic.TousElements()) {
            // Relies on the occupation symptoms being contiguous in the enumeration, from DOccupe
            // to DOccupeProtege.
            bool occupation = element.Symptome >= DOccupe && element.Symptome <= DOccupeProtege;
            // The evaluation runs cSuperposition together with the rule under test, so its
            // occupations are kept when that is the rule asked for and dropped otherwise. For
            // cIndispo, a DOccupe element is skipped.
            if (occupation != (ARegle == cSuperposition))
                continue;
            const TRessourceEvaluee* ressource = element.Contrainte->Ressource();
            // Elements with the same symptom and resource merge their weeks, so how the calculator
            // splits or orders them has no effect. A refusal without a resource goes under 0.
            refus[{element.Symptome, ressource ? ressource->Numero : 0}].AjouterDomaine(element.Domaine);
        }
        return refus;
    }
    // Both sides are compared through this text, which also makes a failure readable.
    static std::string EnTexte(const TLectureNaive::TypeRefus& ARefus) {
        std::string texte;
        for (const auto& [raison, semaines] : ARefus)
            texte += std::string(NomValeur(Decrit<TypeDiagnostic>::Type, raison.first)) + " " +
                     std::to_string(raison.second) + " " + EnUtf8(semaines.ToString()) + "; ";
        return texte;
    }

    const Numeros Toutes = {Curie, Pascal, L1, L2, A1, A2, B1, Latin, Labos, Labo1, Labo2};
    Numeros Sites;
    Cardinal Chimie = 0;
};

// The parameter is the seed, so a failing case can be replayed alone with the same planning.
class ChaqueRegle : public PlanningAuHasard, public testing::WithParamInterface<Cardinal> {};

TEST_P(ChaqueRegle, RefuseLesMemesSemaines) {
    Hasard.seed(GetParam());
    Dessiner();
    const TypeGrilleTemps grille = GrilleSy();
    for (Integer essai = 0; essai < 4; ++essai) {
        Cardinal cours = AjouterUnCours(UneFoisSur(2));
        // A parent of two of the others, or a child of one.
        Cardinal autre = Cardinal(2 * essai + 1);
        // The pair moves on with each try (1 and 2, then 3 and 4, up to 7 and 8), so no try adopts
        // courses that an earlier one used. The planning itself is kept between tries and grows by
        // one course each time.
        if (UneFoisSur(4))
            Adopter(cours, {autre, autre + 1});
        else if (UneFoisSur(4))
            Adopter(autre, {cours, autre + 1});
        const TypeOptionsContexte options = {.Domaine = DesSemaines(),
                                             .ProtegerFilsVerrouilles = UneFoisSur(2),
                                             .DomaineSelfGenantFixe = UneFoisSur(3) ? DesSemaines() : TypeDomaine()};
        // Must come after Adopter, so that the family just formed is there to be read. The plain
        // reading and the calculator both start from this same value.
        TypeCoursEvalue evalue = LireCoursEvalue(cours);
        TLectureNaive lecture(evalue, options.Domaine, options.DomaineSelfGenantFixe, options.ProtegerFilsVerrouilles);
        // Goes through the whole enumeration, so a rule added to TypeContrainte is compared
        // without touching this test.
        for (Cardinal rang = 0; rang < Decrit<TypeContrainte>::Nombre; ++rang) {
            auto regle = TypeContrainte(rang);
            TEvaluationCours evaluation(evalue, {.Contexte = options, .Contraintes = {cSuperposition, regle}});
            // Stops at the first differing place to avoid a flood of messages; the next rule still
            // gets its turn.
            bool pareil = true;
            for (Integer jour = 0; jour < grille.JoursOuvres.Count() && pareil; ++jour) {
                for (Integer horaire = 0; horaire + evalue.Contenu.Duree <= grille.PlacesParJour && pareil; ++horaire) {
                    std::string attendu = EnTexte(lecture.Refus(regle, jour, horaire));
                    std::string obtenu = EnTexte(RefusDuCalculateur(evaluation, regle, {jour, horaire}));
                    pareil = attendu == obtenu;
                    EXPECT_EQ(obtenu, attendu) << NomValeur(Decrit<TypeContrainte>::Type, regle) << ", day " << jour
                                               << ", place " << horaire << ", try " << essai;
                }
            }
        }
    }
}

TEST_P(ChaqueRegle, DonneLaMemeMeilleurePlace) {
    Hasard.seed(GetParam());
    Dessiner();
    for (Integer essai = 0; essai < 2; ++essai) {
        Cardinal cours = AjouterUnCours(UneFoisSur(2));
        // Done before the course is read below, so both searches see the same mobility and copy
        // number.
        Changer<TXiCours>(cours, [&](auto& A) {
            A.CoursMobile = UneFoisSur(3);
            A.NumeroCoursCopie = Cardinal(Tirer(25));
        });
        TypeOptionsPlaces options = {.Domaine = DesSemaines(), .PourPlacementManuel = UneFoisSur(2)};
        TRechercheNaive naive(LireCoursEvalue(cours), options);
        naive.Chercher();

        TValPlaces places(GrilleSy().NbPlacesGrille(), true);
        TypeResultatMeilleurePlace resultat = CalculerValPlacesEtDiagnostics(cours, options, &places);
        SCOPED_TRACE("try " + std::to_string(essai));
        for (const auto& place : naive.Places) {
            EXPECT_EQ(places.MeilleurDomaine(place.Numero), place.Semaines) << "place " << place.Numero;
            // Weeks outside either domain are not compared. The 12 is the PlacesParJour set in
            // Dessiner: place 27 is day 2, place 3. A mismatch here ends the test, since the later
            // ones would mostly repeat it.
            for (Cardinal semaine : options.Domaine* LireCoursEvalue(cours).Contenu.DomainePotentiel)
                ASSERT_EQ(places.ValeurPlace(place.Numero, semaine),
                          naive.Valeur(place.Numero / 12, place.Numero % 12, semaine))
                    << "place " << place.Numero << ", week " << semaine;
        }
        // The emptiness check is needed because an empty set of weeks is disjoint from everything
        // and would pass for a find.
        bool trouvee =
            !naive.Meilleure.Semaines.EstVide() && naive.Meilleure.Semaines.EstDisjoint(naive.Meilleure.Impossibles);
        EXPECT_EQ(resultat.Trouvee, trouvee);
        // When nothing is found, the expected place is one past the last of the grid. The best
        // weeks are compared in both cases.
        EXPECT_EQ(resultat.Place, trouvee ? naive.Meilleure.Numero : GrilleSy().NbPlacesGrille());
        EXPECT_EQ(resultat.MeilleurDomaine, naive.Meilleure.Semaines);
    }
}

// A room is free when it could be added to a course, and its group too.
TEST_P(ChaqueRegle, LaisseLesMemesSallesLibres) {
    Hasard.seed(GetParam());
    Dessiner();
    TypeDemandeLibres demande = {.Ressources = Toutes, .Duree = 1 + Tirer(3), .Domaine = DesSemaines()};
    TypeListeParPlace libres = ListeRessourcesLibresParPlace(demande);
    std::vector<TableauCardinal> attendues(std::size_t(GrilleSy().NbPlacesGrille()));
    for (Cardinal ressource : Toutes) {
        Cardinal groupe = TRequetesSalles().GroupeDeSalles(ressource);
        std::vector<TLectureNaive> lectures;
        // The set collapses to a single entry when the room has no group, or is its own. Each
        // entry becomes a provisional course holding just that resource, to be read like any
        // other.
        for (Cardinal lue : std::set<Cardinal>{ressource, groupe ? groupe : ressource})
            lectures.emplace_back(CreerCoursProvisoire(1, demande.Duree, demande.Domaine, {lue}), demande.Domaine);
        for (Integer place = 0; place < GrilleSy().NbPlacesGrille(); ++place) {
            // A start too late in the day is never free: with 4 places, 8 still fits and 9 does
            // not.
            bool libre = place % 12 + demande.Duree <= 12;
            for (TLectureNaive& lecture : lectures) {
                for (TypeContrainte regle : {cSuperposition, cPicOccupation, cIndispo}) {
                    // A refusal in a single week is enough to rule the place out, except for a
                    // DVoeuRessource, which leaves the resource free.
                    for (const auto& [raison, semaines] : lecture.Refus(regle, place / 12, place % 12))
                        libre = libre && raison.first == DVoeuRessource;
                }
            }
            // Resources are pushed in the order of Toutes, and the final comparison is sensitive
            // to that order.
            if (libre)
                attendues[std::size_t(place)].push_back(ressource);
        }
    }
    EXPECT_EQ(libres, attendues);
}

// The upper bound is excluded: seeds 21 to 45, so 25 plannings for each test.
INSTANTIATE_TEST_SUITE_P(Hasard, ChaqueRegle, testing::Range(Cardinal(21), Cardinal(46)));

}  // namespace
