#pragma once
// Writes a report into PDF files: one for all its pages, or one a document. They go wherever the user wants them, by the paths of
// the machine.
#include "printing/CibleRapport.h"

class TCibleRapportPDF : public TCibleRapportEcran {
public:
    explicit TCibleRapportPDF(TRapport& ARapport)
        : TCibleRapportEcran(ARapport, std::make_unique<TOptionsCiblePDF>()) {}

    TOptionsCiblePDF& OptionsPDF() const { return static_cast<TOptionsCiblePDF&>(Options()); }
    // False when the user cancels, and when a file couldn't be written; the others are there then.
    bool Lancer() override;

    // False for a document without pages, and when the output takes no more.
    bool GenererUnDocumentPDF(const TDocument& ADocument, QIODevice& ASortie);

private:
    std::optional<Chaine> ChoisirChemin();
    bool EcrireLesDocuments(const Chaine& AChemin);
    bool EcrireFichier(const TDocument& ADocument, const Chaine& AChemin);
};
