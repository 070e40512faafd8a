#pragma once
// The entries (TXiMatiereCursus) of curricula: their own, and those of their modules.
#include "objects/values/curricula/Type_GenreApport.h"
#include "rules/RequetesXi.h"

class TRequetesCursus : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    TypeEnsembleCardinal MatieresDeLaRessourceCursus(Cardinal ARessourceCursus) const;
    // The label of the first entry that students may choose and that reads so, ignoring case.
    Cardinal LibelleAuChoixDeLElement(Cardinal AElement, TypeGenreApport AGenre, VueChaine ATexte) const;
    bool MatiereDansLesCursus(Cardinal AMatiere, const TableauCardinal& ACursus) const;
    bool LibelleDansLesCursus(const Chaine& ATexte, const TableauCardinal& ACursus) const;
    bool LibelleDansLeModule(const Chaine& ATexte, Cardinal AModule) const;

    // Only other programs of the product need what follows.
    Cardinal ElementDuLibelle(Cardinal ALibelle) const;

private:
    TableauCardinal EntreesDesCursus(const TableauCardinal& ACursus) const;
    bool UneEntreeALeLibelle(const TableauCardinal& AEntrees, const Chaine& ATexte) const;
};
