#pragma once
// Pictures that come from people: read from the formats in which they keep them, written as JPEG.
#include "platform/Types.h"

// 24 bits a pixel: red, green, blue; row after row, from the top.
struct TImage {
    TImage() = default;
    TImage(Integer ALargeur, Integer AHauteur)
        : Largeur(ALargeur), Hauteur(AHauteur), Pixels(std::size_t(ALargeur) * AHauteur * 3, 0xFF) {}  // white

    Byte* Pixel(Integer AX, Integer AY) { return &Pixels[(std::size_t(AY) * Largeur + AX) * 3]; }
    const Byte* Pixel(Integer AX, Integer AY) const { return &Pixels[(std::size_t(AY) * Largeur + AX) * 3]; }

    Integer Largeur = 0;
    Integer Hauteur = 0;
    Octets Pixels;
};

// A picture whose header announces more is refused before anything is decoded.
constexpr Int64 PixelsMaximum = 50'000'000;
constexpr bool TailleAcceptee(Int64 ALargeur, Int64 AHauteur) {
    return ALargeur > 0 && AHauteur > 0 && ALargeur <= PixelsMaximum / AHauteur;
}

// What isn't a picture of that format, or is damaged, gives none.
std::optional<TImage> LireJpeg(VueOctets AContenu);
std::optional<TImage> LireGif(VueOctets AContenu);  // the first picture of several
std::optional<TImage> LireBmp(VueOctets AContenu);  // uncompressed

// From 1 to 100. Raises an Exception when there is no memory for it.
Octets EcrireJpeg(const TImage& AImage, Integer AQualite);

struct TailleImage {
    Integer Largeur = 0;
    Integer Hauteur = 0;
};
// From the header alone.
std::optional<TailleImage> TailleDuJpeg(VueOctets AContenu);
