#pragma once
// Line ends, and texts cut into lines.
#include "platform/Types.h"

enum class StyleSautDeLigne : Byte { Lf, CrLf };

// Every CR LF, lone CR and lone LF becomes the style's line end.
Chaine AjusterSautsDeLigne(VueChaine ATexte, StyleSautDeLigne AStyle = StyleSautDeLigne::CrLf);

// For a log, of which each line stands by itself: a blank in place of each run of blanks and control characters.
Chaine EnUneLigne(VueChaine ATexte);

// Each CR LF gets a "<br>" in front.
Chaine SautsDeLigneEnHtml(VueChaine ATexte);

// Cuts lines that are longer than the width: after their last blank that fits, or else at the width.
Chaine CouperLignes(VueChaine ATexte, VueChaine ASaut, std::size_t ALargeur);
Chaine CouperLignes(VueChaine ATexte, std::size_t ALargeur, StyleSautDeLigne AStyle = StyleSautDeLigne::CrLf);
