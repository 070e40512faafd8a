#include "platform/images/Image.h"

namespace {

// Little-endian; what lies behind the end reads as 0.
template <class T>
T Lire(VueOctets AContenu, std::size_t APosition) {
    T valeur = 0;
    if (APosition + sizeof(T) <= AContenu.size())
        std::memcpy(&valeur, &AContenu[APosition], sizeof(T));
    return valeur;
}

constexpr std::size_t TailleEnTeteFichier = 14, TailleEnTeteImage = 40;

struct EnTete {
    explicit EnTete(VueOctets AContenu)
        : Pixels(Lire<Cardinal>(AContenu, 10)),
          Taille(Lire<Cardinal>(AContenu, 14)),
          Largeur(Lire<Integer>(AContenu, 18)),
          Hauteur(std::abs(Int64(Lire<Integer>(AContenu, 22)))),
          DepuisLeHaut(Lire<Integer>(AContenu, 22) < 0),
          Bits(Lire<Word>(AContenu, 28)),
          Compression(Lire<Cardinal>(AContenu, 30)) {}

    std::size_t Ligne() const { return (std::size_t(Largeur) * Bits + 31) / 32 * 4; }
    bool EstLisible(VueOctets AContenu) const {
        static constexpr Word Profondeurs[] = {1, 4, 8, 16, 24, 32};
        return Lire<Word>(AContenu, 0) == 0x4D42 && Taille >= TailleEnTeteImage && !Compression &&
               std::ranges::count(Profondeurs, Bits) && TailleAcceptee(Largeur, Hauteur) && Pixels <= AContenu.size() &&
               (AContenu.size() - Pixels) / Ligne() >= std::size_t(Hauteur);
    }

    std::size_t Pixels;
    std::size_t Taille;
    Integer Largeur;
    Int64 Hauteur;
    bool DepuisLeHaut;
    Word Bits;
    Cardinal Compression;
};

// Blue, green, red, as the file has them.
std::array<Byte, 3> Couleur(VueOctets AContenu, const EnTete& AEnTete, VueOctets ALigne, Integer AX) {
    if (AEnTete.Bits >= 24) {
        const Byte* octets = &ALigne[std::size_t(AX) * AEnTete.Bits / 8];
        return {octets[0], octets[1], octets[2]};
    }
    if (AEnTete.Bits == 16) {  // 5 bits each
        const Word valeur = Lire<Word>(ALigne, std::size_t(AX) * 2);
        auto composante = [&](int ADecalage) { return Byte((valeur >> ADecalage & 31) * 255 / 31); };
        return {composante(0), composante(5), composante(10)};
    }
    const std::size_t bit = std::size_t(AX) * AEnTete.Bits;
    const std::size_t rang = ALigne[bit / 8] >> (8 - AEnTete.Bits - bit % 8) & ((1 << AEnTete.Bits) - 1);
    const Cardinal couleur = Lire<Cardinal>(AContenu, TailleEnTeteFichier + AEnTete.Taille + rang * 4);
    return {Byte(couleur), Byte(couleur >> 8), Byte(couleur >> 16)};
}

}  // namespace

std::optional<TImage> LireBmp(VueOctets AContenu) {
    const EnTete enTete(AContenu);
    if (!enTete.EstLisible(AContenu))
        return std::nullopt;
    TImage image(enTete.Largeur, Integer(enTete.Hauteur));
    for (Integer y = 0; y < image.Hauteur; ++y) {
        const std::size_t rang = enTete.DepuisLeHaut ? y : image.Hauteur - 1 - y;
        VueOctets ligne = AContenu.subspan(enTete.Pixels + rang * enTete.Ligne(), enTete.Ligne());
        for (Integer x = 0; x < image.Largeur; ++x) {
            auto [bleu, vert, rouge] = Couleur(AContenu, enTete, ligne, x);
            Byte* pixel = image.Pixel(x, y);
            pixel[0] = rouge, pixel[1] = vert, pixel[2] = bleu;
        }
    }
    return image;
}
