#pragma once
// How reports look: their fonts, margins and gutters, what stands above and below each page, and how one kind of content is
// written. Lier puts the settings that are kept into a tree, or takes those that it has.
#include <QFont>
#include <QMargins>

#include "foundation/values/TypesGraphiques.h"
#include "printing/ConvertisseurUnitesImp.h"
#include "printing/OptionsImpressionSy.h"
#include "printing/PageApercu.h"
#include "serialisation/options/SauvegardeurProprietes.h"

ENUMERATION(TypeGestionRenvoisImp, impRenvoisAucun, impRenvoisSousBloc, impRenvoisApresPage, impRenvoisCumulesALaFin)

// Lengths in one unit, and what they make in pixels of the page.
struct TMargesBase {
    TypeUniteImp Unite = impCentimetre;

protected:
    Integer EnPixels(Double AValeur) const;
};

struct TMarges : TMargesBase {
    Double Gauche = 0, Haut = 0, Droite = 0, Bas = 0;

    QMargins EnPixels() const;
    TypeMillimetres EnMillimetres(Double TMarges::*ACote) const;
    // All four are kept in pixels from then on.
    void SetEnPixels(Double TMarges::*ACote, Integer APixels);
};

struct TMargesHautEtBas : TMargesBase {
    Double Haut = 0, Bas = 0;

    Integer HautEnPixels() const { return EnPixels(Haut); }
    Integer BasEnPixels() const { return EnPixels(Bas); }
};

struct TMargeVerticale : TMargesBase {
    Double Vertical = 0;

    Integer VerticalEnPixels() const { return EnPixels(Vertical); }
};

struct TGouttieres : TMargesBase {
    Double Horizontal = 0, Vertical = 0;

    QSize EnPixels() const { return {TMargesBase::EnPixels(Horizontal), TMargesBase::EnPixels(Vertical)}; }
};

struct TPoliceImpression {
    Chaine Nom = u"Arial";
    TypePica TailleSouhaitee = 8;
    TypePica TailleMin = 5;  // of a text that must be made smaller to fit

    Integer TailleSouhaiteeEnPixels(Integer ADelta = 0) const;
    Integer TailleMinEnPixels() const;
    QFont Creer(TFontStyles AStyle = {}, Integer ADelta = 0) const;

    void Lier(TProprietes& AProprietes, const Chaine& AChemin, TypeSensLiaison ASens);
};

struct TOptionsRapport {
    bool DebugTrace = OptionsImpressionSy.TraceCadre;  // draws the zones of each page too
    TPrinterOrientation Orientation = poLandscape;
    Chaine NomDuJob;

    // The band above the page: the establishment at the left, the rest at the right.
    bool AvecEtablissement = true;
    Chaine EnteteGauche;
    bool AvecDate = true;
    bool AvecPage = true;
    bool AvecBase = false;
    Chaine NomBase;
    bool AvecLogo = false;
    Cardinal LogoIdent = 0;
    TPoliceImpression PoliceEntete;

    bool AvecPied = true;
    TableauChaine Pied;  // its lines
    TPoliceImpression PolicePied;
    TMargeVerticale MargePiedPage = {.Vertical = 0.3};
    bool AvecCopyright = true;
    Chaine NomProduit;

    TMarges MargesPage = {.Gauche = 1, .Haut = 1, .Droite = 1, .Bas = 1};
    // In a report, what its last page gave them.
    TMargesHautEtBas TaillesEnteteEtPied = {.Haut = 0.5, .Bas = 0.5};

    // Copies of each page on one sheet, to be cut apart.
    Integer NbRepetitionsPourMassicotage = 1;
    TGouttieres GouttieresMassicotage = {.Horizontal = 1, .Vertical = 1};

    bool InterdireSortie = false;  // may be looked at only

    bool EnTetePagePresente() const;
    void Lier(TProprietes& AProprietes, TypeSensLiaison ASens);
};

struct TRenduTitre {
    TPoliceImpression Police;
    TFontStyles StylePolice;
    TAlignment Alignement = taLeftJustify;
    TMargeVerticale MargeTitre, MargeSousTitre;
};

struct TOptionsImprimable {
    Chaine Titre;
    TRenduTitre RenduTitre = {.Police = {.TailleSouhaitee = 12},
                              .StylePolice = {fsBold},
                              .Alignement = taCenter,
                              .MargeTitre = {.Vertical = 0.1},
                              .MargeSousTitre = {.Vertical = 0.1}};
    TPoliceImpression Police = {.TailleMin = 3};
    TMarges MargesTexte = {.Gauche = 0.04, .Haut = 0.05, .Droite = 0.04, .Bas = 0.05};  // inside the cells
    TGouttieres GouttieresBlocs = {.Horizontal = 1, .Vertical = 1};
    TPoliceImpression PoliceCommentaire = {.TailleMin = 3};
    TMargeVerticale MargeCommentaire = {.Vertical = 0.05};

    // Notes, which somebody else may have to print.
    TypeGestionRenvoisImp GestionRenvois = impRenvoisAucun;
    bool EstRenvoisParBloc = false;
    bool RenvoisSontDelegues = false;

    TOptionsImprimable();
    Integer HauteurLigneStd(Integer ADeltaTaillePolice = 0) const;
    Integer HauteurLigneCommentaireStd(Integer ADeltaTaillePolice = 0) const;
    Integer MiniMargeTexteEnPixels() const;
    void Lier(TProprietes& AProprietes, TypeSensLiaison ASens);
};
