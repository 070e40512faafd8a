/*
 * Sets up the resources, students and relations that the rule tests share, as a fixture they use
 * directly or derive from. The member initialisers create the resources and students, then the
 * constructor's body ties them together with Contenir, Diviser and links between parts. Tests add
 * their own courses with Poser, attach sons with Adopter, enrol students with Inscrire and alter
 * stored articles with Changer. Everything is kept in the tables of the base planning, and the
 * helpers pass article numbers around, not the articles themselves.
 */
#pragma once
// A small planning for the rules. The year begins on Monday 2 September 2013; six days of 20 places, two an hour.
//
//     Amphi = {L1, B1}     L1 = {A1, A2 | Latin}     L2 = {B1}     links A1-Latin, A2-B1     Labos = {Labo1, Labo2}
#include "objects/PlanningDEssai.h"
#include "objects/engine/ErreursXi.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/courses/TableSy_RelationParenteCours.h"
#include "objects/tables/resources/TableSy_LiensPartie.h"
#include "objects/tables/resources/TableSy_Partition.h"
#include "objects/tables/resources/TableSy_RelationRessourcePartition.h"
#include "objects/tables/resources/TableSy_RelationRessources.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_RelationRessourceEleve.h"
#include "platform/time/Dates.h"

inline const TDateTime Rentree = EncoderDate(2013, 9, 2);

// Days count from 0, Monday.
inline TDateTime Jour(Integer ASemaine, Integer AJour) {
    // Weeks count from 1, so Jour(2, 3) is 2 September + 7 + 3, Thursday 12 September.
    return Rentree + 7 * (ASemaine - 1) + AJour;
}

// Both ends are included: Semaines(1, 2) is weeks 1 and 2.
inline TypeDomaine Semaines(Cardinal ADebut, Cardinal AFin) {
    TypeDomaine semaines;
    semaines.AjouterIntervalle(ADebut, AFin);
    return semaines;
}

struct Faculte : PlanningDEssai, testing::Test {
    using Numeros = TableauCardinal;

    Faculte() {
        Base->Parametres<TParametresTemps>().PremiereDate = Rentree;
        Contenir(Amphi, L1);
        Contenir(Amphi, B1);
        // The parts of L1 are in two partitions, so Latin is not an alternative to A1 and A2 as
        // these are to each other. The links below say which parts are taken together: a course of
        // A1 also takes Latin, but not A2.
        Diviser(L1, u"TD", {A1, A2});
        Diviser(L1, u"", {Latin});
        Diviser(L2, u"TD", {B1});
        Ajouter<TXiLiensPartie>({.NumeroRessource1 = A1, .NumeroRessource2 = Latin});
        Ajouter<TXiLiensPartie>({.NumeroRessource1 = B1, .NumeroRessource2 = A2});
        // The group counts as one of its own rooms, so the three relations added below match this
        // number.
        Changer<TXiRessource>(Labos, [](auto& ALabos) { ALabos.NombreSalles = 3; });
        for (Cardinal salle : {Labos, Labo1, Labo2})
            Contenir(Labos, salle);
    }

    template <class T>
    void Changer(Cardinal ANumero, auto AChangement) {
        // This is a copy: the change reaches the table only through Modifier.
        auto record = Xi<T>().GetArticleOuErreur(ANumero);
        AChangement(record);
        Xi<T>().Modifier(ANumero, record);
    }
    void Contenir(Cardinal AContenante, Cardinal AContenue) {
        Ajouter<TXiRelationRessources>({.GenreRessource1 = Xi<TXiRessource>().GenreRessource(AContenante),
                                        .NumeroRessource1 = AContenante,
                                        .GenreRessource2 = Xi<TXiRessource>().GenreRessource(AContenue),
                                        .NumeroRessource2 = AContenue});
    }
    void Diviser(Cardinal AClasse, const Chaine& ANom, const Numeros& AParties) {
        Cardinal partition = Ajouter<TXiPartition>({.Nom = ANom, .NumeroClasse = AClasse});
        for (Cardinal partie : AParties) {
            // A part needs both relations, one to its class and one to its partition.
            Contenir(AClasse, partie);
            Ajouter<TXiRelationRessourcePartition>({.NumeroRessource = partie, .NumeroPartition = partition});
        }
    }
    // A placed course of two hours, whose resources take part in all its weeks.
    Cardinal Poser(Integer APlace, TypeDomaine ASemaines, const Numeros& ARessources, Cardinal AMatiere = 1) {
        Cardinal cours = AjouterCours([&](TypeCours& ACours) {
            ACours.ParenteCours = CoursSimple;
            ACours.Etat = Pose;
            // Places run on through the week, 20 a day: 22 is the third place of Tuesday.
            ACours.Place = APlace;
            ACours.Duree = 4;
            ACours.NumeroMatiere = AMatiere;
            ACours.DomaineCours = ASemaines;
            // The same as the weeks held, so the course has no other week to move to until a test
            // widens this.
            ACours.DomainePotentiel = ASemaines;
            ACours.NombreSemaines = ASemaines.NombreSemaines();
        });
        for (Cardinal ressource : ARessources)
            AjouterAuCours(cours, ressource, ASemaines);
        return cours;
    }
    void Adopter(Cardinal APere, const Numeros& AFils) {
        // Only the kinship is written. Weeks, sessions and resources stay as they were, so the
        // caller must give the father weeks that cover those of his sons.
        Changer<TXiCours>(APere, [](auto& ACours) { ACours.ParenteCours = CoursPere; });
        for (Cardinal fils : AFils) {
            Changer<TXiCours>(fils, [](auto& ACours) { ACours.ParenteCours = CoursFils; });
            Ajouter<TXiRelationParenteCours>({.NumeroCoursPere = APere, .NumeroCoursFils = fils});
        }
    }
    Cardinal Inscrire(Cardinal AEleve, Cardinal ARessource, TDateTime AEntree = 0, TDateTime ASortie = 0) {
        return Ajouter<TXiRelationRessourceEleve>({.GenreRessource = Xi<TXiRessource>().GenreRessource(ARessource),
                                                   .NumeroRessource = ARessource,
                                                   .NumeroEleve = AEleve,
                                                   .DateEntree = AEntree,
                                                   .DateSortie = ASortie});
    }
    // The articles that are current in a table while a walker calls back.
    template <class T>
    Numeros Vus(auto AParcourir) {
        Numeros vus;
        AParcourir([&] {
            // The current article changes between calls, so its number is noted at once. The list
            // keeps the order of the calls, and repeats if there are any.
            vus.push_back(Xi<T>().Courant.Numero());
            return false;
        });
        return vus;
    }

    // Members are initialised in the order of their declaration and before the constructor's body,
    // which can therefore already link them.
    const Cardinal Curie = AjouterRessource(Professeur, u"Curie");
    const Cardinal Pascal = AjouterRessource(Professeur, u"Pascal");
    const Cardinal Amphi = AjouterRessource(Groupe, u"Amphi");
    const Cardinal L1 = AjouterRessource(Classe, u"L1");
    const Cardinal L2 = AjouterRessource(Classe, u"L2");
    const Cardinal A1 = AjouterRessource(TD, u"A1");
    const Cardinal A2 = AjouterRessource(TD, u"A2");
    const Cardinal B1 = AjouterRessource(TD, u"B1");
    const Cardinal Latin = AjouterRessource(Option, u"Latin");
    const Cardinal Labos = AjouterRessource(Salle, u"Labos");
    const Cardinal Labo1 = AjouterRessource(Salle, u"Labo 1");
    const Cardinal Labo2 = AjouterRessource(Salle, u"Labo 2");
    const Cardinal Alice = Ajouter<TXiEleve>({.Nom = u"Aubert", .Prenom = u"Alice"});
    const Cardinal Bruno = Ajouter<TXiEleve>({.Nom = u"Blanc", .Prenom = u"Bruno", .Email = u"bruno@example.org"});
};
