#pragma once
// Cutting, joining and cleaning texts.
#include "platform/Types.h"

constexpr bool EstChiffre(Char AChar) {
    return AChar >= u'0' && AChar <= u'9';
}
constexpr bool EstControle(Char AChar) {
    return AChar < u' ' || AChar == 127;
}
bool ContientNonAscii(VueChaine ATexte);
// 0 for what is no number of 32 bits without a sign.
Cardinal LireNumero(VueChaine ATexte);

// Answers what stands before the first separator and leaves what follows it. Without separator all of it is taken.
VueChaine ExtraireJusquASeparateur(VueChaine& ATexte, VueChaine ASeparateur);
VueChaine ExtraireJusquASeparateur(VueChaine& ATexte, Char ASeparateur);
std::string_view ExtraireJusquASeparateur(std::string_view& ATexte, char ASeparateur);

// At most ANombre pieces, the last one keeping the rest; as many as there are when it is negative. An empty text is one
// empty piece.
TableauChaine DecouperChaine(VueChaine ATexte, VueChaine ASeparateur, Integer ANombre = -1);
Chaine JoindreChaines(VueChaine ASeparateur, std::span<const Chaine> AMorceaux);

// Spaces and tabs, at the ends only. They answer how many were removed.
std::size_t SupprimerBlancsAGauche(Chaine& ATexte);
std::size_t SupprimerBlancsADroite(Chaine& ATexte);
std::size_t SupprimerBlancs(Chaine& ATexte);

// Every occurrence of each of the characters.
void SupprimerCaracteres(Chaine& ATexte, VueChaine ACaracteres);
void RemplacerCaracteres(Chaine& ATexte, VueChaine ACaracteres, VueChaine ARemplacement);

// The text made usable as the name of a file, also on a system that knows only Windows-1252.
Chaine NomFichierValide(VueChaine ATexte);
