/*
 * Turns the lengths and font sizes of a report into pixels of the page, and binds the settings
 * that are kept to a property tree. Margins carry their own unit; their conversion to pixels goes
 * through TMargesBase::EnPixels, and the row heights and the smallest text margin are built on the
 * result. The Lier methods work both ways: ASens tells whether the tree is filled or read, and the
 * same paths serve for both.
 */
#include "printing/OptionsImpression.h"

#include "foundation/text/ChainesUtiles.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"
#include "printing/DessinImp.h"

TEXTE_TRADUISIBLE(OptionsImpression, TitreNonPrecise, u"Titre non précisé");

using Convertisseur = TConvertisseurUnitesImp;

// A length already in pixels is rounded to the nearest whole one, halves upwards: 2.5 gives
// floor(3.0) = 3, and -2.5 gives floor(-2.0) = -2.
Integer TMargesBase::EnPixels(Double AValeur) const {
    switch (Unite) {
        case impCentimetre:
            return Convertisseur::CentimetresEnPixels(AValeur);
        case impInch:
            return Convertisseur::InchesEnPixels(AValeur);
        default:
            return Integer(std::floor(AValeur + 0.5));
    }
}

QMargins TMarges::EnPixels() const {
    return {TMargesBase::EnPixels(Gauche), TMargesBase::EnPixels(Haut), TMargesBase::EnPixels(Droite),
            TMargesBase::EnPixels(Bas)};
}

TypeMillimetres TMarges::EnMillimetres(Double TMarges::*ACote) const {
    switch (Unite) {
        case impCentimetre:
            return this->*ACote * 10;
        case impInch:
            return this->*ACote * 25.4;
        default:
            // The converter gives tenths of a millimetre, hence the division by 10.
            return Convertisseur::PixelsEnMillimetres(TMargesBase::EnPixels(this->*ACote)) / 10;
    }
}

void TMarges::SetEnPixels(Double TMarges::*ACote, Integer APixels) {
    // All four sides are converted with the old unit before the struct is replaced. If the unit
    // changed first, a margin of 1 centimetre would be taken for 1 pixel.
    QMargins pixels = EnPixels();
    *this = {{impPixel}, Double(pixels.left()), Double(pixels.top()), Double(pixels.right()), Double(pixels.bottom())};
    this->*ACote = APixels;
}

// ADelta is in picas like the size itself, so it is added before the conversion.
Integer TPoliceImpression::TailleSouhaiteeEnPixels(Integer ADelta) const {
    return Convertisseur::PicasEnPixels(TailleSouhaitee + ADelta);
}

Integer TPoliceImpression::TailleMinEnPixels() const {
    return Convertisseur::PicasEnPixels(TailleMin);
}

QFont TPoliceImpression::Creer(TFontStyles AStyle, Integer ADelta) const {
    return TDessinImp::CreerPolice(Nom, TailleSouhaiteeEnPixels(ADelta), AStyle);
}

void TPoliceImpression::Lier(TProprietes& AProprietes, const Chaine& AChemin, TypeSensLiaison ASens) {
    AProprietes.Lier(AChemin + u".TailleSouhaitee", TailleSouhaitee, ASens);
    AProprietes.Lier(AChemin + u".TailleMin", TailleMin, ASens);
    AProprietes.Lier(AChemin + u".Nom", Nom, ASens);
}

// The date, the page number or the logo is enough for a band. The base and the establishment count
// only if their text isn't blank: with AvecEtablissement alone and an empty EnteteGauche, there is
// no band.
bool TOptionsRapport::EnTetePagePresente() const {
    return AvecDate || AvecPage || AvecLogo || (AvecBase && !SansBlancs(NomBase).empty()) ||
           (AvecEtablissement && !SansBlancs(EnteteGauche).empty());
}

// Margins are kept in centimetres.
void TOptionsRapport::Lier(TProprietes& AProprietes, TypeSensLiaison ASens) {
    AProprietes.Lier(u"Orientation", Orientation, ASens);
    AProprietes.Lier(u"Page.Entete.NomBase", AvecBase, ASens);
    AProprietes.Lier(u"Page.Entete.Logo", AvecLogo, ASens);
    AProprietes.Lier(u"Page.Entete.LogoIdent", LogoIdent, ASens);
    AProprietes.Lier(u"Page.Entete.NomEtablissement", AvecEtablissement, ASens);
    AProprietes.Lier(u"Page.Entete.NumPage", AvecPage, ASens);
    AProprietes.Lier(u"Page.Entete.Date", AvecDate, ASens);

    static constexpr std::pair<VueChaine, Double TMarges::*> cotes[] = {{u"Page.Marges.Haut", &TMarges::Haut},
                                                                        {u"Page.Marges.Bas", &TMarges::Bas},
                                                                        {u"Page.Marges.Gauche", &TMarges::Gauche},
                                                                        {u"Page.Marges.Droite", &TMarges::Droite}};
    TMarges marges;
    for (const auto& [chemin, cote] : cotes) {
        // From millimetres to centimetres: a margin of 1 inch becomes 25.4 mm, and 2.54 in the
        // tree.
        marges.*cote = MargesPage.EnMillimetres(cote) / 10;
        AProprietes.Lier(chemin, marges.*cote, ASens);
    }
    // Writing leaves MargesPage in its own unit. Reading replaces it with marges, whose unit is
    // the default one, centimetres.
    if (ASens == sLire)
        MargesPage = marges;

    AProprietes.Lier(u"Page.AvecPied", AvecPied, ASens);
    Chaine pied = JoindreChaines(u"\r\n", Pied);
    AProprietes.Lier(u"Page.Pied", pied, ASens);
    // An empty text means no line at all, rather than whatever cutting it up would give.
    if (ASens == sLire)
        Pied = pied.empty() ? TableauChaine() : DecouperChaine(pied, u"\r\n");
    PolicePied.Lier(AProprietes, u"PolicePied", ASens);
}

TOptionsImprimable::TOptionsImprimable() : Titre(RS_TitreNonPrecise) {}

Integer TOptionsImprimable::HauteurLigneStd(Integer ADeltaTaillePolice) const {
    QMargins marges = MargesTexte.EnPixels();
    return Police.TailleSouhaiteeEnPixels(ADeltaTaillePolice) + marges.top() + marges.bottom();
}

Integer TOptionsImprimable::HauteurLigneCommentaireStd(Integer ADeltaTaillePolice) const {
    QMargins marges = MargesTexte.EnPixels();
    return PoliceCommentaire.TailleSouhaiteeEnPixels(ADeltaTaillePolice) + marges.top() + marges.bottom();
}

Integer TOptionsImprimable::MiniMargeTexteEnPixels() const {
    QMargins marges = MargesTexte.EnPixels();
    // Three quarters of the narrowest side, in whole pixels and at least 1: a side of 5 gives 15 /
    // 4 = 3, while a side of 1 would give 0.
    return std::max(1, std::min({marges.left(), marges.top(), marges.right(), marges.bottom()}) * 3 / 4);
}

// Only the notes and the fonts go through the tree; titles, margins and gutters keep the values
// they have in the struct.
void TOptionsImprimable::Lier(TProprietes& AProprietes, TypeSensLiaison ASens) {
    AProprietes.Lier(u"GestionRenvois", GestionRenvois, ASens);
    AProprietes.Lier(u"EstRenvoisParBloc", EstRenvoisParBloc, ASens);
    Police.Lier(AProprietes, u"Police", ASens);
    RenduTitre.Police.Lier(AProprietes, u"RenduTitre.Police", ASens);
    PoliceCommentaire.Lier(AProprietes, u"PoliceCommentaire", ASens);
}
