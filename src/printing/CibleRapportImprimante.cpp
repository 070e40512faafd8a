/*
 * Prints a report as PDF jobs. FImprimante is never drawn on: it holds the printer and its
 * settings, from which OptionsTravail makes the options of a job. Settings travel both ways, from
 * the printer to the options in LireConfigurationCible and back in ConfigurerCible, and both
 * settle the paper against the formats listed for that printer. Lancer has the pages generated if
 * need be, ImprimerDocuments chooses and counts them, and ImprimerDocument hands each job to
 * FServeur.
 */
#include "printing/CibleRapportImprimante.h"

#include <QPrintEngine>
#include <QPrinterInfo>

#include "foundation/messages/I_MessageSimple.h"
#include "gui/TexteQt.h"
#include "platform/text/Texte.h"
#include "printing/ExceptionsImpression.h"
#include "printing/PDFOrvane.h"
#include "printing/Rapport.h"

TEXTE_TRADUISIBLE(CibleRapportImprimante, Impression, u"Impression en cours...");
TEXTE_TRADUISIBLE(CibleRapportImprimante, Attention, u"Attention !");
TEXTE_TRADUISIBLE(CibleRapportImprimante, Confirmation,
                  u"Vous avez lancé une impression de %d pages. Confirmez-vous cette impression ?");
TEXTE_TRADUISIBLE(CibleRapportImprimante, SansImprimante, u"Aucune imprimante n'est disponible.");
TEXTE_TRADUISIBLE(CibleRapportImprimante, Refus, u"L'imprimante \"%s\" a refusé l'impression : %s");

namespace {

// Both belong to the numbering of QPageSize::windowsId. Formats without a number below the second
// are counted from it upwards, so the two sorts can't collide.
constexpr SmallInt CodeA4 = 9, PremierCodeInhabituel = 256;

// What the user has chosen in the desktop's dialog beyond what a QPrinter tells: names and values by turns.
constexpr auto OptionsDuDialogue = QPrintEngine::PrintEnginePropertyKey(0xfe00);

QStringList ChoixDuDialogue(const QPrinter& AImprimante) {
    return AImprimante.printEngine()->property(OptionsDuDialogue).toStringList();
}

// One of these choices, whose values the options number from 1 on.
const QString CleQualite = QStringLiteral("cupsPrintQuality");
// The options hold the place in this list plus one, so another order would change what their
// numbers mean.
const QStringList Qualites = {"Draft", "Normal", "High"};

SmallInt LireQualite(const QPrinter& AImprimante) {
    QStringList choix = ChoixDuDialogue(AImprimante);
    qsizetype place = choix.indexOf(CleQualite);
    // "High" stands at 2 and gives 3. A value that isn't in the list gives -1 + 1, the same 0 as
    // no choice at all.
    return place < 0 ? 0 : SmallInt(Qualites.indexOf(choix.value(place + 1)) + 1);
}

void DemanderQualite(QPrinter& AImprimante, SmallInt AQualite) {
    // Also leaves alone a quality that the list doesn't know: it reads as 0, so a request for 0
    // changes nothing.
    if (AQualite == LireQualite(AImprimante))
        return;
    QStringList choix = ChoixDuDialogue(AImprimante);
    // Name and value go together; removing one alone would shift all the pairs behind it.
    if (qsizetype place = choix.indexOf(CleQualite); place >= 0)
        choix.remove(place, 2);
    if (AQualite >= 1 && AQualite <= Qualites.size())
        choix << CleQualite << Qualites[AQualite - 1];
    AImprimante.printEngine()->setProperty(OptionsDuDialogue, choix);
}

std::vector<std::pair<QByteArray, QByteArray>> OptionsTravail(const QPrinter& AImprimante) {
    std::vector<std::pair<QByteArray, QByteArray>> options;
    options.emplace_back("media", AImprimante.pageLayout().pageSize().key().toUtf8());
    // A single copy sends neither option, as there is nothing to collate.
    if (AImprimante.copyCount() > 1) {
        options.emplace_back("copies", QByteArray::number(AImprimante.copyCount()));
        options.emplace_back("Collate", AImprimante.collateCopies() ? "True" : "False");
    }
    if (AImprimante.colorMode() == QPrinter::GrayScale)
        options.emplace_back("print-color-mode", "monochrome");
    // Whatever is neither one-sided nor short-edge, automatic duplex included, goes out as
    // long-edge.
    options.emplace_back("sides", AImprimante.duplex() == QPrinter::DuplexNone        ? "one-sided"
                                  : AImprimante.duplex() == QPrinter::DuplexShortSide ? "two-sided-short-edge"
                                                                                      : "two-sided-long-edge");
    QStringList choix = ChoixDuDialogue(AImprimante);
    // Stops before a last name that has no value.
    for (qsizetype i = 0; i + 1 < choix.size(); i += 2)
        options.emplace_back(choix[i].toUtf8(), choix[i + 1].toUtf8());
    return options;
}

}  // namespace

TCibleRapportImprimante::TCibleRapportImprimante(TRapport& ARapport)
    : TCibleRapport(ARapport, std::make_unique<TOptionsCibleImprimante>()) {
    FImprimante.setFullPage(true);
    // Fills the list of formats and the options from the printer at once, so that they hold its
    // settings before any report begins.
    LireConfigurationCible();
}

void TCibleRapportImprimante::ConfigurerCible() {
    const TOptionsCibleImprimante& options = OptionsImprimante();
    // Comes before the search below: it replaces a code that this printer doesn't list, so the
    // search fails only when the list is empty, and the page size then stays as it is.
    ChoisirFormatPapier();
    FImprimante.setCopyCount(std::max(options.NbCopies, 1));
    FImprimante.setCollateCopies(options.CopiesTriees);
    FImprimante.setColorMode(options.NoirEtBlanc ? QPrinter::GrayScale : QPrinter::Color);
    DemanderQualite(FImprimante, options.Qualite);
    if (const auto* format = options.ChercherFormatPapier())
        FImprimante.setPageSize(format->Format);
}

bool TCibleRapportImprimante::LireConfigurationCible() {
    TOptionsCibleImprimante& options = OptionsImprimante();
    // Comes first, because the code looked up below must be one of the current printer's.
    ListerFormatsPapier();
    options.NbCopies = FImprimante.copyCount();
    options.CopiesTriees = FImprimante.collateCopies();
    options.NoirEtBlanc = FImprimante.colorMode() == QPrinter::GrayScale;
    options.Qualite = LireQualite(FImprimante);

    QPageSize choisi = FImprimante.pageLayout().pageSize();
    // Compares sizes and not names, so a format that goes by another name is still found.
    auto format = std::ranges::find_if(options.FormatPapierDisponible,
                                       [&](const auto& AFormat) { return AFormat.Format.isEquivalentTo(choisi); });
    SmallInt avant = options.FormatPapier;
    // A size that isn't listed leaves the former code, which ChoisirFormatPapier then keeps or
    // replaces.
    if (format != options.FormatPapierDisponible.end())
        options.FormatPapier = format->Code;
    ChoisirFormatPapier();
    return options.FormatPapier != avant;
}

// Once for each printer: Qt asks the printing system, on the main loop. Formats without a number of their own are numbered in the
// printer's order.
void TCibleRapportImprimante::ListerFormatsPapier() {
    // exchange stores the current name and returns the former one; when they are equal, the list
    // is still this printer's.
    if (std::exchange(FImprimanteListee, FImprimante.printerName()) == FImprimante.printerName())
        return;
    auto& formats = OptionsImprimante().FormatPapierDisponible;
    formats.clear();
    SmallInt inhabituel = PremierCodeInhabituel;
    for (const QPageSize& format : QPrinterInfo(FImprimante).supportedPageSizes()) {
        bool habituel = format.windowsId() > 0 && format.windowsId() < PremierCodeInhabituel;
        // Two formats without a usual number get 256 and 257. The numbers are given before the
        // sort, so they don't depend on the order of the names.
        formats.push_back({DeQt(format.name()), habituel ? SmallInt(format.windowsId()) : inhabituel++, format});
    }
    std::ranges::stable_sort(formats, [](const auto& AGauche, const auto& ADroite) {
        return ComparerSansCasse(AGauche.Nom, ADroite.Nom) < 0;
    });
}

// A printer without formats keeps its own.
void TCibleRapportImprimante::ChoisirFormatPapier() {
    TOptionsCibleImprimante& options = OptionsImprimante();
    if (options.FormatPapierDisponible.empty() || options.ChercherFormatPapier())
        return;
    options.FormatPapier = CodeA4;
    // Without A4, the first format by name is taken.
    if (!options.ChercherFormatPapier())
        options.FormatPapier = options.FormatPapierDisponible.front().Code;
}

// Printers tell the margins of an upright sheet, and not to which side they turn one that lies across.
TypePapier TCibleRapportImprimante::Papier(TPrinterOrientation AOrientation) const {
    // A copy, so turning it upright leaves the printer's own layout as it was.
    QPageLayout disposition = FImprimante.pageLayout();
    disposition.setOrientation(QPageLayout::Portrait);
    disposition.setUnits(QPageLayout::Point);
    auto marge = [](Double APoints) { return TConvertisseurUnitesImp::PicasEnPixels(APoints); };
    QMarginsF bords = disposition.minimumMargins();
    QSize taille = disposition.fullRectPixels(TConvertisseurUnitesImp::PixelsPerInch).size();
    if (AOrientation == poPortrait)
        return {taille, {marge(bords.left()), marge(bords.top()), marge(bords.right()), marge(bords.bottom())}};
    // Either end of the sheet may come to lie left, so both sides get the wider margin: 12 points
    // at the top and 36 at the bottom make 36 on each side.
    Integer cotes = marge(std::max(bords.top(), bords.bottom()));
    Integer hautEtBas = marge(std::max(bords.left(), bords.right()));
    return {taille.transposed(), {cotes, hautEtBas, cotes, hautEtBas}};
}

bool TCibleRapportImprimante::Lancer() {
    // Checked before AvecPages, so that no pages are generated for a job that can't leave.
    if (FImprimante.printerName().isEmpty())
        throw EExceptionImpressionAnnoncee(RS_SansImprimante);
    return AvecPages([this] { return ImprimerDocuments(); });
}

// One job a document, of all its pages, or one of the pages that were asked for.
bool TCibleRapportImprimante::ImprimerDocuments() {
    ConfigurerCible();  // the copies may have been chosen since the pages were made
    const TOptionsCible& options = Options();
    bool parDocument = options.UnDocumentParRessource;
    TDocument choisies = ListeDocuments.DocumentUnique();
    // With a job for each document the range isn't applied, and choisies serves for the count
    // alone.
    if (!parDocument)
        choisies.Pages = choisies.Pages.Extract([this](Integer ANumero) {
            return ANumero >= ListeDocuments.NumeroPremierePage() && ANumero <= ListeDocuments.NumeroDernierePage();
        });
    Integer nombre = choisies.Pages.Count();
    // The limit itself passes without a question: with 50, the 51st page brings it up. Copies
    // aren't counted. Any answer but yes leaves by the exception, before a job is sent.
    if (options.DeclencherAlerteCible && options.LimiteAlerteCible > 0 && nombre > options.LimiteAlerteCible &&
        AfficherMessageSimple(
            {.Texte = RS_Confirmation.Formater(nombre), .Titre = RS_Attention, .Boutons = BoutonsMessage::OuiNon}) !=
            ReponseMessage::Oui)
        throw EExceptionImpressionInterruption();

    FRapport.TitreInfoProgression(RS_Impression);
    FRapport.InitProgression(nombre);
    const Chaine& titre = FRapport.Options.NomDuJob;
    if (!parDocument)
        return ImprimerDocument(choisies, titre);
    bool imprime = false;
    // |= calls ImprimerDocument for every document, where || would stop after the first one
    // printed. A refusal throws and ends the loop, but jobs sent before it stay sent.
    for (const TDocument& document : ListeDocuments.Items())
        imprime |= ImprimerDocument(
            document, SansBlancs(titre).empty() ? document.NomEnAscii() : titre + u"_" + document.NomEnAscii());
    return imprime;
}

bool TCibleRapportImprimante::ImprimerDocument(const TDocument& ADocument, const Chaine& ATitre) {
    // No job is sent for a document without pages; when all are empty, Lancer returns false.
    if (!ADocument.Pages.Count())
        return false;
    TPDFOrvane pdf(ATitre);
    for (Integer numero : ADocument.Pages) {
        // The page is dereferenced unchecked, so the report must still hold it; AvecPages releases
        // pages only after this has returned.
        pdf.DessinerPage(*FRapport.PageApercu(numero));
        FRapport.Progresser();
    }
    // Not by QPrinter, which can't take a job back, and turns the pages that stand upright when the last one lies across.
    std::optional<Chaine> refus = FServeur.Envoyer({.Imprimante = FImprimante.printerName().toUtf8(),
                                                    .Titre = EnQt(ATitre).toUtf8(),
                                                    .Document = pdf.Terminer({.Modifiable = true}),
                                                    .Options = OptionsTravail(FImprimante)});
    if (refus)
        throw EExceptionImpressionAnnoncee(RS_Refus.Formater(DeQt(FImprimante.printerName()), *refus));
    return true;
}
