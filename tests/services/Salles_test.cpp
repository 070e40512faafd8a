// Rooms and their groups, sites, groups of students, partitions and the parts of classes.
#include "interfaces/resources/ServiceSy_Groupe.h"
#include "interfaces/resources/ServiceSy_Option.h"
#include "interfaces/resources/ServiceSy_Partition.h"
#include "interfaces/resources/ServiceSy_Salle.h"
#include "interfaces/resources/ServiceSy_Site.h"
#include "interfaces/resources/ServiceSy_TD.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/courses/TableSy_ModeleCours.h"
#include "objects/tables/resources/TableSy_LibelleSalle.h"
#include "objects/tables/resources/TableSy_ProtectionRessource.h"
#include "objects/tables/resources/TableSy_Site.h"
#include "objects/tables/resources/TableSy_TrajetSite.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "objects/tables/staff/TableSy_Personnel.h"
#include "objects/tables/staff/TableSy_RelationLogisticienSalle.h"
#include "rules/resources/Requetes_Ressources.h"
#include "rules/resources/Requetes_Salles.h"
#include "services/PlanningAvecServices.h"
#include "users/BaseUtilisateursDEssai.h"

namespace {

// Fixture for rooms, sites, groups, partitions and parts. Each test gets the service it needs from
// Service<...>(), acts through it and checks the tables directly; some rows are written straight
// into the tables to reach a starting state. Where a refusal must change nothing, the test
// compares Etat() from before and after.
struct Salles : PlanningAvecServices {
    Cardinal CreerSite(const Chaine& ANom) {
        Cardinal numero = 0;
        Service<IServiceSite>()->Creer(ANom, 0, numero);
        return numero;
    }
    Cardinal CreerSalle(const Chaine& ANom, Cardinal AEffectif = 0) {
        Cardinal numero = 0;
        Service<IServiceSalle>()->Creer(u"", ANom, AEffectif, numero);
        return numero;
    }
    // One refused room cancels the whole array and throws. Group 0 takes the rooms out of the
    // group they are in.
    void Grouper(const Numeros& ASalles, Cardinal AGroupe) {
        Service<IServiceSalle>()->ModifierGroupeDeSalleDuTableau(ASalles, AGroupe, OOT_AnnulerSiErreur);
    }
    Numeros SallesDe(Cardinal AGroupe) { return TRequetesSalles(*Base).SallesDuGroupe(AGroupe).Items(); }
    // Gives "name:parts " for each partition, with a trailing space. A partition without a name
    // and without parts therefore reads ":0 ".
    std::string Partitions(Cardinal AClasse) {
        std::string noms;
        for (Cardinal partition : Xi<TXiPartition>().PartitionsDeLaClasse(AClasse)) {
            std::size_t parties = Xi<TXiRelationRessourcePartition>().PartiesDeLaPartition(partition).size();
            noms += EnUtf8(Lire<TXiPartition>(partition).Nom) + ":" + std::to_string(parties) + " ";
        }
        return noms;
    }
};

TEST_F(Salles, UneSalleNEstQueDansUnGroupe) {
    Cardinal autres = CreerSalle(u"Autres"), libre = CreerSalle(u"Libre");
    // A number of rooms of 2 turns the plain room into a group with space for two. Without it
    // Grouper would have no group to fill.
    Service<IServiceSalle>()->ModifierNombreSalles(autres, 2);
    // Labo1 comes from Labos and must leave it: joining a group is a move, not a second
    // membership.
    Grouper({Labo1, libre}, autres);
    EXPECT_EQ(SallesDe(autres), (Numeros{Labo1, libre}));
    EXPECT_EQ(SallesDe(Labos), Numeros{Labo2});

    const std::string avant = Etat();
    EXPECT_THROW(Grouper({Labo2}, autres), EResultat);         // it is full
    // Labo1 alone would be acceptable here. The state comparison below shows that it isn't moved
    // when another entry of the array is refused.
    EXPECT_THROW(Grouper({Labo1, autres}, Labos), EResultat);  // a group
    EXPECT_THROW(Grouper({Labo1, L1}, Labos), EResultat);      // no room
    EXPECT_THROW(Grouper({Labo1}, 99), Exception);             // no group
    EXPECT_EQ(Etat(), avant);
    // A room that sits in a group can't become a group itself, and a group can't be made smaller
    // than the two rooms it holds.
    EXPECT_THROW(Service<IServiceSalle>()->ModifierNombreSalles(Labo1, 2), EResultat);
    EXPECT_THROW(Service<IServiceSalle>()->ModifierNombreSalles(autres, 1), EResultat);

    Service<IServiceSalle>()->DissocierLesSallesDuGroupe(autres);
    EXPECT_EQ(SallesDe(autres), Numeros());
    Service<IServiceSalle>()->ModifierEffectifSaisi(autres, 30);
    // The group now asks for 30 places and the new room has 20, so it can't join.
    EXPECT_THROW(Grouper({CreerSalle(u"Petite", 20)}, autres), EResultat);
    Grouper({Labo1}, autres);
    {
        // Connects a user without rights until the end of this block; both ways of emptying a
        // group must then be refused. The same removal succeeds after it.
        ConnecteDEssai inconnu(99);
        EXPECT_THROW(Grouper({Labo1}, 0), EResultat);
        EXPECT_THROW(Service<IServiceSalle>()->DissocierLesSallesDuGroupe(autres), EResultat);
    }
    Grouper({Labo1}, 0);
    EXPECT_EQ(SallesDe(autres), Numeros());
}

TEST_F(Salles, UneSalleDevientUnGroupeSansSesLogisticiens) {
    Cardinal salle = CreerSalle(u"Hall");
    Cardinal luc = Xi<TXiPersonnel>().CreerArticle({.Ident = 1, .Nom = u"Luc"});
    // Written directly into the table, so that the room has a logistician when it turns into a
    // group; the change must remove this relation.
    Xi<TXiRelationLogisticienSalle>().CreerArticle({.Ident = 1, .NumeroLogisticien = luc, .NumeroSalle = salle});
    Service<IServiceSalle>()->ModifierNombreSalles(salle, 2);
    EXPECT_EQ(Lire<TXiRessource>(salle).NombreSalles, 2);
    EXPECT_EQ(Xi<TXiRelationLogisticienSalle>().NbArticles(), 0u);

    Cardinal libelle = 0;
    Service<IServiceSalle>()->AjouterLibelleSalle(salle, u"Hall d'entrée", true, libelle);
    // The second label replaces the first: libelle reads "Hall" afterwards, and one deletion
    // empties the table.
    Service<IServiceSalle>()->AjouterLibelleSalle(salle, u"Hall", false, libelle);
    EXPECT_EQ(Lire<TXiLibelleSalle>(libelle).NomComplet, u"Hall");
    Service<IServiceSalle>()->EffacerLibelleSalle(salle);
    EXPECT_EQ(Xi<TXiLibelleSalle>().NbArticles(), 0u);
}

TEST_F(Salles, UnSiteSupprimeRendSesSallesEtSesCours) {
    Cardinal nord = CreerSite(u"Nord"), sud = CreerSite(u"Sud"), est = CreerSite(u"Est");
    // There is one journey for each ordered pair of sites: 3 × 2 = 6. After one site is deleted, 2
    // × 1 = 2 remain.
    EXPECT_EQ(Xi<TXiTrajetSite>().NbArticles(), 6u);
    Service<IServiceSite>()->ModifierDureeTrajet(1, 15);
    // Marks two sites as default at once, bypassing the service. ModifierParDefaut must clear
    // both, not just the first it finds.
    for (Cardinal site : {nord, sud})
        Changer<TXiSite>(site, [](auto& A) { A.EstParDefaut = true; });
    {
        ConnecteDEssai inconnu(99);
        EXPECT_THROW(Service<IServiceSite>()->ModifierParDefaut(est), EResultat);
    }
    ConnecteDEssai administrateur(11);
    // Nord already is a default site, so choosing it again is refused even for the administrator.
    EXPECT_THROW(Service<IServiceSite>()->ModifierParDefaut(nord), EResultat);
    Service<IServiceSite>()->ModifierParDefaut(est);
    EXPECT_EQ(Xi<TXiSite>().ParDefaut.ListeNumeros({.EstParDefaut = true}), Numeros{est});

    // Setting the site of a group also sets that of its rooms, which is read from Labo2.
    Service<IServiceSalle>()->ModifierSite(Labos, sud);
    EXPECT_EQ(Lire<TXiRessource>(Labo2).NumeroSite, sud);
    Cardinal cours = Poser(0, Semaines(1, 3), {Curie, L1});
    Changer<TXiCours>(cours, [&](auto& A) { A.NumeroSite = sud; });
    Cardinal modele = Ajouter<TXiModeleCours>({.Nom = u"TP",
                                               .NumeroTypologie = Lire<TXiCours>(cours).NumeroTypologie,
                                               .NumeroPonderation = Lire<TXiCours>(cours).NumeroPonderation,
                                               .NumeroSite = sud});
    Cardinal demande = Ajouter<TXiDemandeReservation>({.NumeroDemandeur = Curie, .NumeroSite = sud});
    // The default site can't be deleted, as it takes over what other sites leave behind.
    EXPECT_THROW(Service<IServiceSite>()->Supprimer(est), EResultat);
    // What pointed to the deleted site splits in two: the course model and the rooms move to the
    // default site, while the course and the booking request are left with site 0.
    Service<IServiceSite>()->Supprimer(sud);
    EXPECT_EQ(Lire<TXiModeleCours>(modele).NumeroSite, est);
    EXPECT_EQ(Lire<TXiDemandeReservation>(demande).NumeroSite, 0u);
    EXPECT_EQ(Lire<TXiRessource>(Labo2).NumeroSite, est);
    EXPECT_EQ(Lire<TXiCours>(cours).NumeroSite, 0u);
    EXPECT_EQ(Xi<TXiTrajetSite>().NbArticles(), 2u);
}

TEST_F(Salles, UneClasseGardeUnePartitionSansNom) {
    Ref<IServicePartition> service = Service<IServicePartition>();
    Cardinal sansNom = Xi<TXiPartition>().PartitionDeNom(L1, u""), td = Xi<TXiPartition>().PartitionDeNom(L1, u"TD");
    EXPECT_THROW(service->ModifierNom(sansNom, u"Options"), EResultat);
    // The partition without a name survives its own deletion: it is only emptied, and its part
    // Latin is deleted. That is why it shows as ":0".
    service->Supprimer(sansNom, false);
    EXPECT_EQ(Partitions(L1), ":0 TD:2 ");
    EXPECT_FALSE(Xi<TXiRessource>().Existe(Latin));

    Cardinal copie = 0;
    const std::string avant = Etat();
    // A teacher instead of a class is refused with a result, while an unknown number may raise any
    // Exception. Neither may leave a half-made copy.
    EXPECT_THROW(service->DupliquerPourLaClasse(td, Curie, copie), EResultat);
    EXPECT_THROW(service->DupliquerPourLaClasse(td, 99, copie), Exception);
    EXPECT_EQ(Etat(), avant);
    // L2 already has a partition TD, so the copy is called TD2. It brings the two parts of the
    // original.
    service->DupliquerPourLaClasse(td, L2, copie);
    EXPECT_EQ(Partitions(L2), "TD:1 TD2:2 ");
    service->ModifierNom(copie, Chaine(30, u'x'));
    // The name already has 30 characters, so adding a digit would exceed the limit. The last
    // character gives way to it: 29 times x, then 2. copie is both source and output here.
    service->DupliquerPourLaClasse(copie, L2, copie);
    EXPECT_EQ(Lire<TXiPartition>(copie).Nom, Chaine(29, u'x') + u'2');

    // With OOT_ContinuerSiErreur the two classes are renamed and only the teacher is listed as a
    // failure. With OOT_AnnulerSiErreur below, the same teacher undoes the creation for both
    // classes.
    Ref<IResultat> bilan =
        service->ModifierNomPourTableauClasses(Numeros{L2, L1, Curie}, u"TD", u"Labo", OOT_ContinuerSiErreur);
    EXPECT_EQ(bilan.Exiger<IResultatOperationTableau>()->GetEchecs(), Numeros{Curie});
    EXPECT_THROW(service->CreerPourTableauClasse(u"Sport", Numeros{L1, L2, Curie}, OOT_AnnulerSiErreur), EResultat);
    EXPECT_EQ(Partitions(L1), ":0 Labo:2 ");
}

TEST_F(Salles, LesPartiesCreeesSontCellesDesPartitionsQuiEnVeulent) {
    Cardinal tdL1 = Xi<TXiPartition>().PartitionDeNom(L1, u"TD"), tdL2 = Xi<TXiPartition>().PartitionDeNom(L2, u"TD");
    TableauCardinal crees;
    // The unknown partition 99 is skipped and reported, leaving no gap in crees: index 1 belongs
    // to the third partition asked for. Callers can't match the two arrays by index after a
    // failure.
    Ref<IResultat> bilan = Service<IServiceTD>()->CreerPourTableauPartition(u"", u"Soir", Numeros{tdL2, 99, tdL1}, true,
                                                                            20, OOT_ContinuerSiErreur, crees);
    EXPECT_EQ(bilan.Exiger<IResultatOperationTableau>()->GetEchecs(), Numeros{99});
    EXPECT_EQ(Xi<TXiRelationRessourcePartition>().PartitionDeLaRessource(crees.at(0)), tdL2);
    EXPECT_EQ(Xi<TXiRelationRessourcePartition>().PartitionDeLaRessource(crees.at(1)), tdL1);
    Service<IServiceTD>()->ModifierHorsEnseignementTableau(crees, true, OOT_AnnulerSiErreur);
    EXPECT_TRUE(Lire<TXiRessource>(crees[0]).HorsEnseignement);
    EXPECT_THROW(Service<IServiceTD>()->ModifierHorsEnseignement(L1, true), EResultat);

    const std::string avant = Etat();
    Cardinal options = Xi<TXiPartition>().PartitionDeNom(L1, u"");
    // The first partition is valid, so its part may already exist when 99 fails; it has to be
    // taken back.
    EXPECT_THROW(Service<IServiceOption>()->CreerPourTableauPartition(u"", u"Grec", Numeros{options, 99}, 20,
                                                                      OOT_AnnulerSiErreur, crees),
                 EResultat);
    EXPECT_EQ(Etat(), avant);
}

TEST_F(Salles, LesCoursDUnGroupeSuiventSesComposantes) {
    Ref<IServiceGroupe> service = Service<IServiceGroupe>();
    // Amphi is a group made of L1 and B1, and all three take part in the course. That lets the
    // test see components join and leave it.
    Cardinal cours = Poser(0, Semaines(1, 3), {Curie, Amphi, L1, B1});
    Poser(8, Semaines(1, 3), {Pascal, L2});
    auto participe = [&](Cardinal ARessource) {
        return !Xi<TXiRelationCours>().RelationsRessourceCours(cours, ARessource).empty();
    };
    for (Cardinal refusee :
         {L1, A1, L2, Curie})  // there, in a class that is there, with a part that is there, a teacher
        EXPECT_THROW(service->AjouterComposante(refusee, Amphi), EResultat) << refusee;
    // Labo1 isn't a component of Amphi, and L1 isn't a group: neither removal makes sense.
    EXPECT_THROW(service->SoustraireComposante(Labo1, Amphi), EResultat);
    EXPECT_THROW(service->SoustraireComposante(A1, L1), EResultat);

    // Leaving the group also takes B1 off the group's course. L1 is then the last component, and a
    // group can't lose its last one.
    service->SoustraireComposante(B1, Amphi);
    EXPECT_FALSE(participe(B1));
    EXPECT_THROW(service->SoustraireComposante(L1, Amphi), EResultat);
    // L2 was refused above because its part B1 was in the group. Now that B1 has left, it may
    // join, and it enters the existing course as well.
    service->AjouterComposante(L2, Amphi);
    EXPECT_TRUE(participe(L2));

    // Linked parts share students.
    Cardinal liees = 0, lien = 0;
    service->Creer(u"", u"Liées", 0, liees);
    service->AjouterLien(A1, A2, lien);
    service->AjouterComposante(A1, liees);
    EXPECT_THROW(service->AjouterComposante(A2, liees), EResultat);

    // One group has a course while L2 is elsewhere, the other has none.
    Cardinal occupe = 0, libre = 0;
    service->Creer(u"", u"Occupé", 0, occupe);
    service->Creer(u"", u"Libre", 0, libre);
    // Placed at the same time as L2's course with Pascal, so L2 can't follow the courses of this
    // group.
    Poser(8, Semaines(1, 3), {occupe});
    const std::string avant = Etat();
    // A transfer is a removal and an addition. When the addition is refused, L2 must still be in
    // Amphi, hence the comparison of states.
    EXPECT_THROW(service->TransfererComposante(Amphi, L2, occupe), EResultat);
    EXPECT_EQ(Etat(), avant);
    service->TransfererComposante(Amphi, L2, libre);
    EXPECT_FALSE(participe(L2));
    EXPECT_EQ(TRequetesRessources(*Base).ListeRessourcesLiees(libre).Items(), Numeros{L2});
}

// What took place in closed weeks stays, and holds nobody back.
TEST_F(Salles, UneClasseQuitteUnGroupeApresDesSemainesCloses) {
    // The first course lies in weeks 1 and 2, the second in 1 to 5. With weeks 1 to 3 locked
    // below, one is wholly closed and the other only partly.
    const Numeros cours = {Poser(0, {1, 2}, {Amphi, L1, B1}), Poser(28, Semaines(1, 5), {Amphi, L1, B1})};
    const Cardinal passe = Poser(48, {1, 2}, {Amphi, L1, B1});
    Adopter(passe, {Poser(48, {1}, {Amphi, L1, B1}), Poser(68, {2}, {Amphi, L1, B1})});
    Base->Parametres<TParametresTemps>().DomaineVerrouillage = Semaines(1, 3);
    auto semaines = [&](Cardinal ACours, Cardinal ARessource) {
        return Xi<TXiRelationCours>().DomaineRessourceCours(ACours, ARessource);
    };
    Ref<IServiceGroupe> service = Service<IServiceGroupe>();
    service->SoustraireComposante(B1, Amphi);
    EXPECT_EQ(semaines(cours[0], B1), (TypeDomaine{1, 2}));
    // Weeks 1 to 5 are split at the lock: B1 keeps 1 to 3, in which it did attend, and the group
    // keeps 4 and 5, where it goes on without B1.
    EXPECT_EQ(semaines(cours[1], B1), Semaines(1, 3));
    EXPECT_EQ(semaines(cours[1], Amphi), (TypeDomaine{4, 5}));
    for (Cardinal clos : {cours[0], passe})
        EXPECT_EQ(semaines(clos, Amphi), TypeDomaine());  // it doesn't stand for the class any more
    // Joining again gives B1 back weeks 4 and 5; together with the closed weeks it kept, that
    // makes 1 to 5.
    service->AjouterComposante(B1, Amphi);
    EXPECT_EQ(semaines(cours[1], B1), Semaines(1, 5));
}

// The planning of a service need not be the program's.
TEST_F(Salles, UnPlanningSeJugeEtSeChangeLuiMeme) {
    // Built after the fixture's planning and returned by BaseXiSy(). A service that consulted it
    // instead of its own planning would not find the rows used below.
    const PlanningDEssai duProgramme;  // has none of these rooms, users or courses
    ConnecteDEssai claire(13);
    // Ties user 13 to a row of this planning. The protection below names that row's number, not
    // 13.
    const Cardinal copie = Ajouter<TXiCopieUtilisateur>({.IdentOriginal = 13, .Nom = u"Claire"});
    const Cardinal cours = Poser(0, Semaines(1, 3), {Amphi, L1, B1});

    Changer<TXiRessource>(Labo1, [](auto& A) { A.Protection = AccesProtege; });
    // Read first, so that !publiee is a real change whatever the initial value is.
    const bool publiee = Lire<TXiRessource>(Labo1).EstPublie;
    EXPECT_THROW(Service<IServiceSalle>()->ModifierPublication(Labo1, !publiee), EResultat);
    // The room is protected, so Claire needs this entry to administer it. The call that was
    // refused above now goes through.
    Ajouter<TXiProtectionRessource>({.GenreRessource = Salle, .NumeroRessource = Labo1, .Administre = {User, copie}});
    Service<IServiceSalle>()->ModifierPublication(Labo1, !publiee);
    EXPECT_NE(Lire<TXiRessource>(Labo1).EstPublie, publiee);

    Service<IServiceGroupe>()->SoustraireComposante(B1, Amphi);
    EXPECT_TRUE(Xi<TXiRelationCours>().RelationsRessourceCours(cours, B1).empty());
    // The services worked on their own planning without putting it in the place of the program's.
    EXPECT_EQ(&BaseXiSy(), duProgramme.Base.get());
}

}  // namespace
