/*
 * Holds the settings that the label and event code reads: for each item a switch and a style, for
 * many also a set of elements that says what to print of it, and one order for them all. A new
 * object already has usable defaults; LireProps then lays stored settings over them, and
 * EcrireProps writes them out.
 */
#pragma once
// What the box of a course, or the event of a calendar, tells: which items, in which order and style, and by which of their
// names subjects and resources are called.
#include "export/OrdresNodeTreeControl.h"
#include "foundation/values/TypesGraphiques.h"

// Switch and style are independent: an item that is off keeps its style for when it is turned on
// again.
struct TypeRenduInfoCours {
    bool Actif = false;
    TFontStyles Style = {};

    void Activer(bool AVal) { Actif = AVal; }
    void SetStyle(TFontStyles AStyle) { Style = AStyle; }
};

// The first three elements of TypeEltRenduSalle must stay in step with TypeEltRendu, because
// TImpChoixRendu carries a room's set over by its bits.
ENUMERATION(TypeEltRendu, impAffCode, impAffLibelle, impAffLibLong)
ENUMERATION(TypeEltRenduSalle, impAffSalleCode, impAffSalleNom, impAffSalleLibLong, impAffSalleCapacite,
            impAffSalleSite)
ENUMERATION(TypeEltRenduProf, impAffProfCode, impAffProfNom, impAffProfPrenom, impAffProfCivilite,
            impAffProfNomMajuscule, impAffProfPrenomComplet, impAffProfInitialePrenom)
ENUMERATION(TypeEltRenduSite, impAffSiteTous, impAffSiteTousSaufCeluiParDefaut)
ENUMERATION(TypeEltRenduDateSeance, ImpAffDateSeancePeriodeAssociee)
ENUMERATION(TypeEltRenduMemo, impAffMemoPremiereLigne, impAffMemoToutesLesLignes)

using TypeRenduMatiere = Ensemble<TypeEltRendu>;
using TypeRenduDiplome = Ensemble<TypeEltRendu>;
using TypeRenduGroupe = Ensemble<TypeEltRendu>;
using TypeRenduTD = Ensemble<TypeEltRendu>;
using TypeRenduOption = Ensemble<TypeEltRendu>;
using TypeRenduSalle = Ensemble<TypeEltRenduSalle>;
using TypeRenduProf = Ensemble<TypeEltRenduProf>;
using TypeRenduSite = Ensemble<TypeEltRenduSite>;
using TypeRenduDateSeance = Ensemble<TypeEltRenduDateSeance>;
using TypeRenduMemo = Ensemble<TypeEltRenduMemo>;

class TRenduCoursSy {
public:
    // One for each TypeRenduInfoCours below. A new item needs a higher count, and an order stored
    // with the former length is then ignored, which leaves the default order.
    static constexpr Integer NombreContenus = 20;

    TRenduCoursSy();

    bool InsertSessions = false;
    // Maps a position to the code of an item, from 0 to NombreContenus - 1. The constructor fills
    // it, so that no position is left at -1.
    TOrdresNodeTreeControlSy OrdreContenu{NombreContenus};

    // Subject, teacher, class and room are shown at first; the other items wait to be turned on.
    TypeRenduInfoCours Matiere = {true, {fsBold}};
    TypeRenduInfoCours Enseignant = {true};
    TypeRenduInfoCours Regroupement;
    TypeRenduInfoCours Diplome = {true};
    TypeRenduInfoCours TD;
    TypeRenduInfoCours Option;
    TypeRenduInfoCours Salle = {true, {fsItalic}};
    TypeRenduInfoCours Site = {false, {fsItalic}};
    TypeRenduInfoCours DateSeance = {false, {fsUnderline}};
    TypeRenduInfoCours NumeroSeance;
    TypeRenduInfoCours Typologie;
    TypeRenduInfoCours Ponderation;
    TypeRenduInfoCours Duree;
    TypeRenduInfoCours DureePonderee;
    TypeRenduInfoCours Memo;
    TypeRenduInfoCours MemoLigne;
    TypeRenduInfoCours Effectif;
    TypeRenduInfoCours AutreDiplome;
    TypeRenduInfoCours AutreTD;
    TypeRenduInfoCours AutreOption;

    // These sets say what is printed of an item, not whether it is: that is up to its Actif.
    TypeRenduMatiere RenduMatiere = {impAffLibelle};
    TypeRenduProf RenduProf = {impAffProfNom, impAffProfCivilite};
    TypeRenduDiplome RenduDiplome = {impAffLibelle};
    TypeRenduGroupe RenduGroupe = {impAffLibelle};
    TypeRenduTD RenduTD = {impAffLibelle};
    TypeRenduOption RenduOption = {impAffLibelle};
    TypeRenduSalle RenduSalle = {impAffSalleNom};
    TypeRenduSite RenduSite = {impAffSiteTous};
    TypeRenduDateSeance RenduDateSeance;
    TypeRenduMemo RenduMemo = {impAffMemoPremiereLigne};
    // Empty sets aren't an error: for elements of TypeEltRendu, TImpChoixRendu answers an empty
    // set with the name.
    TypeRenduDiplome RenduAutreDiplome;
    TypeRenduTD RenduAutreTD;
    TypeRenduOption RenduAutreOption;

    // Puts an element into one of these sets, or takes it out. A value that is no element changes nothing.
    template <class E>
    static void MettreRendu(Ensemble<E>& ARendu, E AElt, bool AVal) {
        ARendu = AVal ? ARendu + Ensemble<E>{AElt} : ARendu - Ensemble<E>{AElt};
    }

    // Styles aren't kept. What the tree lacks stays as it is.
    void LireProps(const TProprietes& AProprietes);
    void EcrireProps(TProprietes& AProprietes) const;
};
