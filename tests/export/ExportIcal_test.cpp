/*
 * Exports a small university timetable to iCalendar and compares fragments of the resulting text.
 * Tests plant rows with Poser, Ajouter and Changer, adjust the fixture's Rendu, then call
 * Calendrier, which builds a fresh exporter each time, so a change made between two calls shows in
 * the second. Two tests write to a folder instead and look at the files. The last ones leave
 * calendar text aside: they check which resources a grid gathers, how display settings survive
 * saving and loading, and how local time becomes UTC. Expected times rest on half-hour places,
 * twenty to a day, with place 0 on Monday 2 September 2013 at 08:00.
 */
#include <gmock/gmock.h>

#include "Dossier.h"
#include "export/FuseauHoraire.h"
#include "export/ImpChoixRendu.h"
#include "export/SupExportICAL.h"
#include "objects/parameters/ParametresSy_LibelleHeure.h"
#include "objects/tables/courses/TableSy_AnnulationCours.h"
#include "objects/tables/courses/TableSy_RelationAnnulationCoursRessource.h"
#include "objects/tables/establishment/TableSy_JourFerie.h"
#include "objects/tables/resources/TableSy_LibelleClasse.h"
#include "objects/tables/resources/TableSy_LibelleSalle.h"
#include "objects/tables/resources/TableSy_Site.h"
#include "platform/time/Horloge.h"
#include "rules/Faculte.h"
#include "serialisation/options/SauvegardeurProprietes.h"

using testing::HasSubstr;
using testing::Not;

namespace {

struct ExportIcal : Faculte {
    ExportIcal() {
        // Sessions of an unpublished subject are left out of the calendar, so subject 1, which
        // Poser uses unless told otherwise, has to be published before any test looks for its
        // events.
        Changer<TXiMatiere>(1, [](auto& AMatiere) { AMatiere.EstPublie = true; });
    }

    // Returns the stream of a single resource without going through a folder. AEstEleve tells
    // whether the number is a student's or a resource's, since the two numberings overlap.
    // ASemaines limits the export to those weeks, week 1 by default.
    std::string Calendrier(Cardinal ANumero, bool AEstEleve = false, TypeDomaine ASemaines = {1}) {
        std::vector<std::string> flux;
        TExportIcalSy(ASemaines, Rendu, {}, false, false, AEstEleve, false)
            .GenererFluxICALTableauRessource({ANumero}, {}, flux);
        // at() throws when the export gave no stream, so a missing calendar fails the test rather
        // than reading past the end.
        return flux.at(0);
    }
    static TableauChaine Fichiers() {
        TableauChaine noms;
        for (const EntreeDossier& entree : ListerDossier(u"\\ical"))
            noms.push_back(entree.Nom);
        return noms;
    }

    // Time stands still at noon on the first Monday, half a day being 0.5 in a TDateTime, so the
    // output doesn't depend on when the tests run.
    HorlogeArretee Horloge{Jour(1, 0) + 0.5};
    TRenduCoursSy Rendu;
};

// Place 21 is one half-hour past Tuesday 08:00, hence 08:30, and the end at 10:30 makes the
// session four places long. The groups are given as L2, L1 but come out as L1, L2. Curie owns the
// calendar, so the summary names only Pascal while the description names both. Commas inside a
// value are escaped with a backslash, as iCalendar requires.
TEST_F(ExportIcal, UneSeance) {
    Poser(21, {1}, {Curie, Pascal, L2, L1, Labo1});
    std::string calendrier = Calendrier(Curie);
    EXPECT_THAT(
        calendrier,
        HasSubstr("X-CALSTART:20130902T000000Z\r\nX-CALEND:20130907T000000Z\r\nX-WR-CALNAME;LANGUAGE=fr:SYV - Curie"));
    EXPECT_THAT(calendrier, HasSubstr("valable sur la période du 02 au 07 septembre 2013 - Semaines : semaine 36\r\n"));
    EXPECT_THAT(calendrier, HasSubstr("UID: Orvane   - Cours - "));
    EXPECT_THAT(calendrier,
                testing::EndsWith(" - 1\r\nDTSTART:20130903T083000\r\nDTEND:20130903T103000\r\n"
                                  "SUMMARY;LANGUAGE=fr:Algèbre - Pascal - L1\\, L2\r\n"
                                  "LOCATION;LANGUAGE=fr:Labo 1\r\n"
                                  "DESCRIPTION;LANGUAGE=fr:Matière : Algèbre\\nEnseignants : Curie\\, Pascal\\n"
                                  "Promotions : L1\\, L2\\nSalle : Labo 1\\n\r\nEND:VEVENT\r\nEND:VCALENDAR\r\n"));
}

// A UID is what lets a calendar program recognise an event it already holds. The word inside it
// must therefore stay the French one even when the establishment displays another.
TEST_F(ExportIcal, LesMotsDeLEtablissementNeChangentPasLesNomsDesSeances) {
    Poser(0, {1}, {Curie});
    DefinirTraducteur([](const TexteTraduisible& ATexte) {
        return ATexte.Francais == u"Cours" ? Chaine(u"Leçon") : Chaine(ATexte.Francais);
    });
    EXPECT_THAT(Calendrier(Curie), HasSubstr("UID: Orvane   - Cours - "));
    // The translator is set outside the fixture and would otherwise still be in place for the
    // tests that follow.
    DefinirTraducteur(nullptr);
}

// The room belongs to the course in weeks 2 and 4 only, so each week's event must carry its own
// resources rather than those of the whole course.
TEST_F(ExportIcal, UnCoursQuiChangeDeSalleEnCoursDAnnee) {
    Cardinal cours = Poser(0, {1, 2, 3, 4}, {Curie});
    AjouterAuCours(cours, Labo1, {2, 4});
    std::string calendrier = Calendrier(Curie, false, {1, 2, 3, 4}), salles;
    // Each turn covers the text up to the next END:VEVENT and notes L if the room is named before
    // it. When the room isn't found, find returns npos, which is never below fin, so the event
    // counts as '-'.
    for (std::size_t fin, debut = 0; (fin = calendrier.find("END:VEVENT", debut)) != calendrier.npos; debut = fin + 1)
        salles += calendrier.find("Labo 1", debut) < fin ? 'L' : '-';
    EXPECT_EQ(salles, "-L-L");
}

TEST_F(ExportIcal, UnEtudiantDuMemeNumeroQueSonEnseignant) {
    // The test proves something only if both numbers are equal; otherwise the student flag could
    // be ignored without any visible effect.
    ASSERT_EQ(Alice, Curie);
    Inscrire(Alice, L1);
    Poser(0, {1}, {Curie, L1});
    // Read as a student's, the calendar names Curie in the summary. Read as the teacher's own, it
    // would leave her out, as the first test shows.
    EXPECT_THAT(Calendrier(Alice, true), HasSubstr("SUMMARY;LANGUAGE=fr:Algèbre - Curie - L1\r\n"));
}

TEST_F(ExportIcal, UneFinApresMinuit) {
    // Place 0 now starts at 14:30, so place 16, eight hours later, starts at 22:30. Two hours more
    // lead past midnight, and the end must take the next day's date.
    Base->Parametres<TParametresLibelleHeure>().GenererLibelles(0, u"14h30");
    Poser(16, {1}, {Curie});
    EXPECT_THAT(Calendrier(Curie), HasSubstr("DTSTART:20130902T223000\r\nDTEND:20130903T003000\r\n"));
}

TEST_F(ExportIcal, UneMatiereNonPublieeEtDesVacancesCoupees) {
    // The new subject doesn't set EstPublie, which is enough to keep its sessions out of the
    // calendar.
    Poser(0, {1, 2}, {Curie}, Ajouter<TXiMatiere>({.Libelle = u"Secrète"}));
    // The holiday runs from week 1 to week 4 but only week 2 is exported, so it is cut to Monday 9
    // through Saturday 14. DTEND reads the 15th because iCalendar excludes the end date of a
    // whole-day event.
    Ajouter<TXiJourFerie>({.DateDebut = Jour(1, 0), .DateFin = Jour(4, 0)});
    std::string calendrier = Calendrier(Curie, false, {2});
    EXPECT_THAT(calendrier, Not(HasSubstr(" - Cours - ")));
    EXPECT_THAT(
        calendrier,
        HasSubstr("DTSTART;VALUE=DATE:20130909\r\nDTEND;VALUE=DATE:20130915\r\nSUMMARY;LANGUAGE=fr:Vacances\r\n"));
}

// A memo of several lines is laid out in two ways. The summary keeps it on one line, between "un "
// and " deux", while the description gives each line its own row, drops the blank one and indents
// what follows the first.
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
    // The chosen order governs both texts: the headcount 12 comes before the subject in the
    // summary and in the description.
    Rendu.OrdreContenu.Inserer(18, 1, true);
    EXPECT_THAT(Calendrier(Curie), HasSubstr("fr:12 - Algèbre - un "));
    EXPECT_THAT(
        Calendrier(Curie),
        HasSubstr(
            " deux\r\nDESCRIPTION;LANGUAGE=fr:Étudiants : 12\\nMatière : Algèbre\\nMémo : un\\n        deux\\n\r\n"));
}

// A site is worth telling only when it teaches the reader something, which depends on how many
// sites exist, on who owns the calendar and on the display options. The steps build on one
// another, so their order matters.
TEST_F(ExportIcal, LesSitesVusDuProprietaire) {
    Rendu.Site.Activer(true);
    Cardinal centre = Ajouter<TXiSite>({.Nom = u"Centre", .EstParDefaut = true});
    Changer<TXiRessource>(Labo1, [&](auto& ASalle) { ASalle.NumeroSite = centre; });
    Changer<TXiRessource>(Labos, [&](auto& ASalle) { ASalle.NumeroSite = centre; });
    Cardinal cours = Poser(0, {1, 2}, {Curie, Labo1});
    EXPECT_THAT(Calendrier(Curie), Not(HasSubstr("Site"))) << "a single site isn't told";

    Cardinal annexe = Ajouter<TXiSite>({.Nom = u"Annexe"});
    Cardinal gymnase = AjouterRessource(Salle, u"Gymnase");
    Changer<TXiRessource>(gymnase, [&](auto& ASalle) { ASalle.NumeroSite = annexe; });
    // Gymnase joins in week 2 only: week 1 still has one site, told in the singular, and week 2
    // has two, told in the plural.
    AjouterAuCours(cours, gymnase, {2});
    EXPECT_THAT(Calendrier(Curie), HasSubstr("\\nSite : Centre\\n"));
    EXPECT_THAT(Calendrier(Curie, false, {2}), HasSubstr("\\nSites : Centre\\, Annexe\\n"));
    // A room's own calendar leaves out the sites of the course's rooms, even though Gymnase stands
    // in another one that week.
    EXPECT_THAT(Calendrier(Labo1, false, {2}), Not(HasSubstr("Site")));

    // Centre is the default site, so only Annexe remains and the label goes back to the singular.
    Rendu.RenduSite = {impAffSiteTousSaufCeluiParDefaut};
    EXPECT_THAT(Calendrier(Curie, false, {2}), HasSubstr("\\nSite : Annexe\\n"));

    // A site set on the course itself is compared with that of the room owning the calendar. Labo1
    // is in Centre, so Annexe is told; Gymnase is already in Annexe, so nothing is.
    Changer<TXiCours>(cours, [&](auto& ACours) { ACours.NumeroSite = annexe; });
    EXPECT_THAT(Calendrier(Labo1), HasSubstr("\\nSite : Annexe\\n"));
    EXPECT_THAT(Calendrier(gymnase, false, {2}), Not(HasSubstr("Site")));
}

TEST_F(ExportIcal, LeTypeEtLaPonderationSaufCeuxParDefaut) {
    Rendu.Typologie.Activer(true);
    Rendu.Ponderation.Activer(true);
    Cardinal cours = Poser(0, {1}, {Curie});
    // Both items are switched on, yet the description ends right after the teacher: a course left
    // with its default type and weighting shows neither.
    EXPECT_THAT(Calendrier(Curie), HasSubstr("fr:Matière : Algèbre\\nEnseignant : Curie\\n\r\n"));

    Changer<TXiCours>(cours, [&](auto& ACours) {
        ACours.NumeroTypologie = Ajouter<TXiTypologieCours>({.Nom = u"TP"});
        ACours.NumeroPonderation = Ajouter<TXiPonderation>({.Numerateur = 3, .Denominateur = 2});
    });
    EXPECT_THAT(Calendrier(Curie), HasSubstr("SUMMARY;LANGUAGE=fr:Algèbre - TP - 3/2\r\n"));
    EXPECT_THAT(Calendrier(Curie), HasSubstr("Curie\\nType : TP\\nPondération : 3/2\\n\r\n"));
}

// Resources are given a code, a full name, both or neither, to cover each fallback. With both
// options on, L2 gives "C2 - Licence 2", Labo1 only its code S1, Labo2 only its full name Chimie,
// and Latin, having neither, its plain name. Pascal has no code, so the code-only display of
// teachers falls back to the name as well.
TEST_F(ExportIcal, LesCodesEtLesNomsCompletsOuADefautLesNoms) {
    Poser(0, {1}, {Curie, Pascal, Amphi, L1, L2, A1, Latin, Labo1, Labo2});
    Changer<TXiMatiere>(1, [](auto& AMatiere) { AMatiere.NomComplet = u"Algèbre linéaire"; });
    for (auto [ressource, code] : {std::pair(Curie, u"MC"), {Amphi, u"AM"}, {L2, u"C2"}, {A1, u"TA"}, {Labo1, u"S1"}})
        Changer<TXiRessource>(ressource, [&](auto& ARessource) { ARessource.Code = code; });
    Ajouter<TXiLibelleClasse>({.NumeroClasse = L2, .NomComplet = u"Licence 2"});
    Ajouter<TXiLibelleSalle>({.NumeroSalle = Labo2, .NomComplet = u"Chimie"});

    for (TypeRenduInfoCours* info : {&Rendu.Regroupement, &Rendu.TD, &Rendu.Option})
        info->Activer(true);
    for (auto* noms :
         {&Rendu.RenduMatiere, &Rendu.RenduGroupe, &Rendu.RenduDiplome, &Rendu.RenduTD, &Rendu.RenduOption})
        *noms = {impAffCode, impAffLibLong};
    Rendu.RenduProf = {impAffProfCode};
    Rendu.RenduSalle = {impAffSalleCode, impAffSalleLibLong};
    EXPECT_THAT(Calendrier(Curie), HasSubstr("LOCATION;LANGUAGE=fr:S1\\, Chimie\r\n"
                                             "DESCRIPTION;LANGUAGE=fr:Matière : Algèbre linéaire\\n"
                                             "Enseignants : MC\\, Pascal\\nRegroupement : [AM]\\n"
                                             "Promotions : L1\\, C2 - Licence 2\\nTD : TA\\nOption : Latin\\n"
                                             "Salles : S1\\, Chimie\\n\r\n"));
    // The part has no code and keeps its name B1, while the diploma put before it in angle
    // brackets follows the code option and becomes C2.
    EXPECT_EQ(TImpChoixRendu::StrDiplomeSelonRenduEtParams(B1, {impAffCode}, {PAI_Diplome}), u"<C2> B1");
}

TEST_F(ExportIcal, LesFichiersSansCeuxQuiSontVides) {
    DossierDEssai dossier;
    Poser(0, {1}, {A1});
    TExportIcalSy exportIcal({1}, Rendu, u"\\ical", true, false, false, true);
    // The only session belongs to A1, a part of L1, so both get a file. L2 has no session and 999
    // matches no resource; neither leaves a file, and the export still succeeds.
    EXPECT_TRUE(exportIcal.GenererICALTableauRessource({L1, A1, L2, 999}, {}, false, true));
    EXPECT_EQ(Fichiers(), (TableauChaine{u"[L1] [TD] A1_02-09-2013.ics", u"L1_02-09-2013.ics"}));
    // The destination is now the path of a file written just above, so it can't serve as a folder
    // and the export reports failure.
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
    // Courses and cancellations are numbered separately. The numbers have to coincide here, or the
    // test couldn't show that the two are kept apart.
    ASSERT_EQ(annulation, cours);
    Ajouter<TXiRelationAnnulationCoursRessource>(
        {.NumeroAnnulationCours = annulation, .NumeroRessource = L1, .DomaineRelation = {1}});
    TExportIcalSy({1}, Rendu, u"\\ical", false, false, true, false)
        .GenererICAL({Bruno}, {impAvecCoursAnnules}, false, true);
    // Bruno is reached through his class L1. His file holds the course on Monday at 08:00 and the
    // cancellation on Tuesday, place 20, for two half-hours, marked by a prefix in its summary.
    std::string calendrier(TexteDe(LireFichier(u"\\ical\\Blanc Bruno.ics").value()));
    EXPECT_THAT(calendrier,
                HasSubstr("DTSTART:20130902T080000\r\nDTEND:20130902T100000\r\nSUMMARY;LANGUAGE=fr:Algèbre"));
    EXPECT_THAT(
        calendrier,
        HasSubstr("DTSTART:20130903T080000\r\nDTEND:20130903T090000\r\nSUMMARY;LANGUAGE=fr:ANNULÉ : Algèbre - L1\r\n"));
    // Cancelled sessions come only on request: the same student exported without
    // impAvecCoursAnnules sees none.
    EXPECT_THAT(Calendrier(Bruno, true), Not(HasSubstr("ANNULÉ")));
}

TEST_F(ExportIcal, LesRessourcesDUneGrille) {
    // Each row gives a resource, the filter and the resources its grid should gather. An empty
    // filter leaves even the class itself out for L1, whereas Amphi, a group, is kept without
    // asking.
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
    // The options chain: the group brings its components L1 and B1, then the class L1 brings its
    // parts A1 and A2.
    auto groupe =
        RessourcesParGrilleDepuisRessources({Amphi}, {impAvecComposantePourGroupe, impAvecPartiePourClasse}, false);
    EXPECT_EQ(groupe.at(0).RessourcesUtiles, (TypeEnsembleCardinal{Amphi, L1, A1, A2, B1}));
}

// The added relation makes Amphi, seen as a class, a component of Amphi the group. The search for
// components must still end, and list the number once.
TEST_F(ExportIcal, UnGroupeQuiSeContientSousUnAutreGenre) {
    Ajouter<TXiRelationRessources>(
        {.GenreRessource1 = Groupe, .NumeroRessource1 = Amphi, .GenreRessource2 = Classe, .NumeroRessource2 = Amphi});
    auto grilles = RessourcesParGrilleDepuisRessources({Amphi}, {impAvecComposantePourGroupe}, false);
    EXPECT_EQ(grilles.at(0).RessourcesUtiles, (TypeEnsembleCardinal{Amphi, L1, B1}));
}

TEST_F(ExportIcal, LesPartiesDUneClasseRegroupees) {
    const auto& relations = Xi<TXiRelationRessources>();
    // The function takes ranks in the ParGenre1TriNoms index, not relation numbers. The rank 999
    // adds no grid to the result.
    TableauCardinal rangs = {999};
    for (Cardinal partie : {A1, A2})
        rangs.push_back(relations.ParGenre1TriNoms.RangDeNumero(relations.RelationDesRessources(L1, partie)));
    auto grilles = RessourcesParGrilleDepuisRelations(rangs, {impRegrouperRessourcesMemeClasse}, false);
    ASSERT_EQ(grilles.size(), 1u);
    // L1 becomes the main resource of the merged grid without joining the useful ones, which stay
    // the two parts asked for.
    EXPECT_EQ(grilles[0].NumeroRessourcePrincipale, L1);
    EXPECT_EQ(grilles[0].RessourcesUtiles, (TypeEnsembleCardinal{A1, A2}));
}

TEST(RenduCours, SeRelitSansSesStyles) {
    TRenduCoursSy ecrit, lu;
    ecrit.Salle = {};
    ecrit.Memo.Activer(true);
    ecrit.RenduProf = {impAffProfCode};
    // Values outside the enumeration must change nothing, whether switched on (8 and 255) or off
    // (64), so the bits stay at 1.
    for (Byte inconnu : {Byte(8), Byte(64), Byte(255)})
        TRenduCoursSy::MettreRendu(ecrit.RenduProf, TypeEltRenduProf(inconnu), inconnu != 64);
    EXPECT_EQ(ecrit.RenduProf.EnBits(), 1);
    EXPECT_FALSE(ecrit.OrdreContenu.Inserer(1, 2, true));
    EXPECT_TRUE(ecrit.OrdreContenu.Inserer(1, 2, false));
    TProprietes proprietes;
    ecrit.EcrireProps(proprietes);
    lu.LireProps(proprietes);
    // The italic comes from lu's own defaults: styles aren't carried by the properties, so reading
    // them back leaves the existing style alone.
    EXPECT_TRUE(!lu.Salle.Actif && lu.Salle.Style.Contient(fsItalic) && lu.Memo.Actif &&
                lu.RenduProf == ecrit.RenduProf);
    EXPECT_EQ(lu.OrdreContenu.GetOrdre(1), 2);

    // With one entry missing the saved order is dropped as a whole, and element 1 goes back to
    // place 1 although its own entry is still there.
    proprietes.Supprimer(u"OrdreContenu.Elt_19");
    TRenduCoursSy incomplet;
    incomplet.LireProps(proprietes);
    EXPECT_EQ(incomplet.OrdreContenu.GetOrdre(1), 1);
}

// In a process of its own, since the zone is the process's.
TEST(FuseauHoraire, LHeureQueLEteSaute) {
    // EXPECT_EXIT runs this in a child process and matches what it writes to the error stream.
    // tzset makes the new TZ take effect, and _exit leaves without running the cleanup inherited
    // from the parent.
    auto essayer = [] {
        setenv("TZ", "Europe/Paris", 1);
        tzset();
        // In Paris clocks jump from 02:00 to 03:00 that night, so 02:30 never exists and the
        // strict conversion refuses it. On 27 October 2013 the same hour happens twice and is
        // accepted. The lenient conversion counts with the winter offset of one hour, hence 01:30
        // UTC.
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
