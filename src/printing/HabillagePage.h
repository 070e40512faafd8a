#pragma once
// What surrounds the content of a page: its header, its footer and the credit line, within the margins.
#include <QPainter>

#include "printing/CibleRapport.h"
#include "printing/OptionsImpression.h"

// In pixels of the page, from the corner of what the printer can print.
struct TypeZonesPage {
    QRect EnTete, Contenu, Pied;
};

class THabillagePage {
public:
    // AGrille tells how many copies share the sheet, across and down: the zones are those of one. Raises
    // EExceptionImpressionZoneInsuffisante where nothing is left for the content.
    static TypeZonesPage CalculerZones(const TOptionsRapport& AOptions, const TypePapier& APapier,
                                       const QSize& AGrille);
    static void Dessiner(QPainter& ACanvas, const TOptionsRapport& AOptions, const TypeZonesPage& AZones,
                         Integer ANumeroPage);
};
