#pragma once
// The letterheads of printed documents: a logo and five lines of text. One at most is the principal one.
#include "objects/engine/TableXi.h"

ENUMERATION(TypeOrigineCreationEntete, OCE_Utilisateur, OCE_Pre_Principal)
ENUMERATION(TypeAlignementTexte, at_Gauche, at_Centre, at_Droit)

using TypeLogoTexte = std::array<Chaine, 5>;
using TypeLogoAutorisationTexte = std::array<Boolean, 5>;
using TypeLogoPolice = std::array<Chaine, 2>;
using TypeLogoTaille = std::array<Word, 5>;
using TypeLogoStyle = std::array<Word, 5>;
using TypeLogoCouleur = std::array<Integer, 5>;

struct TypeEnteteCP {
    Cardinal Ident = 0;
    TypeOrigineCreationEntete OrigineCreation = {};
    Chaine Libelle;
    Boolean AfficherLeLogo = false;
    Cardinal TailleR = 0;
    Cardinal TailleB = 0;  // the two sizes of the logo
    Boolean AfficherLeTexte = false;
    Boolean Proportions = false;
    Boolean AffichageADroite = false;
    Boolean AffichageCadre = false;
    TypeLogoTexte Texte;
    TypeLogoAutorisationTexte AutorisationTexte = {};  // the lines that are shown
    TypeLogoPolice Police;
    TypeLogoTaille Height = {};
    TypeLogoStyle Style = {};
    TypeLogoCouleur Couleur = {};
    TypeAlignementTexte AlignementTexte = {};
    Octets Logo;
};
DECRIRE(TypeEnteteCP, Ident, OrigineCreation, Libelle, AfficherLeLogo, TailleR, TailleB, AfficherLeTexte, Proportions,
        AffichageADroite, AffichageCadre, Texte, AutorisationTexte, Police, Height, Style, Couleur, AlignementTexte,
        Logo)

struct TXiEnteteCP : TXiClientServeur<TypeEnteteCP> {
    Index ParLibelle{*this, {"Libelle"}, Unique};
    Index ParOrigineCreation{*this, {"OrigineCreation"}, Unique, EstPrincipal};

    // Set with the initial articles, after each loading; 0 until then.
    EtatXi<Cardinal> NumeroEntetePrincipal{*this};

    bool EstSupprimable(Cardinal ANumero) const override { return ANumero != NumeroEntetePrincipal.Valeur; }
    void ViderContenu(TypeEnteteCP& ARecord) const override;
    void Vider() override;

private:
    static bool EstPrincipal(const TypeEnteteCP& ARecord) { return ARecord.OrigineCreation == OCE_Pre_Principal; }
};

struct TXiEntete : TXiEnteteCP {};
