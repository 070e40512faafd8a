#include <gtest/gtest.h>

#include "objects/PlanningDEssai.h"
#include "objects/engine/ErreursXi.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/students/TableSy_AbsenceEleve.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_RelationEleveResponsable.h"
#include "objects/tables/students/TableSy_RelationRessourceEleve.h"
#include "objects/tables/students/TableSy_Responsable.h"

namespace {

struct Eleves : testing::Test, PlanningDEssai {
    Cardinal Inscrire(Cardinal AEleve, Cardinal ARessource, TDateTime AEntree = 0, TDateTime ASortie = 0) {
        TypeGenreRessource genre = Xi<TXiRessource>().GenreRessource(ARessource);
        return Ajouter<TXiRelationRessourceEleve>({.GenreRessource = genre,
                                                   .NumeroRessource = ARessource,
                                                   .NumeroEleve = AEleve,
                                                   .DateEntree = AEntree,
                                                   .DateSortie = ASortie});
    }

    const TXiRelationRessourceEleve& Relations = Xi<TXiRelationRessourceEleve>();
    const Cardinal Anne = Ajouter<TXiEleve>({.Nom = u"Anne"});
    const Cardinal Bruno = Ajouter<TXiEleve>({.Nom = u"Bruno"});
};

TEST_F(Eleves, SeulsLesIdentifiantsDonnesSontUniques) {
    const TXiEleve& eleves = Xi<TXiEleve>();
    EXPECT_EQ(eleves.EleveDeIdentifiantConnexion(u""), 0u);
    EXPECT_EQ(eleves.IdentifiantConnexionLibre(u" "), u"");
    EXPECT_EQ(eleves.IdentifiantConnexionLibre(u"ab cd"), u"abcd");

    Ajouter<TXiEleve>({.IdentifiantConnexion = u"ABCD", .Nom = u"Claire"});
    Ajouter<TXiEleve>({.IdentifiantConnexion = u"abcd2", .Nom = u"David"});
    EXPECT_EQ(eleves.IdentifiantConnexionLibre(u"ab cd"), u"abcd3");
    EXPECT_THROW(Ajouter<TXiEleve>({.IdentifiantConnexion = u"abcd", .Nom = u"Emma"}), EExceptionCreationImpossible);
}

TEST_F(Eleves, LeursRessourcesEntreDeuxDates) {
    Cardinal toujours = AjouterRessource(Classe), jusqua20 = AjouterRessource(TD), de30a40 = AjouterRessource(Option),
             depuis50 = AjouterRessource(Groupe);
    Inscrire(Anne, depuis50, 50);
    Inscrire(Anne, de30a40, 30, 40);
    Inscrire(Anne, jusqua20, 0, 20);
    Inscrire(Anne, toujours);
    Inscrire(Bruno, AjouterRessource(Classe));

    const struct {
        Integer Debut, Fin;
        TypeEnsembleCardinal Attendues;
    } cas[] = {
        {0, 0, {toujours, jusqua20, de30a40, depuis50}},
        {0, 29, {toujours, jusqua20}},
        {20, 30, {toujours, jusqua20, de30a40}},
        {21, 29, {toujours}},
        {40, 49, {toujours, de30a40}},
        {41, 0, {toujours, depuis50}},
        {60, 70, {toujours, depuis50}},
    };
    for (const auto& [debut, fin, attendues] : cas)
        EXPECT_EQ(Relations.RessourcesDeLEleveEntre(Anne, debut, fin), attendues) << debut << " à " << fin;
    EXPECT_EQ(Relations.ClassesEtPartiesDeLEleve(Anne), (TableauCardinal{toujours, jusqua20, de30a40}));
    EXPECT_EQ(Relations.ClassesDeLEleve(Anne), TypeEnsembleCardinal{toujours});
}

TEST_F(Eleves, QuiPartentEtReviennent) {
    Cardinal classe = AjouterRessource(Classe);
    Cardinal troisieme = Inscrire(Bruno, classe, 50);
    Cardinal deuxieme = Inscrire(Bruno, classe, 30, 40);
    Cardinal premiere = Inscrire(Bruno, classe, 0, 20);
    Inscrire(Anne, classe, 25, 99);

    EXPECT_EQ(Relations.ElevesDeLaRessource(classe), (TypeEnsembleCardinal{Anne, Bruno}));
    EXPECT_EQ(Relations.RessourcesDeLEleve(Bruno), TableauCardinal{classe});
    EXPECT_EQ(Relations.DerniereDateEntree(Bruno, classe), 50);
    EXPECT_EQ(Relations.DerniereDateSortie(Bruno, classe), 0) << "he is there";
    EXPECT_EQ(Relations.DerniereDateSortie(Anne, classe), 99);

    const struct {
        Integer Date;
        Cardinal EnCours, Prochaine;
    } cas[] = {{20, premiere, deuxieme}, {21, 0, deuxieme}, {30, deuxieme, troisieme}, {900, troisieme, 0}};
    for (auto [date, enCours, prochaine] : cas) {
        EXPECT_EQ(Relations.RelationALaDate(Bruno, classe, date), enCours) << date;
        EXPECT_EQ(Relations.ProchaineRelationApres(Bruno, classe, date), prochaine) << date;
    }
}

TEST_F(Eleves, LeursAbsencesSurUnePeriode) {
    // From a week and a place to another.
    Cardinal longue = Ajouter<TXiAbsenceEleve>({0, 3, 50, 5, 2, Anne});
    Cardinal reglee = Ajouter<TXiAbsenceEleve>({0, 3, 4, 3, 10, Anne, true});
    Ajouter<TXiAbsenceEleve>({0, 1, 0, 9, 0, Bruno});

    const TXiAbsenceEleve& absences = Xi<TXiAbsenceEleve>();
    EXPECT_EQ(absences.AbsencesEleveSurPeriode(Anne, 3, 10, 3, 50, true, true), (TableauCardinal{reglee, longue}));
    EXPECT_EQ(absences.AbsencesEleveSurPeriode(Anne, 3, 11, 3, 49, true, true), TableauCardinal{});
    EXPECT_EQ(absences.AbsencesEleveSurPeriode(Anne, 4, 20, 4, 21, true, true), TableauCardinal{longue});
    EXPECT_EQ(absences.AbsencesEleveSurPeriode(Anne, 5, 3, 52, 0, true, true), TableauCardinal{});
    EXPECT_EQ(absences.AbsencesEleveSurPeriode(Anne, 1, 0, 52, 0, true, false), TableauCardinal{reglee});
    EXPECT_EQ(absences.AbsencesEleveSurPeriode(Anne, 1, 0, 52, 0, false, true), TableauCardinal{longue});
}

TEST_F(Eleves, LeursResponsables) {
    Cardinal pere = Ajouter<TXiResponsable>({.Nom = u"Père", .SMSAutorise = true});
    Cardinal mere = Ajouter<TXiResponsable>({.Nom = u"Mère", .DestinataireEnvoiInfo = true});
    Cardinal second =
        Ajouter<TXiRelationEleveResponsable>({.NumeroEleve = Bruno, .NumeroResponsable = pere, .Niveau = 2});
    Cardinal premier =
        Ajouter<TXiRelationEleveResponsable>({.NumeroEleve = Bruno, .NumeroResponsable = mere, .Niveau = 1});

    EXPECT_EQ(Xi<TXiRelationEleveResponsable>().RelationsDeLEleve(Bruno), (TableauCardinal{premier, second}));
    EXPECT_EQ(Xi<TXiRelationEleveResponsable>().ResponsablesDeLEleve(Bruno), (TableauCardinal{pere, mere}));
    EXPECT_TRUE(Xi<TXiResponsable>().UnResponsableAccepteEnvoi({99, pere, mere}, true));
    EXPECT_FALSE(Xi<TXiResponsable>().UnResponsableAccepteEnvoi({99, mere}, false));
}

}  // namespace
