/*
 * Ties the settings of each output to named properties and works out the size of a document. The
 * same Lier serves both directions, ASens telling which, and each heir calls its base first so
 * that the common settings go along. A custom size is kept in screen pixels and a standard one in
 * tenths of a millimetre; the methods convert from whichever applies.
 */
#include "printing/OptionsCible.h"

void TOptionsCible::Lier(TProprietes& AProprietes, TypeSensLiaison ASens) {
    AProprietes.Lier(u"UnDocumentParRessource", UnDocumentParRessource, ASens);
}

void TOptionsCibleImprimante::Lier(TProprietes& AProprietes, TypeSensLiaison ASens) {
    TOptionsCible::Lier(AProprietes, ASens);
    AProprietes.Lier(u"CopiesTriees", CopiesTriees, ASens);
    AProprietes.Lier(u"FormatPapier", FormatPapier, ASens);
    AProprietes.Lier(u"NoirEtBlanc", NoirEtBlanc, ASens);
}

const TOptionsCibleImprimante::TypeFormatPapier* TOptionsCibleImprimante::ChercherFormatPapier() const {
    auto format = std::ranges::find(FormatPapierDisponible, FormatPapier, &TypeFormatPapier::Code);
    // Null when the chosen code isn't among the available formats; the text is then empty. The
    // pointer leads into the list itself, so it holds only as long as the list is unchanged.
    return format == FormatPapierDisponible.end() ? nullptr : &*format;
}

Chaine TOptionsCibleImprimante::GetTexteFormatPapier() const {
    const TypeFormatPapier* format = ChercherFormatPapier();
    return format ? format->Nom : Chaine();
}

namespace {

using Convertisseur = TConvertisseurUnitesImp;

Integer EnDixiemes(Integer APixelsEcran) {
    // Rounded to the nearest tenth: 25.43 mm becomes 254.
    return Integer(std::lrint(Convertisseur::PixelsEcranEnMillimetres(APixelsEcran) * 10));
}

}  // namespace

void TRenduImage::SetTailleDocumentPersonnalise(const QSize& ATaille) {
    // Each side is bounded by itself, so a size out of range can lose its proportions.
    FTailleDocumentPersonnalise = {std::clamp(ATaille.width(), TailleMinDocPerso, TailleMaxDocPerso),
                                   std::clamp(ATaille.height(), TailleMinDocPerso, TailleMaxDocPerso)};
}

QSize TRenduImage::TailleDocumentPersonnaliseMM() const {
    return {EnDixiemes(FTailleDocumentPersonnalise.width()), EnDixiemes(FTailleDocumentPersonnalise.height())};
}

QSize TRenduImage::TailleDocumentMM() const {
    static constexpr QSize formats[] = {{1480, 2100}, {2100, 2970}, {2970, 4200}};
    // FormatDocument serves as the index, so the table must follow the order of the enumeration.
    // The custom format has no row there and must be sorted out first.
    return FormatDocument == impPersonnalise ? TailleDocumentPersonnaliseMM() : formats[FormatDocument];
}

QSize TRenduImage::TailleDocumentPixel() const {
    if (FormatDocument == impPersonnalise)
        return FTailleDocumentPersonnalise;
    QSize dixiemes = TailleDocumentMM();
    // From tenths to millimetres: 2100 gives 210.0. Dividing by 10.0 keeps the fraction, which an
    // integer would drop.
    return {Convertisseur::MillimetresEnPixelsEcran(dixiemes.width() / 10.0),
            Convertisseur::MillimetresEnPixelsEcran(dixiemes.height() / 10.0)};
}

// A format is taken as it is, not by way of the screen: its sheets are those of the paper.
QSize TRenduImage::TaillePage(TPrinterOrientation AOrientation) const {
    // A custom size is returned as it was entered, whatever the orientation; only the standard
    // formats, which are upright in the table, are turned for landscape.
    if (FormatDocument == impPersonnalise)
        return {Convertisseur::PixelsEcranEnPixels(FTailleDocumentPersonnalise.width()),
                Convertisseur::PixelsEcranEnPixels(FTailleDocumentPersonnalise.height())};
    QSize dixiemes = TailleDocumentMM();
    // From tenths of a millimetre to centimetres: 2970 gives 29.7.
    QSize taille(Convertisseur::CentimetresEnPixels(dixiemes.width() / 100.0),
                 Convertisseur::CentimetresEnPixels(dixiemes.height() / 100.0));
    return AOrientation == poLandscape ? taille.transposed() : taille;
}

// Older files hold the picture's settings in a tree of their own.
void TOptionsCibleImage::Lier(TProprietes& AProprietes, TypeSensLiaison ASens) {
    TOptionsCible::Lier(AProprietes, ASens);
    // The prefix is used only for reading, and only where the old tree exists. Writing always
    // takes the plain names.
    Chaine debut = ASens == sLire && AProprietes.ProprieteExiste(u"ImageHTML") ? u"ImageHTML." : u"";
    QSize taille = RenduImage.TailleDocumentPersonnalise();
    AProprietes.Lier(debut + u"FormatDocument", RenduImage.FormatDocument, ASens);
    AProprietes.Lier(debut + u"TailleDocumentPersonnaliseX", taille.rwidth(), ASens);
    AProprietes.Lier(debut + u"TailleDocumentPersonnaliseY", taille.rheight(), ASens);
    AProprietes.Lier(debut + u"UniteDocumentPersonnalise", RenduImage.UniteDocumentPersonnalise, ASens);
    // The size passes through a local variable so that what was read is brought within the bounds
    // by the setter, which binding the field directly would bypass.
    RenduImage.SetTailleDocumentPersonnalise(taille);
}

TOptionsCiblePDF::TOptionsCiblePDF() : TOptionsCibleImage(impA4) {
    RenduImage.UniteDocumentPersonnalise = imgMillimetre;
}

void TOptionsCiblePDF::Lier(TProprietes& AProprietes, TypeSensLiaison ASens) {
    TOptionsCibleImage::Lier(AProprietes, ASens);
    AProprietes.Lier(u"OuvertureDossier", OuvertureDossier, ASens);
    AProprietes.Lier(u"PDFModifiable", PDFModifiable, ASens);
    AProprietes.Lier(u"PDFImprimable", PDFImprimable, ASens);
}

void TOptionsCiblePDF::Assign(const TOptionsCiblePDF& ASource) {
    // Everything is taken over except the two PDF permissions, which keep the values of this
    // object. Starting from a full copy means that a new field is assigned without a change here;
    // one that must stay has to be put back like these two.
    TOptionsCiblePDF copie = ASource;
    copie.PDFModifiable = PDFModifiable;
    copie.PDFImprimable = PDFImprimable;
    *this = copie;
}
