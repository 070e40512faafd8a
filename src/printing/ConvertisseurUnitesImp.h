#pragma once
// Lengths on paper. A page is laid out at 600 dots an inch and shown on a screen of 96, whatever the printer and the monitor, so
// that a text breaks at the same word everywhere. Integers are the nearest ones, halves even.
#include <cmath>

#include "foundation/objects/Description.h"

using TypePica = Integer;  // a point, 1/72 inch
using TypeMillimetres = Double;
ENUMERATION(TypeUniteImp, impCentimetre, impPixel, impInch)

class TConvertisseurUnitesImp {
public:
    static constexpr Integer PixelsPerInch = 600;
    static constexpr Integer PixelsPerInchScreen = 96;

    // "Pixels" are those of the page.
    static Integer InchesEnPixels(Double AInches) { return Arrondi(AInches * PixelsPerInch); }
    static Integer CentimetresEnPixels(Double ACms) { return Arrondi(ACms / 2.54 * PixelsPerInch); }
    static Integer PicasEnPixels(Double APicas) { return Arrondi(APicas / 72 * PixelsPerInch); }
    static Double PixelsEnPicas(Integer APix) { return APix * 72.0 / PixelsPerInch; }
    static Double PixelsEnMillimetres(Integer APix) { return APix * 254.0 / PixelsPerInch; }  // tenths of them

    static Integer MillimetresEnPixelsEcran(TypeMillimetres AMms) { return Arrondi(AMms / 25.4 * PixelsPerInchScreen); }
    static TypeMillimetres PixelsEcranEnMillimetres(Integer APix) { return APix * 25.4 / PixelsPerInchScreen; }
    static Integer PixelsEnPixelsEcran(Integer APix) {
        return Arrondi(Double(APix) * PixelsPerInchScreen / PixelsPerInch);
    }
    static Integer PixelsEcranEnPixels(Integer APix) {
        return Integer(std::floor(Double(APix) * PixelsPerInch / PixelsPerInchScreen));
    }

private:
    static Integer Arrondi(Double AValeur) { return Integer(std::lrint(AValeur)); }
};
