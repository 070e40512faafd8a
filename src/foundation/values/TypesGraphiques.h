#pragma once
// How things look, as tables and settings keep it.
#include "foundation/objects/Description.h"

// Red in the low byte, then green, then blue. Negative values are colours of the user's system.
using TColor = Integer;
constexpr TColor clGray = 0x80'80'80;
constexpr TColor clBtnFace = TColor(0xFF00'000F);

ENUMERATION(TAlignment, taLeftJustify, taRightJustify, taCenter)

ENUMERATION(TFontStyle, fsBold, fsItalic, fsUnderline, fsStrikeOut)
using TFontStyles = Ensemble<TFontStyle>;
