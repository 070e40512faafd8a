#pragma once
// Turns what printables draw into pages, which its target then prints, shows or writes.
//
//     TRapport rapport;
//     rapport.AjouterImprimable(std::make_unique<TImprimableAPropos>());
//     TCibleRapportImprimante imprimante(rapport);
//     rapport.SetCibleRapport(&imprimante, impCibleImprimante);
//     rapport.Lancer();                          // or LancerApercu, PageApercu, Lancer, LibererApercu
//
// Each source is printed by every printable in turn. The report hands out one block at a time, from left to right in rows, and
// starts a page where a block no longer fits. What ends a report is an exception: see ExceptionsImpression.h.
#include "foundation/messages/I_Progression.h"
#include "printing/CibleRapport.h"
#include "printing/HabillagePage.h"
#include "printing/Imprimable.h"
#include "printing/PlacementBlocs.h"
#include "printing/RepartiteurBloc.h"
#include "printing/ReservationRectsNumeroPage.h"

class TRapport {
public:
    TRapport() = default;
    TRapport(const TRapport&) = delete;

    TOptionsRapport Options;
    Ref<IProgression> Progression;  // null: nobody looks, nor interrupts

    TImprimable& AjouterImprimable(std::unique_ptr<TImprimable> AImprimable);
    void AjouterSourceImprimable(std::unique_ptr<TSourceImprimable> ASource);
    void ViderSourcesImprimable();
    void SetCibleRapport(TCibleRapport* ACible, TypeCibleRapport AType);
    TCibleRapport* CibleRapport() const { return FCible; }
    void SetRepartiteurBloc(std::unique_ptr<TRepartiteurBloc> ARepartiteur);

    // What the target produces of the pages; false for nothing. It makes them first where there are none.
    bool Lancer();
    void SetRangePage(Integer APremierePage, Integer ADernierePage);

    // Pages, for whoever looks at them or writes them: numbered from 1, null beyond the last and while they are being drawn.
    void LancerApercu();
    void LibererApercu();
    bool EstApercu() const { return FEstApercu; }
    void GenererPages();
    void LibererPages();
    Integer NumeroDernierePage() const;
    const TypePageApercu* PageApercu(Integer ANumero) const;
    const TypePageApercu* PageApercuParOrdre(Integer AOrdre) const;  // document by document
    // The page as a PNG picture of the size that it has on the screen.
    void AffecterPageDansStreamImage(Integer ANumeroPage, QIODevice& AFlux) const;

    // For printables at work, on the last page.
    QPainter& CanevasCourant() const;
    const QRect& ZonePage() const { return FZonePage; }  // what it offers between its header and its footer
    QSize TailleLibrePage() const;                       // below what is there already
    QSize DecoupageRegulierDeLaPage(Integer ANbBlocsX, Integer ANbBlocsY, const TGouttieres& AGouttieres) const;
    static QSize DecoupageRegulier(Integer ANbBlocsX, Integer ANbBlocsY, const QSize& ATaille,
                                   const TGouttieres& AGouttieres);
    void EffacerPageComplete();
    TReservationRectsNumeroPage ReservationRectsNumeroPage;

    // A block at a time, or an EExceptionImpression: the printable that draws holds one. Null where the page has no room left.
    TBlocImpression* GetBloc(const TGouttieres& AGouttieres, const QSize& ATaille, bool AForceAGauche);
    void ReleaseBloc(bool AEstResteVierge);

    // In tenths of a millimetre: 2100 by 2970 is A4 upright.
    QSize TaillePapier() const;
    bool EstFormatA4() const;
    bool EstFormatEnveloppeAutorise() const;

    // Whoever works long says how far it is: that is where the user can stop it, and where the server goes on: what is held across it
    // are idents, no references into tables. Progresser raises EExceptionImpressionInterruption, also at each new page.
    void InitProgression(Integer AMax);
    void Progresser(Integer AVariation = 1);
    void TitreInfoProgression(const Chaine& ATitre);
    void TextInfoProgression(const Chaine& ATexte);
    void AfficherProgression();
    void MasquerProgression();

    // Its own and those of its printables.
    void LireOptions(const TProprietes& AProprietes);
    void EcrireOptions(TProprietes& AProprietes);

private:
    struct TypeFeuille {
        TypePageApercu Page;
        QPainter Canevas;  // until all pages are numbered
    };

    TCibleRapport& Cible() const;  // raises EAccessViolation before there is one
    void ImprimerSource(const TSourceImprimable* ASource);
    void ImprimerPieces(TImprimable& AImprimable);
    bool ImprimerPiece(TImprimable& AImprimable);
    void QuitterPage(const TImprimable& AImprimable);

    void NouvellePage(TImprimable& AImprimable);
    void EnregistrerPage(const TImprimable& AImprimable);
    void TerminerPage();
    void NumeroterPages();
    void ValiderGenerationPage();
    TPrinterOrientation OrientationCourante() const;  // of the last page, or of the first one to come
    QSize GrilleMassicotage(TPrinterOrientation AOrientation) const;
    void Massicoter(TypePageApercu& APage, const QSize& AGrille) const;

    TCibleRapport* FCible = nullptr;
    TypeCibleRapport FTypeCible = impCibleAucune;
    std::vector<std::unique_ptr<TImprimable>> FImprimables;
    std::vector<std::unique_ptr<TSourceImprimable>> FSources;
    std::unique_ptr<TRepartiteurBloc> FRepartiteur = std::make_unique<TRepartiteurBloc>();
    std::vector<std::unique_ptr<TypeFeuille>> FFeuilles;
    bool FEstApercu = false;
    UInt64 FDernierTour = 0;

    // The last page, while something may still come onto it.
    bool FPageOuverte = false;
    bool FPageVierge = false;
    bool FPagePleine = false;  // notes end it
    TypeZonesPage FZones;
    QRect FZonePage;
    TPlacementBlocs FPlacement;
    TBlocImpression FBloc;
    bool FBlocEstReserve = false;
};
