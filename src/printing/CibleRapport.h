#pragma once
// Where the pages of a report go. A target says what the paper is, and produces its output from the pages that the report has
// recorded.
#include <QMargins>

#include "printing/DocumentsRapport.h"
#include "printing/OptionsCible.h"

class TRapport;

// In pixels of the page.
struct TypePapier {
    QSize Taille;
    QMargins NonImprimable;
};

class TCibleRapport {
public:
    TCibleRapport(TRapport& ARapport, std::unique_ptr<TOptionsCible> AOptions)
        : FRapport(ARapport), FOptions(std::move(AOptions)) {}
    virtual ~TCibleRapport() = default;

    TOptionsCible& Options() const { return *FOptions; }
    // Tells the device what the options ask for: a report begins with it, and only then is the paper what they say.
    virtual void ConfigurerCible() {}
    virtual TypePapier Papier(TPrinterOrientation AOrientation) const = 0;
    // Takes over what has been chosen outside the program. True when that is another paper.
    virtual bool LireConfigurationCible() { return false; }
    // False when nothing was produced.
    virtual bool Lancer() = 0;

    TListeDocuments ListeDocuments;

protected:
    // Runs it over the report's pages, which are generated where there are none yet, and then released again.
    bool AvecPages(const std::function<bool()>& AProduire);

    TRapport& FRapport;

private:
    std::unique_ptr<TOptionsCible> FOptions;
};

// Pages of a size of their own: for the screen, and for files.
class TCibleRapportEcran : public TCibleRapport {
public:
    explicit TCibleRapportEcran(TRapport& ARapport,
                                std::unique_ptr<TOptionsCibleImage> AOptions = std::make_unique<TOptionsCibleImage>())
        : TCibleRapport(ARapport, std::move(AOptions)) {}

    TOptionsCibleImage& OptionsImage() const { return static_cast<TOptionsCibleImage&>(Options()); }
    TypePapier Papier(TPrinterOrientation AOrientation) const override;
    bool Lancer() override { return false; }
};

// One target of each kind.
class TListeCibleRapport {
public:
    void AjouterCible(std::unique_ptr<TCibleRapport> ACible, TypeCibleRapport AType);
    TCibleRapport* GetCibleRapport(TypeCibleRapport AType) const;  // null without one

    void LireOptions(const TProprietes& AProprietes);
    void EcrireOptions(TProprietes& AProprietes) const;

private:
    std::array<std::unique_ptr<TCibleRapport>, Decrit<TypeCibleRapport>::Nombre> FListe;
};
