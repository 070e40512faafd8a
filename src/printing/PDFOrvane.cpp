#include "printing/PDFOrvane.h"

#define POINTERHOLDER_TRANSITION 4  // no PointerHolder of the older releases
#include <qpdf/QPDF.hh>
#include <qpdf/QPDFWriter.hh>

#include "foundation/credentials/CleTiree.h"
#include "gui/TexteQt.h"
#include "platform/text/Texte.h"
#include "printing/ConvertisseurUnitesImp.h"
#include "printing/PageApercu.h"

namespace {

constexpr TCleTiree MotDePasseProprietaire = {u"Mot de passe PDF", 32};

QPageLayout Disposition(const QSize& ATaille) {
    QSizeF points = QSizeF(ATaille) * 72 / TConvertisseurUnitesImp::PixelsPerInch;
    QPageLayout disposition(QPageSize(points, QPageSize::Point), QPageLayout::Portrait, {});
    disposition.setMode(QPageLayout::FullPageMode);
    return disposition;
}

void Proteger(QPDFWriter& ASortie, bool AImprimable) {
    constexpr bool lireParSynthese = true, extraire = false, assembler = false, annoter = false, remplir = false,
                   modifier = false, avecInformations = true;
    ASortie.setR6EncryptionParameters("", EnUtf8(MotDePasseProprietaire.LireOuTirer()).c_str(), lireParSynthese,
                                      extraire, assembler, annoter, remplir, modifier,
                                      AImprimable ? qpdf_r3p_full : qpdf_r3p_none, avecInformations);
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
    FPeintre.isActive() ? FSortie.newPage() : FPeintre.begin(&FSortie);
    APage.Rejouer(FPeintre, QRectF(QPointF(), APage.Taille));
}

QByteArray TPDFOrvane::Terminer(const TypeDroitsPDF& ADroits) {
    FPeintre.end();
    FClair.close();
    QPDF document;
    document.processMemoryFile("pdf", FClair.data().constData(), std::size_t(FClair.data().size()));
    QPDFObjectHandle informations = document.getTrailer().getKey("/Info");
    for (const char* cle : {"/Producer", "/Author"})
        informations.replaceKey(cle, QPDFObjectHandle::newUnicodeString("Orvane"));
    QPDFWriter sortie(document);
    sortie.setOutputMemory();
    sortie.setObjectStreamMode(qpdf_o_generate);
    if (!ADroits.Modifiable)
        Proteger(sortie, ADroits.Imprimable);
    sortie.write();
    std::shared_ptr<Buffer> octets = sortie.getBufferSharedPointer();
    return QByteArray(reinterpret_cast<const char*>(octets->getBuffer()), qsizetype(octets->getSize()));
}
