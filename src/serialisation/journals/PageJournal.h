#pragma once
// The page at the start of a journal that a browser opens. It ends open: each event is a call of AjouterEvenement, a
// script that the journal appends; once all have run, the page's AfficherPage shows them.
#include "platform/text/Format.h"

// Scripts and the texts that they show: RS_Valider is Textes.Valider to them.
struct TypeScriptsPage {
    VueChaine Scripts;
    std::span<const TexteTraduisible> Textes = {};
};

// From the byte-order mark to what the body begins with. The scripts may use:
//     Echapper (texte)                        for the text of an element or an attribute
//     Cellule (classe, texte, attributs)      of a table; CelluleHtml takes markup
//     Tableau (titres, évènements, valeur, cellules)
//         Rows for the events for which "cellules" gives some. The background changes with what "valeur" gives.
Chaine ComposerPage(VueChaine AStyle, std::initializer_list<TypeScriptsPage> AScripts, VueChaine ACorps);
