/*
 * Shows the laid out pages of a report one at a time, beside a column of miniatures, and starts
 * the output. The page and zoom on show are FPageCourante and FZoom: buttons, keys, wheel and
 * number boxes change them through AllerA and Zoomer, which bring them into range and call
 * Afficher. Afficher then writes both back to the controls with their signals blocked. The pages
 * must exist before the window is built, since their count sets up the controls.
 */
#include "printing/windows/FicheApercuImp.h"

#include <QCache>
#include <QScrollBar>
#include <QShortcut>
#include <QSignalBlocker>
#include <QStyledItemDelegate>
#include <QWheelEvent>

#include "foundation/objects/Finalement.h"
#include "gui/Image.h"
#include "printing/ExceptionsImpression.h"
#include "printing/windows/FicheApercuImpConfiguration.h"

TEXTE_TRADUISIBLE(FicheApercuImp, AvantImpression, u"Aperçu avant impression");
TEXTE_TRADUISIBLE(FicheApercuImp, AvantGeneration, u"Aperçu avant génération");
TEXTE_TRADUISIBLE(FicheApercuImp, ZoomPlus, u"Zoom +");
TEXTE_TRADUISIBLE(FicheApercuImp, ZoomMoins, u"Zoom -");
TEXTE_TRADUISIBLE(FicheApercuImp, Ajuster, u"Ajuster");
TEXTE_TRADUISIBLE(FicheApercuImp, AjusterLargeur, u"Ajuster sur la largeur");
TEXTE_TRADUISIBLE(FicheApercuImp, TailleReelle, u"Taille réelle");
TEXTE_TRADUISIBLE(FicheApercuImp, PremierePage, u"Première page");
TEXTE_TRADUISIBLE(FicheApercuImp, PagePrecedente, u"Page précédente");
TEXTE_TRADUISIBLE(FicheApercuImp, PageSuivante, u"Page suivante");
TEXTE_TRADUISIBLE(FicheApercuImp, DernierePage, u"Dernière page");
TEXTE_TRADUISIBLE(FicheApercuImp, Configurer, u"Configurer");
// The space at the end belongs to it: this is the prefix of the number in EditPage.
TEXTE_TRADUISIBLE(FicheApercuImp, Page, u"Page ");
TEXTE_TRADUISIBLE(FicheApercuImp, PageSur, u"Page %d sur %d");
TEXTE_TRADUISIBLE(FicheApercuImp, Imprimer, u"&Imprimer");
TEXTE_TRADUISIBLE(FicheApercuImp, ImprimerMailer, u"&Imprimer/Mailer");
TEXTE_TRADUISIBLE(FicheApercuImp, Generer, u"&Générer");
TEXTE_TRADUISIBLE(FicheApercuImp, Fermer, u"&Fermer");

namespace {

constexpr int Bord = 10;  // around the paper
constexpr int LargeurMiniature = 167;
constexpr int MiniaturesGardees = 200;

// The paper white, whatever the desktop's colours.
void DessinerFeuille(QPainter& APeintre, const QRect& AFeuille, const TypePageApercu& APage) {
    APeintre.setRenderHint(QPainter::Antialiasing);
    APeintre.fillRect(AFeuille, Qt::white);
    APage.Rejouer(APeintre, AFeuille);
}

// A page in small, under its number. Those seen last are kept.
class TMiniature : public QStyledItemDelegate {
public:
    TMiniature(const TRapport& ARapport, QObject* AParent) : QStyledItemDelegate(AParent), FRapport(ARapport) {}

    QSize sizeHint(const QStyleOptionViewItem&, const QModelIndex&) const override {
        return {LargeurMiniature, LargeurMiniature};
    }

    void paint(QPainter* APeintre, const QStyleOptionViewItem& AOption, const QModelIndex& AIndex) const override {
        int ligne = AOption.fontMetrics.height();
        // The number has a strip one line of text high at the top; the picture gets the rest, less
        // a margin of 5.
        QRect place = AOption.rect.adjusted(5, ligne, -5, -5);
        if (const QPixmap* feuille = Feuille(AIndex.row() + 1, place.size(), APeintre->device()->devicePixelRatioF())) {
            // The picture holds physical pixels, while the painter counts in logical ones: at a
            // ratio of 2, a page of 100 by 140 is kept as 200 by 280 and still placed as 100 by
            // 140.
            QRect cadre(QPoint(), feuille->deviceIndependentSize().toSize());
            cadre.moveCenter(place.center());
            APeintre->drawPixmap(cadre.topLeft(), *feuille);
        }
        bool courante = AOption.state & QStyle::State_Selected;
        QString numero = QString::number(AIndex.row() + 1);
        QRect cadre(AOption.rect.left() + 2, AOption.rect.top(), AOption.fontMetrics.horizontalAdvance(numero) + 4,
                    ligne);
        APeintre->fillRect(cadre, AOption.palette.brush(courante ? QPalette::Highlight : QPalette::AlternateBase));
        APeintre->setPen(AOption.palette.color(courante ? QPalette::HighlightedText : QPalette::Text));
        APeintre->drawText(cadre, Qt::AlignCenter, numero);
    }

private:
    const QPixmap* Feuille(Integer ANumero, const QSize& APlace, qreal AFinesse) const {
        const TypePageApercu* page = FRapport.PageApercu(ANumero);
        // The page is looked up before the cache, so that a miniature shows its number alone while
        // the report has no pages, even if a picture of it is kept.
        if (!page || FFeuilles.contains(ANumero))
            return page ? FFeuilles.object(ANumero) : nullptr;
        QSize taille = page->Taille.scaled(APlace, Qt::KeepAspectRatio);
        auto* feuille = new QPixmap(taille * AFinesse);
        feuille->setDevicePixelRatio(AFinesse);
        QPainter peintre(feuille);
        DessinerFeuille(peintre, QRect(QPoint(), taille), *page);
        // The cache owns the picture from here on. A later insertion may delete it, so the caller
        // has to use the pointer at once and not keep it.
        FFeuilles.insert(ANumero, feuille);
        return feuille;
    }

    const TRapport& FRapport;
    // Each picture goes in at the default cost of 1, so the limit counts pictures and not bytes.
    // It is mutable because paint, which fills it, is const.
    mutable QCache<Integer, QPixmap> FFeuilles{MiniaturesGardees};
};

}  // namespace

void TImagePage::Montrer(Integer ANumero, Integer AZoom) {
    FNumero = ANumero;
    if (const TypePageApercu* page = FRapport.PageApercu(ANumero)) {
        // Multiplied before divided, to lose less in whole numbers. The widget is the paper plus
        // Bord on each side: a sheet of 400 by 600 on the screen makes it 420 by 620. Without a
        // page the old size stays.
        QSize taille(TConvertisseurUnitesImp::PixelsEnPixelsEcran(page->Taille.width() * AZoom / 100),
                     TConvertisseurUnitesImp::PixelsEnPixelsEcran(page->Taille.height() * AZoom / 100));
        resize(taille.grownBy({Bord, Bord, Bord, Bord}));
    }
    update();
}

void TImagePage::paintEvent(QPaintEvent*) {
    const TypePageApercu* page = FRapport.PageApercu(FNumero);
    if (!page)
        return;
    QPainter peintre(this);
    // Gets the paper back from the widget's size, so it must take off just the border that Montrer
    // added.
    QRect feuille = rect().adjusted(Bord, Bord, -Bord, -Bord);
    DessinerFeuille(peintre, feuille, *page);
    if (FRapport.Options.DebugTrace) {
        peintre.setPen(Qt::lightGray);
        peintre.drawRect(rect().adjusted(0, 0, -1, -1));
        peintre.setPen(Qt::black);
        peintre.drawRect(feuille);
    }
}

TFicheApercuImp::TFicheApercuImp(TRapport& ARapport, TypeCibleRapport ATypeCible, QWidget* AProprietaire)
    : TFiche(u"TFicheApercuImp",
             ATypeCible == impCibleImprimante || ATypeCible == impCibleMail ? RS_AvantImpression : RS_AvantGeneration,
             AProprietaire),
      FRapport(ARapport),
      FTypeCible(ATypeCible),
      FOrientation(ARapport.Options.Orientation),
      FDernierePageImp(ARapport.NumeroDernierePage()),
      Image1(ARapport) {
    EntreeAppuie = false;  // it ends the typing of a number
    NOMMER(BoutonZoomAjuste);
    NOMMER(BoutonZoom100);
    NOMMER(BoutonZoomLargeur);
    NOMMER(BoutonZoomMoins);
    NOMMER(BoutonZoomPlus);
    NOMMER(BoutonPremierePage);
    NOMMER(BoutonPagePrec);
    NOMMER(BoutonPageSuiv);
    NOMMER(BoutonDernierePage);
    NOMMER(EditZoom);
    NOMMER(EditPage);
    NOMMER(ListeMiniatures);
    NOMMER(ScrollBox1);
    NOMMER(Image1);
    NOMMER(PanelZoom);
    NOMMER(PanelPage);
    NOMMER(BoutonImprimer);
    NOMMER(BoutonFermer);
    NOMMER(BoutonOutilImpression);
    Disposer();
    // Connected after Disposer, whose settings raise signals too: the range of EditPage moves its
    // value from 0 to 1, and checking a button toggles it. Neither should reach AllerA or Ajuster
    // while the window is being built.
    Reagir();
    Dimensionner();
    Afficher();
}

// Controls have events to tell of while they are destroyed, one after the other.
TFicheApercuImp::~TFicheApercuImp() {
    for (QObject* ecoute : Ecoutes())
        ecoute->removeEventFilter(this);
}

void TFicheApercuImp::Disposer() {
    MettreImage(BoutonZoomAjuste, "zoom-fit-best", RS_Ajuster);
    MettreImage(BoutonZoom100, "zoom-original", RS_TailleReelle);
    MettreImage(BoutonZoomLargeur, "zoom-fit-width", RS_AjusterLargeur);
    MettreImage(BoutonZoomMoins, "zoom-out", RS_ZoomMoins);
    MettreImage(BoutonZoomPlus, "zoom-in", RS_ZoomPlus);
    MettreImage(BoutonPremierePage, "go-first", RS_PremierePage);
    MettreImage(BoutonPagePrec, "go-previous", RS_PagePrecedente);
    MettreImage(BoutonPageSuiv, "go-next", RS_PageSuivante);
    MettreImage(BoutonDernierePage, "go-last", RS_DernierePage);
    MettreImage(BoutonOutilImpression, "document-properties", RS_Configurer);
    // Grouped, so that pressing one releases the others and Ajuster can read the chosen fit from
    // the button that is down.
    for (QToolButton* bouton : {&BoutonZoomAjuste, &BoutonZoom100, &BoutonZoomLargeur}) {
        bouton->setCheckable(true);
        FAjustements.addButton(bouton);
    }
    BoutonZoomAjuste.setChecked(true);
    EditZoom.setRange(ZoomMin, ZoomMax);
    EditZoom.setSingleStep(PasZoom);
    EditZoom.setSuffix("%");
    EditPage.setRange(1, FRapport.NumeroDernierePage());
    EditPage.setPrefix(EnQt(RS_Page));
    FReste.setSizePolicy(QSizePolicy::Expanding, QSizePolicy::Ignored);

    // A view doesn't own its delegate, so the list is given as its parent, which deletes it.
    ListeMiniatures.setItemDelegate(new TMiniature(FRapport, &ListeMiniatures));
    // Lets the view measure one item for all of them, which matters in a long report.
    ListeMiniatures.setUniformItemSizes(true);
    ListeMiniatures.setVerticalScrollMode(QAbstractItemView::ScrollPerPixel);
    ListeMiniatures.setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    // Room for a miniature, the vertical scroll bar and both frames, so that nothing is cut off
    // where the horizontal bar is switched off.
    ListeMiniatures.setFixedWidth(LargeurMiniature + ListeMiniatures.verticalScrollBar()->sizeHint().width() +
                                  2 * ListeMiniatures.frameWidth());
    // The items stay empty, as the delegate draws from the row alone: row 0 is page 1. Each one
    // adds itself to the list, which owns it.
    for (Integer numero = 1; numero <= FRapport.NumeroDernierePage(); ++numero)
        new QListWidgetItem(&ListeMiniatures);
    ListeMiniatures.viewport()->setBackgroundRole(QPalette::AlternateBase);
    ScrollBox1.setWidget(&Image1);
    ScrollBox1.setAlignment(Qt::AlignCenter);
    ScrollBox1.setBackgroundRole(QPalette::AlternateBase);
    ScrollBox1.setSizePolicy(QSizePolicy::Expanding, QSizePolicy::Expanding);

    bool imprimante = FTypeCible == impCibleImprimante;
    BoutonImprimer.setText(EnQt(imprimante                   ? RS_Imprimer
                                : FTypeCible == impCibleMail ? RS_ImprimerMailer
                                                             : RS_Generer));
    BoutonFermer.setText(EnQt(RS_Fermer));
    BoutonImprimer.setDisabled(FRapport.Options.InterdireSortie);
    BoutonOutilImpression.setDisabled(FRapport.Options.InterdireSortie);
    // ChoisirPages counts on this button being shown for a printer alone. The target itself is
    // asked only in that case.
    BoutonOutilImpression.setVisible(imprimante && !FRapport.CibleRapport()->Options().UnDocumentParRessource);

    Ligne({&BoutonZoomAjuste, &BoutonZoom100, &BoutonZoomLargeur, &BoutonZoomMoins, &EditZoom, &BoutonZoomPlus,
           &BoutonPremierePage, &BoutonPagePrec, &EditPage, &BoutonPageSuiv, &BoutonDernierePage, &FReste});
    Ligne({&ListeMiniatures, &ScrollBox1});
    Ligne({&PanelZoom, &PanelPage, &BoutonImprimer, &BoutonOutilImpression, &BoutonFermer});
    BoutonFermer.setFocus();
}

void TFicheApercuImp::Reagir() {
    // One that is down already is clicked again after another zoom. Assistive technology clicks none.
    connect(&FAjustements, &QButtonGroup::buttonClicked, this, &TFicheApercuImp::Ajuster);
    // A click on a button that was up raises both signals, and Ajuster runs twice with the same
    // result. The button that goes up is told of as well, hence the test.
    connect(&FAjustements, &QButtonGroup::idToggled, this, [this](int, bool AEnfonce) {
        if (AEnfonce)
            Ajuster();
    });
    connect(&BoutonZoomMoins, &QToolButton::clicked, this, &TFicheApercuImp::ZoomMoins);
    connect(&BoutonZoomPlus, &QToolButton::clicked, this, &TFicheApercuImp::ZoomPlus);
    connect(&EditZoom, &QSpinBox::valueChanged, this, &TFicheApercuImp::Zoomer);
    connect(&EditPage, &QSpinBox::valueChanged, this, &TFicheApercuImp::AllerA);
    // A list without a current row reports -1, which becomes page 0 here and page 1 in AllerA.
    connect(&ListeMiniatures, &QListWidget::currentRowChanged, this, [this](int ARang) { AllerA(ARang + 1); });

    // Neither looks at the ends of the report, since AllerA keeps the number in range. This also
    // holds for the keys, which have no disabled state as the buttons do.
    auto precedente = [this] { AllerA(FPageCourante - 1); };
    auto suivante = [this] { AllerA(FPageCourante + 1); };
    connect(&BoutonPremierePage, &QToolButton::clicked, this, [this] { AllerA(1); });
    connect(&BoutonPagePrec, &QToolButton::clicked, this, precedente);
    connect(&BoutonPageSuiv, &QToolButton::clicked, this, suivante);
    connect(&BoutonDernierePage, &QToolButton::clicked, this, [this] { AllerA(FRapport.NumeroDernierePage()); });
    for (Qt::Key touche : {Qt::Key_PageUp, Qt::Key_Left, Qt::Key_Up})
        new QShortcut(touche, this, precedente);
    for (Qt::Key touche : {Qt::Key_PageDown, Qt::Key_Right, Qt::Key_Down})
        new QShortcut(touche, this, suivante);

    for (QObject* ecoute : Ecoutes())
        ecoute->installEventFilter(this);

    connect(&BoutonFermer, &QPushButton::clicked, this, &QDialog::reject);
    SurClic(BoutonOutilImpression, [this] { ChoisirPages(); });
    SurClic(BoutonImprimer, [this] { Imprimer(); });
}

// As large as a page wants it, and the screen allows.
void TFicheApercuImp::Dimensionner() {
    // With this constraint the layout sets no more than a smallest size, and the user can enlarge
    // the window.
    FLignes.setSizeConstraint(QLayout::SetDefaultConstraint);
    setSizeGripEnabled(true);
    setWindowFlag(Qt::WindowMaximizeButtonHint);
    TypeRectangle ecran = GetEcran();
    // A share of the screen, up to a fixed size. With 1280 by 800, landscape gives 1088 by 680,
    // and upright gives 839 by 760.
    if (FOrientation == poLandscape)
        resize(std::min(ecran.Largeur() * 85 / 100, 1098), std::min(ecran.Hauteur() * 85 / 100, 739));
    else
        resize(std::min(ecran.Largeur() * 95 / 100, 839), std::min(ecran.Hauteur() * 95 / 100, 889));
}

std::vector<VueChaine> TFicheApercuImp::SousClesPosition() const {
    return {u"Print", FOrientation == poLandscape ? u"poLandscape" : u"poPortrait"};
}

void TFicheApercuImp::AllerA(Integer APage) {
    // The inner max keeps the upper bound from falling below the lower one, which std::clamp
    // doesn't allow: a report without pages gives page 1.
    FPageCourante = std::clamp(APage, 1, std::max(1, FRapport.NumeroDernierePage()));
    Afficher();
}

void TFicheApercuImp::Zoomer(Integer AZoom) {
    // Ajuster passes whatever its division yields, so the limits are applied here for it as well.
    FZoom = std::clamp(AZoom, ZoomMin, ZoomMax);
    Afficher();
}

// By the button that is down.
void TFicheApercuImp::Ajuster() {
    const TypePageApercu* page = FRapport.PageApercu(FPageCourante);
    if (!page || BoutonZoom100.isChecked())
        return Zoomer(100);
    // The size that the view would have without scroll bars, so that the result doesn't depend on
    // whether they are showing at the moment.
    QSize libre = ScrollBox1.maximumViewportSize() - QSize(2 * Bord, 2 * Bord);
    Integer largeur = TConvertisseurUnitesImp::PixelsEnPixelsEcran(page->Taille.width());
    Integer hauteur = TConvertisseurUnitesImp::PixelsEnPixelsEcran(page->Taille.height());
    // Say 800 by 600 are free, the page is 1000 by 1500 on the screen and a scroll bar is 15 wide.
    // By width the zoom is 785 * 100 / 1000 = 78, with the bar's place kept free for a page that
    // is then too high. For the whole page it is the smaller of 80 and 40. Rounding down keeps the
    // page from exceeding the room by a pixel.
    if (BoutonZoomLargeur.isChecked())
        Zoomer((libre.width() - ScrollBox1.verticalScrollBar()->sizeHint().width()) * 100 / largeur);
    else
        Zoomer(std::min(libre.width() * 100 / largeur, libre.height() * 100 / hauteur));
}

void TFicheApercuImp::Afficher() {
    Image1.Montrer(FPageCourante, FZoom);
    QSize vue = ScrollBox1.maximumViewportSize();
    // Compared after Montrer, which has just given the image its new size. The cursor offers
    // dragging only where part of the page lies outside the view.
    bool entiere = Image1.width() <= vue.width() && Image1.height() <= vue.height();
    Image1.setCursor(entiere ? Qt::ArrowCursor : Qt::SizeAllCursor);

    Integer derniere = FRapport.NumeroDernierePage();
    BoutonPremierePage.setEnabled(FPageCourante > 1);
    BoutonPagePrec.setEnabled(FPageCourante > 1);
    BoutonPageSuiv.setEnabled(FPageCourante < derniere);
    BoutonDernierePage.setEnabled(FPageCourante < derniere);
    BoutonZoomPlus.setEnabled(FZoom < 221);
    BoutonZoomMoins.setEnabled(FZoom > 39);
    PanelZoom.setText(QString("%1%").arg(FZoom));
    PanelPage.setText(EnQt(RS_PageSur.Formater(FPageCourante, derniere)));

    // Otherwise each value set here would come back through Zoomer or AllerA and call Afficher
    // again. The list still moves its highlight, because its selection model is another object and
    // isn't blocked. The blocks end with the function.
    QSignalBlocker sansZoom(EditZoom), sansPage(EditPage), sansMiniature(ListeMiniatures);
    EditZoom.setValue(FZoom);
    EditPage.setValue(FPageCourante);
    ListeMiniatures.setCurrentRow(FPageCourante - 1);
}

// True swallows an event, false lets it go on to the control.
bool TFicheApercuImp::eventFilter(QObject* AObjet, QEvent* AEvenement) {
    bool vue = AObjet == ScrollBox1.viewport();
    switch (AEvenement->type()) {
        case QEvent::Resize:
            // The viewport's own resizing doesn't count, as it also comes from scroll bars that
            // appear or go, which Ajuster can cause. A zoom typed by hand is given up here for the
            // fit whose button is still down.
            if (AObjet == &ScrollBox1)
                Ajuster();
            return false;
        case QEvent::Wheel:
            // The wheel is swallowed for every object listened to, so it doesn't scroll there. On
            // ScrollBox1 itself the turn isn't counted either.
            if (AObjet != &ScrollBox1)
                TournerMolette(AObjet, static_cast<QWheelEvent*>(AEvenement)->angleDelta().y());
            return true;
        case QEvent::MouseButtonPress:
            // Kept in screen coordinates, which don't shift when the page scrolls under the
            // pointer.
            if (vue)
                FPointGlissement = static_cast<QMouseEvent*>(AEvenement)->globalPosition().toPoint();
            return vue;
        case QEvent::MouseMove:
            if (vue && static_cast<QMouseEvent*>(AEvenement)->buttons())
                Glisser(static_cast<QMouseEvent*>(AEvenement)->globalPosition().toPoint());
            return vue;
        case QEvent::MouseButtonRelease:
            ScrollBox1.setFocus();
            return false;
        default:
            return false;
    }
}

// A touch pad tells of a notch in many small parts.
void TFicheApercuImp::TournerMolette(const QObject* AObjet, Integer AAngle) {
    // A notch is 120. Three parts of 50 add up to 150: one step is made and 30 wait for the next
    // part. Division and remainder both round towards zero, so -150 gives one step the other way
    // and leaves -30.
    FMolette += AAngle;
    Integer crans = FMolette / QWheelEvent::DefaultDeltasPerStep;
    FMolette %= QWheelEvent::DefaultDeltasPerStep;
    for (; crans != 0; crans -= crans > 0 ? 1 : -1) {
        // Turning forwards goes back a page over the miniatures, and makes the page smaller
        // elsewhere.
        if (AObjet == ListeMiniatures.viewport())
            AllerA(FPageCourante + (crans > 0 ? -1 : 1));
        else
            crans > 0 ? ZoomMoins() : ZoomPlus();
    }
}

void TFicheApercuImp::Glisser(const QPoint& APoint) {
    // The page follows the hand: a pointer that goes from 300 to 280 scrolls by +20, which moves
    // the page 20 to the left. The scroll bars stop at their ends by themselves.
    QPoint ecart = FPointGlissement - APoint;
    ScrollBox1.horizontalScrollBar()->setValue(ScrollBox1.horizontalScrollBar()->value() + ecart.x());
    ScrollBox1.verticalScrollBar()->setValue(ScrollBox1.verticalScrollBar()->value() + ecart.y());
    // The next move then counts from here and not from where the button was pressed.
    FPointGlissement = APoint;
}

void TFicheApercuImp::ChoisirPages() {
    // A reference, so that the number of copies set below reaches the target. The cast raises
    // std::bad_cast for options of another kind of target.
    auto& options = dynamic_cast<TOptionsCibleImprimante&>(FRapport.CibleRapport()->Options());
    TDocumentImprime document = {
        .NombrePage = FRapport.NumeroDernierePage(), .PageCourante = FPageCourante, .NombreCopie = options.NbCopies};
    TFicheApercuImpConfiguration(document, this).exec();
    // Taken over however the dialog was closed, so it must leave valid values in the document when
    // it is cancelled too. The range waits in these fields until Imprimer hands it to the report.
    FPremierePageImp = document.PremierePage;
    FDernierePageImp = document.DernierePage;
    options.NbCopies = document.NombreCopie;
}

// What goes to each person, or to the web, is laid out again for them.
void TFicheApercuImp::Imprimer() {
    // Declared outside the try, so that the progress is hidden on each way out, also when an
    // exception is thrown on.
    Finalement masquer([this] { FRapport.MasquerProgression(); });
    try {
        FRapport.AfficherProgression();
        if (FTypeCible == impCibleMail || FTypeCible == impCiblePublication)
            FRapport.LibererApercu();
        else
            FRapport.SetRangePage(FPremierePageImp, FDernierePageImp);
        if (FRapport.Lancer())
            accept();
        else if (!FRapport.PageApercu(1))
            FRapport.LancerApercu();
    } catch (const std::exception& exception) {
        // The window closes on any exception. One that Traiter doesn't take is thrown on with its
        // own type, once the window has been rejected.
        reject();
        if (!TExceptionImpression::Traiter(exception))
            throw;
    }
}
