#pragma once
// The settings of each place where a report can go.
#include <QPageSize>

#include "printing/ConvertisseurUnitesImp.h"
#include "printing/PageApercu.h"
#include "serialisation/options/SauvegardeurProprietes.h"

ENUMERATION(TypeCibleRapport, impCibleAucune, impCibleImprimante, impCibleMail, impCiblePDF, impCibleICAL,
            impCiblePublication)
ENUMERATION(TypeFormatDocument, impA5, impA4, impA3, impPersonnalise)
ENUMERATION(TypeUniteImageImp, imgMillimetre, imgPixel)

struct TOptionsCible {
    virtual ~TOptionsCible() = default;
    virtual void Lier(TProprietes& AProprietes, TypeSensLiaison ASens);

    bool UnDocumentParRessource = false;
    // Asks before more pages than that go out.
    bool DeclencherAlerteCible = false;
    Integer LimiteAlerteCible = 0;
};

struct TOptionsCibleImprimante : TOptionsCible {
    struct TypeFormatPapier {
        Chaine Nom;
        SmallInt Code;
        QPageSize Format;
    };

    void Lier(TProprietes& AProprietes, TypeSensLiaison ASens) override;
    const TypeFormatPapier* ChercherFormatPapier() const;  // the chosen one; null when the printer hasn't got it
    Chaine GetTexteFormatPapier() const;

    Integer NbCopies = 1;
    bool CopiesTriees = false;
    bool NoirEtBlanc = false;
    SmallInt Qualite = 0;  // 1 is a draft, 3 the best; 0 leaves it to the printer
    SmallInt FormatPapier = 0;
    std::vector<TypeFormatPapier> FormatPapierDisponible;  // those of the printer, by name
};

// The size of a page that no printer imposes. A custom one is kept in pixels of the screen, whatever the unit in which it is shown.
struct TRenduImage {
    static constexpr Integer TailleMinDocPerso = 300, TailleMaxDocPerso = 3000;

    TypeFormatDocument FormatDocument = impA4;
    TypeUniteImageImp UniteDocumentPersonnalise = imgPixel;

    // What is out of bounds becomes the nearest size.
    void SetTailleDocumentPersonnalise(const QSize& ATaille);
    QSize TailleDocumentPersonnalise() const { return FTailleDocumentPersonnalise; }
    QSize TailleDocumentPersonnaliseMM() const;  // in tenths of a millimetre, and so the next one

    QSize TailleDocumentMM() const;
    QSize TailleDocumentPixel() const;  // of the screen
    // In pixels of the page. A custom one is never turned.
    QSize TaillePage(TPrinterOrientation AOrientation) const;

private:
    QSize FTailleDocumentPersonnalise{1024, 768};
};

struct TOptionsCibleImage : TOptionsCible {
    explicit TOptionsCibleImage(TypeFormatDocument AFormat = impPersonnalise) { RenduImage.FormatDocument = AFormat; }
    void Lier(TProprietes& AProprietes, TypeSensLiaison ASens) override;

    TRenduImage RenduImage;
};

struct TOptionsCiblePDF : TOptionsCibleImage {
    TOptionsCiblePDF();
    void Lier(TProprietes& AProprietes, TypeSensLiaison ASens) override;
    // All but what may be done with the file.
    void Assign(const TOptionsCiblePDF& ASource);

    Chaine Repertoire;  // the system's own path
    bool ConfirmationRepertoire = true;
    bool OuvertureDossier = false;
    bool PDFModifiable = false;
    bool PDFImprimable = true;
};
