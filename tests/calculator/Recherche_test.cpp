// The best place of a course, what stands in its way elsewhere, and what is free.
#include "calculator/engine/Recherche.h"
#include "calculator/Calcul.h"
#include "calculator/RecherchePlace.h"
#include "calculator/RessourcesLibres.h"
#include "foundation/values/Mathematique.h"
#include "objects/tables/establishment/TableSy_JourFerie.h"
#include "objects/tables/resources/TableSy_DisponibiliteRessource.h"

namespace {

struct Recherche : Calcul {
    const Integer NbPlaces = GrilleSy().NbPlacesGrille();
    TValPlaces Places{NbPlaces};
    TDiagnostics Diagnostics;

    // Takes the places of a day, and leaves some free.
    void Occuper(Integer AJour, TypeDomaine ASemaines, Integer ALibre = -4) {
        for (Integer place = 0; place < 20; place += 4) {
            if (place != ALibre)
                Poser(20 * AJour + place, ASemaines, {Curie});
        }
    }
    TypeResultatMeilleurePlace Chercher(Cardinal ACours, const TypeOptionsPlaces& AOptions = {}) {
        return CalculerValPlacesEtDiagnostics(ACours, AOptions, &Places, &Diagnostics);
    }
};

TEST_F(Recherche, PlusDeSemainesPuisMoinsDeProblemes) {
    Occuper(0, Semaines(1, 10), 8);
    for (Integer jour = 1; jour < 6; ++jour)
        Occuper(jour, Semaines(3, 10));
    Cardinal cours = APlacer(Semaines(1, 10), {Curie});
    TypeResultatMeilleurePlace meilleure = Chercher(cours);
    EXPECT_TRUE(meilleure.Trouvee && meilleure.Complete && meilleure.Modifiee);
    EXPECT_EQ(meilleure.Place, 8);
    EXPECT_EQ(meilleure.MeilleurDomaine, Semaines(1, 10));

    EXPECT_TRUE(Places.PlacePossible(8));
    EXPECT_FALSE(Places.PlacePossible(20));
    EXPECT_EQ(Places.MeilleurDomaine(20), Semaines(1, 2));
    EXPECT_EQ(Places.DomaineImpossible(20), Semaines(3, 10));
    EXPECT_EQ(Places.DomaineImpossible(17), Semaines(1, 10));  // it would end on the next day
    EXPECT_EQ(Diagnostics.DomaineBloquantCours(20, DDomainePotentiel), Semaines(3, 10));
    EXPECT_EQ(Diagnostics.Tous().DiagnosticsParDomaine(17, {1}), TypeDiagnostics{DHorsGrille});
    Cardinal relation = Xi<TXiRelationCours>().RelationUniqueRessourceCours(cours, Curie);
    EXPECT_EQ(Diagnostics.Ressource(Curie, relation).DomaineParDiagnostics(20, {DOccupe}), Semaines(3, 10));
    EXPECT_EQ(Diagnostics.Cours().DomaineProbleme(20), TypeDomaine());
    TTableauDomaine prises(NbPlaces);
    Diagnostics.Tous().Fusionner(prises);
    EXPECT_EQ(prises.GetDomaine(20), Semaines(3, 10));

    // Nothing is left: the place is told, but not as found.
    Poser(8, Semaines(1, 10), {Curie});
    for (Integer jour = 1; jour < 6; ++jour)
        Occuper(jour, Semaines(1, 2));
    meilleure = Chercher(cours);
    EXPECT_FALSE(meilleure.Trouvee);
    EXPECT_EQ(meilleure.Place, NbPlaces);
    EXPECT_EQ(meilleure.MeilleurDomaine, Semaines(1, 10));
}

TEST_F(Recherche, UnCoursMobilePrendLesSemainesLibres) {
    Occuper(0, Semaines(1, 4));
    Cardinal cours = APlacer(Semaines(1, 10), {Curie});
    Changer<TXiCours>(cours, [](auto& A) {
        A.CoursMobile = true;
        A.NombreSemaines = 3;
        A.DomaineCours = {};
    });
    Chercher(cours);
    EXPECT_EQ(Places.MeilleurDomaine(0).NombreSemaines(), 3);
    EXPECT_TRUE(Places.MeilleurDomaine(0) <= Semaines(5, 10));

    TEvaluationCours evaluation(LireCoursEvalue(cours), {});
    TypeSeancesPlacables placables = NbSeancesPlacables(evaluation, Semaines(1, 10), 5);
    EXPECT_EQ(placables.MemePlace, 3);
    EXPECT_EQ(placables.Total, 5);
}

// Of two free places, the one that leaves no gap after another course; wishes weigh more.
TEST_F(Recherche, ValeurDesPlaces) {
    Poser(0, Semaines(1, 10), {Curie});
    Cardinal cours = APlacer(Semaines(1, 10), {Curie});
    TEvaluationCours evaluation(LireCoursEvalue(cours), {.Contexte = {.Domaine = Semaines(1, 10)}});
    auto valeur = [&](Integer AHoraire) { return evaluation.GetValeurPlace({0, AHoraire})[1]; };
    EXPECT_GT(valeur(4), valeur(5));
    EXPECT_EQ(PlacesPossiblesParJour(evaluation), (std::vector{13, 17, 17, 17, 17, 17}));

    Ajouter<TXiDisponibiliteRessource>({.Genre = GRVoeu,
                                        .NumeroRessource = Curie,
                                        .PlaceDebut = 46,
                                        .PlaceFin = 49,
                                        .DomaineDisponibilite = Semaines(1, 10)});
    TypePonderationsCalculateur voeux;
    voeux[VoeuRessource] = 1;
    EXPECT_EQ(Chercher(cours, {.Ponderations = voeux}).Place, 46);
}

TEST_F(Recherche, CeQuiEstEpuiseEstImpossible) {
    TCumulsPlaces restes(NbPlaces);
    restes.Remplir(5);
    EXPECT_EQ(restes.Decrementer(8, Semaines(1, 4), 3, DGroupeSature), TypeDomaine());
    EXPECT_EQ(restes.Decrementer(8, Semaines(3, 6), 2, DGroupeSature), Semaines(3, 4));
    EXPECT_EQ(restes.Decrementer(8, Semaines(3, 4), 2, DOccupe), TypeDomaine());
    Places.FusionnerValP(restes);
    EXPECT_EQ(Places.DomaineImpossible(8), Semaines(3, 4));
    EXPECT_EQ(Places.DiagnosticsALaPlace(8, DomaineAnnee), TypeDiagnostics{DGroupeSature});
    // What is minus infinity once stays so.
    EXPECT_EQ(Places.Ponderer(9, {1}, -Infini<Integer>, DOccupe), TypeDomaine{1});
    EXPECT_EQ(Places.DomaineImpossible(9), TypeDomaine{1});
}

TEST_F(Recherche, UneCopieNeGenePasSonOriginal) {
    Cardinal original = Poser(8, Semaines(1, 10), {Curie, L1});
    TypeCoursEvalue copie = CopierCoursProvisoire(original, Semaines(1, 5), true);
    EXPECT_EQ(copie.Contenu.NombreSemaines, 5);
    CalculerValPlacesEtDiagnostics(copie, {.Domaine = Semaines(1, 5), .ChercherPlace = false}, &Places, &Diagnostics);
    EXPECT_EQ(Places.DomaineImpossible(8), TypeDomaine());

    // Sessions that may take place at the same time, but for what stays where it is.
    copie.Contenu.Fractionnement = Superposable;
    CalculerValPlacesEtDiagnostics(
        copie, {.Domaine = Semaines(1, 5), .ChercherPlace = false, .DomaineSelfGenantFixe = Semaines(2, 5)}, &Places);
    EXPECT_EQ(Places.DomaineImpossible(8), Semaines(2, 5));

    // A group brings its classes and parts.
    TypeCoursEvalue nouveau = CreerCoursProvisoire(1, 4, Semaines(1, 10), {Amphi});
    CalculerValPlacesEtDiagnostics(nouveau, {.ChercherPlace = false}, &Places, &Diagnostics);
    EXPECT_EQ(Diagnostics.Ressources().DomaineParDiagnostics(8, {DOccupe}), Semaines(1, 10));
}

TEST_F(Recherche, LesFilsDUnPereNeLeGenentPas) {
    Cardinal pose = Poser(8, Semaines(1, 5), {Curie}), autre = APlacer(Semaines(6, 10), {Curie});
    Cardinal pere = APlacer(Semaines(1, 10), {Curie});
    Adopter(pere, {pose, autre});
    EXPECT_EQ(Chercher(pere, {.Ponderations = {}}).Place, 8);  // where one of them is
    EXPECT_EQ(Places.DomaineImpossible(8), TypeDomaine());
    Changer<TXiCours>(pose, [](auto& A) { A.Etat = Impose; });
    Chercher(pere, {.ProtegerFilsVerrouilles = true});
    EXPECT_EQ(Diagnostics.Tous().DomaineParDiagnostics(8, {DOccupeVerrouille}), Semaines(1, 5));
}

// An article that was created and deleted again would have taken an ident.
TEST_F(Recherche, RienNEstCree) {
    Cardinal cours = Poser(8, Semaines(1, 10), {Curie, L1, Labo1});
    auto idents = [&] {
        std::vector<Cardinal> derniers;
        for (Cardinal i = 0; i < Base->NbTables(); ++i)
            derniers.push_back(Base->GetTableFromIndex(i).DernierIdent());
        return derniers;
    };
    auto avant = idents();
    Xi<TXiRessource>().Courant.Acceder(Pascal);
    Chercher(cours, {.PourPlacementManuel = true});
    CalculerValPlacesEtDiagnostics(CopierCoursProvisoire(cours, {1}, true), {});
    CalculerBlocagesRessources({.Ressources = {Labo1, Labos}, .Duree = 2}, cours);
    EXPECT_THROW(Chercher(999), EExceptionArticleInexistant);
    EXPECT_EQ(idents(), avant);
    EXPECT_EQ(Xi<TXiRessource>().Courant.Numero(), Pascal);
}

TEST_F(Recherche, SallesLibres) {
    Cardinal amphi = AjouterRessource(Salle, u"A1");
    Poser(8, Semaines(1, 4), {amphi});
    Ajouter<TXiDisponibiliteRessource>({.Genre = GRVoeu,
                                        .NumeroRessource = amphi,
                                        .PlaceDebut = 0,
                                        .PlaceFin = 3,
                                        .DomaineDisponibilite = Semaines(1, 10)});
    TypeDemandeLibres demande{.Ressources = {amphi, Labo2, Labos}, .Duree = 2, .Domaine = Semaines(4, 6)};
    TypeListeParPlace libres = ListeRessourcesLibresParPlace(demande);
    EXPECT_EQ(libres.at(0), demande.Ressources);
    EXPECT_EQ(libres.at(8), (Numeros{Labo2, Labos}));
    EXPECT_EQ(libres.at(19), Numeros());

    // When three of its rooms are taken, whichever, the group is full.
    Poser(8, {5}, {Labos, Labos, Labo1});
    EXPECT_EQ(ListeRessourcesLibresParPlace(demande).at(8), Numeros());
    demande.Domaine = {6};
    EXPECT_EQ(ListeRessourcesLibresParPlace(demande).at(8), demande.Ressources);
    demande.Duree = 0;
    EXPECT_EQ(ListeRessourcesLibresParPlace(demande).at(8), Numeros());
}

// Rooms have a way of their own, which says what the rules say.
TEST_F(Recherche, UneSalleEstLibreCommeLesReglesLeDisent) {
    Cardinal amphi = AjouterRessource(Salle, u"A1");
    Poser(6, Semaines(2, 4), {amphi});
    Poser(14, {3}, {amphi});
    Poser(22, Semaines(1, 3), {amphi, L1});
    Changer<TXiCours>(Poser(30, Semaines(1, 9), {amphi}), [](auto& A) { A.Etat = APoser; });
    Ajouter<TXiDisponibiliteRessource>({.Genre = GRDisponibilite,
                                        .NumeroRessource = amphi,
                                        .PlaceDebut = 38,
                                        .PlaceFin = 44,
                                        .DomaineDisponibilite = Semaines(1, 2)});
    TypeDemandeLibres demande{.Ressources = {amphi}, .Duree = 3, .Domaine = Semaines(1, 3)};
    TypeBlocagesParPlace blocages = CalculerBlocagesRessources(demande);
    TEvaluationCours evaluation(CreerCoursProvisoire(1, 3, demande.Domaine, {amphi}),
                                {.Contexte = {.Domaine = demande.Domaine}, .Contraintes = {cSuperposition, cIndispo}});
    TDiagnosticPlace diagnostic = evaluation.CreerDiagnosticPlace();
    for (Integer place = 0; place < NbPlaces; ++place) {
        if (evaluation.GetDiagnosticPlace(evaluation.Contexte().Grille.PlaceEnCoord(place), diagnostic)) {
            EXPECT_EQ(blocages[std::size_t(place)].GetValeur(amphi), diagnostic.DomaineProbleme()) << place;
        }
    }
}

}  // namespace
