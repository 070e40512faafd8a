#include "platform/images/Utilitaire_GestionPhotos.h"

#include <cmath>

#include "platform/Erreurs.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Texte.h"

namespace {

struct Cumul {
    double Rouge = 0, Vert = 0, Bleu = 0, Poids = 0;
};

void Etirer(const TImage& ASource, TImage& ADestination) {
    for (Integer y = 0; y < ADestination.Hauteur; ++y) {
        const Integer ySource = Integer(Int64(y) * ASource.Hauteur / ADestination.Hauteur);
        for (Integer x = 0; x < ADestination.Largeur; ++x)
            std::copy_n(ASource.Pixel(Integer(Int64(x) * ASource.Largeur / ADestination.Largeur), ySource), 3,
                        ADestination.Pixel(x, y));
    }
}

// Each pixel of the source counts for the ones of the destination that are less than one away from where it falls.
std::vector<Cumul> Cumuler(const TImage& ASource, const TImage& ADestination, double ARapportX, double ARapportY) {
    std::vector<Cumul> cumuls(std::size_t(ADestination.Largeur) * ADestination.Hauteur);
    for (Integer y = 0; y < ASource.Hauteur; ++y) {
        const double fy = y * ARapportY;
        const Integer cy = Integer(std::lrint(fy));
        for (Integer x = 0; x < ASource.Largeur; ++x) {
            const double fx = x * ARapportX;
            const Integer cx = Integer(std::lrint(fx));
            const Byte* couleur = ASource.Pixel(x, y);
            for (Integer dy = std::max(cy - 1, 0); dy <= std::min(cy + 1, ADestination.Hauteur - 1); ++dy) {
                for (Integer dx = std::max(cx - 1, 0); dx <= std::min(cx + 1, ADestination.Largeur - 1); ++dx) {
                    const double poids = 1 - std::sqrt((fx - dx) * (fx - dx) + (fy - dy) * (fy - dy));
                    if (poids <= 0)
                        continue;
                    Cumul& cumul = cumuls[std::size_t(dy) * ADestination.Largeur + dx];
                    cumul.Rouge += couleur[0] * poids;
                    cumul.Vert += couleur[1] * poids;
                    cumul.Bleu += couleur[2] * poids;
                    cumul.Poids += poids;
                }
            }
        }
    }
    return cumuls;
}

// Neither way below one pixel.
TailleImage TailleReduite(const TImageJpeg& AImage, Integer AHauteurMax, Integer ALargeurMax) {
    TailleImage taille{AImage.Largeur(), AImage.Hauteur()};
    auto borner = [](Integer& ACote, Integer& AAutre, Integer AMaximum) {
        if (AMaximum < ACote) {
            AAutre = std::max(1, Integer(AAutre / (double(ACote) / AMaximum)));
            ACote = AMaximum;
        }
    };
    borner(taille.Largeur, taille.Hauteur, ALargeurMax);
    borner(taille.Hauteur, taille.Largeur, AHauteurMax);
    return taille;
}

}  // namespace

std::optional<TImageJpeg> TImageJpeg::DepuisOctets(Octets AOctets, Integer AQualite) {
    std::optional<TailleImage> taille = TailleDuJpeg(AOctets);
    if (!taille)
        return std::nullopt;
    TImageJpeg image(AQualite);
    image.FTaille = *taille;
    image.FContenu = std::move(AOctets);
    return image;
}

void TImageJpeg::Affecter(const TImage& AImage) {
    FContenu = EcrireJpeg(AImage, FQualite);
    FTaille = {AImage.Largeur, AImage.Hauteur};
}

void Reechantillonner(const TImage& ASource, TImage& ADestination) {
    if (ADestination.Largeur <= 0 || ADestination.Hauteur <= 0 || ASource.Pixels.empty())
        return;
    const double rapportX = double(ADestination.Largeur) / ASource.Largeur;
    const double rapportY = double(ADestination.Hauteur) / ASource.Hauteur;
    if (rapportX >= 1 || rapportY >= 1)
        Etirer(ASource, ADestination);
    if (rapportX >= 1 && rapportY >= 1)
        return;
    const std::vector<Cumul> cumuls = Cumuler(ASource, ADestination, rapportX, rapportY);
    Byte* pixel = ADestination.Pixels.data();
    for (const Cumul& cumul : cumuls) {
        if (cumul.Poids != 0) {
            pixel[0] = Byte(cumul.Rouge / cumul.Poids);
            pixel[1] = Byte(cumul.Vert / cumul.Poids);
            pixel[2] = Byte(cumul.Bleu / cumul.Poids);
        }
        pixel += 3;
    }
}

void ReduireJPEG(TImageJpeg& AImage, Integer AHauteurMax, Integer ALargeurMax, Int64& ATaille, Int64 ATailleMax) {
    ATaille = TailleJPEG(AImage);
    bool reductible = true;
    while (ATaille > ATailleMax && reductible) {
        std::optional<TImage> copie = AImage.Decoder();
        if (!copie)
            throw Exception(u"JPEG illisible");
        TailleImage taille = TailleReduite(AImage, std::max(AHauteurMax, 1), std::max(ALargeurMax, 1));
        TImage reduite(taille.Largeur, taille.Hauteur);
        Reechantillonner(*copie, reduite);
        AImage.Affecter(reduite);
        ATaille = TailleJPEG(AImage);
        AHauteurMax = Integer(Int64(AHauteurMax) * 9 / 10);
        ALargeurMax = Integer(Int64(ALargeurMax) * 9 / 10);
        reductible = taille.Largeur > 1 || taille.Hauteur > 1;
    }
}

std::optional<TImageJpeg> ChargerPhotoDepuisFichier(VueChaine ANomFichier, Int64& ATaille, Integer AQualite) {
    try {
        std::optional<Octets> contenu = LireFichier(ANomFichier);
        return contenu ? ChargerPhotoDepuisFlux(*contenu, ExtensionDe(ANomFichier), ATaille, AQualite) : std::nullopt;
    } catch (const std::exception&) {
        Consigner(MessageExceptionCourante());
        return std::nullopt;
    }
}

std::optional<TImageJpeg> ChargerPhotoDepuisFlux(VueOctets AFlux, VueChaine AExtension, Int64& ATaille,
                                                 Integer AQualite) {
    try {
        const Chaine extension = EnMinuscules(AExtension);
        std::optional<TImageJpeg> photo;
        if (extension == u".jpg" || extension == u".jpeg")
            photo = TImageJpeg::DepuisOctets({AFlux.begin(), AFlux.end()}, AQualite);
        else if (std::optional<TImage> image = extension == u".gif"   ? LireGif(AFlux)
                                               : extension == u".bmp" ? LireBmp(AFlux)
                                                                      : std::nullopt)
            photo = TImageJpeg(*image, AQualite);
        if (photo)
            ATaille = TailleJPEG(*photo);
        return photo;
    } catch (const std::exception&) {
        Consigner(MessageExceptionCourante());
        return std::nullopt;
    }
}
