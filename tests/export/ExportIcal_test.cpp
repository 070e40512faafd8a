#include <gmock/gmock.h>

#include "Dossier.h"
#include "export/FuseauHoraire.h"
#include "export/SupExportICAL.h"
#include "objects/parameters/ParametresSy_LibelleHeure.h"
#include "objects/tables/courses/TableSy_AnnulationCours.h"
#include "objects/tables/courses/TableSy_RelationAnnulationCoursRessource.h"
#include "objects/tables/establishment/TableSy_JourFerie.h"
#include "platform/time/Horloge.h"
#include "rules/Faculte.h"
#include "serialisation/options/SauvegardeurProprietes.h"

using testing::HasSubstr;
using testing::Not;

namespace {

struct ExportIcal : Faculte {
    ExportIcal() {
        Changer<TXiMatiere>(1, [](auto& AMatiere) { AMatiere.EstPublie = true; });
    }

    std::string Calendrier(Cardinal ANumero, bool AEstEleve = false, TypeDomaine ASemaines = {1}) {
        TableauChaine flux;
        TExportIcalSy(ASemaines, Rendu, {}, false, false, AEstEleve, false)
            .GenererFluxICALTableauRessource({ANumero}, {}, flux);
        return EnUtf8(flux.at(0));
    }
    static TableauChaine Fichiers() {
        TableauChaine noms;
        for (const EntreeDossier& entree : ListerDossier(u"\\ical"))
            noms.push_back(entree.Nom);
        return noms;
    }

    HorlogeArretee Horloge{Jour(1, 0) + 0.5};
    TRenduCoursSy Rendu;
};

TEST_F(ExportIcal, UneSeance) {
    Poser(21, {1}, {Curie, Pascal, L2, L1, Labo1});
    std::string calendrier = Calendrier(Curie);
    EXPECT_THAT(
        calendrier,
        HasSubstr("X-CALSTART:20130902T000000Z\r\nX-CALEND:20130907T000000Z\r\nX-WR-CALNAME;LANGUAGE=fr:SYV - Curie"));
    EXPECT_THAT(calendrier, HasSubstr("UID: Orvane   - Cours - "));
    EXPECT_THAT(calendrier,
                testing::EndsWith(" - 1\r\nDTSTART:20130903T083000\r\nDTEND:20130903T103000\r\n"
                                  "SUMMARY;LANGUAGE=fr:Algèbre - Pascal - L1\\, L2\r\n"
                                  "LOCATION;LANGUAGE=fr:Labo 1\r\n"
                                  "DESCRIPTION;LANGUAGE=fr:Matière : Algèbre\\nEnseignants : Curie\\, Pascal\\n"
                                  "Promotions : L1\\, L2\\nSalle : Labo 1\\n\r\nEND:VEVENT\r\nEND:VCALENDAR\r\n"));
}

TEST_F(ExportIcal, UnEtudiantDuMemeNumeroQueSonEnseignant) {
    ASSERT_EQ(Alice, Curie);
    Inscrire(Alice, L1);
    Poser(0, {1}, {Curie, L1});
    EXPECT_THAT(Calendrier(Alice, true), HasSubstr("SUMMARY;LANGUAGE=fr:Algèbre - Curie - L1\r\n"));
}

TEST_F(ExportIcal, UneFinApresMinuit) {
    Base->Parametres<TParametresLibelleHeure>().GenererLibelles(0, u"14h30");
    Poser(16, {1}, {Curie});
    EXPECT_THAT(Calendrier(Curie), HasSubstr("DTSTART:20130902T223000\r\nDTEND:20130903T003000\r\n"));
}

TEST_F(ExportIcal, UneMatiereNonPublieeEtDesVacancesCoupees) {
    Poser(0, {1, 2}, {Curie}, Ajouter<TXiMatiere>({.Libelle = u"Secrète"}));
    Ajouter<TXiJourFerie>({.DateDebut = Jour(1, 0), .DateFin = Jour(4, 0)});
    std::string calendrier = Calendrier(Curie, false, {2});
    EXPECT_THAT(calendrier, Not(HasSubstr(" - Cours - ")));
    EXPECT_THAT(
        calendrier,
        HasSubstr("DTSTART;VALUE=DATE:20130909\r\nDTEND;VALUE=DATE:20130915\r\nSUMMARY;LANGUAGE=fr:Vacances\r\n"));
}

TEST_F(ExportIcal, LeMemoLigneParLigneEtLEffectifDansLOrdreChoisi) {
    Cardinal memo = Ajouter<TXiMemoCours>({.Texte = u"un\r\n\r\ndeux"});
    Changer<TXiCours>(Poser(0, {1}, {Curie}), [&](auto& ACours) {
        ACours.NumeroMemo = memo;
        ACours.EffectifCours = 12;
    });
    Rendu.Enseignant.Activer(false);
    Rendu.MemoLigne.Activer(true);
    Rendu.Effectif.Activer(true);
    Rendu.RenduMemo = {};
    Rendu.OrdreContenu.Inserer(18, 1, true);
    EXPECT_THAT(Calendrier(Curie), HasSubstr("fr:12 - Algèbre - un "));
    EXPECT_THAT(
        Calendrier(Curie),
        HasSubstr(
            " deux\r\nDESCRIPTION;LANGUAGE=fr:Étudiants : 12\\nMatière : Algèbre\\nMémo : un\\n        deux\\n\r\n"));
}

TEST_F(ExportIcal, LesFichiersSansCeuxQuiSontVides) {
    DossierDEssai dossier;
    Poser(0, {1}, {A1});
    TExportIcalSy exportIcal({1}, Rendu, u"\\ical", true, false, false, true);
    EXPECT_TRUE(exportIcal.GenererICALTableauRessource({L1, A1, L2, 999}, {}, false, true));
    EXPECT_EQ(Fichiers(), (TableauChaine{u"[L1] [TD] A1_02-09-2013.ics", u"L1_02-09-2013.ics"}));
    EXPECT_FALSE(TExportIcalSy({1}, Rendu, u"\\ical\\L1_02-09-2013.ics", false, false, false, false)
                     .GenererICALTableauRessource({L1}, {}, false, true));
}

TEST_F(ExportIcal, UneAnnulationDuMemeNumeroQuUnCours) {
    DossierDEssai dossier;
    Inscrire(Bruno, L1);
    Cardinal cours = Poser(0, {1}, {L1});
    Cardinal annulation = Ajouter<TXiAnnulationCours>({.DomaineAnnulation = {1},
                                                       .Place = 20,
                                                       .Duree = 2,
                                                       .NumeroMatiere = 1,
                                                       .NumeroTypologie = 1,
                                                       .NumeroPonderation = 1});
    ASSERT_EQ(annulation, cours);
    Ajouter<TXiRelationAnnulationCoursRessource>(
        {.NumeroAnnulationCours = annulation, .NumeroRessource = L1, .DomaineRelation = {1}});
    TExportIcalSy({1}, Rendu, u"\\ical", false, false, true, false)
        .GenererICAL({Bruno}, {impAvecCoursAnnules}, false, true);
    std::string calendrier(TexteDe(LireFichier(u"\\ical\\Blanc Bruno.ics").value()));
    EXPECT_THAT(calendrier,
                HasSubstr("DTSTART:20130902T080000\r\nDTEND:20130902T100000\r\nSUMMARY;LANGUAGE=fr:Algèbre"));
    EXPECT_THAT(
        calendrier,
        HasSubstr("DTSTART:20130903T080000\r\nDTEND:20130903T090000\r\nSUMMARY;LANGUAGE=fr:ANNULÉ : Algèbre - L1\r\n"));
    EXPECT_THAT(Calendrier(Bruno, true), Not(HasSubstr("ANNULÉ")));
}

TEST_F(ExportIcal, LesRessourcesDUneGrille) {
    const std::tuple<Cardinal, TypeOptionsFiltreCours, TypeEnsembleCardinal> cas[] = {
        {L1, {}, {}},
        {L1, {impAvecClassePourClasse, impAvecOptionPourClasse}, {L1, Latin}},
        {A1, {impAvecClassePourPartie}, {A1, L1}},
        {A1, {impAvecPartiePourPartie}, {A1, Latin}},
        {Latin, {impAvecClassePourPartie}, {Latin}},
        {Amphi, {}, {Amphi}},
    };
    for (const auto& [ressource, filtre, attendues] : cas)
        EXPECT_EQ(RessourcesParGrilleDepuisRessources({ressource}, filtre, false).at(0).RessourcesUtiles, attendues)
            << ressource;
    auto groupe =
        RessourcesParGrilleDepuisRessources({Amphi}, {impAvecComposantePourGroupe, impAvecPartiePourClasse}, false);
    EXPECT_EQ(groupe.at(0).RessourcesUtiles, (TypeEnsembleCardinal{Amphi, L1, A1, A2, B1}));
}

TEST_F(ExportIcal, LesPartiesDUneClasseRegroupees) {
    const auto& relations = Xi<TXiRelationRessources>();
    TableauCardinal rangs = {999};
    for (Cardinal partie : {A1, A2})
        rangs.push_back(relations.ParGenre1TriNoms.RangDeNumero(relations.RelationDesRessources(L1, partie)));
    auto grilles = RessourcesParGrilleDepuisRelations(rangs, {impRegrouperRessourcesMemeClasse}, false);
    ASSERT_EQ(grilles.size(), 1u);
    EXPECT_EQ(grilles[0].NumeroRessourcePrincipale, L1);
    EXPECT_EQ(grilles[0].RessourcesUtiles, (TypeEnsembleCardinal{A1, A2}));
}

TEST(RenduCours, SeRelitSansSesStyles) {
    TRenduCoursSy ecrit, lu;
    ecrit.Salle = {};
    ecrit.Memo.Activer(true);
    ecrit.RenduProf = {impAffProfCode};
    EXPECT_FALSE(ecrit.OrdreContenu.Inserer(1, 2, true));
    EXPECT_TRUE(ecrit.OrdreContenu.Inserer(1, 2, false));
    TProprietes proprietes;
    ecrit.EcrireProps(proprietes);
    lu.LireProps(proprietes);
    EXPECT_TRUE(!lu.Salle.Actif && lu.Salle.Style.Contient(fsItalic) && lu.Memo.Actif &&
                lu.RenduProf == ecrit.RenduProf);
    EXPECT_EQ(lu.OrdreContenu.GetOrdre(1), 2);

    proprietes.Supprimer(u"OrdreContenu.Elt_19");
    TRenduCoursSy incomplet;
    incomplet.LireProps(proprietes);
    EXPECT_EQ(incomplet.OrdreContenu.GetOrdre(1), 1);
}

// In a process of its own, since the zone is the process's.
TEST(FuseauHoraire, LHeureQueLEteSaute) {
    auto essayer = [] {
        setenv("TZ", "Europe/Paris", 1);
        tzset();
        TDateTime sautee = EncoderDate(2014, 3, 30) + EncoderHeure(2, 30), utc;
        bool refusee = !TMethodesFuseauHoraire::TryTempsEnTempsUtc(sautee, utc);
        bool doubleAcceptee =
            TMethodesFuseauHoraire::TryTempsEnTempsUtc(EncoderDate(2013, 10, 27) + EncoderHeure(2, 30), utc);
        std::cerr << refusee << doubleAcceptee << ' '
                  << EnUtf8(FormaterDate(u"dd hh:nn", TMethodesFuseauHoraire::TempsEnTempsUtcSansRefus(sautee)));
        _exit(0);
    };
    EXPECT_EXIT(essayer(), testing::ExitedWithCode(0), "11 30 01:30");
}

}  // namespace
