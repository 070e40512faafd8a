/*
 * Turns descriptions of reports read from standard input into PDF files, for a script that checks
 * where blocks came. For each file name the test builds a target, sources, printables and their
 * pieces, generates the pages and writes them out. The words drawn name their source, printable
 * and piece, so that the layout can be told from the text. The order of the reads is the format of
 * the input: moving one shifts all that follow.
 */
#include <QFile>
#include <iostream>

#include "Fenetres.h"
#include "gui/TexteQt.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"
#include "printing/PDFOrvane.h"
#include "printing/Rapport.h"

namespace {

// One block to ask for: its size, the bits of its options, the height really used (0 leaves it
// blank) and the notes it adds. The order of the fields is that of the input.
struct TypePiece {
    Integer Largeur, Hauteur, Options, Utilise, Renvois;
};

struct TSourceDecrite : TSourceImprimable {
    Integer Numero = 0;
};

// Marks the corners of what it uses of each block, by words that tell source, printable and piece.
class TImprimableDecrit : public TImprimable {
public:
    TImprimableDecrit(Integer ANumero, Integer AOrientation) : FNumero(ANumero), FOrientation(AOrientation) {}
    std::vector<TypePiece> Pieces;

private:
    void Vider() override { FRang = FRenvois = FRenvoisImprimes = 0; }
    TypeDemandeBloc DemanderBloc(bool, bool AModeRenvois) override {
        // Notes may still be due when FRang has passed the last piece, so Pieces isn't read here.
        if (AModeRenvois)
            return {{600, 500}, {}};
        const TypePiece& piece = Pieces[FRang];
        return {{piece.Largeur, piece.Hauteur}, TypeOptionsBloc::DepuisBits(Byte(piece.Options))};
    }
    Integer HauteurMinimale(const TBlocImpression&) override { return Pieces[FRang].Utilise; }
    bool Imprimer(TBlocImpression& ABloc, bool) override {
        const TypePiece& piece = Pieces[FRang];
        if (piece.Utilise == 0)
            return false;
        AffecterPoliceParDefaut(ABloc);
        QRect rect = ABloc.Rect();
        rect.setHeight(std::min(piece.Utilise, rect.height()));
        // Source 0, printable 1, piece 2 give S0I1P2a at the top left and S0I1P2z at the bottom
        // right of the used part.
        Chaine mot = Mot(u'P', Integer(FRang));
        TDessinImp::EcrireTexte(ABloc.Canvas(), rect, mot + u"a");
        TDessinImp::EcrireTexte(ABloc.Canvas(), rect, mot + u"z",
                                {.Horizontale = taRightJustify, .Verticale = taRightJustify});
        // One line as high as the used part tells the block how much was taken.
        ABloc.SetHauteurCellule(rect.height());
        ABloc.AvancerLigneRef(1, false);
        FRenvois += piece.Renvois;
        return true;
    }
    void Avancer() override { ++FRang; }
    bool EstEpuise() const override { return FRang >= Pieces.size(); }

    bool ARenvois() const override { return FRenvois > FRenvoisImprimes; }
    void ImprimerRenvois(TBlocImpression& ABloc, bool) override {
        ABloc.SetHauteurCellule(Options.HauteurLigneStd());
        TableauChaine lignes;
        // Takes as many notes as there are free lines. With 5 notes and 3 lines, N0 to N2 go here;
        // ARenvois stays true, and N3 and N4 wait for another block.
        for (Integer libres = ABloc.NbLignesLibres(); ARenvois() && libres > 0; --libres)
            lignes.push_back(Mot(u'N', FRenvoisImprimes++));
        EcrireLignes(ABloc, lignes);
    }

    // A heading, and beside it the place of the page number.
    void ImprimerEnTetePage(TBlocImpression& ABloc, QRect& AZone) override {
        Integer hauteur = Options.HauteurLigneStd(2);
        QRect titre(AZone.topLeft(), QSize(AZone.width() / 2, hauteur));
        AffecterPoliceParDefaut(ABloc);
        TDessinImp::EcrireTexte(ABloc.Canvas(), titre, Mot(u'T', Rapport().NumeroDernierePage()));
        Rapport().ReservationRectsNumeroPage.AjouterPage(Rapport().NumeroDernierePage(),
                                                         titre.translated(titre.width(), 0));
        // Takes the two lines of the heading off the zone, so that blocks begin below it.
        AZone.adjust(0, hauteur, 0, 0);
    }
    TPrinterOrientation GetOrientationCourante() const override {
        return FOrientation < 0 ? TImprimable::GetOrientationCourante() : TPrinterOrientation(FOrientation);
    }
    Chaine NouveauDocument(Integer) const override { return Formater(u"S%d", Source()); }

    Integer Source() const {
        // A report without sources gives null here, which counts as source 0. The cast holds
        // because the test adds no source but TSourceDecrite.
        auto* source = static_cast<const TSourceDecrite*>(SourceImprimable());
        return source ? source->Numero : 0;
    }
    Chaine Mot(Char AGenre, Integer ARang) const {
        return Formater(u"S%dI%d%s%d", Source(), FNumero, Chaine(1, AGenre), ARang);
    }

    const Integer FNumero, FOrientation;
    std::size_t FRang = 0;
    Integer FRenvois = 0, FRenvoisImprimes = 0;
};

// A printer's, without the printer.
struct TCibleAvecBords : TCibleRapportEcran {
    using TCibleRapportEcran::TCibleRapportEcran;
    // The size of the sheet is the parent's; just the edges are set by the test.
    TypePapier Papier(TPrinterOrientation AOrientation) const override {
        return {TCibleRapportEcran::Papier(AOrientation).Taille, Bords};
    }
    QMargins Bords;
};

template <class T = Integer>
T Lire() {
    // A failed read leaves 0, so loops that count on it end at once.
    T valeur{};
    std::cin >> valeur;
    return valeur;
}

}  // namespace

// The other side of pages_test.py, which describes reports and reads their pages back.
TEST(Pages, DISABLED_RepondAuScript) {
    HorlogeArretee horloge(EncoderDate(2026, 9, 1));  // each page tells the minute
    for (std::string fichier; std::cin >> fichier;) {
        TRapport rapport;
        TCibleAvecBords cible(rapport);
        rapport.SetCibleRapport(&cible, impCiblePDF);
        cible.OptionsImage().RenduImage.FormatDocument = TypeFormatDocument(Lire());
        cible.Options().UnDocumentParRessource = Lire();
        TOptionsRapport& options = rapport.Options;
        options.Orientation = TPrinterOrientation(Lire());
        // Braces evaluate their elements from left to right, as function arguments need not; that
        // keeps these reads, and those of Bords and Pieces, in the order of the input.
        options.MargesPage = {{}, Lire<Double>(), Lire<Double>(), Lire<Double>(), Lire<Double>()};
        cible.Bords = {Lire(), Lire(), Lire(), Lire()};
        options.NbRepetitionsPourMassicotage = Lire();
        options.AvecPage = options.AvecDate = Lire();
        // Counts down: 2 lines give Pied2, then Pied1.
        for (Integer ligne = Lire(); ligne > 0; --ligne)
            options.Pied.push_back(Formater(u"Pied%d", ligne));
        Double gouttiere = Lire<Double>();
        Integer renvois = Lire();
        for (Integer source = 0, nombre = Lire(); source < nombre; ++source) {
            auto decrite = std::make_unique<TSourceDecrite>();
            decrite->Numero = source;
            decrite->SautPageForcer = Lire();
            rapport.AjouterSourceImprimable(std::move(decrite));
        }
        for (Integer numero = 0, nombre = Lire(); numero < nombre; ++numero) {
            auto imprimable = std::make_unique<TImprimableDecrit>(numero, Lire());
            imprimable->Options.GouttieresBlocs = {{}, gouttiere, gouttiere};
            imprimable->Options.GestionRenvois = TypeGestionRenvoisImp(renvois);
            imprimable->Options.Police.TailleSouhaitee = 5;
            for (Integer piece = Lire(); piece > 0; --piece)
                imprimable->Pieces.push_back({Lire(), Lire(), Lire(), Lire(), Lire()});
            rapport.AjouterImprimable(std::move(imprimable));
        }

        rapport.GenererPages();
        TPDFOrvane pdf(u"Essai");
        for (Integer page = 1; page <= rapport.NumeroDernierePage(); ++page)
            pdf.DessinerPage(*rapport.PageApercu(page));
        QFile sortie(QString::fromStdString(fichier));
        ASSERT_TRUE(sortie.open(QIODevice::WriteOnly));
        sortie.write(pdf.Terminer({.Modifiable = true}));
    }
}
