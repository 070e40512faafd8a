/*
 * Replays the pages of a report into a PDF held in memory, then rewrites that file with its
 * document information and, if wanted, its protection. The constructor opens the buffer,
 * DessinerPage adds one sheet per call, and Terminer ends the drawing before it hands the bytes to
 * qpdf, so it must come last.
 */
#include "printing/PDFOrvane.h"

#define POINTERHOLDER_TRANSITION 4  // no PointerHolder of the older releases
#include <qpdf/QPDF.hh>
#include <qpdf/QPDFWriter.hh>

#include "foundation/credentials/CleTiree.h"
#include "gui/TexteQt.h"
#include "platform/system/TravailAPart.h"
#include "platform/text/Texte.h"
#include "printing/ConvertisseurUnitesImp.h"
#include "printing/PageApercu.h"

namespace {

constexpr TCleTiree MotDePasseProprietaire = {u"Mot de passe PDF", 32};

QPageLayout Disposition(const QSize& ATaille) {
    // Pixels of the page become points, 72 to the inch: a side of PixelsPerInch pixels makes 72
    // points.
    QSizeF points = QSizeF(ATaille) * 72 / TConvertisseurUnitesImp::PixelsPerInch;
    QPageLayout disposition(QPageSize(points, QPageSize::Point), QPageLayout::Portrait, {});
    disposition.setMode(QPageLayout::FullPageMode);
    return disposition;
}

// AMotDePasse is the owner's; without one the file isn't protected.
QByteArray Finir(const QByteArray& AClair, const std::string& AMotDePasse, bool AImprimable) {
    QPDF document;
    // qpdf reads these bytes where they are, without a copy: AClair must live until the writing is
    // over.
    document.processMemoryFile("pdf", AClair.constData(), std::size_t(AClair.size()));
    QPDFObjectHandle informations = document.getTrailer().getKey("/Info");
    for (const char* cle : {"/Producer", "/Author"})
        informations.replaceKey(cle, QPDFObjectHandle::newUnicodeString("Orvane"));
    QPDFWriter sortie(document);
    sortie.setOutputMemory();
    sortie.setObjectStreamMode(qpdf_o_generate);
    if (!AMotDePasse.empty()) {
        // Names for a row of positional booleans, listed in the order in which the call takes
        // them.
        constexpr bool lireParSynthese = true, extraire = false, assembler = false, annoter = false, remplir = false,
                       modifier = false, avecInformations = true;
        sortie.setR6EncryptionParameters("", AMotDePasse.c_str(), lireParSynthese, extraire, assembler, annoter,
                                         remplir, modifier, AImprimable ? qpdf_r3p_full : qpdf_r3p_none,
                                         avecInformations);
    }
    sortie.write();
    std::shared_ptr<Buffer> octets = sortie.getBufferSharedPointer();
    // Copies the bytes, since the buffer goes away with the last pointer to it.
    return QByteArray(reinterpret_cast<const char*>(octets->getBuffer()), qsizetype(octets->getSize()));
}

}  // namespace

TPDFOrvane::TPDFOrvane(const Chaine& ATitre) {
    FClair.open(QIODevice::WriteOnly);
    FSortie.setResolution(TConvertisseurUnitesImp::PixelsPerInch);
    FSortie.setTitle(EnQt(ATitre));
}

// The layout of a page must be told before it begins.
void TPDFOrvane::DessinerPage(const TypePageApercu& APage) {
    FSortie.setPageLayout(Disposition(APage.Taille));
    // The first page starts the painter, the later ones only ask for a new sheet. Either way the
    // layout set just before applies.
    FPeintre.isActive() ? FSortie.newPage() : FPeintre.begin(&FSortie);
    APage.Rejouer(FPeintre, QRectF(QPointF(), APage.Taille));
}

// Of thousands of pages, this takes a second.
QByteArray TPDFOrvane::Terminer(const TypeDroitsPDF& ADroits) {
    // Ending the painter writes the closing part of the PDF into FClair; until then its bytes are
    // no complete file.
    FPeintre.end();
    FClair.close();
    std::string motDePasse = ADroits.Modifiable ? std::string() : EnUtf8(MotDePasseProprietaire.LireOuTirer());
    QByteArray fini;
    // The work refers to local variables, so it has to be over before this method returns.
    ExecuterAPart(TBoucle::Principale(), [&] { fini = Finir(FClair.data(), motDePasse, ADroits.Imprimable); });
    return fini;
}
