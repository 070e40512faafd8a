#pragma once
// What a report prints: one kind of content, in blocks that the report places. A printable says only what it draws:
//
//     class TImprimableAPropos : public TImprimable {
//         void Vider() override { FFini = false; }
//         bool Imprimer(TBlocImpression& ABloc, bool) override { return EcrireLignes(ABloc, LignesAPropos()); }
//         void Avancer() override { FFini = true; }
//         bool EstEpuise() const override { return FFini; }
//
//         bool FFini = false;
//     };
#include "printing/BlocImpression.h"
#include "printing/OptionsImpression.h"

class TRapport;

// One item, which every printable of the report prints in turn; its heirs tell which.
class TSourceImprimable {
public:
    virtual ~TSourceImprimable() = default;

    bool SautPageForcer = true;  // it starts on a new page
};

ENUMERATION(TypeOptionBloc,
            obSautDePage,       // on a new page, unless this one is blank
            obAGauche,          // in a new row
            obTailleFixe,       // keeps its height, whatever is drawn in it
            obHauteurMinimale,  // alone: on a new page when HauteurMinimale says that it is too low
            obIgnorer)          // nothing to draw: the next piece
using TypeOptionsBloc = Ensemble<TypeOptionBloc>;

struct TypeDemandeBloc {
    QSize Taille;
    TypeOptionsBloc Options = {obTailleFixe};
};

class TImprimable {
public:
    virtual ~TImprimable() = default;

    TOptionsImprimable Options;

protected:
    // The report's questions. A blank page holds nothing yet but its own heading.
    virtual void Vider() {}     // forgets how far it is, before each source
    virtual void Terminer() {}  // has done with the source, also after a failure
    virtual TypeDemandeBloc DemanderBloc(bool APageVierge, bool AModeRenvois);  // the whole page, unless told otherwise
    virtual Integer HauteurMinimale(const TBlocImpression&) { return 0; }
    virtual bool Imprimer(TBlocImpression& ABloc, bool APageVierge) = 0;  // whether something was drawn
    virtual void Avancer() = 0;                                           // to the next piece
    virtual bool EstEpuise() const { return true; }

    // Notes: whether some are pending, whether now is the time, and their drawing.
    virtual bool ARenvois() const { return false; }
    virtual bool RenvoisAImprimer() const;
    virtual void ImprimerRenvois(TBlocImpression&, bool /*ATousLesRenvois*/) {}

    // AZone is what will be left of the page, which the heading may reduce.
    virtual void ImprimerEnTetePage(TBlocImpression&, QRect& /*AZone*/) {}
    virtual TPrinterOrientation GetOrientationCourante() const;
    // The document to which a page belongs, and by what the documents are ordered.
    virtual Chaine NouveauDocument(Integer /*ANumeroPage*/) const { return {}; }
    virtual Chaine CleTriDocument(Integer /*ANumeroPage*/) const { return {}; }

    // For the heirs. Texts keep the margins of the cells.
    TRapport& Rapport() const { return *FRapport; }
    const TSourceImprimable* SourceImprimable() const { return FSource; }
    void AffecterPoliceParDefaut(TBlocImpression& ABloc) const;
    // One below the other, from the reference row on; false when there are none.
    bool EcrireLignes(TBlocImpression& ABloc, std::span<const Chaine> ALignes) const;
    QRect RectReduitDesMarges(const QRect& ARect, bool AReductionHorizontal = true,
                              bool AReductionVertical = true) const;
    void EcrireTexteAvecMarges(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte,
                               const TypeDispositionTexte& ADisposition = {}) const;
    // 0 is the smallest size of the printable's font.
    void EcrireTexteAjusteAvecMarges(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte, Integer ATailleMin = 0,
                                     const TypeDispositionTexte& ADisposition = {}) const;
    void EcrireTexteVerticalAjusteAvecMarges(QPainter& ACanvas, const QRect& ARect, VueChaine ATexte,
                                             Integer ATailleMin = 0,
                                             const TypeDispositionTexte& ADisposition = {}) const;
    Integer CalculerTaillePoliceAvecMarges(const QPainter& ACanvas, const QRect& ARect, VueChaine ATexte) const;

private:
    friend class TRapport;
    bool ResteAImprimer() const { return !EstEpuise() || RenvoisAImprimer(); }

    TRapport* FRapport = nullptr;
    const TSourceImprimable* FSource = nullptr;
};
