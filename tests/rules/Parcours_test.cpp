#include "rules/Faculte.h"
#include "rules/resources/Requetes_Ressources.h"
#include "rules/walkers/ParcoursCours.h"
#include "rules/walkers/ParcoursRessources.h"
#include "rules/walkers/SupRelationRessourceEleve.h"
#include "rules/walkers/SupTraiterRessource.h"

namespace {

using Parcours = Faculte;

TEST_F(Parcours, LesComposantesSontLesMemesEnListeEtEnParcours) {
    const struct {
        Cardinal Ressource;
        bool AvecLiens;
        Numeros Attendues;
    } cas[] = {
        {Curie, true, {}}, {Amphi, false, {L1, B1}}, {L1, false, {A1, A2, Latin}},   {A1, false, {A1, Latin}},
        {A2, false, {A2}}, {A2, true, {A2, B1}},     {Labos, false, {Labo1, Labo2}}, {Labo1, false, {}},
    };
    for (const auto& c : cas) {
        SCOPED_TRACE(c.Ressource);
        EXPECT_EQ(TRequetesRessources().ListeComposantes(c.Ressource, c.AvecLiens), c.Attendues);
        Xi<TXiRessource>().Courant.Acceder(c.Ressource);
        EXPECT_EQ(Vus<TXiRessource>([&](auto ARappel) { ParcourirComposantes(c.AvecLiens, ARappel); }), c.Attendues);
        EXPECT_EQ(Xi<TXiRessource>().Courant.Numero(), c.Ressource);
    }
}

TEST_F(Parcours, LesCousinsGardentLeursDoublonsEnListeSeulement) {
    EXPECT_EQ(ListeCousinsRessource(A2, {}), (Numeros{L1, A2}));
    EXPECT_EQ(ListeCousinsRessource(Labo2, {ocSalleAvecGroupe}), (Numeros{Labos, Labo1, Labo2}));
    EXPECT_EQ(ListeCousinsRessource(Labos, {ocSalleAvecGroupe}), (Numeros{Labos}));
    EXPECT_EQ(ListeCousinsRessourceSelon(Amphi, true, true), (Numeros{Amphi, L1, A1, A2, Latin, L2, B1, A2}));

    Xi<TXiRessource>().Courant.Acceder(Amphi);
    EXPECT_EQ(Vus<TXiRessource>([&](auto ARappel) { ParcourirCousinsRessourceCourante(true, true, ARappel); }),
              (Numeros{Amphi, L1, A1, A2, Latin, L2, B1}));
}

TEST_F(Parcours, UnGroupeDeSallesCompteUneFoisParCours) {
    Cardinal cours = Poser(0, Semaines(1, 9), {Curie});
    Cardinal premiere = AjouterAuCours(cours, Labos, {1});
    Cardinal deuxieme = AjouterAuCours(cours, Labos, {2});
    Cardinal derniere = AjouterAuCours(cours, Labos, {3});
    Xi<TXiRessource>().Courant.Acceder(Labos);
    Xi<TXiCours>().Courant.Acceder(cours);

    auto deLaSalle = [&](TypeSelectionCours ASelection) {
        return Vus<TXiRelationCours>([&](auto ARappel) { ParcourirCoursDeRessourceCourante(ASelection, ARappel); });
    };
    EXPECT_EQ(deLaSalle({.Domaine = {1}}), Numeros{derniere});
    EXPECT_EQ(deLaSalle({.Domaine = {4}}), Numeros{});
    EXPECT_EQ(deLaSalle({.ParRelation = true}), (Numeros{premiere, deuxieme, derniere}));
    EXPECT_EQ(Vus<TXiRelationCours>([&](auto ARappel) {
                  ParcourirRessourcesDeGenreDuCoursCourant(Salle, TypeDomaine{1, 2}, ARappel);
              }),
              Numeros{derniere});
    EXPECT_EQ(
        Vus<TXiRessource>([&](auto ARappel) { ParcourirRessourcesDuCoursCourant(TypeDomaine{2}, true, ARappel); }),
        (Numeros{Curie, Labos, Labos}));
}

TEST_F(Parcours, LesSallesDUnGroupeViennentParLeursNoms) {
    Numeros cours = {Poser(0, {1}, {Labos}), Poser(0, {1}, {Labo2}), Poser(0, {1}, {Labo1})};
    Xi<TXiRessource>().Courant.Acceder(Labos);
    EXPECT_EQ(Vus<TXiCours>([&](auto ARappel) { ParcourirCoursDeSalleEtSallesDuGroupe({}, ARappel); }),
              (Numeros{cours[2], cours[1], cours[0]}));
}

TEST_F(Parcours, UnRappelPeutSupprimerOuLever) {
    Numeros cours = {Poser(0, {1}, {L1}), Poser(4, {1}, {L1}), Poser(8, {1}, {L1})};
    Cardinal ailleurs = Poser(0, {1}, {L2});
    auto& relations = Xi<TXiRelationCours>();
    Cardinal relationAilleurs = relations.RelationsDuCours(ailleurs)[0];
    Xi<TXiRessource>().Courant.Acceder(L1);
    Xi<TXiCours>().Courant.Acceder(ailleurs);
    relations.Courant.Acceder(relationAilleurs);
    auto courants = [&] {
        return Numeros{Xi<TXiRessource>().Courant.Numero(), Xi<TXiCours>().Courant.Numero(),
                       relations.Courant.Numero()};
    };

    EXPECT_THROW(ParcourirCoursDeRessourceCourante({},
                                                   [&] {
                                                       Xi<TXiRessource>().Courant.Acceder(Curie);
                                                       return Xi<TXiCours>().GetArticleOuErreur(99).AppelOblig;
                                                   }),
                 EExceptionArticleInexistant);
    EXPECT_EQ(courants(), (Numeros{L1, ailleurs, relationAilleurs}));

    // The first callback also gives the number of the next relation to another resource.
    Numeros vus;
    ParcourirCoursDeRessourceCourante({}, [&] {
        vus.push_back(Xi<TXiCours>().Courant.Numero());
        if (vus.size() == 1) {
            relations.SupprimerArticle(relations.RelationsDuCours(cours[1])[0]);
            AjouterAuCours(ailleurs, Pascal, {1});
        }
        return !relations.SupprimerArticle(relations.Courant.Numero());
    });
    EXPECT_EQ(vus, (Numeros{cours[0], cours[2]}));
    EXPECT_EQ(courants(), (Numeros{L1, ailleurs, relationAilleurs}));
}

TEST_F(Parcours, LesRessourcesDUnEleveViennentParGenre) {
    Inscrire(Alice, Latin);
    Inscrire(Alice, A1);
    Inscrire(Alice, L1);
    EXPECT_EQ(Vus<TXiRessource>([&](auto ARappel) { ParcourirRessourcesDeLEleve(Alice, ARappel); }),
              (Numeros{L1, A1, Latin}));
    EXPECT_EQ(Vus<TXiRessource>([&](auto ARappel) { ParcourirRelationsDeLEleve(Alice, ARappel); }),
              (Numeros{Latin, A1, L1}));
    EXPECT_EQ(PremiereRessourceDeLEleve(Alice), L1);
    EXPECT_EQ(PremiereRessourceDeLEleve(Bruno), 0u);
}

}  // namespace
