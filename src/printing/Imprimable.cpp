/*
 * Holds what printables share: the default answers to the report's questions, and the writing of
 * texts within the margins of their cells. The texts go through RectReduitDesMarges and then to
 * TDessinImp, which does the drawing. FRapport must be set before the default block or orientation
 * is asked for, as both come from the report.
 */
#include "printing/Imprimable.h"

#include "printing/ExceptionsImpression.h"
#include "printing/Rapport.h"

TypeDemandeBloc TImprimable::DemanderBloc(bool, bool) {
    return {.Taille = FRapport->DecoupageRegulierDeLaPage(1, 1, Options.GouttieresBlocs)};
}

// Notes under the block or after the page are due whenever some are pending; those kept for the
// end wait until EstEpuise. As ResteAImprimer asks this too, a printable that has run out of
// pieces still counts as unfinished until its notes are gone.
bool TImprimable::RenvoisAImprimer() const {
    if (!ARenvois() || Options.RenvoisSontDelegues)
        return false;
    switch (Options.GestionRenvois) {
        case impRenvoisSousBloc:
        case impRenvoisApresPage:
            return true;
        case impRenvoisCumulesALaFin:
            return EstEpuise();
        default:
            return false;
    }
}

TPrinterOrientation TImprimable::GetOrientationCourante() const {
    return FRapport->Options.Orientation;
}

// Nothing is put back afterwards: the font and the pen stay on the canvas for whatever is drawn
// next. A pen of width 0 draws one pixel wide at any scale.
void TImprimable::AffecterPoliceParDefaut(TBlocImpression& ABloc) const {
    ABloc.Canvas().setFont(Options.Police.Creer());
    ABloc.Canvas().setPen(QPen(Qt::black, 0));
}

bool TImprimable::EcrireLignes(TBlocImpression& ABloc, std::span<const Chaine> ALignes) const {
    AffecterPoliceParDefaut(ABloc);
    ABloc.SetHauteurCellule(Options.HauteurLigneStd());
    // Checked before the first line is written, so that a list that is too long leaves no part of
    // itself in the block.
    if (std::ssize(ALignes) > ABloc.NbLignesLibres())
        throw EExceptionImpressionZoneInsuffisante();
    for (const Chaine& ligne : ALignes) {
        EcrireTexteAjusteAvecMarges(ABloc.Canvas(), ABloc.GetLignes(0, 1), ligne, 0,
                                    {.Verticale = taCenter, .Coupure = u"."});
        ABloc.AvancerLigneRef(1, false);
    }
    return !ALignes.empty();
}

QRect TImprimable::RectReduitDesMarges(const QRect& ARect, bool AReductionHorizontal, bool AReductionVertical) const {
    QMargins marges = Options.MargesTexte.EnPixels();
    QRect rect = ARect;
    if (AReductionHorizontal) {
        rect.translate(marges.left(), 0);
        // The width comes from ARect, and setWidth keeps the left side where translate put it.
        // From x 10 and width 50, margins of 4 and 6 give x 14 and width 40. Margins wider than
        // the cell give 0, an empty rectangle in which the callers write nothing.
        rect.setWidth(std::max(0, ARect.width() - marges.left() - marges.right()));
    }
    if (AReductionVertical) {
        rect.translate(0, marges.top());
        rect.setHeight(std::max(0, ARect.height() - marges.top() - marges.bottom()));
    }
    return rect;
}

void TImprimable::EcrireTexteAvecMarges(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte,
                                        const TypeDispositionTexte& ADisposition) const {
    if (QRect rect = RectReduitDesMarges(ARect); !rect.isEmpty())
        TDessinImp::EcrireTexte(ACanvas, rect, ATexte, ADisposition);
}

void TImprimable::EcrireTexteAjusteAvecMarges(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte,
                                              Integer ATailleMin, const TypeDispositionTexte& ADisposition) const {
    Integer tailleMin = ATailleMin ? ATailleMin : Options.Police.TailleMinEnPixels();
    if (QRect rect = RectReduitDesMarges(ARect); !rect.isEmpty())
        TDessinImp::EcrireTexteAjuste(ACanvas, rect, ATexte, tailleMin, ADisposition);
}

void TImprimable::EcrireTexteVerticalAjusteAvecMarges(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte,
                                                      Integer ATailleMin,
                                                      const TypeDispositionTexte& ADisposition) const {
    Integer tailleMin = ATailleMin ? ATailleMin : Options.Police.TailleMinEnPixels();
    if (QRect rect = RectReduitDesMarges(ARect); !rect.isEmpty())
        TDessinImp::EcrireTexteVerticalAjuste(ACanvas, rect, ATexte, tailleMin, ADisposition);
}

Integer TImprimable::CalculerTaillePoliceAvecMarges(const QPainter& ACanvas, const QRect& ARect,
                                                    VueChaine ATexte) const {
    // Measured in the same reduced rectangle that the writing methods use; with the whole cell the
    // size could come out too large for them.
    return TDessinImp::CalculerTaillePolice(ACanvas, RectReduitDesMarges(ARect), ATexte);
}
