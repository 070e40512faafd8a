// Pictures that people send: their formats, and photos made small enough.
#include <iostream>

#include "platform/images/Utilitaire_GestionPhotos.h"

namespace {

TImage Degrade(Integer ALargeur, Integer AHauteur) {
    TImage image(ALargeur, AHauteur);
    for (Integer y = 0; y < AHauteur; ++y) {
        for (Integer x = 0; x < ALargeur; ++x) {
            Byte* pixel = image.Pixel(x, y);
            pixel[0] = Byte(x * 7 ^ y * 13), pixel[1] = Byte(x * y), pixel[2] = Byte(x * 31 + y);
        }
    }
    return image;
}

Octets Bmp(Integer ALargeur, Integer AHauteur, Word ABits, Octets ASuite) {
    const Cardinal palette = ABits <= 8 ? 4u << ABits : 0;
    Octets fichier = {'B', 'M'};
    auto ajouter = [&](auto AValeur) {
        for (std::size_t i = 0; i < sizeof AValeur; ++i)
            fichier.push_back(Byte(AValeur >> 8 * i));
    };
    for (Cardinal champ : {0u, 0u, 54 + palette, 40u, Cardinal(ALargeur), Cardinal(AHauteur)})
        ajouter(champ);
    ajouter(Word(1));
    ajouter(ABits);
    fichier.resize(54);
    fichier.insert(fichier.end(), ASuite.begin(), ASuite.end());
    return fichier;
}

TEST(Images, UnBmpSeLitDansSesProfondeursEtSesDeuxSens) {
    // Blue above red; the rows are filled up to 4 bytes, and the lowest comes first.
    const Octets attendu = {0, 0, 255, 255, 0, 0};
    EXPECT_EQ(LireBmp(Bmp(1, 2, 24, {0, 0, 255, 0, 255, 0, 0, 0}))->Pixels, attendu);
    EXPECT_EQ(LireBmp(Bmp(1, -2, 32, {255, 0, 0, 0, 0, 0, 255, 0}))->Pixels, attendu);
    EXPECT_EQ(LireBmp(Bmp(1, -2, 16, {31, 0, 0, 0, 0, 0x7C, 0, 0}))->Pixels, attendu);
    EXPECT_EQ(LireBmp(Bmp(2, 1, 1, {255, 0, 0, 0, 0, 0, 255, 0, 0x40, 0, 0, 0}))->Pixels, attendu);

    EXPECT_FALSE(LireBmp(Bmp(1, 2, 24, {0, 0, 255, 0, 255, 0, 0})));  // a byte short
    EXPECT_FALSE(LireBmp(Bmp(1, 1, 7, Octets(600))));
    EXPECT_FALSE(LireBmp(Bmp(1'000'000, 1'000'000, 24, {})));
    EXPECT_FALSE(LireBmp(Bmp(1, INT32_MIN, 24, {})));
    EXPECT_FALSE(LireBmp({}));
}

TEST(Images, UnGifDonneSaPremiereImage) {
    // Two pixels, red and green, then a second picture.
    Octets gif = {'G', 'I', 'F', '8', '9', 'a', 2, 0, 1, 0, 0x80, 0, 0, 255,  0,    0, 0,  255,
                  0,   ',', 0,   0,   0,   0,   2, 0, 1, 0, 0,    2, 2, 0x44, 0x0A, 0, ','};
    EXPECT_EQ(LireGif(gif)->Pixels, (Octets{255, 0, 0, 0, 255, 0}));
    gif[6] = gif[7] = gif[8] = gif[9] = 0xFF;  // over the limit
    EXPECT_FALSE(LireGif(gif));
    EXPECT_FALSE(LireGif(VueOctets(gif).first(10)));
}

TEST(Images, UnePhotoEstReduiteJusquALaTailleVoulue) {
    const Octets octets = EcrireJpeg(Degrade(1000, 800), 95);
    Int64 taille = 0;
    std::optional<TImageJpeg> photo = ChargerPhotoDepuisFlux(octets, u".JPG", taille, 80);
    ReduireJPEG(*photo, 300, 233, taille, Int64(octets.size()));
    EXPECT_EQ(photo->Contenu(), octets);  // whatever its dimensions

    ReduireJPEG(*photo, 300, 233, taille, 40'960);
    EXPECT_LE(taille, 40'960);
    EXPECT_EQ(taille, TailleJPEG(*photo));
    EXPECT_LE(photo->Largeur(), 233);
    EXPECT_EQ(photo->Hauteur(), Integer(photo->Largeur() * 0.8));
    EXPECT_EQ(photo->Decoder()->Largeur, photo->Largeur());

    ReduireJPEG(*photo, 300, 233, taille, 0);  // out of reach
    EXPECT_EQ(photo->Largeur() * photo->Hauteur(), 1);

    EXPECT_FALSE(ChargerPhotoDepuisFlux(octets, u".png", taille, 80));
    EXPECT_FALSE(ChargerPhotoDepuisFlux(VueOctets(octets).first(10), u".jpeg", taille, 80));
    EXPECT_FALSE(ChargerPhotoDepuisFichier(u"\\absente.jpg", taille, 80));
}

// The other side of reechantillonnage_test.py. Each line holds the sizes of both pictures and the bytes of the first; the
// second starts white.
TEST(Images, DISABLED_RepondAuScript) {
    Integer largeur = 0, hauteur = 0, versLargeur = 0, versHauteur = 0;
    while (std::cin >> largeur >> hauteur >> versLargeur >> versHauteur) {
        TImage source(largeur, hauteur), destination(versLargeur, versHauteur);
        for (Byte& octet : source.Pixels) {
            int valeur = 0;
            std::cin >> valeur;
            octet = Byte(valeur);
        }
        Reechantillonner(source, destination);
        std::cout << "\n=";
        for (Byte octet : destination.Pixels)
            std::cout << ' ' << int(octet);
        std::cout << '\n';
    }
}

}  // namespace
