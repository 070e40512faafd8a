#include <gif_lib.h>

#include "platform/images/Image.h"

namespace {

int Lire(GifFileType* AFichier, GifByteType* AOctets, int ANombre) {
    VueOctets& reste = *static_cast<VueOctets*>(AFichier->UserData);
    std::size_t nombre = std::min(reste.size(), std::size_t(std::max(ANombre, 0)));
    std::copy_n(reste.begin(), nombre, AOctets);
    reste = reste.subspan(nombre);
    return int(nombre);
}

struct Fermer {
    void operator()(GifFileType* AFichier) const { DGifCloseFile(AFichier, nullptr); }
};
using Gif = std::unique_ptr<GifFileType, Fermer>;

// The extension in front of a picture may make one of its colours transparent.
bool LireExtension(GifFileType& AGif, int& ATransparente) {
    int code = 0;
    GifByteType* bloc = nullptr;
    if (DGifGetExtension(&AGif, &code, &bloc) == GIF_ERROR)
        return false;
    if (code == GRAPHICS_EXT_FUNC_CODE && bloc && bloc[0] >= 4 && bloc[1] & 1)
        ATransparente = bloc[4];
    while (bloc) {
        if (DGifGetExtensionNext(&AGif, &bloc) == GIF_ERROR)
            return false;
    }
    return true;
}

void Peindre(TImage& AImage, const GifImageDesc& AZone, int ALigne, std::span<const GifPixelType> APixels,
             const ColorMapObject& APalette, int ATransparente) {
    const int y = AZone.Top + ALigne;
    if (y >= AImage.Hauteur)
        return;
    for (int x = 0; x < AZone.Width && AZone.Left + x < AImage.Largeur; ++x) {
        if (APixels[x] == ATransparente || APixels[x] >= APalette.ColorCount)
            continue;
        const GifColorType& couleur = APalette.Colors[APixels[x]];
        Byte* pixel = AImage.Pixel(AZone.Left + x, y);
        pixel[0] = couleur.Red, pixel[1] = couleur.Green, pixel[2] = couleur.Blue;
    }
}

std::optional<TImage> LireImage(GifFileType& AGif, int ATransparente) {
    const GifImageDesc& zone = AGif.Image;
    if (DGifGetImageDesc(&AGif) == GIF_ERROR || !TailleAcceptee(zone.Width, zone.Height))
        return std::nullopt;
    const ColorMapObject* palette = zone.ColorMap ? zone.ColorMap : AGif.SColorMap;
    if (!palette)
        return std::nullopt;

    // The rows of an interlaced one come in four passes.
    static constexpr std::pair<int, int> Passes[] = {{0, 8}, {4, 8}, {2, 4}, {1, 2}};
    static constexpr std::pair<int, int> Toutes[] = {{0, 1}};
    TImage image(AGif.SWidth, AGif.SHeight);
    std::vector<GifPixelType> ligne(zone.Width);
    for (auto [premiere, pas] : zone.Interlace ? std::span<const std::pair<int, int>>(Passes) : Toutes) {
        for (int y = premiere; y < zone.Height; y += pas) {
            if (DGifGetLine(&AGif, ligne.data(), zone.Width) == GIF_ERROR)
                return std::nullopt;
            Peindre(image, zone, y, ligne, *palette, ATransparente);
        }
    }
    return image;
}

}  // namespace

std::optional<TImage> LireGif(VueOctets AContenu) {
    Gif gif(DGifOpen(&AContenu, Lire, nullptr));
    if (!gif || !TailleAcceptee(gif->SWidth, gif->SHeight))
        return std::nullopt;
    int transparente = NO_TRANSPARENT_COLOR;
    GifRecordType sorte = UNDEFINED_RECORD_TYPE;
    while (DGifGetRecordType(gif.get(), &sorte) == GIF_OK) {
        if (sorte == IMAGE_DESC_RECORD_TYPE)
            return LireImage(*gif, transparente);
        if (sorte != EXTENSION_RECORD_TYPE || !LireExtension(*gif, transparente))
            break;
    }
    return std::nullopt;
}
