/*
 * Generates the pages of a report and keeps them as recorded drawings that can be replayed.
 * GenererPages runs the printables over each source; these ask for blocks, which are placed on the
 * current sheet and written one at a time through the single FBloc. The sheets' painters stay open
 * until all pages exist, because page totals are known only then; afterwards the pages are
 * numbered, closed and, if asked, repeated on a grid for cutting. Exceptions steer the run: one
 * kind skips a piece, another the rest of a source, and the others discard all the pages.
 */
#include "printing/Rapport.h"

#include "foundation/objects/Finalement.h"
#include "platform/system/Boucle.h"
#include "platform/text/Format.h"
#include "platform/time/Horloge.h"
#include "printing/ExceptionsImpression.h"
#include "printing/TraceDebug.h"

TEXTE_TRADUISIBLE(Rapport, BlocVerrouille, u"Bloc verrouillé demandé pour impression");

namespace {

constexpr Cardinal PartMs = 10;  // of the server, and of the report

}  // namespace

TImprimable& TRapport::AjouterImprimable(std::unique_ptr<TImprimable> AImprimable) {
    // The printable reaches its report through this pointer; the report owns it in return.
    AImprimable->FRapport = this;
    return *FImprimables.emplace_back(std::move(AImprimable));
}

void TRapport::AjouterSourceImprimable(std::unique_ptr<TSourceImprimable> ASource) {
    FSources.push_back(std::move(ASource));
}

void TRapport::ViderSourcesImprimable() {
    FSources.clear();
}

void TRapport::SetCibleRapport(TCibleRapport* ACible, TypeCibleRapport AType) {
    // Must come before the change of target: it also empties the document list of the old one.
    LibererPages();
    FCible = ACible;
    FTypeCible = AType;
}

TCibleRapport& TRapport::Cible() const {
    if (!FCible)
        ErreurAccesNul();
    return *FCible;
}

void TRapport::SetRepartiteurBloc(std::unique_ptr<TRepartiteurBloc> ARepartiteur) {
    FRepartiteur = std::move(ARepartiteur);
}

bool TRapport::Lancer() {
    // Without a target nothing is launched and the answer is false.
    return FCible && FCible->Lancer();
}

void TRapport::SetRangePage(Integer APremierePage, Integer ADernierePage) {
    Cible().ListeDocuments.SetPremierePage(APremierePage);
    Cible().ListeDocuments.SetDernierePage(ADernierePage);
}

void TRapport::LancerApercu() {
    // Stays true after a success, until LibererApercu; a failure puts it back before the exception
    // goes on.
    FEstApercu = true;  // printables may ask
    try {
        GenererPages();
    } catch (...) {
        FEstApercu = false;
        throw;
    }
}

void TRapport::LibererApercu() {
    FEstApercu = false;
    LibererPages();
}

// What is left blank is no page: a report without any has printed nothing.
void TRapport::GenererPages() {
    LibererPages();
    // The target is set up before the first page asks it for its paper.
    Cible().ConfigurerCible();
    try {
        // A report without sources still runs its printables once, with a null source.
        if (FSources.empty())
            ImprimerSource(nullptr);
        for (const auto& source : FSources)
            ImprimerSource(source.get());
        if (FFeuilles.empty())
            throw EExceptionImpressionAucuneDonnee();
        // The last page is still open here: a page gets its header and footer when the next one
        // begins, and this one has no next.
        TerminerPage();
        // Numbers need the final count of each document and painters that are still active, so
        // this stands after the last page and before ValiderGenerationPage, which ends them.
        NumeroterPages();
        ValiderGenerationPage();
    } catch (...) {
        // A failure or an interruption leaves no half-made report behind.
        LibererPages();
        throw;
    }
}

void TRapport::LibererPages() {
    FFeuilles.clear();
    ReservationRectsNumeroPage.Vider();
    // No page is open and no block is taken, even if an exception left in the middle of one.
    FPageOuverte = FBlocEstReserve = false;
    if (FCible)
        FCible->ListeDocuments.Clear();
}

void TRapport::ImprimerSource(const TSourceImprimable* ASource) {
    for (const auto& imprimable : FImprimables) {
        imprimable->FSource = ASource;
        // Runs on every way out of this turn, exceptions included. Terminer comes first and so
        // still sees the source.
        Finalement terminer([&] {
            imprimable->Terminer();
            imprimable->FSource = nullptr;
        });
        // Without a source each printable begins a page of its own. With one, only the first
        // printable does so, and only if the source demands it; the others may go on below what is
        // already there.
        bool sautDePage = !ASource || (ASource->SautPageForcer && imprimable == FImprimables.front());
        bool abandon = false;
        try {
            InitProgression(0);
            imprimable->Vider();
            // The order of the tests matters: the orientation is read from the last sheet only
            // once a page is known to be open.
            if (sautDePage || !FPageOuverte || FPagePleine ||
                FFeuilles.back()->Page.Orientation != imprimable->GetOrientationCourante())
                NouvellePage(*imprimable);
            ImprimerPieces(*imprimable);
        } catch (const EAbortImpressionSource&) {
            abandon = true;
            // The abort may have come while a block was held; the next GetBloc would refuse to
            // give one.
            FBlocEstReserve = false;
        }
        // Done after an abort too, so that what was already written keeps its page. The remaining
        // printables of this source are then skipped.
        QuitterPage(*imprimable);
        if (abandon)
            return;
    }
}

// Notes have pages of their own: they begin on a blank one, and what follows them goes on the next.
void TRapport::ImprimerPieces(TImprimable& AImprimable) {
    bool renvois = false;
    // A new page may be claimed by pending notes, so the question is asked again after each turn.
    auto tournerLaPage = [&] {
        NouvellePage(AImprimable);
        renvois = AImprimable.RenvoisAImprimer();
    };
    while (AImprimable.ResteAImprimer()) {
        // Once the pieces are used up only notes are left, and these want a blank page.
        if (FPagePleine || (AImprimable.EstEpuise() && !FPageVierge))
            tournerLaPage();
        renvois |= AImprimable.EstEpuise();

        const TGouttieres& gouttieres = AImprimable.Options.GouttieresBlocs;
        auto [taille, options] = AImprimable.DemanderBloc(FPageVierge, renvois);
        // A piece to be ignored is passed over before any block is taken, so it leaves no gap.
        if (!renvois && options.Contient(obIgnorer)) {
            AImprimable.Avancer();
            continue;
        }
        TBlocImpression* bloc = GetBloc(gouttieres, taille, options.Contient(obAGauche));
        // On a page that has something already, the piece moves to the next one if there is no
        // room, if it demands a break, or if its minimum height exceeds the height it asked for;
        // this last test applies only when obHauteurMinimale is its sole option. Avancer hasn't
        // been called, so the same piece is asked for again. On a blank page none of this applies,
        // or an oversized piece would turn pages forever.
        if (!FPageVierge &&
            (!bloc || options.Contient(obSautDePage) ||
             (options == TypeOptionsBloc{obHauteurMinimale} && AImprimable.HauteurMinimale(*bloc) > taille.height()))) {
            FBlocEstReserve = false;
            tournerLaPage();
            continue;
        }
        // Too big even for a blank page: it gets the whole zone, which fits since nothing has been
        // placed yet.
        if (!bloc)
            bloc = GetBloc(gouttieres, DecoupageRegulierDeLaPage(1, 1, gouttieres), false);

        // Set for each block, as the painter is shared and may still have another font.
        bloc->Canvas().setFont(AImprimable.Options.Police.Creer());
        if (renvois) {
            AImprimable.ImprimerRenvois(*bloc, !AImprimable.Options.EstRenvoisParBloc);
            // Nothing may follow notes on their page: the next round of the loop turns it.
            FPagePleine = true;
        }
        bool ecrit = renvois || ImprimerPiece(AImprimable);
        // The next row may start where the writing really ended, unless the piece insists on the
        // size it asked for.
        if (ecrit && !options.Contient(obTailleFixe))
            FPlacement.Adapter(bloc->PremierPixelYLibre());
        // A block in which nothing was written gives its place back.
        ReleaseBloc(!ecrit);
    }
}

bool TRapport::ImprimerPiece(TImprimable& AImprimable) {
    bool ecrit = false;
    try {
        ecrit = AImprimable.Imprimer(FBloc, FPageVierge);
    } catch (const EExceptionImpressionErreur&) {
        // Told already: the next piece may do better.
    }
    // Also after a failed piece, which would otherwise be tried again without end. An abort or an
    // interruption isn't caught here and leaves before this.
    AImprimable.Avancer();
    return ecrit;
}

// A blank page goes. The others belong to the document of the first printable that leaves them.
void TRapport::QuitterPage(const TImprimable& AImprimable) {
    if (!FPageOuverte)
        return;
    // Recorded but left open, so that the next printable may go on below.
    if (!FPageVierge)
        return EnregistrerPage(AImprimable);
    // Before the sheet goes: the number of the last page is the count of sheets, and afterwards it
    // would name the page before.
    ReservationRectsNumeroPage.RetirerPage(NumeroDernierePage());
    FFeuilles.pop_back();
    FPageOuverte = false;
}

void TRapport::NouvellePage(TImprimable& AImprimable) {
    if (FPageOuverte) {
        // The page must be in a document first, because TerminerPage asks for its rank there.
        EnregistrerPage(AImprimable);
        TerminerPage();
    }
    Progresser(0);
    TPrinterOrientation orientation = AImprimable.GetOrientationCourante();
    TypePapier papier = Cible().Papier(orientation);
    QSize grille = GrilleMassicotage(orientation);
    FZones = THabillagePage::CalculerZones(Options, papier, grille);
    // Printables and drawing code can read here the heights that this page really has, in pixels.
    Options.TaillesEnteteEtPied = {{impPixel}, Double(FZones.EnTete.height()), Double(FZones.Pied.height())};

    // Each sheet is allocated on its own: its painter keeps the address of the picture, which must
    // not move when the list grows.
    TypeFeuille& feuille = *FFeuilles.emplace_back(std::make_unique<TypeFeuille>());
    feuille.Page.Taille = papier.Taille;
    feuille.Page.Orientation = orientation;
    feuille.Canevas.begin(&feuille.Page.Dessin);
    feuille.Canevas.setPen(QPen(Qt::black, 0));  // wider than 0, the preview would lose it
    // The origin becomes the corner of the printable area. With several copies the shift is left
    // to Massicoter, which places each of them.
    if (grille == QSize(1, 1))
        feuille.Canevas.translate(papier.NonImprimable.left(), papier.NonImprimable.top());
    FPageOuverte = FPageVierge = true;
    FPagePleine = false;

    FZonePage = FZones.Contenu;
    FBloc.Reset(feuille.Canevas, FZonePage);
    // The header draws in the shared block, so a call to GetBloc meanwhile is refused.
    FBlocEstReserve = true;
    AImprimable.ImprimerEnTetePage(FBloc, FZonePage);
    FBlocEstReserve = false;
    // Nothing is left below the header, and no piece could ever be placed.
    if (FZonePage.isEmpty())
        throw EExceptionImpressionZoneInsuffisante();
    // Blocks are laid out only in what the header has left.
    FPlacement.Commencer(FZonePage);
}

void TRapport::EnregistrerPage(const TImprimable& AImprimable) {
    TListeDocuments& documents = Cible().ListeDocuments;
    Integer numero = NumeroDernierePage();
    // Only the first call for a page counts. A page shared by several printables therefore stays
    // in the document of the first one.
    if (!documents.DocumentUnique().Pages.Contains(numero))
        documents.AjouterPage(AImprimable.NouveauDocument(numero), numero, AImprimable.CleTriDocument(numero));
}

void TRapport::TerminerPage() {
    // Lowers the flag as it reads it, so a second call for the same page draws nothing.
    if (!std::exchange(FPageOuverte, false))
        return;
    Integer rang = Cible().ListeDocuments.RangPage(NumeroDernierePage(), Cible().Options().UnDocumentParRessource);
    THabillagePage::Dessiner(CanevasCourant(), Options, FZones, rang);
}

void TRapport::NumeroterPages() {
    const TReservationRectsNumeroPage& reservations = ReservationRectsNumeroPage;
    for (const TDocument& document : Cible().ListeDocuments.Items()) {
        // Ranks start again in each document: if one holds pages 4, 5 and 6, sheet 5 is shown as 2
        // of 3.
        Integer nombre = document.Pages.Count(), rang = 0;
        for (Integer numero : document.Pages) {
            Progresser(0);
            ++rang;
            QRect rect = reservations.GetRectPageNumero(numero);
            // No number where no place was reserved, nor in a document of one page unless the
            // reservations ask for it.
            if (rect.isEmpty() || (nombre == 1 && !reservations.AvecPageDeDocumentUnique))
                continue;
            QPainter& canevas = FFeuilles[std::size_t(numero) - 1]->Canevas;
            // The last block may have left a clipping that would hide the number.
            canevas.setClipping(false);
            canevas.setPen(QPen(Qt::black, 0));
            canevas.setFont(reservations.Police.Creer(reservations.Style));
            if (Options.DebugTrace)
                TTraceDebug::TraceZone(canevas, rect, u"debug no page", Qt::darkGreen);
            TDessinImp::EcrireTexteAjuste(canevas, rect, reservations.Texte(rang, nombre), 1,
                                          {.Horizontale = reservations.Alignment, .Verticale = taCenter});
        }
    }
}

void TRapport::ValiderGenerationPage() {
    for (const auto& feuille : FFeuilles) {
        Progresser(0);
        // The painter must end before the picture is replayed, here into the cells or later by a
        // target.
        feuille->Canevas.end();
        if (QSize grille = GrilleMassicotage(feuille->Page.Orientation); grille != QSize(1, 1))
            Massicoter(feuille->Page, grille);
    }
}

QSize TRapport::GrilleMassicotage(TPrinterOrientation AOrientation) const {
    return FRepartiteur->RepartirBlocs(Options.NbRepetitionsPourMassicotage, AOrientation);
}

// What has been drawn once becomes a copy in every cell.
void TRapport::Massicoter(TypePageApercu& APage, const QSize& AGrille) const {
    QMargins bords = Cible().Papier(APage.Orientation).NonImprimable;
    // Only the printable part is divided. With a width of 1001 and 2 columns, a cell is 1001 / 2 =
    // 500 wide, and the copies start at 0 and 500 from its left edge.
    QRect imprimable = QRect(QPoint(), APage.Taille).marginsRemoved(bords);
    QPicture feuille;
    QPainter canevas(&feuille);
    for (Integer ligne = 0; ligne < AGrille.height(); ++ligne) {
        for (Integer colonne = 0; colonne < AGrille.width(); ++colonne)
            canevas.drawPicture(imprimable.x() + colonne * (imprimable.width() / AGrille.width()),
                                imprimable.y() + ligne * (imprimable.height() / AGrille.height()), APage.Dessin);
    }
    // The new picture is complete only now, and may replace the one it was made from.
    canevas.end();
    APage.Dessin = feuille;
}

Integer TRapport::NumeroDernierePage() const {
    // Page numbers start at 1, so the last one is the count of sheets, and 0 means none.
    return Integer(FFeuilles.size());
}

const TypePageApercu* TRapport::PageApercu(Integer ANumero) const {
    if (ANumero < 1 || ANumero > NumeroDernierePage())
        return nullptr;
    const TypeFeuille& feuille = *FFeuilles[std::size_t(ANumero) - 1];
    // A page whose painter is still active isn't finished, and is treated as missing.
    return feuille.Canevas.isActive() ? nullptr : &feuille.Page;
}

const TypePageApercu* TRapport::PageApercuParOrdre(Integer AOrdre) const {
    // Counts through the documents in their order. With documents of 3 and 2 pages, order 4 passes
    // the first, becomes 1 and gives the first page of the second. An order below 1 or beyond the
    // end gives null.
    Integer ordre = AOrdre;
    for (const TDocument& document : Cible().ListeDocuments.Items()) {
        if (ordre >= 1 && ordre <= document.Pages.Count())
            return PageApercu(document.Pages[ordre - 1]);
        ordre -= document.Pages.Count();
    }
    return nullptr;
}

void TRapport::AffecterPageDansStreamImage(Integer ANumeroPage, QIODevice& AFlux) const {
    const TypePageApercu* page = PageApercu(ANumeroPage);
    if (!page)
        return;
    QImage image(TConvertisseurUnitesImp::PixelsEnPixelsEcran(page->Taille.width()),
                 TConvertisseurUnitesImp::PixelsEnPixelsEcran(page->Taille.height()), QImage::Format_RGB32);
    // A new QImage has undefined contents, and the drawing doesn't cover all of it.
    image.fill(Qt::white);
    QPainter peintre(&image);
    page->Rejouer(peintre, image.rect());
    peintre.end();
    image.save(&AFlux, "PNG");
}

QPainter& TRapport::CanevasCourant() const {
    if (FFeuilles.empty())
        ErreurAccesNul();
    return FFeuilles.back()->Canevas;
}

QSize TRapport::TailleLibrePage() const {
    // The full width of the zone, and the height from below the lowest block to the bottom of the
    // zone.
    return {FZonePage.width(), FZonePage.y() + FZonePage.height() - FPlacement.PosLigneLibreY()};
}

QSize TRapport::DecoupageRegulierDeLaPage(Integer ANbBlocsX, Integer ANbBlocsY, const TGouttieres& AGouttieres) const {
    return DecoupageRegulier(ANbBlocsX, ANbBlocsY, FZonePage.size(), AGouttieres);
}

QSize TRapport::DecoupageRegulier(Integer ANbBlocsX, Integer ANbBlocsY, const QSize& ATaille,
                                  const TGouttieres& AGouttieres) {
    // Refused before the division below, which a count of 0 would break.
    if (ANbBlocsX <= 0 || ANbBlocsY <= 0)
        ErreurArgument();
    QSize gouttieres = AGouttieres.EnPixels();
    // Gutters stand only between blocks. For 3 columns in 1000 pixels with a gutter of 10: (1000 -
    // 20) / 3 = 326, and the 2 pixels left over stay unused.
    return {(ATaille.width() - gouttieres.width() * (ANbBlocsX - 1)) / ANbBlocsX,
            (ATaille.height() - gouttieres.height() * (ANbBlocsY - 1)) / ANbBlocsY};
}

void TRapport::EffacerPageComplete() {
    const TypePageApercu& page = FFeuilles.back()->Page;
    QMargins bords = Cible().Papier(page.Orientation).NonImprimable;
    QSize grille = GrilleMassicotage(page.Orientation);
    QRect feuille =
        grille == QSize(1, 1)
            ? QRect(QPoint(-bords.left(), -bords.top()), page.Taille)
            : QRect(QPoint(), QSize(page.Taille.width() / grille.width(), page.Taille.height() / grille.height()));
    TDessinImp::PeindreRect(CanevasCourant(), feuille, Qt::white);
}

TBlocImpression* TRapport::GetBloc(const TGouttieres& AGouttieres, const QSize& ATaille, bool AForceAGauche) {
    // There is one block object for all: a second request before ReleaseBloc would move it under
    // the first user.
    if (FBlocEstReserve)
        throw EExceptionImpression(RS_BlocVerrouille);
    if (!FPageOuverte)
        return nullptr;
    std::optional<QRect> place = FPlacement.Placer(ATaille, AGouttieres.EnPixels(), AForceAGauche);
    if (!place)
        return nullptr;
    // The clipping of an earlier block must not cut this one.
    CanevasCourant().setClipping(false);
    FBloc.Reset(CanevasCourant(), *place);
    FBlocEstReserve = true;
    return &FBloc;
}

// An unwritten block also leaves the page blank, if it was; QuitterPage relies on this to drop a
// page that received nothing.
void TRapport::ReleaseBloc(bool AEstResteVierge) {
    FBlocEstReserve = false;
    if (AEstResteVierge)
        FPlacement.Reprendre();
    else
        FPageVierge = false;
}

// In tenths of a millimetre, from the last sheet, or from the target's paper as long as there is
// none.
QSize TRapport::TaillePapier() const {
    QSize taille = FFeuilles.empty() ? Cible().Papier(Options.Orientation).Taille : FFeuilles.back()->Page.Taille;
    return {Integer(TConvertisseurUnitesImp::PixelsEnMillimetres(taille.width())),
            Integer(TConvertisseurUnitesImp::PixelsEnMillimetres(taille.height()))};
}

bool TRapport::EstFormatA4() const {
    // Up to 10 mm of difference is accepted on each side. Letter paper, 2159 by 2794, fails by its
    // height, 176 off; so does A4 turned on its side.
    QSize ecart = TaillePapier() - QSize(2100, 2970);
    return std::abs(ecart.width()) <= 100 && std::abs(ecart.height()) <= 100;
}

bool TRapport::EstFormatEnveloppeAutorise() const {
    return FCible && (FTypeCible == impCibleImprimante || FTypeCible == impCiblePDF) &&
           OrientationCourante() == poPortrait && EstFormatA4();
}

TPrinterOrientation TRapport::OrientationCourante() const {
    return FFeuilles.empty() ? Options.Orientation : FFeuilles.back()->Page.Orientation;
}

void TRapport::InitProgression(Integer AMax) {
    if (!Progression)
        return;
    Progression->SetValeurMin(0);
    Progression->SetValeur(0);
    Progression->SetValeurMax(AMax);
}

// The server has half of the time, as in a wait: nobody closes the planning that is being printed.
void TRapport::Progresser(Integer AVariation) {
    if (!Progression)
        return;
    TBoucle& boucle = TBoucle::Principale();
    // The place where a run is stopped: Progresser(0) is called just for this check and for the
    // turn given to the loop. The exception makes GenererPages discard the pages.
    if (Progression->EstInterrompue() || boucle.EstTerminee())
        throw EExceptionImpressionInterruption();
    Progression->Progresser(AVariation);
    // No turn is given inside a nested loop, nor within PartMs of the last one.
    if (boucle.EstImbriquee() || TicsMillisecondes() < FDernierTour + PartMs)
        return;
    boucle.AttendreQue([&] { return boucle.EstVide(); }, PartMs);
    // Taken after the wait, so that the report gets its full share before the next turn.
    FDernierTour = TicsMillisecondes();
}

void TRapport::TitreInfoProgression(const Chaine& ATitre) {
    if (Progression)
        Progression->SetTitre(ATitre);
}

void TRapport::TextInfoProgression(const Chaine& ATexte) {
    if (Progression)
        Progression->SetTexteInfoProgression(ATexte);
}

void TRapport::AfficherProgression() {
    if (Progression)
        Progression->Afficher();
}

void TRapport::MasquerProgression() {
    if (Progression)
        Progression->Masquer();
}

void TRapport::LireOptions(const TProprietes& AProprietes) {
    auto lire = [&](const Chaine& AChemin, auto& AOptions) {
        // A copy of its own, because Lier takes a tree that it may change.
        TProprietes options = AProprietes.GetAvecException(AChemin).En<TProprietes>();
        AOptions.Lier(options, sLire);
    };
    lire(u"OptionsRapport", Options);
    // Printables are matched by position, counted from 1: they must have been added in the same
    // order as when the options were written.
    for (std::size_t i = 0; i < FImprimables.size(); ++i)
        lire(Formater(u"Imprimable%d.OptionsImprimable", i + 1), FImprimables[i]->Options);
}

void TRapport::EcrireOptions(TProprietes& AProprietes) {
    auto ecrire = [&](const Chaine& AChemin, auto& AOptions) {
        TProprietes options;
        AOptions.Lier(options, sEcrire);
        AProprietes.Ajouter(AChemin, options);
    };
    // The paths must stay the same as in LireOptions.
    ecrire(u"OptionsRapport", Options);
    for (std::size_t i = 0; i < FImprimables.size(); ++i)
        ecrire(Formater(u"Imprimable%d.OptionsImprimable", i + 1), FImprimables[i]->Options);
}
