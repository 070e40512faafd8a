/*
 * Checks the staff tables: copies of users, staff members and their identifiers, teacher statuses,
 * and the spread of a yearly service over weeks. Tests fill an in-memory planning and query it,
 * with the connected user supplied by an extension registered in a global dictionary. The status
 * tests pin rounding and the effect of the CFA option, and the last one exercises the weekly value
 * array without a planning.
 */
#include <gtest/gtest.h>

#include "foundation/objects/Finalement.h"
#include "objects/PlanningDEssai.h"
#include "objects/engine/ErreursXi.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/establishment/TableSy_Civilite.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/staff/I_UtilisateursOriginaux.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "objects/tables/staff/TableSy_Personnel.h"
#include "objects/tables/staff/TableSy_QuotitesProfesseur.h"
#include "objects/tables/staff/TableSy_StatutProfesseur.h"
#include "objects/tables/students/TableSy_Eleve.h"

namespace {

struct Personnels : testing::Test, PlanningDEssai {};
struct Quotites : testing::Test, PlanningDEssai {};

// Stands for the connected user: ident 7, the only one with a title. Claire's copy refers to it
// through IdentOriginal.
struct TUtilisatriceSept : Implemente<TObjetInterfacable, IUtilisateursOriginaux> {
    Cardinal GetIdentUtilisateurConnecte() const override { return 7; }
    Chaine CiviliteUtilisateur(Cardinal AIdent) const override { return AIdent == 7 ? u"Mme" : u""; }
};

TEST_F(Personnels, LUtilisateurConnectePossedeCeQuIlCree) {
    const TXiCopieUtilisateur& copies = Xi<TXiCopieUtilisateur>();
    Cardinal parti = Ajouter<TXiCopieUtilisateur>({.Nom = u"Petit", .Prenom = u"Paul"});
    Cardinal claire = Ajouter<TXiCopieUtilisateur>({.IdentOriginal = 7, .Nom = u"Martin", .Prenom = u"Claire"});
    // Without the extension there is no connected user, hence 0. Looking for user 0 must also give
    // 0 and not Paul's copy, which has no original ident.
    EXPECT_EQ(copies.CopieUtilisateurConnecte(), 0u);
    EXPECT_EQ(copies.CopieDeUtilisateur(0), 0u);

    TDictionnaireExtensions& extensions = TSingletonDictionnaireExtensions::Objet();
    extensions.AjouterExtension(IUtilisateursOriginaux::Id, Creer<TUtilisatriceSept>());
    // The dictionary is shared by the whole process, so an extension left behind would give later
    // tests a connected user.
    Finalement retirer([&] { extensions.SupprimerExtension(IUtilisateursOriginaux::Id); });
    EXPECT_EQ(copies.LibelleCopie(claire), u"Mme Martin Claire");
    // Without a title the label has no leading space.
    EXPECT_EQ(copies.LibelleCopie(parti), u"Petit Paul");

    Base->Parametres<TParametresConfiguration>().IndicatifSMSDefaut = u"41";
    TypeEleve eleve;
    // ViderContenu fills in the defaults of a new student: the owner is the copy of the connected
    // user and the dialling code comes from the configuration, so both must be set up first.
    Xi<TXiEleve>().ViderContenu(eleve);
    EXPECT_EQ(eleve.Proprietaire, claire);
    EXPECT_EQ(eleve.Telephone.Portable.Indicatif, u"41");
}

TEST_F(Personnels, SeConnectentParLeurIdentifiantExact) {
    const TXiPersonnel& personnels = Xi<TXiPersonnel>();
    // This member has no identifiers at all. It is there so that a search for an empty identifier
    // has something to match wrongly; the answer must be 0.
    Ajouter<TXiPersonnel>({});
    Cardinal premier = Ajouter<TXiPersonnel>({.IdentifiantCAS = u"jdoe", .IdentifiantConnexion = u"Jean"});
    // CAS identifiers differ by case alone here and both are accepted, each found by its exact
    // spelling; Jdoe finds neither.
    Cardinal second = Ajouter<TXiPersonnel>({.IdentifiantCAS = u"JDOE"});

    // This search ignores case, unlike PersonnelDeIdentifiantConnexion just below, which refuses
    // JEAN for Jean.
    EXPECT_EQ(personnels.PersonnelDeIdentifiant(u"JEAN"), premier);
    EXPECT_EQ(personnels.PersonnelDeIdentifiantConnexion(u"Jean"), premier);
    EXPECT_EQ(personnels.PersonnelDeIdentifiantConnexion(u"JEAN"), 0u);
    EXPECT_EQ(personnels.PersonnelDeIdentifiantConnexion(u""), 0u);
    EXPECT_EQ(personnels.PersonnelDeIdentifiantCAS(u"jdoe"), premier);
    EXPECT_EQ(personnels.PersonnelDeIdentifiantCAS(u"JDOE"), second);
    EXPECT_EQ(personnels.PersonnelDeIdentifiantCAS(u"Jdoe"), 0u);
    EXPECT_EQ(personnels.PersonnelDeIdentifiantCAS(u""), 0u);
    // The space is dropped, giving jean. Jean already holds it whatever the case, so a 2 is
    // appended.
    EXPECT_EQ(personnels.IdentifiantConnexionDisponible(u"je an"), u"jean2");
}

TEST_F(Personnels, UnUtilisateurNEnEstQuUn) {
    const TXiPersonnel& personnels = Xi<TXiPersonnel>();
    Cardinal copie = Ajouter<TXiCopieUtilisateur>({});
    Cardinal utilisateur = Ajouter<TXiPersonnel>({.Genre = GP_CopieUtilisateur, .NoTableExterne = copie});
    // Has the same external number as the user above but keeps the default kind. The number is
    // unique only among members of kind GP_CopieUtilisateur, so this one is accepted, and a search
    // by external number under GP_Appariteur doesn't find it.
    Cardinal appariteur = Ajouter<TXiPersonnel>({.NoTableExterne = copie,
                                                 .NumeroCivilite = Ajouter<TXiCivilite>({.Nom = u"M."}),
                                                 .Nom = u"Roux",
                                                 .Prenoms = u"Luc"});

    EXPECT_THROW(Ajouter<TXiPersonnel>({.Genre = GP_CopieUtilisateur, .NoTableExterne = copie}),
                 EExceptionCreationImpossible);
    EXPECT_EQ(personnels.PersonnelDeNoTableExterne(GP_CopieUtilisateur, copie), utilisateur);
    EXPECT_EQ(personnels.PersonnelDeNoTableExterne(GP_Appariteur, copie), 0u);
    EXPECT_EQ(personnels.Appariteurs(), TableauCardinal{appariteur});
    EXPECT_EQ(personnels.NomPersonnel(appariteur, true, false), u"M. Roux");
    EXPECT_EQ(personnels.NomPersonnel(appariteur, false, true), u"Roux Luc");
}

TEST_F(Quotites, UnStatutDonneSonRapport) {
    const TXiStatutProfesseur& statuts = Xi<TXiStatutProfesseur>();
    Cardinal demi = Ajouter<TXiStatutProfesseur>({.Nom = u"a", .Quotite = 180, .T1 = 100, .T2Forfait = 10, .T3 = 20});
    Cardinal entier = Ajouter<TXiStatutProfesseur>({.Nom = u"b", .Quotite = 200, .T1 = 100});
    Cardinal sansT1 = Ajouter<TXiStatutProfesseur>({.Nom = u"c", .Quotite = 200});

    // T2 receives 180 - 100 - 10 - 20 = 50 for 100 of T1, a ratio of one half. 5 gives 2.5,
    // rounded to 2, and 7 gives 3.5, rounded to 4: halves go to the even number.
    EXPECT_EQ(statuts.QuotiteT2DuStatut(demi, 5), 2);
    EXPECT_EQ(statuts.QuotiteT2DuStatut(demi, 7), 4);
    // With no T1 there is no ratio to apply, and the answer is 0 instead of a division by zero.
    EXPECT_EQ(statuts.QuotiteT2DuStatut(sansT1, 7), 0);
    // Ratios are in ten-thousandths: demi stands at 5000 and entier at 10000. The midpoints are
    // 2500, between no status and demi, and 7500, between demi and entier; a ratio exactly on a
    // midpoint goes to the lower side.
    for (auto [rapport, statut] : {std::pair(0, 0u), {2'500, 0u}, {2'501, demi}, {7'500, demi}, {7'501, entier}})
        EXPECT_EQ(statuts.StatutDeRapportLePlusProche(rapport), statut) << rapport;
}

TEST_F(Quotites, LeServiceSeRepartitSurLesSemaines) {
    const TypeDomaine semaines = {2, 3, 52};
    Cardinal statut = Ajouter<TXiStatutProfesseur>({.Nom = u"a", .DomaineApplication = semaines});
    Cardinal avecStatut = Ajouter<TXiRessource>({.NumeroStatut = statut, .QuotiteService = 1'090});
    Cardinal sansStatut = Ajouter<TXiRessource>({.QuotiteService = 1'090});
    auto verifier = [&](Cardinal AProfesseur, Integer AValeur, TypeDomaine ASemaines) {
        // The record starts with a false ident and a value in week 1, to prove that
        // QuotitesParDefaut clears what it receives.
        TypeQuotitesProfesseur record{.Ident = 9, .Quotites = {{1, 1}}};
        Xi<TXiQuotitesProfesseur>().QuotitesParDefaut(AProfesseur, record);
        EXPECT_EQ(record.Ident, 0u);
        EXPECT_EQ(record.NumeroProfesseur, AProfesseur);
        for (Cardinal semaine : DomaineAnnee)
            ASSERT_EQ(record.Quotites.GetValeur(semaine), ASemaines.Contient(semaine) ? AValeur : 0) << semaine;
    };
    // Without the CFA option the status weeks are ignored: 1090 over 52 weeks is 20.96, truncated
    // to 20.
    verifier(avecStatut, 20, DomaineAnnee);
    verifier(0, 0, {});

    Base->Parametres<TParametresConfiguration>().ActivationCFA = true;
    // With the option on, the service is spread over the weeks of the status: 1090 over 3 is
    // 363.33, truncated to 363.
    verifier(avecStatut, 363, semaines);
    verifier(0, 0, {});
    Ajouter<TXiStatutProfesseur>({.Nom = u"b", .Quotite = 101, .Defaut = true, .DomaineApplication = {1, 9}});
    // Number 0, no teacher, takes the default status once there is one: 101 over 2 weeks is 50.5,
    // truncated to 50. A real teacher without a status doesn't fall back on it and gets 0.
    verifier(0, 50, {1, 9});
    verifier(sansStatut, 0, {});
}

TEST(ValeursHebdomadaires, NeTouchentQueLesSemainesDuFiltre) {
    TypeFixedArrayOfValeurHebdomadaire valeurs, cinq;
    cinq.Remplir(5, DomaineAnnee);
    valeurs.Soustraire(cinq, DomaineAnnee);
    // The maximum doesn't go below 0, even when 5 has been taken from each week of a new array.
    EXPECT_EQ(valeurs.ValeurMaximale(), 0);

    // Remplir also resets the weeks outside its filter. Otherwise week 3 would keep its -5 and the
    // sum below would be -1 instead of -3 + 0 + 7 = 4.
    valeurs.Remplir(2, {1, 2, 52});
    valeurs.Ajouter(cinq, {52});
    valeurs.Soustraire(cinq, {2});
    EXPECT_EQ(valeurs.Cumuler({2, 3, 52}), 4);
    EXPECT_EQ(valeurs.DomaineValeursPositives({2, 3, 52}), TypeDomaine{52});
    EXPECT_EQ(valeurs.ValeurMinimale(), -3);
    EXPECT_EQ(valeurs.ValeurMaximale(), 7);
    // Weeks run from 1 to 52, and both reading and writing outside that range throw.
    EXPECT_THROW(valeurs.SetValeur(53, 1), ERangeError);
    EXPECT_THROW(valeurs.GetValeur(0), ERangeError);
}

}  // namespace
