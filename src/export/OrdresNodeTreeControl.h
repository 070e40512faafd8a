#pragma once
// An order of elements that a user may arrange: a list of fixed length, in which -1 is an empty position.
#include "platform/Types.h"

class TProprietes;

class TOrdresNodeTreeControl {
public:
    static constexpr Integer Aucun = -1;

    explicit TOrdresNodeTreeControl(Integer ALength) : FListe(std::size_t(ALength), Aucun) {}

    void Vider() { std::ranges::fill(FListe, Aucun); }
    void Copie(const TOrdresNodeTreeControl& AOrdres) { FListe = AOrdres.FListe; }

    const std::vector<Integer>& Items() const { return FListe; }
    Integer NombreElements() const { return Integer(FListe.size()); }
    Integer GetElement(Integer AOrdre) const { return FListe[std::size_t(AOrdre)]; }
    void SetElement(Integer AOrdre, Integer AValue) { FListe[std::size_t(AOrdre)] = AValue; }
    // The first position that holds it, or -1.
    Integer GetOrdre(Integer AElement) const;

    // Moves an element next to another; answers whether anything moved.
    bool Inserer(Integer AEltOrigine, Integer AEltCible, bool AAvantCible);

private:
    std::vector<Integer> FListe;
};

class TOrdresNodeTreeControlSy : public TOrdresNodeTreeControl {
public:
    using TOrdresNodeTreeControl::TOrdresNodeTreeControl;

    // Only a whole order of the same length is read.
    void LireProps(const TProprietes& AProprietes, VueChaine ANomProp);
    void EcrireProps(TProprietes& AProprietes, VueChaine ANomProp) const;
};
