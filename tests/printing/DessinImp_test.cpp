/*
 * Draws texts, hatching, pictures and blocks onto a white image and judges them by the pixels they
 * leave. The fixture owns the page and its painter; Encre returns the box around whatever is not
 * white and then wipes the page, so a test goes draw, measure, draw again. Expected text sizes are
 * measured with the canvas's current font rather than written as numbers, so they hold for
 * whichever font stands in for Arial.
 */
#include "printing/DessinImp.h"

#include "Fenetres.h"
#include "printing/BlocImpression.h"
#include "printing/ConvertisseurUnitesImp.h"
#include "printing/ExceptionsImpression.h"

namespace {

// A page of which only the ink counts: white where nothing was drawn.
struct DessinImp : testing::Test {
    DessinImp() {
        Image.fill(Qt::white);
        Canevas.begin(&Image);
        Canevas.setFont(TDessinImp::CreerPolice(u"Arial", 40));
    }
    Integer Largeur(VueChaine ATexte) const { return TDessinImp::TailleTexte(Canevas.font(), ATexte).width(); }
    // What holds all of it, and nothing more.
    QRect Encre() {
        // Starts as an empty rectangle, which is what comes back if nothing was drawn.
        QRect encre;
        for (int y = 0; y < Image.height(); ++y) {
            for (int x = 0; x < Image.width(); ++x) {
                if (Image.pixel(x, y) != qRgb(255, 255, 255))
                    encre |= QRect(x, y, 1, 1);
            }
        }
        // The page is cleared for the next drawing, so a second call returns an empty box. A test
        // that needs the box twice has to keep it.
        Image.fill(Qt::white);
        return encre;
    }

    // Declared before the painter, so it is destroyed after it: a painter must not outlive what it
    // paints on.
    QImage Image{600, 600, QImage::Format_RGB32};
    QPainter Canevas;
};

}  // namespace

TEST_F(DessinImp, LengthsOnPaper) {
    using Convertisseur = TConvertisseurUnitesImp;
    EXPECT_EQ(Convertisseur::CentimetresEnPixels(2.54), 600);
    // Despite the name the answer is in tenths: 600 pixels are one inch, 25.4 mm, returned as 254.
    EXPECT_EQ(Convertisseur::PixelsEnMillimetres(600), 254);
    // 600 pixels to the inch and 72 units to the inch: 12 * 600 / 72 = 100. In the same way 0.06
    // gives 0.5 and 0.18 gives 1.5, both exact halves.
    EXPECT_EQ(Convertisseur::PicasEnPixels(12), 100);
    EXPECT_EQ(Convertisseur::PicasEnPixels(0.06), 0);  // halves go to the even number
    EXPECT_EQ(Convertisseur::PicasEnPixels(0.18), 2);
    EXPECT_EQ(Convertisseur::MillimetresEnPixelsEcran(25.4), 96);
    EXPECT_EQ(Convertisseur::PixelsEcranEnPixels(Convertisseur::PixelsEnPixelsEcran(600)), 600);
}

TEST_F(DessinImp, ATextIsCutOrMadeSmaller) {
    VueChaine texte = u"Travaux pratiques";
    Integer largeur = Largeur(texte);
    EXPECT_EQ(TDessinImp::CalculerTaillePolice(Canevas, {0, 0, largeur, 100}, texte), 40);
    // Half the width gives about half the size, with a tolerance of 1 because letter widths don't
    // shrink in exact proportion. A rectangle that is wide enough but 12 high limits the size to
    // 12.
    EXPECT_NEAR(TDessinImp::CalculerTaillePolice(Canevas, {0, 0, largeur / 2, 100}, texte), 20, 1);
    EXPECT_EQ(TDessinImp::CalculerTaillePolice(Canevas, {0, 0, largeur, 12}, texte), 12);
    // With true the text runs vertically, so it is the height that limits it.
    EXPECT_NEAR(TDessinImp::CalculerTaillePolice(Canevas, {0, 0, 100, largeur / 2}, texte, true), 20, 1);
    EXPECT_EQ(TDessinImp::CalculerTaillePolice(Canevas, {0, 0, 0, 100}, texte), 0);

    const QRect rect(100, 200, 150, 100);
    const TypeDispositionTexte coupe{.Horizontale = taRightJustify, .Verticale = taCenter, .Coupure = u"..."};
    TDessinImp::EcrireTexte(Canevas, rect, texte, coupe);
    EXPECT_TRUE(rect.contains(Encre()));
    TDessinImp::EcrireTexteAjuste(Canevas, rect, texte, 5, {.Horizontale = taCenter, .Verticale = taRightJustify});
    EXPECT_TRUE(rect.contains(Encre()));
    // Transposing swaps width and height, which gives a tall rectangle. The ink must then be
    // higher than it is wide, so the text was really turned.
    TDessinImp::EcrireTexteVerticalAjuste(Canevas, rect.transposed(), texte, 5, {.Verticale = taCenter});
    QRect encre = Encre();
    EXPECT_TRUE(rect.transposed().contains(encre));
    EXPECT_GT(encre.height(), encre.width());
    // The calls above put the font back as they found it. The next one leaves its smaller font on
    // the canvas, so code that draws afterwards must set its own.
    EXPECT_EQ(Canevas.font().pixelSize(), 40);
    TDessinImp::EcrireTextesDroiteEtGaucheAjustes(Canevas, {0, 0, 300, 50}, texte, texte, 5);
    EXPECT_LT(Canevas.font().pixelSize(), 40);
    EXPECT_TRUE(QRect(0, 0, 300, 50).contains(Encre()));
}

TEST_F(DessinImp, TextsAreSplitAtTheirWords) {
    const struct {
        VueChaine Texte, Large;  // as wide as the rectangle
        TableauChaine Lignes;
        bool MotsEntiers;
    } cas[] = {
        {u" un deux trois ", u"un deux", {u"un deux", u"trois"}, true},
        {u"un deux trois", u"un deux troi", {u"un deux", u"trois"}, true},
        {u"", u"un", {u""}, true},
        {u"un\r\n\r\ndeux trois", u"deux trois", {u"un", u"", u"deux trois"}, true},
        {u"un mmmmm vu", u"mmm", {u"un", u"mmm", u"mm", u"vu"}, false},
        {u"un deux", u"", {}, false},
    };
    for (const auto& [texte, large, attendues, motsEntiers] : cas) {
        TableauChaine lignes;
        // The answer says whether the words stayed whole. "mmmmm" in the width of three is cut
        // into "mmm" and "mm" and gives false. An empty text still yields one empty line, and a
        // width of zero yields none.
        EXPECT_EQ(TDessinImp::DecomposerTexteAvecRetourChariot(Canevas, texte, Largeur(large), u" ", lignes),
                  motsEntiers);
        EXPECT_EQ(lignes, attendues);
    }

    // Two lines of room for three: the last one takes what it can of the third.
    QRect rect(0, 100, Largeur(u"trois quatre"), 85);
    EXPECT_TRUE(TDessinImp::EcrireTexteMultiligne(Canevas, rect, u"un deux trois quatre cinq six",
                                                  {.Verticale = taCenter, .Coupure = u"."}));
    QRect encre = Encre();
    EXPECT_TRUE(rect.adjusted(0, -3, 1, 3).contains(encre)) << encre.width();
    // One line at this size stays under 50 pixels, as the next check shows, so more than 50 means
    // that two were drawn.
    EXPECT_GT(encre.height(), 50);
    EXPECT_FALSE(TDessinImp::EcrireTexteMultiligne(Canevas, rect, u"anticonstitutionnellement", {}));
    EXPECT_LT(Encre().height(), 50);
    // One pixel less than the font's 40 leaves no room for a line, so nothing is drawn and the
    // answer is false.
    EXPECT_FALSE(TDessinImp::EcrireTexteMultiligne(Canevas, {0, 0, 100, 39}, u"un", {}));
    EXPECT_TRUE(Encre().isEmpty());
}

TEST_F(DessinImp, HatchingEndsAndGoesOnInTheNextRectangle) {
    TDessinImp::TracerHachureRect(Canevas, {10, 10, 100, 50}, 0, Qt::red, 0);  // closer than its pen: all of it
    EXPECT_EQ(Encre(), QRect(10, 10, 100, 50));

    // Without smoothing a pixel is either black or white, so single points can be compared
    // exactly.
    Canevas.setRenderHint(QPainter::Antialiasing, false);
    TDessinImp::TracerHachureRect(Canevas, {0, 0, 40, 40}, 20, Qt::black, 5, 18);
    auto estNoir = [this](int x) { return Image.pixel(x, 0) == qRgb(0, 0, 0); };
    // Black at 1 and 20 but not at 5, 15 and 25: the stripe comes back after about 20 pixels, with
    // blank paper between.
    EXPECT_TRUE(estNoir(1) && !estNoir(5) && !estNoir(15) && estNoir(20) && !estNoir(25));
}

TEST_F(DessinImp, PicturesAndSquaresKeepTheirProportions) {
    EXPECT_EQ(TDessinImp::ReductionCarre({0, 0, 100, 50}, 1), QRect(25, 0, 50, 50));
    // A quarter of the height is 12.5 and is cut to 12 on both sides, which leaves 26 rather than
    // 25.
    EXPECT_EQ(TDessinImp::ReduireRect({0, 0, 100, 50}, 0.5), QRect(25, 12, 50, 26));
    // A square picture in a 100 by 50 space is limited by the height to 50 by 50; aligned right,
    // it starts at 10 + 100 - 50 = 60.
    EXPECT_EQ(TDessinImp::GetRectangleLimiteImage({10, 10, 100, 50}, {200, 200}, taRightJustify),
              QRect(60, 10, 50, 50));

    QImage image(1, 1, QImage::Format_ARGB32);
    image.fill(qRgba(255, 0, 0, 255));
    TDessinImp::DessinerImageSurCanvas(Canevas, {0, 0, 10, 10}, image, true);
    EXPECT_EQ(Image.pixel(5, 5), qRgb(76, 76, 76));  // or 77: 76.5 goes to the even one
    image.fill(Qt::transparent);
    TDessinImp::DessinerImageSurCanvas(Canevas, {0, 0, 10, 10}, image, false, Qt::blue);
    // The picture is fully transparent, so the colour passed as background is all that shows.
    EXPECT_EQ(Image.pixel(5, 5), qRgb(0, 0, 255));
}

TEST_F(DessinImp, ABlockCountsItsRowsFromWhereItIs) {
    TBlocImpression bloc;
    bloc.Reset(Canevas, {50, 100, 200, 100});
    bloc.SetHauteurCellule(10);
    // Row 2 starts at 100 + 2 * 10 = 120, and three rows make 30.
    EXPECT_EQ(bloc.GetLignes(2, 3), QRect(50, 120, 200, 30));
    bloc.AvancerLigneRef(2, false);
    EXPECT_EQ(bloc.GetLignes(0, 1), QRect(50, 120, 200, 10));
    // After this call row 2 lies at 140: the reference has gone down again, but the row there
    // keeps its number. After the call with false above, the row at the reference was number 0.
    bloc.AvancerLigneRef(2, true);
    EXPECT_EQ(bloc.GetLignes(2, 1), QRect(50, 140, 200, 10));
    bloc.SetReserve(20);
    // The reserve takes the last 20 of the block, which ends at 200: (200 - 20 - 140) / 10 = 4.
    EXPECT_EQ(bloc.NbLignesLibres(), 4);
    bloc.AvancerALaReserve();
    // At the reserve the numbering starts again at 0, and a row has the height of the reserve, 20
    // and no longer 10.
    EXPECT_EQ(bloc.GetLignes(0, 1), QRect(50, 180, 200, 20));

    EXPECT_THROW(bloc.GetCellule(0, 1), EArgumentOutOfRange);
    EXPECT_THROW(bloc.SetNbLignesLibres(0), EArgumentOutOfRange);
    // The setter accepts 0; it is the count of free rows that throws, since none can be worked out
    // from it.
    bloc.SetHauteurCellule(0);
    EXPECT_THROW(bloc.NbLignesLibres(), EArgumentOutOfRange);
    bloc.EncadrerRect(bloc.Rect(), {impTraitCadre});
    // One pixel wider than the block is already too much. The refused frame must leave no trace:
    // the ink below is 201 by 101, the block plus the line on its right and bottom edges.
    EXPECT_THROW(bloc.EncadrerRect(bloc.Rect().adjusted(0, 0, 1, 0), {impTraitCadre}), EExceptionImpressionAnnoncee);
    EXPECT_EQ(Encre(), QRect(50, 100, 201, 101));
}
