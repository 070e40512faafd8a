/*
 * Checks what the tracing classes leave in their files, byte for byte, along with the dump and
 * duration texts of the stopwatch. Each test that writes files works in its own trial folder, and
 * those whose lines carry a date stop the clock first so that the expected text is fixed. Levels,
 * indentation and the formatting of arguments are observed through the file contents instead of
 * through internal state.
 */
#include "foundation/tracing/Trace.h"

#include <gtest/gtest.h>

#include <thread>

#include "Dossier.h"
#include "foundation/objects/ClasseFinalisable.h"
#include "foundation/settings/OvRegistre.h"
#include "foundation/tracing/Chronometre.h"
#include "foundation/tracing/TraceSimple.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

namespace {

std::string Lire(VueChaine AChemin) {
    // A missing file reads as empty, so a trace that wrote nothing shows up as a text mismatch.
    Octets contenu = LireFichier(AChemin).value_or(Octets());
    return {contenu.begin(), contenu.end()};
}

TEST(TraceSimple, EcritSelonSonNiveau) {
    DossierDEssai dossier;
    HorlogeArretee horloge(EncoderDate(2024, 3, 1) + EncoderHeure(8, 5, 9, 7));
    TTraceSimple trace(u"Reseau", u"\\Journaux\\x.traces", false, true), datee(u"Datee", u"\\d.traces", true, false);

    // An inactive trace drops level 1, but level 0 passes regardless of activation.
    trace.Tracer(u"inactive", 1);
    trace.Tracer(u"toujours", 0);
    trace.Activer(3);
    // Setting the level it already has writes no second announcement.
    trace.Activer(3);
    trace.Indenter();
    trace.FormatterEtTracer(3, u"%d é", 12);
    // A format that does not suit its argument is reported as a line in the trace and does not
    // throw.
    trace.FormatterEtTracer(3, u"%d", u"mal formé");
    // Level 4 is above the active 3 and leaves nothing, not even the format error this argument
    // would cause.
    trace.FormatterEtTracer(4, u"%d", u"jamais formaté");
    trace.TracerSi(u"non", false, 1);
    trace.Desindenter();
    // One more than the indents made: the depth stays at zero, as the next line written shows.
    trace.Desindenter();
    TTraceSimple::Chercher(u"Reseau")->Tracer(u"par son nom", 1);
    EXPECT_EQ(TTraceSimple::Chercher(u"reseau"), nullptr);
    trace.Activer(0);
    EXPECT_EQ(Lire(u"\\Journaux\\x.traces"),
              "toujours\r\nTrace activée (3).\r\n  12 é\r\n"
              "  Format '%d' invalide ou incompatible avec l'argument\r\npar son nom\r\nTrace désactivée.\r\n");

    datee.Indenter();
    datee.Tracer(u"a", 0);
    EXPECT_EQ(Lire(u"\\d.traces"), "01/03/2024 08:05:09:007 :   a\r\n");
    datee.Effacer();
    EXPECT_FALSE(FichierExiste(u"\\d.traces"));
}

TEST(TraceSimple, LeRegistreLActiveEtLaFinDuProgrammeLArrete) {
    DossierDEssai dossier;
    // The value bears the name of the trace, and its number becomes the level.
    TRegistre(u"Software\\Orvane\\Traces").EcrireMachineClef(u"EtatsClient", 2);
    TTraceSimple trace(u"EtatsClient", u"\\e.traces", false, true);
    trace.ActiverSelonRegistre();
    EXPECT_EQ(trace.Niveau(), 2);
    // Finalising switches the trace off, which accounts for the last line of the file.
    TClasseFinalisable::FinaliserClassesFinalisables();
    EXPECT_EQ(Lire(u"\\e.traces"), "Trace activée (2).\r\nTrace désactivée.\r\n");
}

TEST(TraceSimple, LesFilsEcriventDesLignesEntieres) {
    DossierDEssai dossier;
    TTraceSimple trace(u"Fils", u"\\f.traces", false, false);
    auto travail = [&] {
        for (int i = 0; i < 200; ++i)
            trace.Tracer(u"0123456789", 0);
    };
    std::thread fil(travail);
    travail();
    fil.join();
    // Both threads write the same text, so their order does not matter: only a torn or lost line
    // can change the result.
    std::string attendu;
    for (int i = 0; i < 400; ++i)
        attendu += "0123456789\r\n";
    EXPECT_EQ(Lire(u"\\f.traces"), attendu);
}

TEST(CustomTraceur, MetEnFormeEtReprendSonFichier) {
    DossierDEssai dossier;
    HorlogeArretee horloge(EncoderDate(2024, 3, 1) + EncoderHeure(8, 5, 9));
    {
        TCustomTraceur traceur(u"\\t.log");
        Chaine dernier;
        traceur.OnTraceChangeEvent = [&](TCustomTraceur&, const Chaine& AChaine) { dernier = AChaine; };
        traceur.DefinirIndentation(2);
        // Depth 2 at two spaces each gives four spaces, repeated after the line end inside the
        // format.
        EXPECT_EQ(traceur.TracerChaine(u"un\r\n%s", u"deux"), u"    un\r\n    deux\r\n");
        EXPECT_EQ(dernier, u"    un\r\n    deux\r\n");
        traceur.Actif = false;
        EXPECT_EQ(traceur.TracerChaine(u"rien"), u"");
    }
    TCustomTraceur traceur(u"\\t.log");
    traceur.AvecNumerosDeLigne = traceur.AvecDateEtHeure = true;
    traceur.TracerAttribut(u"Nom", u"é");
    // The file is continued with a single byte order mark, while line numbers start at 1 again and
    // the indentation of the first tracer is not carried over.
    EXPECT_EQ(Lire(u"\\t.log"), "\uFEFF    un\r\n    deux\r\n[     1 ] 01/03/24 08:05:09 | Nom = é\r\n");
    traceur.Effacer();
    traceur.AvecNumerosDeLigne = traceur.AvecDateEtHeure = false;
    traceur.TracerChaine(u"neuf");
    EXPECT_EQ(Lire(u"\\t.log"), "\uFEFFneuf\r\n");

    // Sizes are held between 1 and 8.
    for (auto [voulue, obtenue] : {std::pair(0, 1), {12, 8}}) {
        traceur.DefinirTailleIndent(voulue);
        EXPECT_EQ(traceur.TailleIndent(), obtenue);
    }
    TCustomTraceur enMemoire(u"\\absent\\t.log");
    enMemoire.TracerChaine(u"a");
    // The folder does not exist, yet the text is held in the stream: 3 bytes of byte order mark, 1
    // letter and 2 for the line end.
    EXPECT_EQ(enMemoire.Stream().Taille(), 6);
}

TEST(Chronometre, SeTraceSousSaClasse) {
    Ref<TChronometre> chronometre = Creer<TChronometre>(u"Essai");
    EXPECT_EQ(chronometre->Tracer(true, TraceurParDefaut()),
              u"TChronometre\r\n  Name = Essai\r\n  Started = False\r\n  PerfCountOnStart = 0\r\n"
              u"  PerfCountOnStop = 0\r\n");
    EXPECT_EQ(chronometre->TracerResume(), u"Total = 0,000 ns (Essai)");
    chronometre->SetTraceActive(false);
    EXPECT_EQ(chronometre->Tracer(true, TraceurParDefaut()), u"");
}

TEST(Chronometre, DitSaDureeDansLaPlusGrandeUnite) {
    // Tics count nanoseconds. The unit changes at 1000, so 1,234,567 gives 1,235 ms after
    // rounding, and nothing larger than the second is used: 5000 s stays in seconds.
    struct {
        Int64 Tics;
        VueChaine Texte;
    } cas[] = {{0, u"0,000 ns"},
               {567, u"567,000 ns"},
               {1'000, u"1,000 µs"},
               {1'234'567, u"1,235 ms"},
               {5'000'000'000'000, u"5000,000 s"}};
    for (auto& c : cas)
        EXPECT_EQ(TChronometre::TexteDuree(c.Tics), c.Texte);
}

}  // namespace
