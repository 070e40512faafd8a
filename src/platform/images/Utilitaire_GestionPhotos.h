#pragma once
// Photos as JPEG, made small enough to be kept and sent by thousands.
#include "platform/images/Image.h"

// The bytes of a JPEG, which stay as they were until it is given another picture.
class TImageJpeg {
public:
    // None for what is no JPEG.
    static std::optional<TImageJpeg> DepuisOctets(Octets AOctets, Integer AQualite);
    TImageJpeg(const TImage& AImage, Integer AQualite) : FQualite(AQualite) { Affecter(AImage); }

    Integer Largeur() const { return FTaille.Largeur; }
    Integer Hauteur() const { return FTaille.Hauteur; }
    const Octets& Contenu() const { return FContenu; }

    std::optional<TImage> Decoder() const { return LireJpeg(FContenu); }
    void Affecter(const TImage& AImage);  // encoded with the quality that it was made with

private:
    explicit TImageJpeg(Integer AQualite) : FQualite(AQualite) {}

    Octets FContenu;
    TailleImage FTaille;
    Integer FQualite;
};

inline Int64 TailleJPEG(const TImageJpeg& AImage) {
    return Int64(AImage.Contenu().size());
}

// Paints the destination, whose size is given, from the whole source: stretched to the nearest pixel, or for a smaller one as
// the mean of the pixels around each, by their distance.
void Reechantillonner(const TImage& ASource, TImage& ADestination);

// One that is within the limit of bytes keeps its size, whatever that is. Another is reduced to the two others, and then by
// tenths until it is within; down to a single pixel. ATaille is what it has become.
void ReduireJPEG(TImageJpeg& AImage, Integer AHauteurMax, Integer ALargeurMax, Int64& ATaille, Int64 ATailleMax);

// By the extension, ".jpg", ".jpeg", ".gif" or ".bmp", whatever its case. None raises: what can't be read gives no picture.
std::optional<TImageJpeg> ChargerPhotoDepuisFichier(VueChaine ANomFichier, Int64& ATaille, Integer AQualite);
std::optional<TImageJpeg> ChargerPhotoDepuisFlux(VueOctets AFlux, VueChaine AExtension, Int64& ATaille,
                                                 Integer AQualite);
