#pragma once
// A printer of the system. What is chosen for it stays with this target: other reports find the printer as it was.
//
// The desktop's dialog works on Imprimante(), between ConfigurerCible, which tells it the options, and LireConfigurationCible,
// which takes over what the user changed.
#include <QPrinter>

#include "printing/CibleRapport.h"
#include "printing/ServeurImpression.h"

class TCibleRapportImprimante : public TCibleRapport {
public:
    explicit TCibleRapportImprimante(TRapport& ARapport);

    TOptionsCibleImprimante& OptionsImprimante() const { return static_cast<TOptionsCibleImprimante&>(Options()); }
    QPrinter& Imprimante() { return FImprimante; }
    void ConfigurerCible() override;

    TypePapier Papier(TPrinterOrientation AOrientation) const override;
    bool LireConfigurationCible() override;
    // Raises EExceptionImpressionAnnoncee when there is no printer or it refuses the job.
    bool Lancer() override;

private:
    void ListerFormatsPapier();
    void ChoisirFormatPapier();
    bool ImprimerDocuments();
    bool ImprimerDocument(const TDocument& ADocument, const Chaine& ATitre);

    const TServeurImpression FServeur;  // before the printer, which asks it
    QPrinter FImprimante;
    QString FImprimanteListee;  // whose papers the options list
};
