/*
 * Places, shrinks, cuts and wraps text on a QPainter, and draws the frames, fills, hatching and
 * images around it. Lengths are in the painter's own units, font sizes included, as these are set
 * in pixels. Plain text is measured with the painter's current font, shortened if a cut mark is
 * given, placed by its alignment and drawn from its baseline. The adjusted variants first look for
 * a font size, then hand over to the plain ones. The painter's font is therefore an input, to be
 * set before the call.
 */
#include "printing/DessinImp.h"

#include <QFontMetricsF>
#include <cmath>

#include "foundation/text/ChainesUtiles.h"
#include "gui/TexteQt.h"
#include "platform/text/Texte.h"
#include "printing/ConvertisseurUnitesImp.h"

namespace {

// Rounded up, so that a text said to fit is not a fraction wider than its room.
Integer Largeur(const QFont& APolice, VueChaine ATexte) {
    return Integer(std::ceil(QFontMetricsF(APolice).horizontalAdvance(EnQt(ATexte))));
}

Integer Hauteur(const QFont& APolice) {
    return Integer(std::lrint(QFontMetricsF(APolice).height()));
}

// The font comes by value, so the caller's own keeps its size. QFont refuses a pixel size of zero
// or less, hence the floor of 1.
QFont AvecHauteur(QFont APolice, Integer AHauteur) {
    APolice.setPixelSize(std::max(AHauteur, 1));
    return APolice;
}

// Where an extent begins in a room that begins at ADebut.
Integer Place(TAlignment AAlignement, Integer ADebut, Integer AEspace, Integer AEtendue) {
    // Vertical placing uses the same values: left stands for top and right for bottom. An extent
    // of 30 in a room of 100 that begins at 10 starts at 80 on the right and at 45 in the centre.
    // One that is larger than its room starts before it, unless it is aligned left.
    switch (AAlignement) {
        case taRightJustify:
            return ADebut + AEspace - AEtendue;
        case taCenter:
            return ADebut + (AEspace - AEtendue) / 2;
        default:
            return ADebut;
    }
}

// How many characters fit with ASuite behind them. What two units make isn't cut.
std::size_t NombreQuiTient(const QFont& APolice, VueChaine ATexte, Integer ALargeurMax, VueChaine ASuite = {}) {
    // Bisection: tient is a count that fits, trop one that doesn't. Starting trop one past the
    // size lets the whole text be the answer. If 4 of 5 characters fit, the trials are 3, 4 and 5,
    // and tient ends at 4. Zero is never measured, so it is also the answer when ASuite alone is
    // too wide.
    std::size_t tient = 0, trop = ATexte.size() + 1;
    while (trop - tient > 1) {
        std::size_t milieu = (tient + trop) / 2;
        bool passe = Largeur(APolice, Chaine(ATexte.substr(0, milieu)).append(ASuite)) <= ALargeurMax;
        (passe ? tient : trop) = milieu;
    }
    // A high surrogate as the last unit kept, with more text behind it, would be half a character;
    // it is given up too.
    bool coupeUnCaractere = tient > 0 && tient < ATexte.size() && (ATexte[tient - 1] & 0xFC00) == 0xD800;
    return coupeUnCaractere ? tient - 1 : tient;
}

Chaine Couper(const QFont& APolice, VueChaine ATexte, Integer ALargeurMax, std::optional<VueChaine> ACoupure) {
    // No cut mark means that the text may overflow; an empty one means that it is cut without a
    // trace. When no character fits beside the mark, the mark alone is left.
    if (!ACoupure || Largeur(APolice, ATexte) <= ALargeurMax)
        return Chaine(ATexte);
    return Chaine(ATexte.substr(0, NombreQuiTient(APolice, ATexte, ALargeurMax, *ACoupure))).append(*ACoupure);
}

// The point is the corner from which the text goes to the right and down, before it is turned.
void EcrireTourne(QPainter& ACanvas, const QPointF& APoint, VueChaine ATexte, Double AAngle) {
    ACanvas.save();
    ACanvas.translate(APoint);
    // Qt turns clockwise for positive angles; the minus sign makes AAngle counterclockwise, so
    // that a positive angle climbs.
    ACanvas.rotate(-AAngle);
    // drawText takes the baseline, which lies one ascent below the top of the text.
    ACanvas.drawText(QPointF(0, QFontMetricsF(ACanvas.font()).ascent()), EnQt(ATexte));
    ACanvas.restore();
}

// The largest size, up to the font's own, at which the text fits on one line. The font must have
// been sized in pixels, because pixelSize gives -1 for one sized in points. An empty room gives 0,
// which also keeps a zero width out of what follows.
Integer CalculerTaille(const QFont& APolice, const QSize& ATaille, VueChaine ATexte) {
    if (ATaille.isEmpty())
        return 0;
    Integer hauteur = std::min(APolice.pixelSize(), ATaille.height());
    Integer largeur = Largeur(AvecHauteur(APolice, hauteur), ATexte);
    if (largeur <= ATaille.width())
        return hauteur;
    // Width is taken as proportional to size: a text 500 wide at size 40, in a room of 300, gets
    // 24. The product is made in 64 bits so that it can't overflow. Real widths don't scale
    // exactly, so the result is measured, and one unit less is taken if it is still too wide.
    hauteur = std::max(1, Integer(Int64(ATaille.width()) * hauteur / largeur));
    bool tient = Largeur(AvecHauteur(APolice, hauteur), ATexte) <= ATaille.width();
    return tient ? hauteur : std::max(1, hauteur - 1);
}

// Calls back with the font that makes the text fit, if that is large enough.
void AvecPoliceAjustee(QPainter& ACanvas, Integer ATaille, Integer ATailleMin, auto ARappel) {
    QFont avant = ACanvas.font();
    // Below the minimum the text no longer fits, and it is the cut mark of the callback's layout,
    // if there is one, that shortens it.
    TDessinImp::SetHauteurPolice(ACanvas, std::max(ATaille, ATailleMin));
    ARappel();
    ACanvas.setFont(avant);
}

}  // namespace

QFont TDessinImp::CreerPolice(VueChaine ANom, Integer AHauteur, TFontStyles AStyle) {
    // Liberation Sans has the same character widths as Arial, so line breaks don't depend on Arial
    // being installed.
    QFont police(ANom == u"Arial" ? QStringLiteral("Liberation Sans") : EnQt(ANom));
    police.setPixelSize(std::max(AHauteur, 1));
    police.setBold(AStyle.Contient(fsBold));
    police.setItalic(AStyle.Contient(fsItalic));
    police.setUnderline(AStyle.Contient(fsUnderline));
    police.setStrikeOut(AStyle.Contient(fsStrikeOut));
    police.setHintingPreference(QFont::PreferNoHinting);  // else widths follow each machine's settings
    return police;
}

void TDessinImp::SetHauteurPolice(QPainter& ACanvas, Integer AHauteur) {
    ACanvas.setFont(AvecHauteur(ACanvas.font(), AHauteur));
}

QSize TDessinImp::TailleTexte(const QFont& APolice, VueChaine ATexte) {
    return {Largeur(APolice, ATexte), Hauteur(APolice)};
}

void TDessinImp::EcrireTexte(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte,
                             const TypeDispositionTexte& ADisposition) {
    const QFont& police = ACanvas.font();
    Chaine texte = Couper(police, ATexte, ARect.width(), ADisposition.Coupure);
    // Left alignment doesn't use the extent, so the measuring is spared.
    Integer largeur = ADisposition.Horizontale == taLeftJustify ? 0 : Largeur(police, texte);
    Integer x = Place(ADisposition.Horizontale, ARect.x(), ARect.width(), largeur);
    Integer y = Place(ADisposition.Verticale, ARect.y(), ARect.height(), Hauteur(police));
    ACanvas.drawText(QPointF(x, y + QFontMetricsF(police).ascent()), EnQt(texte));
}

void TDessinImp::EcrireTexteAjuste(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte, Integer ATailleMin,
                                   const TypeDispositionTexte& ADisposition) {
    AvecPoliceAjustee(ACanvas, CalculerTaillePolice(ACanvas, ARect, ATexte), ATailleMin,
                      [&] { EcrireTexte(ACanvas, ARect, ATexte, ADisposition); });
}

void TDessinImp::EcrireTexteVertical(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte,
                                     const TypeDispositionTexte& ADisposition) {
    const QFont& police = ACanvas.font();
    Chaine texte = Couper(police, ATexte, ARect.height(), ADisposition.Coupure);
    Integer largeur = Largeur(police, texte);
    Integer x = Place(ADisposition.Horizontale, ARect.x(), ARect.width(), Hauteur(police));
    // The text reads upwards, so it starts from the lower end of its extent. With a height of 400
    // from 100 and a centred text 150 long, Place gives 225 and the text runs from 375 up to 225.
    Integer y = Place(ADisposition.Verticale, ARect.y(), ARect.height(), largeur) + largeur;
    EcrireTourne(ACanvas, QPointF(x, y), texte, 90);
}

void TDessinImp::EcrireTexteVerticalAjuste(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte, Integer ATailleMin,
                                           const TypeDispositionTexte& ADisposition) {
    AvecPoliceAjustee(ACanvas, CalculerTaillePolice(ACanvas, ARect, ATexte, true), ATailleMin,
                      [&] { EcrireTexteVertical(ACanvas, ARect, ATexte, ADisposition); });
}

void TDessinImp::EcrireTextesDroiteEtGaucheAjustes(QPainter& ACanvas, const QRect& ARect, VueChaine ATexteGauche,
                                                   VueChaine ATexteDroite, Integer ATailleMin, TAlignment AAlignVert) {
    auto largeur = [&](VueChaine ATexte) { return Largeur(ACanvas.font(), ATexte); };
    Integer hauteur = ACanvas.font().pixelSize();
    // How many times too wide both texts and a space between them are, with a thousandth of the
    // width held back. A total of 1250 in a width of 1000 gives 1.2513, and a font of 60 goes down
    // to 47. The reduced font stays on the painter after the call.
    Double depassement = (largeur(ATexteGauche) + largeur(ATexteDroite) + largeur(u" ")) / (0.999 * ARect.width());
    if (depassement > 1)
        SetHauteurPolice(ACanvas, std::max(Integer(hauteur / depassement), std::abs(ATailleMin)));

    // Measured anew, as the font may just have changed. The right text has priority: the left one
    // gets what remains, and is left out when nothing does.
    QRect gauche = ARect.adjusted(0, 0, -largeur(ATexteDroite) - largeur(u" "), 0);
    if (!gauche.isEmpty())
        EcrireTexte(ACanvas, gauche, ATexteGauche, {.Verticale = AAlignVert, .Coupure = u"."});
    EcrireTexte(ACanvas, ARect, ATexteDroite,
                {.Horizontale = taRightJustify, .Verticale = AAlignVert, .Coupure = u"."});
}

void TDessinImp::EcrireTexteIncline(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte, Double AAngle) {
    ACanvas.save();
    // Intersecting keeps a clip that the caller has already set.
    ACanvas.setClipRect(ARect, Qt::IntersectClip);
    EcrireTourne(ACanvas, QPointF(ARect.x(), ARect.y() + ARect.height() - ACanvas.font().pixelSize()), ATexte, AAngle);
    ACanvas.restore();
}

void TDessinImp::EcrireTexteAvecAngle(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte, Double AAngle,
                                      TAlignment AAlignHoriz) {
    // Half a line serves as the margin. With a line height of 40 and a rectangle 200 wide from 0,
    // the text starts at 20 on the left, 170 on the right and 90 in the centre, 20 above the
    // bottom. Nothing is clipped here.
    Integer demi = Hauteur(ACanvas.font()) / 2;
    Integer droite = ARect.x() + ARect.width();
    Integer x = AAlignHoriz == taLeftJustify    ? ARect.x() + demi
                : AAlignHoriz == taRightJustify ? droite - 3 * demi / 2
                                                : ARect.x() + (ARect.width() - demi) / 2;
    EcrireTourne(ACanvas, QPointF(x, ARect.y() + ARect.height() - demi), ATexte, AAngle);
}

bool TDessinImp::EcrireTexteMultiligne(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte,
                                       const TypeDispositionTexte& ADisposition, Integer AMargeVertical,
                                       VueChaine ASeparateur) {
    // The floor of 1 keeps a negative margin from making the divisor below zero or negative.
    Integer hauteurLigne = std::max(1, ACanvas.font().pixelSize() + AMargeVertical);
    Integer nombre = ARect.height() / hauteurLigne;
    if (nombre <= 0 || SansBlancs(ATexte).empty())
        return false;

    TypeDispositionTexte uneLigne{ADisposition.Horizontale, taCenter, ADisposition.Coupure.value_or(u"")};
    // The first line's band in a block of ALignes lines. Two lines of 30 centred in a height of
    // 100 start at 20; the second band follows at 50.
    auto bande = [&](Integer ALignes) {
        Integer y = Place(ADisposition.Verticale, ARect.y(), ARect.height(), ALignes * hauteurLigne);
        return QRect(ARect.x(), y, ARect.width(), hauteurLigne);
    };
    TableauChaine lignes;
    // When a word would have to be broken, the lines found are dropped and the text is drawn as a
    // single line, cut to the width. The false tells the caller so; it is also the result when
    // nothing was drawn.
    if (!DecomposerTexteAvecRetourChariot(ACanvas, ATexte, ARect.width(), ASeparateur, lignes)) {
        EcrireTexte(ACanvas, bande(1), ATexte, uneLigne);
        return false;
    }
    if (Integer(lignes.size()) > nombre) {
        // The last line that has room also takes the one after it, so that EcrireTexte cuts it and
        // the mark shows that text is missing. Later lines are dropped, and the result is still
        // true.
        lignes[std::size_t(nombre) - 1].append(ASeparateur).append(lignes[std::size_t(nombre)]);
        lignes.resize(std::size_t(nombre));
    }
    QRect rect = bande(Integer(lignes.size()));
    for (const Chaine& ligne : lignes) {
        EcrireTexte(ACanvas, rect, ligne, uneLigne);
        rect.translate(0, hauteurLigne);
    }
    return true;
}

Integer TDessinImp::CalculerTaillePolice(const QPainter& ACanvas, const QRect& ARect, VueChaine ATexte,
                                         bool AEstTexteVertical) {
    // Vertical text has the height of the rectangle for its length, hence the swap.
    return CalculerTaille(ACanvas.font(), AEstTexteVertical ? ARect.size().transposed() : ARect.size(), ATexte);
}

// Shrinks the font until the turned text also fits the height. Each pass goes down by at least one
// point, 8 page pixels, and the loop stops at that size at the latest, even if the text is still
// too high. An empty rectangle gives 0 on the first pass.
Integer TDessinImp::CalculerTaillePoliceAvecAngle(const QPainter& ACanvas, const QRect& ARect, VueChaine ATexte,
                                                  Double AAngle) {
    const Integer unPoint = TConvertisseurUnitesImp::PicasEnPixels(1);
    QFont police = ACanvas.font();
    for (;;) {
        Integer taille = CalculerTaille(police, ARect.size(), ATexte);
        police = AvecHauteur(police, taille);
        Double largeur = Largeur(police, ATexte), hauteur = Hauteur(police);
        // Height of the turned box, for angles from 0 to 90 degrees: the same as height times
        // cosine plus length times sine. A text of 400 by 100 at 30 degrees takes about 287.
        Double etendue = std::sin(std::atan2(hauteur, largeur) + AAngle * M_PI / 180) * std::hypot(hauteur, largeur);
        if (taille <= unPoint || std::lrint(etendue) <= ARect.height())
            return taille;
        police = AvecHauteur(police, taille - unPoint);
    }
}

Integer TDessinImp::CalculerTaillePoliceMultiLigne(const QPainter& ACanvas, Integer ALargeur,
                                                   std::span<const Chaine> ATextes) {
    const QFont& police = ACanvas.font();
    auto plusLarge = std::ranges::max_element(ATextes, {}, [&](const Chaine& x) { return Largeur(police, x); });
    if (plusLarge == ATextes.end())
        return police.pixelSize();
    // The widest text decides for all. The height is one more than the font's, so that only the
    // width can reduce the size.
    return CalculerTaille(police, QSize(ALargeur, police.pixelSize() + 1), *plusLarge);
}

// Each line takes the words that it can hold.
bool TDessinImp::DecomposerTexte(const QPainter& ACanvas, VueChaine ATexte, Integer ALargeurMax, VueChaine ASeparateur,
                                 TableauChaine& ALignes) {
    const QFont& police = ACanvas.font();
    VueChaine reste = SansBlancs(ATexte);
    // A blank paragraph keeps its place as an empty line. Lines are added to ALignes, which isn't
    // emptied first.
    if (reste.empty())
        ALignes.emplace_back();
    bool motsEntiers = true;
    while (!reste.empty()) {
        // fin is where the words that fit end, suite where the next search resumes, behind the
        // separator. For "aa bb cc" with room for "aa bb", they go to 2 and 3, then to 5 and 6;
        // the third try is too wide, and "cc" is left for the next line.
        std::size_t fin = 0, suite = 0;
        while (suite < reste.size()) {
            // Searching from one further on means that a place is never 0, so fin stays 0 only
            // when not even the first word fits.
            std::size_t place = ASeparateur.empty() ? VueChaine::npos : reste.find(ASeparateur, suite + 1);
            place = std::min(place, reste.size());
            if (Largeur(police, SansBlancs(reste.substr(0, place))) > ALargeurMax)
                break;
            fin = place;
            suite = std::min(place + ASeparateur.size(), reste.size());
        }
        if (!fin) {
            motsEntiers = false;
            // The word is broken where the width ends. If not one character fits, the loop would
            // never advance, so it gives up and leaves in ALignes the lines already made.
            fin = suite = NombreQuiTient(police, reste, ALargeurMax);
            if (!fin)
                return false;
        }
        ALignes.emplace_back(SansBlancs(reste.substr(0, fin)));
        reste = SansBlancs(reste.substr(suite));
    }
    return motsEntiers;
}

bool TDessinImp::DecomposerTexteAvecRetourChariot(const QPainter& ACanvas, VueChaine ATexte, Integer ALargeurMax,
                                                  VueChaine ASeparateur, TableauChaine& ALignes) {
    bool motsEntiers = true;
    for (const Chaine& paragraphe : DecouperChaine(SansBlancs(ATexte), u"\r\n"))
        motsEntiers &= DecomposerTexte(ACanvas, paragraphe, ALargeurMax, ASeparateur, ALignes);
    return motsEntiers;
}

void TDessinImp::EncadrerRect(QPainter& ACanvas, const QRect& ARect, TypeTraitsCellule ATraits) {
    // QRect's own bottomRight lies one unit inside. These corners are at x + width and y + height,
    // so that adjoining rectangles share their line.
    QPoint hautGauche = ARect.topLeft(), basDroite = hautGauche + QPoint(ARect.width(), ARect.height());
    QPoint hautDroite(basDroite.x(), hautGauche.y()), basGauche(hautGauche.x(), basDroite.y());
    const std::pair<TypeTraitCellule, QLine> cotes[] = {{impTraitHaut, {hautGauche, hautDroite}},
                                                        {impTraitDroite, {hautDroite, basDroite}},
                                                        {impTraitBas, {basDroite, basGauche}},
                                                        {impTraitGauche, {basGauche, hautGauche}}};
    for (const auto& [trait, ligne] : cotes) {
        if (ATraits.Contient(trait) || ATraits.Contient(impTraitCadre))
            ACanvas.drawLine(ligne);
    }
}

void TDessinImp::PeindreRect(QPainter& ACanvas, const QRect& ARect, const QColor& ACouleur, Integer AEpaisseurBord) {
    // Extended to the right and down only, because EncadrerRect draws those two sides just outside
    // the rectangle.
    ACanvas.fillRect(ARect.adjusted(0, 0, AEpaisseurBord, AEpaisseurBord), ACouleur);
}

void TDessinImp::TracerTrait(QPainter& ACanvas, const QLine& ATrait, const QColor& ACouleur, Qt::PenStyle AStyle) {
    // The pen is copied to keep its width and other settings; only colour and style change, until
    // the old one is put back.
    QPen avant = ACanvas.pen(), crayon = avant;
    crayon.setColor(ACouleur);
    crayon.setStyle(AStyle);
    ACanvas.setPen(crayon);
    ACanvas.drawLine(ATrait);
    ACanvas.setPen(avant);
}

void TDessinImp::DessinerEllipseSurCanvas(QPainter& ACanvas, const QPoint& ACentre, Integer AX, Integer AY,
                                          const QPen& ACrayon, const QBrush& AFond) {
    ACanvas.save();
    ACanvas.setPen(ACrayon);
    ACanvas.setBrush(AFond);
    ACanvas.drawEllipse(ACentre, AX, AY);
    ACanvas.restore();
}

void TDessinImp::TracerHachureRect(QPainter& ACanvas, const QRect& ARect, Integer AEspacement, const QColor& ACouleur,
                                   Integer AEpaisseurPen, Integer APosXDepart) {
    // A spacing no smaller than the thickness keeps stripes from overlapping, and as it is at
    // least 1 the loop advances.
    Integer epaisseur = std::max(AEpaisseurPen, 1), espacement = std::max(AEspacement, epaisseur);
    Integer haut = ARect.y(), bas = haut + ARect.height(), hauteur = ARect.height();
    ACanvas.save();
    ACanvas.setClipRect(ARect, Qt::IntersectClip);
    ACanvas.setPen(Qt::NoPen);
    ACanvas.setBrush(ACouleur);
    // From the end of a stripe that began in the rectangle before.
    for (Int64 position = Int64(ARect.x()) + APosXDepart - espacement; position < ARect.x() + ARect.width() + hauteur;
         position += espacement) {
        Integer x = Integer(position);
        const QPoint bande[] = {{x, haut}, {x + epaisseur, haut}, {x + epaisseur - hauteur, bas}, {x - hauteur, bas}};
        ACanvas.drawPolygon(bande, 4);
    }
    ACanvas.restore();
}

void TDessinImp::EncadrerParallelogramme(QPainter& ACanvas, const QRect& ARect, Double AAngle, Double ACoeffHauteur,
                                         const QColor& ACouleur) {
    Double pente = std::tan(AAngle * M_PI / 180);
    // The point at ACoeff times the height above the bottom, moved sideways by the slope; the
    // angle is counted from the vertical. The band is always one rectangle high: for a height of
    // 100, a coefficient of 1 covers the rectangle's height, and 0.5 goes from 50 below its bottom
    // up to its middle.
    auto coin = [&](Double ACoeff) {
        return ARect.topLeft() + QPoint(Integer(std::ceil(pente * ACoeff * ARect.height())),
                                        ARect.height() - Integer(std::ceil(ACoeff * ARect.height())));
    };
    QPoint bas = coin(ACoeffHauteur - 1), haut = coin(ACoeffHauteur), largeur(ARect.width(), 0);
    const QPoint bande[] = {bas, haut, haut + largeur, bas + largeur};
    ACanvas.save();
    ACanvas.setBrush(ACouleur);
    ACanvas.drawPolygon(bande, 4);
    ACanvas.restore();
}

void TDessinImp::DessinerImageSurCanvas(QPainter& ACanvas, const QRect& ARect, const QImage& AImage, bool ANiveauDeGris,
                                        const QColor& AFond) {
    if (AImage.isNull())
        return;
    QImage image(AImage.size(), QImage::Format_RGB32);
    image.fill(AFond.isValid() ? AFond : ACanvas.brush().color());
    // The temporary painter ends with this statement, so the image is free when scanLine is
    // called. Transparent parts have taken the background colour by then, and the grey conversion
    // covers them as well.
    QPainter(&image).drawImage(0, 0, AImage);
    if (ANiveauDeGris) {
        for (Integer y = 0; y < image.height(); ++y) {
            // Format_RGB32 holds one 32-bit value per pixel, which is what allows this cast.
            QRgb* ligne = reinterpret_cast<QRgb*>(image.scanLine(y));
            std::transform(ligne, ligne + image.width(), ligne, [](QRgb APixel) {
                int gris = int(std::lrint(0.3 * qRed(APixel) + 0.59 * qGreen(APixel) + 0.11 * qBlue(APixel)));
                return qRgb(gris, gris, gris);
            });
        }
    }
    ACanvas.drawImage(ARect, image);
}

QRect TDessinImp::GetRectangleLimiteImage(const QRect& ARect, const QSize& AImage, TAlignment AAlign) {
    if (AImage.isEmpty())
        return ARect;
    // The smaller ratio keeps the proportions, and truncating keeps the result inside. An image of
    // 400 by 200 in a square of 100 becomes 100 by 50, placed 25 down. Small images are enlarged
    // the same way.
    Double echelle = std::min(Double(ARect.height()) / AImage.height(), Double(ARect.width()) / AImage.width());
    QSize taille(Integer(AImage.width() * echelle), Integer(AImage.height() * echelle));
    return {QPoint(Place(AAlign, ARect.x(), ARect.width(), taille.width()),
                   Place(taCenter, ARect.y(), ARect.height(), taille.height())),
            taille};
}

QRect TDessinImp::ReductionCarre(const QRect& ARect, Double ARapport) {
    Integer cote = Integer(std::lrint(ARapport * std::min(ARect.width(), ARect.height())));
    // A ratio of 0.8 in 200 by 100 gives a side of 80, moved by 60 and 10. A side longer than the
    // rectangle starts at its edge instead of before it.
    return {ARect.x() + std::max(0, ARect.width() - cote) / 2, ARect.y() + std::max(0, ARect.height() - cote) / 2, cote,
            cote};
}

QRect TDessinImp::ReduireRect(const QRect& ARect, Double ATaux) {
    Integer dx = Integer(std::lrint((1 - ATaux) * ARect.width() / 2));
    Integer dy = Integer(std::lrint((1 - ATaux) * ARect.height() / 2));
    // Both margins are rounded alike, which can exceed the width: 3 with a rate of 0 gives 2 on
    // each side, and the floor turns -1 into 0. A rate above 1 enlarges.
    return {ARect.x() + dx, ARect.y() + dy, std::max(0, ARect.width() - 2 * dx), std::max(0, ARect.height() - 2 * dy)};
}

QColor TDessinImp::CouleurTexteSurFond(const QColor& AFond) {
    // Weighted by how bright the eye finds each primary: pure green comes to about 150 and gets
    // black text, pure red to about 76 and gets white.
    Double clarte = 0.299 * AFond.red() + 0.587 * AFond.green() + 0.114 * AFond.blue();
    return clarte > 100 ? Qt::black : Qt::white;
}

QColor TDessinImp::GetCouleurPalette(Integer AIndice) {
    static constexpr QRgb couleurs[] = {0xA6CAF0, 0x0000FF, 0x008000, 0x808000, 0x000080, 0x800080,
                                        0x008080, 0xFF0000, 0x00FF00, 0xFFFF00, 0x800000, 0xFF00FF};
    // Indices past the end start again, so 12 gives the first colour. QColor ignores the missing
    // alpha of these values and makes them opaque.
    return AIndice < 0 ? QColor(Qt::white) : QColor(couleurs[std::size_t(AIndice) % std::size(couleurs)]);
}
