// A hundred timetables as a protected PDF, through the report's pages, beside the same texts drawn straight into a file.
#include <benchmark/benchmark.h>

#include <QBuffer>
#include <QPdfWriter>

#include "gui/ApplicationFenetres.h"
#include "gui/TexteQt.h"
#include "printing/PDFOrvane.h"
#include "printing/Rapport.h"

namespace {

// Draws the same 100 weeks of 30 courses in two ways and ends each with a PDF in memory. Cours
// gives the texts and colour of a box and Place its rectangle, both from numbers alone, so the two
// ways draw the same content. One way passes through TImprimableSemaines, the report's pages and
// TPDFOrvane; the other sends each box to a QPainter on a QPdfWriter.
constexpr Integer NombreSemaines = 100, JoursParSemaine = 6, CoursParJour = 5;

struct TypeCours {
    TableauChaine Lignes;
    QColor Couleur;
};

// Week 3, number 7 gives the third subject, room B107 and the hue (259 + 33) % 360 = 292.
TypeCours Cours(Integer ASemaine, Integer ANumero) {
    static const Chaine matieres[] = {u"Économie générale", u"Travaux pratiques de chimie", u"Histoire de l'œuvre",
                                      u"Anglais"};
    return {.Lignes = {matieres[(ASemaine + ANumero) % 4], u"Mme ÇELIK", Formater(u"Salle B%d", 100 + ANumero)},
            .Couleur = QColor::fromHsv((ANumero * 37 + ASemaine * 11) % 360, 70, 250)};
}

// Numbers run along the days, then down to the next row. In a zone of 6500 by 4400 at 236, 236, a
// cell is 1083 by 880, so number 8 falls in column 2, row 1, at 2402, 1116; 20 units are left
// between boxes.
QRect Place(const QRect& AZone, Integer ANumero) {
    QSize taille(AZone.width() / JoursParSemaine, AZone.height() / CoursParJour);
    return {AZone.topLeft() +
                QPoint(ANumero % JoursParSemaine * taille.width(), ANumero / JoursParSemaine * taille.height()),
            taille - QSize(20, 20)};
}

// FSemaine is the whole state: Imprimer draws that week without changing it, Avancer goes to the
// next, and EstEpuise becomes true after the hundredth. Vider goes back to the first week, so the
// pages can be made again.
class TImprimableSemaines : public TImprimable {
    void Vider() override { FSemaine = 0; }
    bool Imprimer(TBlocImpression& ABloc, bool) override {
        AffecterPoliceParDefaut(ABloc);
        Integer hauteur = Options.HauteurLigneStd();
        for (Integer numero = 0; numero < JoursParSemaine * CoursParJour; ++numero) {
            TypeCours cours = Cours(FSemaine, numero);
            QRect place = Place(ABloc.Rect(), numero), ligne(place.topLeft(), QSize(place.width(), hauteur));
            ABloc.PeindreRect(place, cours.Couleur);
            ABloc.EncadrerRect(place, {impTraitCadre});
            for (const Chaine& texte : cours.Lignes) {
                EcrireTexteAjusteAvecMarges(ABloc.Canvas(), ligne, texte, 0, {.Coupure = u"."});
                ligne.translate(0, hauteur);
            }
        }
        return true;
    }
    void Avancer() override { ++FSemaine; }
    bool EstEpuise() const override { return FSemaine >= NombreSemaines; }

    Integer FSemaine = 0;
};

void BM_ParLeRapport(benchmark::State& AEtat) {
    // Not read again, but held through the loop: Qt's fonts need a living application object.
    auto fenetres = TApplicationFenetres::Creer(TBoucle::Principale());
    for (auto _ : AEtat) {
        TRapport rapport;
        TCibleRapportEcran cible(rapport, std::make_unique<TOptionsCiblePDF>());
        rapport.SetCibleRapport(&cible, impCiblePDF);
        rapport.AjouterImprimable(std::make_unique<TImprimableSemaines>());
        rapport.GenererPages();
        TPDFOrvane pdf(u"Semaines");
        // The pages exist once GenererPages has run; they are numbered from 1, the last included.
        for (Integer page = 1; page <= rapport.NumeroDernierePage(); ++page)
            pdf.DessinerPage(*rapport.PageApercu(page));
        benchmark::DoNotOptimize(pdf.Terminer({}));
    }
}

void BM_DirectementEnPdf(benchmark::State& AEtat) {
    auto fenetres = TApplicationFenetres::Creer(TBoucle::Principale());
    for (auto _ : AEtat) {
        QBuffer flux;
        flux.open(QIODevice::WriteOnly);
        QPdfWriter pdf(&flux);
        // Resolution and layout are set before the painter starts, so that they hold for the first
        // page too.
        pdf.setResolution(TConvertisseurUnitesImp::PixelsPerInch);
        pdf.setPageLayout(QPageLayout(QPageSize(QPageSize::A4), QPageLayout::Landscape, {}));
        QPainter peintre(&pdf);
        peintre.setFont(TPoliceImpression().Creer());
        // In Qt a width of 0 gives a line of one pixel, whatever the scale.
        peintre.setPen(QPen(Qt::black, 0));
        for (Integer semaine = 0; semaine < NombreSemaines; ++semaine) {
            // The painter opens the first page itself; a newPage before week 0 would leave a blank
            // one.
            if (semaine > 0)
                pdf.newPage();
            for (Integer numero = 0; numero < JoursParSemaine * CoursParJour; ++numero) {
                TypeCours cours = Cours(semaine, numero);
                QRect place = Place({236, 236, 6500, 4400}, numero);
                peintre.fillRect(place, cours.Couleur);
                peintre.drawRect(place);
                Integer y = place.y();
                for (const Chaine& texte : cours.Lignes)
                    peintre.drawText(place.x() + 10, y += 80, EnQt(texte));
            }
        }
        // Completes the PDF in the buffer, so it must come before data is read.
        peintre.end();
        benchmark::DoNotOptimize(flux.data());
    }
}

BENCHMARK(BM_ParLeRapport)->Unit(benchmark::kMillisecond);
BENCHMARK(BM_DirectementEnPdf)->Unit(benchmark::kMillisecond);

}  // namespace

int main(int argc, char** argv) {
    // Qt reads this when the application is created, so it comes before the measures; no display
    // is then needed.
    setenv("QT_QPA_PLATFORM", "offscreen", 1);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
