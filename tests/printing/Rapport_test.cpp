/*
 * Follows blocks as a report lays them out, and checks the order of pages, sources and notes as
 * well as the ways a report can end. The printable of these tests hands out a list of pieces and
 * notes in Places where its blocks came, so comparing one string checks a whole layout. Vider puts
 * it back to its first piece and one printable can serve several cases, but Places and Renvois
 * have to be reset by the test.
 */
#include "printing/Rapport.h"

#include "Fenetres.h"
#include "foundation/messages/ProgressionMuette.h"
#include "printing/ExceptionsImpression.h"

// Where random blocks stand is the business of pages_test.py. Here is what their order and their ends do.
namespace {

constexpr TypeOptionsBloc Fixe = {obTailleFixe};

struct TypePiece {
    QSize Taille;
    TypeOptionsBloc Options = Fixe;
    Integer Utilise = 0;  // of an adaptive block
    bool Vierge = false;
};

// Notes where its blocks came, as "page:x,y".
struct TImprimableDEssai : TImprimable {
    explicit TImprimableDEssai(std::vector<TypePiece> APieces) : Pieces(std::move(APieces)) {
        Options.GouttieresBlocs = {{impPixel}, 10, 20};
    }
    void Vider() override { FRang = 0; }
    TypeDemandeBloc DemanderBloc(bool, bool AModeRenvois) override {
        return AModeRenvois ? TypeDemandeBloc{{500, 100}}
                            : TypeDemandeBloc{Pieces[FRang].Taille, Pieces[FRang].Options};
    }
    bool Imprimer(TBlocImpression& ABloc, bool) override {
        if (Interrompre)
            throw EAbortImpressionSource(Chaine());
        EXPECT_THROW(Rapport().GetBloc({}, {1, 1}, false), EExceptionImpression);  // one at a time
        if (!Pieces[FRang].Vierge)
            Noter(ABloc);
        // Lines of 1 pixel make Utilise a height in pixels.
        ABloc.SetHauteurCellule(1);
        ABloc.AvancerLigneRef(Pieces[FRang].Utilise, false);
        return !Pieces[FRang].Vierge;
    }
    void Avancer() override { ++FRang; }
    bool EstEpuise() const override { return FRang >= Pieces.size(); }
    bool ARenvois() const override { return Renvois > 0; }
    void ImprimerRenvois(TBlocImpression& ABloc, bool) override {
        Noter(ABloc);
        --Renvois;
    }
    TPrinterOrientation GetOrientationCourante() const override {
        return Orientation.value_or(TImprimable::GetOrientationCourante());
    }
    void Noter(const TBlocImpression& ABloc) {
        // Counted from the zone inside the margins, so that the first block of a page is at 0,0.
        QPoint place = ABloc.Rect().topLeft() - Rapport().ZonePage().topLeft();
        Places += Formater(u"%d:%d,%d ", Rapport().NumeroDernierePage(), place.x(), place.y());
    }

    std::vector<TypePiece> Pieces;
    Integer Renvois = 0;
    bool Interrompre = false;
    std::optional<TPrinterOrientation> Orientation;
    Chaine Places;

private:
    std::size_t FRang = 0;
};

// The user gives up after so many steps.
struct TProgressionDEssai : TProgressionMuette {
    bool EstInterrompue() override { return Restants == 0; }
    void Progresser(Integer) override { --Restants; }

    Integer Restants = 2;
};

struct RapportTest : testing::Test {
    RapportTest() {
        Cible.OptionsImage().RenduImage.FormatDocument = impA4;
        Rapport.SetCibleRapport(&Cible, impCiblePDF);
        Rapport.Options.Orientation = poPortrait;
    }
    TImprimableDEssai& Ajouter(std::vector<TypePiece> APieces) {
        return static_cast<TImprimableDEssai&>(
            Rapport.AjouterImprimable(std::make_unique<TImprimableDEssai>(std::move(APieces))));
    }
    void AjouterSource(bool ASautDePage) {
        auto source = std::make_unique<TSourceImprimable>();
        source->SautPageForcer = ASautDePage;
        Rapport.AjouterSourceImprimable(std::move(source));
    }

    TRapport Rapport;
    TCibleRapportEcran Cible{Rapport};
};

}  // namespace

TEST_F(RapportTest, BlocksStandInRows) {
    // 4489 pixels: the width of A4 at 600 to the inch, less two margins of 1 cm.
    Integer largeur = 4961 - 2 * 236;
    // With gutters of 10 across and 20 down, 1000 + 10 + 3479 fills the 4489 exactly, and one
    // pixel more sends the block to the next row, at 300 + 20 = 320. An adaptive block counts for
    // the 100 it used, hence 120, but the tallest of a row decides where the next row starts. A
    // block left blank gives its place to the one after it.
    const struct {
        std::vector<TypePiece> Pieces;
        VueChaine Places;
    } cas[] = {
        {{{{1000, 300}}, {{largeur - 1010, 300}}, {{9, 9}}},
         u"1:0,0 1:1010,0 1:0,320 "},  // exactly as wide as the rest
        {{{{1000, 300}}, {{largeur - 1009, 300}}}, u"1:0,0 1:0,320 "},
        {{{{1000, 300}}, {{1000, 300}, {obTailleFixe, obAGauche}}}, u"1:0,0 1:0,320 "},
        {{{{1000, 300}}, {{1000, 300}, {obTailleFixe, obSautDePage}}}, u"1:0,0 2:0,0 "},
        {{{{1000, 300}}, {{largeur, 9000}}, {{9, 9}}}, u"1:0,0 2:0,0 3:0,0 "},                  // larger than any page
        {{{{1000, 300}, {}, 100}, {{largeur, 300}}}, u"1:0,0 1:0,120 "},                        // adaptive
        {{{{1000, 300}}, {{1000, 300}, {}, 100}, {{largeur, 9}}}, u"1:0,0 1:1010,0 1:0,320 "},  // beside a taller one
        {{{{1000, 300}}, {{1000, 300}, Fixe, 0, true}, {{9, 9}}}, u"1:0,0 1:1010,0 "},          // left blank
    };
    TImprimableDEssai& imprimable = Ajouter({});
    for (const auto& [pieces, places] : cas) {
        imprimable.Pieces = pieces;
        imprimable.Places.clear();
        Rapport.GenererPages();
        EXPECT_EQ(imprimable.Places, places);
    }
}

TEST_F(RapportTest, APrintableOrASourceContinuesThePageOrNot) {
    // Without sources the second printable starts a page. With them it goes on beside the first,
    // at 100 + 10 = 110. A second source that forces a page break moves to page 2; one that
    // doesn't goes on at 220. The first source opens no blank page for its break.
    const struct {
        std::vector<bool> SautsDePage;
        VueChaine Premier, Second;
    } cas[] = {
        {{}, u"1:0,0 ", u"2:0,0 "},
        {{true}, u"1:0,0 ", u"1:110,0 "},
        {{true, true}, u"1:0,0 2:0,0 ", u"1:110,0 2:110,0 "},
        {{true, false}, u"1:0,0 1:220,0 ", u"1:110,0 1:330,0 "},
    };
    TImprimableDEssai &premier = Ajouter({{{100, 100}}}), &second = Ajouter({{{100, 100}}});
    for (const auto& [sauts, places1, places2] : cas) {
        Rapport.ViderSourcesImprimable();
        std::ranges::for_each(sauts, [this](bool ASaut) { AjouterSource(ASaut); });
        premier.Places.clear(), second.Places.clear();
        Rapport.GenererPages();
        EXPECT_EQ(premier.Places, places1);
        EXPECT_EQ(second.Places, places2);
        EXPECT_EQ(Rapport.NumeroDernierePage(), Cible.ListeDocuments.NombrePagesTotal());
    }
    // Portrait and landscape can't share a sheet, so the second printable gets its own page even
    // though there are sources.
    second.Orientation = poLandscape;
    Rapport.GenererPages();
    EXPECT_EQ(Rapport.PageApercu(1)->Taille, Rapport.PageApercu(2)->Taille.transposed());
}

TEST_F(RapportTest, APageLeftBlankGoes) {
    AjouterSource(true);
    Ajouter({{{100, 100}}});
    // Its page break opens page 2, and as nothing is drawn there, the next printable takes that
    // page over.
    TImprimableDEssai& vierge = Ajouter({{{100, 100}, {obTailleFixe, obSautDePage}, 0, true}});
    TImprimableDEssai& dernier = Ajouter({{{100, 100}}});
    Rapport.GenererPages();
    EXPECT_EQ(vierge.Places, u"");
    EXPECT_EQ(dernier.Places, u"2:0,0 ");  // not over the page before, which is complete

    vierge.Interrompre = true;  // and so for a source that is given up
    dernier.Places.clear();
    // Giving up drops what is left of that source, but the next source still gets its turn: two
    // pages, each from the first printable.
    AjouterSource(true);
    Rapport.GenererPages();
    EXPECT_EQ(dernier.Places, u"");
    EXPECT_EQ(Rapport.NumeroDernierePage(), 2);
}

TEST_F(RapportTest, NotesHaveTheirOwnPages) {
    // Each block of notes takes one note, so two notes make pages 2 and 3 after the text.
    // Delegated notes aren't printed here.
    const struct {
        TypeGestionRenvoisImp Gestion;
        bool Delegues;
        VueChaine Places;
    } cas[] = {
        {impRenvoisAucun, false, u"1:0,0 1:1010,0 "},
        {impRenvoisCumulesALaFin, false, u"1:0,0 1:1010,0 2:0,0 3:0,0 "},
        {impRenvoisCumulesALaFin, true, u"1:0,0 1:1010,0 "},
    };
    TImprimableDEssai& imprimable = Ajouter({{{1000, 300}, {}, 100}, {{1000, 300}, {}, 100}});
    imprimable.Options.GouttieresBlocs.Vertical = 0;
    for (const auto& [gestion, delegues, places] : cas) {
        imprimable.Options.GestionRenvois = gestion;
        imprimable.Options.RenvoisSontDelegues = delegues;
        // ImprimerRenvois counts these down and Vider leaves them alone, so each case sets them
        // again.
        imprimable.Renvois = 2;
        imprimable.Places.clear();
        Rapport.GenererPages();
        EXPECT_EQ(imprimable.Places, places);
    }
}

TEST_F(RapportTest, WhatEndsAReportLeavesNoPage) {
    TImprimableDEssai& imprimable = Ajouter({{{100, 100}, Fixe, 0, true}});
    EXPECT_THROW(Rapport.GenererPages(), EExceptionImpressionAucuneDonnee);
    imprimable.Pieces = {{{100, 100}}};
    // 25 cm are more than the 21 cm of the sheet's width.
    Rapport.Options.MargesPage.Gauche = 25;
    EXPECT_THROW(Rapport.GenererPages(), EExceptionImpressionZoneInsuffisante);
    EXPECT_EQ(Rapport.NumeroDernierePage(), 0);

    // The same pages serve as long as they aren't released.
    Rapport.Options.MargesPage.Gauche = 1;
    Rapport.LancerApercu();
    // Once the pages are complete no block is given, while asking for a second one during printing
    // throws.
    EXPECT_FALSE(Rapport.GetBloc({}, {1, 1}, false));
    EXPECT_FALSE(Rapport.Lancer());
    EXPECT_EQ(Rapport.NumeroDernierePage(), 1);
}

TEST_F(RapportTest, TheServerGoesOnAndTheUserCanStop) {
    std::string ordre;
    // Generating lets the first kind of task run on its way and holds back the second until the
    // loop turns again.
    TBoucle::Principale().Poster([&] { ordre += "requête "; });
    TBoucle::Principale().PosterHorsAttente([&] { ordre += "fermeture"; });
    Ajouter(std::vector<TypePiece>(3, {{100, 100}, {obSautDePage}}));
    // Three pages to make and two steps allowed: it stops before the end, and no page is kept.
    Rapport.Progression = Creer<TProgressionDEssai>();
    EXPECT_THROW(Rapport.GenererPages(), EExceptionImpressionInterruption);
    EXPECT_EQ(ordre, "requête ");
    EXPECT_EQ(Rapport.NumeroDernierePage(), 0);
    // The task holds a reference to ordre, so it has to run before the test returns.
    Tourner([&] { return ordre.ends_with("fermeture"); });
}
