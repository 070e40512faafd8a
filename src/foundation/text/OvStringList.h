#pragma once
// A text by lines, edited by positions: lines count from 0, columns from 1. The end of a line is no character: the
// column behind its last one lies at distance 0 from the next line's first.
#include "platform/Types.h"

class TOvStringList {
public:
    TableauChaine Lignes;

    // Lines are cut at each CR LF and joined by it.
    void LoadFromString(VueChaine AString);
    Chaine SaveToString() const;
    // In UTF-8 with its mark, CR LF behind the last line too. The second answers false when a file is there that can't
    // be replaced.
    void SaveToFile(VueChaine AFichier) const;
    bool SauverEnFichierUTF8(VueChaine AFichier) const;

    // Removes the text between two positions, the second being the later one; answers the number of characters. A line
    // beyond the last one means the end of the text. Raises EListError for a position outside the text.
    Integer SupprimerSection(Integer ALigneDebut, Integer AColonneDebut, Integer ALigneFin, Integer AColonneFin);
    // Negative when the second position is the earlier one.
    Integer DistanceEntrePositions(Integer ALigneDebut, Integer AColonneDebut, Integer ALigneFin,
                                   Integer AColonneFin) const;
    // Stays within the text; answers how far it went.
    Integer DeplacerPosition(Integer& ALigne, Integer& AColonne, Integer ADelta) const;

private:
    Integer Nombre() const { return Integer(Lignes.size()); }
    // Raises EListError when there is no such line.
    Integer Longueur(Integer ALigne) const;
};
