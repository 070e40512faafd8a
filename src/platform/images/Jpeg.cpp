#include <turbojpeg.h>

#include "platform/Erreurs.h"
#include "platform/images/Image.h"

namespace {

using Decodeur = std::unique_ptr<void, decltype(&tjDestroy)>;

std::optional<TailleImage> LireEnTete(const Decodeur& ADecodeur, VueOctets AContenu) {
    TailleImage taille;
    int sousEchantillonnage = 0, couleurs = 0;
    if (!ADecodeur || tjDecompressHeader3(ADecodeur.get(), AContenu.data(), AContenu.size(), &taille.Largeur,
                                          &taille.Hauteur, &sousEchantillonnage, &couleurs))
        return std::nullopt;
    return TailleAcceptee(taille.Largeur, taille.Hauteur) ? std::optional(taille) : std::nullopt;
}

}  // namespace

std::optional<TailleImage> TailleDuJpeg(VueOctets AContenu) {
    return LireEnTete(Decodeur(tjInitDecompress(), tjDestroy), AContenu);
}

std::optional<TImage> LireJpeg(VueOctets AContenu) {
    Decodeur decodeur(tjInitDecompress(), tjDestroy);
    std::optional<TailleImage> taille = LireEnTete(decodeur, AContenu);
    if (!taille)
        return std::nullopt;
    TImage image(taille->Largeur, taille->Hauteur);
    // A progressive file may ask for its pixels to be refined thousands of times: the flag limits that. A warning leaves
    // a picture that can be seen, such as one whose end is missing.
    int erreur = tjDecompress2(decodeur.get(), AContenu.data(), AContenu.size(), image.Pixels.data(), image.Largeur, 0,
                               image.Hauteur, TJPF_RGB, TJFLAG_LIMITSCANS);
    if (erreur && tjGetErrorCode(decodeur.get()) == TJERR_FATAL)
        return std::nullopt;
    return image;
}

Octets EcrireJpeg(const TImage& AImage, Integer AQualite) {
    std::unique_ptr<void, decltype(&tjDestroy)> codeur(tjInitCompress(), tjDestroy);
    unsigned char* octets = nullptr;
    unsigned long taille = 0;
    int erreur = !codeur ? -1
                         : tjCompress2(codeur.get(), AImage.Pixels.data(), AImage.Largeur, 0, AImage.Hauteur, TJPF_RGB,
                                       &octets, &taille, TJSAMP_420, AQualite, 0);
    std::unique_ptr<unsigned char, decltype(&tjFree)> proprietaire(octets, tjFree);
    if (erreur)
        throw Exception(u"JPEG non écrit");
    return {octets, octets + taille};
}
