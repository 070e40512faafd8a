/*
 * Divides the page into header, content and footer, then draws the header and the footer into
 * their zones. The heights are measured with the same fonts that the drawing uses, so Dessiner
 * needs zones that CalculerZones made from the same options. What is too small for any content is
 * refused while measuring, before anything is drawn.
 */
#include "printing/HabillagePage.h"

#include "foundation/text/ChainesUtiles.h"
#include "platform/text/Format.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"
#include "printing/DessinImp.h"
#include "printing/ExceptionsImpression.h"
#include "printing/ReservationRectsNumeroPage.h"
#include "printing/TraceDebug.h"

TEXTE_TRADUISIBLE(HabillagePage, Credit, u"© Orvane %s");

namespace {

// Of a line: what is above or below it must not touch its letters.
Integer HauteurLigne(const QFont& APolice) {
    return TDessinImp::TailleTexte(APolice, {}).height();
}

QFont PoliceCredit(const TOptionsRapport& AOptions) {
    TPoliceImpression police = AOptions.PolicePied;
    // The credit takes the footer's smallest size. At least 1, so that a minimum of 0 doesn't ask
    // for a font without height.
    police.TailleSouhaitee = std::max(police.TailleMin, 1);
    return police.Creer();
}

Chaine LigneCredit() {
    return RS_Credit.Formater(FormaterDate(u"yyyy", Maintenant()));
}

Integer HauteurCredit(const TOptionsRapport& AOptions) {
    return AOptions.AvecCopyright ? HauteurLigne(PoliceCredit(AOptions)) : 0;
}

Integer HauteurPied(const TOptionsRapport& AOptions) {
    Integer ligne = HauteurLigne(AOptions.PolicePied.Creer());
    Integer lignes = AOptions.AvecPied ? ligne * Integer(AOptions.Pied.size()) : 0;
    // One line is kept free even when the footer is empty. With lines of 12 pixels, a margin of 5,
    // two lines of text and a credit of 8, it is 5 + 24 + 8 = 37; with the margin alone it is 12,
    // not 5.
    return std::max(ligne, AOptions.MargePiedPage.VerticalEnPixels() + lignes + HauteurCredit(AOptions));
}

void DessinerEnTete(QPainter& ACanvas, const TOptionsRapport& AOptions, const QRect& AZone, Integer ANumeroPage) {
    // CalculerZones gives the header no height when the options have none.
    if (AZone.isEmpty())
        return;
    if (AOptions.DebugTrace)
        TTraceDebug::TraceZone(ACanvas, AZone, u"debug entete", Qt::blue);
    TableauChaine droite;
    if (AOptions.AvecDate)
        droite.push_back(FormaterDate(u"dd/mm/yyyy hh:nn", Maintenant()));
    if (AOptions.AvecPage)
        droite.push_back(Formater(u"%s %d", TReservationRectsNumeroPage::StrPage(), ANumeroPage));
    if (AOptions.AvecBase && !AOptions.NomBase.empty())
        droite.push_back(AOptions.NomBase);
    ACanvas.setFont(AOptions.PoliceEntete.Creer());
    // The left text is passed even when it is empty, so the right one keeps its place. Both shrink
    // together, down to the header font's minimum.
    TDessinImp::EcrireTextesDroiteEtGaucheAjustes(
        ACanvas, AZone, AOptions.AvecEtablissement ? AOptions.EnteteGauche : Chaine(), JoindreChaines(u" - ", droite),
        AOptions.PoliceEntete.TailleMinEnPixels());
}

// From the bottom: the credit line, then the footer's own, in their order.
void DessinerPied(QPainter& ACanvas, const TOptionsRapport& AOptions, QRect AZone) {
    if (AOptions.AvecCopyright) {
        ACanvas.setFont(PoliceCredit(AOptions));
        TDessinImp::EcrireTexte(ACanvas, AZone, LigneCredit(),
                                {.Horizontale = taRightJustify, .Verticale = taRightJustify});
        // The footer's own lines are placed from the bottom of what remains, so they stand above
        // the credit. AZone is a copy: the caller's zones don't change.
        AZone.adjust(0, 0, 0, -HauteurCredit(AOptions));
        if (AOptions.DebugTrace)
            TTraceDebug::TraceZone(ACanvas, AZone.adjusted(0, AOptions.MargePiedPage.VerticalEnPixels(), 0, 0), {},
                                   Qt::green);
    }
    if (!AOptions.AvecPied)
        return;
    ACanvas.setFont(AOptions.PolicePied.Creer());
    Integer hauteur = HauteurLigne(ACanvas.font());
    // Counted up from the bottom, which leaves the margin at the top. In a zone from 100 to 142,
    // two lines of 12 start at 118 and 130.
    Integer y = AZone.y() + AZone.height() - hauteur * Integer(AOptions.Pied.size());
    for (const Chaine& ligne : AOptions.Pied) {
        TDessinImp::EcrireTexte(ACanvas, QRect(AZone.x(), y, AZone.width(), hauteur), ligne,
                                {.Verticale = taCenter, .Coupure = u"."});
        y += hauteur;
    }
}

}  // namespace

TypeZonesPage THabillagePage::CalculerZones(const TOptionsRapport& AOptions, const TypePapier& APapier,
                                            const QSize& AGrille) {
    // Margins run from the edge of the paper, but the zones from the corner of the printable part,
    // so the border is taken off. A margin of 100 with a border of 30 starts at 70; a margin of 20
    // starts at 0. Margins and paper are divided among the copies, the border is not. AGrille must
    // be at least 1 each way.
    const QMargins marges = AOptions.MargesPage.EnPixels(), &bords = APapier.NonImprimable;
    QPoint origine(std::max(0, marges.left() / AGrille.width() - bords.left()),
                   std::max(0, marges.top() / AGrille.height() - bords.top()));
    // On the far side the larger of margin and border counts. For a single copy on a width of
    // 2000, with margins of 100 and borders of 30, this leaves 2000 - 30 - 70 - 100 = 1800.
    QSize taille(APapier.Taille.width() / AGrille.width() - bords.left() - origine.x() -
                     std::max(marges.right() / AGrille.width(), bords.right()),
                 APapier.Taille.height() / AGrille.height() - bords.top() - origine.y() -
                     std::max(marges.bottom() / AGrille.height(), bords.bottom()));

    Integer entete = AOptions.EnTetePagePresente() ? HauteurLigne(AOptions.PoliceEntete.Creer()) : 0;
    Integer pied = HauteurPied(AOptions);
    QRect contenu(origine + QPoint(0, entete), taille - QSize(0, entete + pied));
    // Also true for a negative width or height, which large margins or a long footer can produce.
    if (contenu.isEmpty())
        throw EExceptionImpressionZoneInsuffisante();
    return {.EnTete = {origine, QSize(taille.width(), entete)},
            .Contenu = contenu,
            .Pied = {contenu.x(), contenu.y() + contenu.height(), contenu.width(), pied}};
}

void THabillagePage::Dessiner(QPainter& ACanvas, const TOptionsRapport& AOptions, const TypeZonesPage& AZones,
                              Integer ANumeroPage) {
    ACanvas.save();
    // A clip set for the content would cut off the header and the footer, which lie outside it.
    // The restore below brings it back, with the pen and the font.
    ACanvas.setClipping(false);
    ACanvas.setPen(QPen(Qt::black, 0));
    DessinerEnTete(ACanvas, AOptions, AZones.EnTete, ANumeroPage);
    DessinerPied(ACanvas, AOptions, AZones.Pied);
    ACanvas.restore();
}
