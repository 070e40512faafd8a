#include "SiteDEssai.h"
#include "http/published/texts/TextesPages.h"
#include "objects/parameters/ParametresSy_DemiPension.h"
#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationSalleInitiale.h"
#include "objects/tables/resources/TableSy_DisponibiliteRessource.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "objects/tables/staff/TableSy_Personnel.h"
#include "objects/tables/staff/TableSy_RelationLogisticienSalle.h"
#include "objects/tables/students/TableSy_AbsenceEleve.h"
#include "objects/tables/students/TableSy_MotifAbsence.h"
#include "web/helpers/UtilitaireHttpReservationDeSalle.h"

namespace {

struct ConsultationsHttp : SiteDEssai {
    void Empecher(Cardinal ARessource, Integer ADebut, Integer AFin, TypeDomaine ASemaines,
                  TypeGenreDisponibilite AGenre = GRDisponibilite) {
        Ajouter<TXiDisponibiliteRessource>({.Genre = AGenre,
                                            .NumeroRessource = ARessource,
                                            .PlaceDebut = ADebut,
                                            .PlaceFin = AFin,
                                            .DomaineDisponibilite = ASemaines});
    }
};

TEST_F(ConsultationsHttp, LesContenusLibresPourUnCours) {
    const Cardinal dirige = Poser(0, {1}, {A1});
    for (int i = 0; i < 4; ++i)
        Poser(20, {1}, {Labos});
    for (Cardinal semaine : {1, 2, 3})
        Poser(40, {semaine}, {Labos});
    Poser(48, {1}, {Labo1});
    Empecher(Labos, 60, 61, {1});
    for (Integer place : {80, 84, 88})
        Poser(place, {1}, {Labos});
    Entrer(HttpEspace_Secretariat, Ajouter<TXiCopieUtilisateur>({.Nom = u"Lenoir"}));

    constexpr int salles = 3, classes = 13;
    const std::tuple<const char*, int, std::pair<int, int>, const char*, Cardinal, Lignes> cas[] = {
        {"a class is taken by its part", classes, {3, 5}, "[1]", 0, {"L2"}},
        {"just after", classes, {4, 5}, "[1]", 0, {"L1", "L2"}},
        {"another week", classes, {0, 3}, "[2]", 0, {"L1", "L2"}},
        {"the edited course", classes, {0, 3}, "[1]", dirige, {"L1", "L2"}},
        {"a course without a place", classes, {120, 123}, "[1]", 0, {"L1", "L2"}},
        {"a group that is more than full", salles, {20, 21}, "[1]", 0, {}},
        {"courses that never meet", salles, {40, 41}, "[1..3]", 0, {"Labo 1", "Labo 2", "Labos"}},
        {"one room of the group is taken", salles, {48, 49}, "[1]", 0, {"Labo 2", "Labos"}},
        {"the group is closed", salles, {58, 63}, "[1]", 0, {}},
        {"courses that follow each other", salles, {80, 91}, "[1]", 0, {"Labo 1", "Labo 2", "Labos"}},
    };
    for (const auto& [nom, contenu, places, semaines, cours, attendus] : cas) {
        Appeler(u"ListeContenus", "<Contenu G='" + std::to_string(contenu) + "'/>" + Vrai("ContenuLibre") +
                                      Valeur("PlaceDebut", TypeHttpCardinal, std::to_string(places.first)) +
                                      Valeur("PlaceFin", TypeHttpCardinal, std::to_string(places.second)) +
                                      Pendant(semaines) + (cours ? DuCours(cours) : ""));
        const std::string liste = EnUtf8(Reponse.Racine().Enfant(u"ListeRessources").Attribut(u"D").value_or(u""));
        const std::regex libelle("#L#([^#]+)");
        EXPECT_EQ(Lignes(std::sregex_token_iterator(liste.begin(), liste.end(), libelle, 1), {}), attendus) << nom;
    }
}

TEST_F(ConsultationsHttp, UnEnseignantNeChoisitQueLesSallesQuIlPeutDemander) {
    for (Cardinal salle : {Labos, Labo1, Labo2})
        Changer<TXiRessource>(salle, [&](auto& ASalle) { ASalle.AccessibleALAReservation = salle == Labo2; });
    Entrer(HttpEspace_Enseignants, Curie);
    Reglages->AutoriserReservationSalle = true;
    Appeler(u"ListeContenus", "<Contenu G='3'/>");
    EXPECT_EQ(Lire(u"ListeRessources/@D"), Lignes{});
    Appeler(u"ListeContenus", "<Contenu G='17'/>");
    EXPECT_TRUE(std::regex_match(
        Lire(u"ListeRessources/@D").at(0),
        std::regex(R"(\[\$#L#Labo 2#N#\d+/5/\d+/#\?##\?#\[\$#N#\d+/\$\]#\?#1#\?#0#\?#\[\$#N#0/\$\]#\?#false#\?#\$\])")))
        << Reponse.EnXml();

    Poser(0, {1}, {Pascal});
    Appeler(u"ListeContenus", "<Contenu G='1'/>" + Vrai("ContenuLibre") + Pendant("[1]"));
    EXPECT_EQ(Lire(u"ListeRessources/@D"), Lignes{"Curie"});
}

TEST_F(ConsultationsHttp, UneDemandeDeSalleNEstMontreeQuASonEnseignant) {
    Cardinal cours = Poser(20, {2}, {Curie, A1});
    Cardinal demande = Ajouter<TXiDemandeReservation>(
        {.NumeroDemandeur = Curie, .DomaineDemande = {2}, .DateDemande = Rentree, .NumeroCours = cours});
    Ajouter<TXiRelationDemandeReservationSalleInitiale>(
        {.NumeroDemandeReservation = demande, .NumeroRessource = Labo1});
    Entrer(HttpEspace_Enseignants, Curie);
    Appeler(u"PageDemandesReservationDeSalle");
    EXPECT_EQ(Lire(u"ListeDemandes/Demande/*/@L"), (Lignes{"Curie", "Labos : Labo 1", "Algèbre", "L1 : A1"}));
    EXPECT_EQ(Lire(u"ListeDemandes/Demande/Place"), Lignes{"20"});
    Chercher(Labo1, RessourceInternetSalles);
    Appeler(u"Diagnostic", Pendant("[2]") + Vrai("AvecCours"));
    EXPECT_EQ(Lire(u"DomainePresence"), Lignes{"[2]"});
    EXPECT_NE(Lire(u"ListeCours/Cours/@D").at(0).find("|1>02/09/2013>Curie|"), std::string::npos);

    Entrer(HttpEspace_Enseignants, Pascal);
    for (const std::string& valeurs : {std::string(), DuCours(cours)}) {
        Appeler(u"PageDemandesReservationDeSalle", valeurs);
        EXPECT_EQ(Lire(u"Message"), Lignes{"Aucune demande saisie"});
    }
}

TEST_F(ConsultationsHttp, UnCoursEnSaisieApprendCeQuiLeGene) {
    Cardinal cours = Poser(8, Semaines(1, 4), {Curie, Latin}), autre = Poser(14, {2}, {L1});
    Entrer(HttpEspace_Enseignants, Curie);
    auto article = [&](Cardinal ARessource, const std::string& AEtat = {}) {
        return "<Ressource N='" + std::to_string(Xi<TXiRessource>().IdentDeNumero(ARessource)) + "' " + AEtat + "/>";
    };
    auto diagnostiquer = [&](Cardinal ACours, int ADuree, const std::string& ARessources) {
        std::string contenu = Valeur("Duree", TypeHttpCardinal, std::to_string(ADuree)) +
                              Valeur("DomaineTraitementCours", TypeHttpDomaine, "[1..2]") + ARessources;
        Appeler(u"Diagnostic", Pendant("[1..2]") + Vrai("AvecDiagnostic") + "<Cours N='" +
                                   std::to_string(Xi<TXiCours>().IdentDeNumero(ACours)) + "'>" + contenu + "</Cours>");
    };
    diagnostiquer(0, 4, article(Curie) + article(Pascal));
    EXPECT_EQ(Lire(u"ListePlaces/P[@L<20]/@L"), (Lignes{"5", "6", "7", "8", "9", "10", "11", "17", "18", "19"}));
    EXPECT_EQ(Lire(u"ListePlaces/P[@L=8 or @L=17]/R/@D"), (Lignes{"Curie#?#1#?#[1..2]", "#?#18#?#[1..2]"}));
    // A group stands for its classes and parts.
    diagnostiquer(0, 4, article(Amphi));
    EXPECT_EQ(Lire(u"ListePlaces/P[@L=14]/R/@D").at(0).find("L1#?#1#?#[2]"), 0u);

    // A course isn't in its own way; it may last longer than it did.
    diagnostiquer(cours, 4, article(Curie) + article(Latin));
    EXPECT_EQ(Lire(u"ListePlaces/P[@L<12]/@L"), (Lignes{"11"}));
    diagnostiquer(cours, 7, article(Curie) + article(Latin));
    EXPECT_EQ(Lire(u"ListePlaces/P[@L=8]/R/@D"), Lignes{"Latin#?#1#?#[2]"});
    EXPECT_ANY_THROW(diagnostiquer(cours, 0, article(Curie)));
    Changer<TXiCours>(autre, [](auto& A) { A.Etat = APoser; });
    EXPECT_ANY_THROW(diagnostiquer(autre, 4, article(L1)));
}

TEST(DiagnosticsHttp, ChaqueRaisonMontreeASonTexte) {
    const auto textes =
        std::ranges::count(TextesPages(), VueChaine(u"ReservationDeSalle.Diagnostics"), &TexteDePage::Cle);
    for (Cardinal raison : BitsPresents(DiagnosticsMontres.EnBits()))
        EXPECT_LT(raison, textes) << NomValeur(Decrit<TypeDiagnostic>::Type, Integer(raison));
}

TEST_F(ConsultationsHttp, LesSallesLibresDUnJour) {
    Poser(20, {2}, {Labo1});
    Entrer(HttpEspace_Enseignants, Curie);
    auto places = [&](const std::string& ADemande) {
        Appeler(u"FonctionSallesLibres", ADemande);
        return Lire(u"ListePlaces/Place/@D");
    };
    Lignes mardi = places(Le("10/09/2013"));
    ASSERT_EQ(mardi.size(), 10u);
    auto aLibre = [&](int AHeure, Cardinal ASalle) {
        return mardi[std::size_t(AHeure)].find("#N#" + std::to_string(Xi<TXiRessource>().IdentDeNumero(ASalle)) +
                                               "/") != std::string::npos;
    };
    EXPECT_EQ(mardi[2].substr(0, 3), "24>");
    EXPECT_TRUE(!aLibre(1, Labo1) && aLibre(1, Labo2) && aLibre(2, Labo1));

    auto place = [](int ANumero) { return Valeur("Place", TypeHttpInteger, std::to_string(ANumero)); };
    EXPECT_EQ(places(Le("10/09/2013") + place(23)).size(), 1u);
    for (const std::string& nulle : {Le("08/09/2013"), Le("10/09/2019"), Le("10/09/2013") + place(-1),
                                     Le("10/09/2013") + place(2147483647), Pendant("[]")})
        EXPECT_EQ(places(nulle), Lignes()) << nulle;
    EXPECT_EQ(places(Pendant("[2]")).size(), 60u);
}

TEST_F(ConsultationsHttp, UnAppariteurOuvreEtFermeSesSalles) {
    Cardinal joel = Ajouter<TXiPersonnel>({.Nom = u"Rabier"});
    for (Cardinal salle : {Labo1, Labo2})
        Ajouter<TXiRelationLogisticienSalle>({.NumeroLogisticien = joel, .NumeroSalle = salle});
    Poser(30, {2}, {Pascal, Labo1});
    Poser(22, {2}, {Curie, Labo1});
    Poser(40, {2}, {Labo1});
    Poser(20, {3}, {Labo2});
    Entrer(HttpEspace_Appariteur, joel);
    Appeler(u"SallesAOuvrir", Le("10/09/2013"));
    EXPECT_EQ(Lire(u"Salle/@L | Salle/*/Place"), (Lignes{"Labo 1", "22", "33"}));
    EXPECT_EQ(Lire(u"Salle/*/Enseignant/@L"), (Lignes{"Curie", "Pascal"}));
    Appeler(u"SallesAttitrees");
    EXPECT_EQ(Lire(u"Salle/@L | Salle/Groupe/@L"), (Lignes{"Labo 1", "Labos", "Labo 2", "Labos"}));

    Cardinal autre = Ajouter<TXiPersonnel>({.Nom = u"Autre"});
    for (TypeHttpEspace espace : {HttpEspace_Appariteur, HttpMobile_Appariteur}) {
        Entrer(espace, autre);
        Chercher(joel, RessourceInternetPersonnel);
        EXPECT_THROW(Appeler(u"SallesAOuvrir", Le("10/09/2013")), EExceptionConsultationHttp);
        EXPECT_THROW(Appeler(u"SallesAttitrees"), EExceptionConsultationHttp);
    }

    // In the secretariat anybody can be searched, also somebody who bears the appariteur's number in another table.
    Cardinal secretaire = Ajouter<TXiCopieUtilisateur>({.Nom = u"Lenoir"});
    ASSERT_EQ(secretaire, joel);
    Entrer(HttpEspace_Secretariat, secretaire);
    for (TypeHttpRessourceInternet genre : {RessourceInternetAdministratifs, RessourceInternetPersonnel}) {
        Chercher(joel, genre);
        Appeler(u"SallesAttitrees");
        EXPECT_EQ(Lire(u"Salle/@L").size(), genre == RessourceInternetPersonnel ? 2u : 0u);
    }
}

TEST_F(ConsultationsHttp, UnAppariteurMobileNeLitQueLEmploiDuTempsDeSesSalles) {
    Cardinal joel = Ajouter<TXiPersonnel>({.Nom = u"Rabier"});
    Ajouter<TXiRelationLogisticienSalle>({.NumeroLogisticien = joel, .NumeroSalle = Labo1});
    Poser(30, {2}, {Pascal, L1, Labo1});
    Ouvrir(HttpMobile_Appariteur, joel);
    Session.AutorisationUtilisateur[AccesSurSiteOnglet_SallesAttitrees] = Acces_Consultation;
    Chercher(Labo1, RessourceInternetSalles);
    Appeler(u"FonctionEmploiDuTemps", Pendant("[2]"));
    EXPECT_EQ(Lire(u"ListeCours/Cours/@G"), Lignes{"2"});

    for (TypeRessourceInternet autre : {TypeRessourceInternet{Labo2, RessourceInternetSalles},
                                        {Pascal, RessourceInternetEnseignants},
                                        {L1, RessourceInternetDiplomes}}) {
        Recherche = autre;
        EXPECT_THROW(Appeler(u"FonctionEmploiDuTemps", Pendant("[2]")), EExceptionSecuriteHttp);
    }
}

TEST_F(ConsultationsHttp, UneAbsenceEstDateeParSonJourOuvre) {
    // Without Tuesdays, today, a Wednesday, is the second column.
    Base->Parametres<TParametresTemps>().JoursOuvres = TJoursOuvres::DepuisBits(0b111010);
    Entrer(HttpEspace_Enseignants, Curie);
    Reglages->LimiterSaisieAbsences = true;
    Reglages->NbrJoursLimitesSaisieAbsences = 0;
    auto controler = [&](const std::string& ASemaine, const std::string& APlace) {
        Preparer(DeUtf8(Valeur("Semaine", TypeHttpCardinal, ASemaine) + "<Eleve><Absence>" +
                        Valeur("PlaceDebut", TypeHttpCardinal, APlace) + Valeur("PlaceFin", TypeHttpCardinal, APlace) +
                        "</Absence></Eleve>"));
        Controle::SaisieAbsence(
            {{}, GetGestionnaireUtilitairesHttp(*Base), Session, {}, Requete.Racine(), Reponse.Racine(), {}});
    };
    EXPECT_NO_THROW(controler("3", "20"));
    EXPECT_THROW(controler("3", "40"), EExceptionSecuriteHttp);
    EXPECT_THROW(controler("2", "180"), EExceptionSecuriteHttp);
}

TEST_F(ConsultationsHttp, LesIndisponibilitesParDemiJourneeEtEnGrille) {
    Base->Parametres<TParametresDemiPension>().Activation = false;
    Base->Parametres<TParametresDemiPension>().PlaceDemiJournee = 8;
    Empecher(Curie, 0, 3, {3, 4});
    Empecher(Curie, 4, 7, {3});
    Empecher(Curie, 2, 9, {3, 4}, GRVoeu);
    Empecher(Curie, 12, 12, {4}, GRVoeu);
    Poser(26, {4}, {Curie});
    Entrer(HttpEspace_Enseignants, Curie);
    Appeler(u"FonctionDisponibilite");
    EXPECT_EQ(Lire(u"ListeJour/Jour[@G=1]/DemiJour/*"), (Lignes{"[3]", "[4]", "[]", "[]", "[]", "[]"}));
    EXPECT_EQ(Lire(u"ListeJour/Jour[@G=2]/DemiJour/Travail"), (Lignes{"[4]", "[4]"}));
    EXPECT_EQ(Lire(u"ListeJour/Jour[not(DemiJour)]/@G"), Lignes{"7"});

    Appeler(u"FonctionIndisponibilitesEnGrille", Pendant("[3..4]"));
    EXPECT_EQ(Lire(u"*"), (Lignes{"[27..30]", "[]", "[1..4]", "[5..8]", "[5..10]", "[13]"}));
}

TEST_F(ConsultationsHttp, LAppelNeMontreQueLesAbsencesDuJour) {
    Cardinal motif = Ajouter<TXiMotifAbsence>({.Libelle = u"Grippe", .EstJustifie = true});
    Cardinal cours = Poser(0, {1}, {Curie, L1});
    Poser(20, {1}, {Curie, L1});
    Ajouter<TXiAbsenceEleve>({.SemaineDebut = 1,
                              .PlaceDebut = 2,
                              .SemaineFin = 1,
                              .PlaceFin = 3,
                              .NumeroEleve = Alice,
                              .Reglee = true,
                              .NumeroMotifAbsence = motif});
    Ajouter<TXiAbsenceEleve>(
        {.SemaineDebut = 1, .PlaceDebut = 20, .SemaineFin = 1, .PlaceFin = 23, .NumeroEleve = Alice});
    Entrer(HttpEspace_Enseignants, Curie);
    Reglages->LimiterSaisieAbsences = false;
    Appeler(u"PageSaisieAbsence", DuCours(cours) + Le("02/09/2013"));
    EXPECT_EQ(Lire(u"ListeEleves//@L"), (Lignes{"Aubert Alice", "1|2|1|3|true", "Blanc Bruno"}));
    EXPECT_EQ(Lire(u"ListeMotifsAbsences/*/Statut"), Lignes{"J"});

    Entrer(HttpEspace_Etudiants, Alice);
    Appeler(u"PageReleveAbsence", Vrai("AvecAbsenceJustifie") + Vrai("AvecAbsenceInjustifie"));
    EXPECT_EQ(Lire(u"ListeAbsences//@L"),
              (Lignes{"1|2|1|3|true", "Algèbre|0|2|0|6", "Grippe", "1|20|1|23|false", "Algèbre|0|4|0|6"}));
}

}  // namespace
