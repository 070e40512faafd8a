#pragma once
// The free texts of courses. Their lines may end in any way.
#include "objects/engine/TableXi.h"

struct TypeMemoCours {
    Cardinal Ident = 0;
    Chaine Texte;
};
DECRIRE(TypeMemoCours, Ident, Texte)

enum TypeModeMemo : Byte {
    MemoTelQuel,
    MemoSurUneLigne,    // the separator in place of each line end
    MemoPremiereLigne,  // the only mode that tells of a cut
    MemoLigneDeRang,    // from 0; the whole text when it has no such line
};
Chaine FormaterTexteMemo(VueChaine ATexte, TypeModeMemo AMode, VueChaine ASeparateur = {}, Cardinal ALigne = 0,
                         bool* ACoupe = nullptr);
// A line end at the end of the text begins no further line.
TableauChaine LignesMemo(VueChaine ATexte);

struct TXiMemoCours : TXiClientServeur<TypeMemoCours> {
    Index ParTexte{*this, {"Texte"}};

    Chaine TexteMemo(Cardinal AMemo, TypeModeMemo AMode, VueChaine ASeparateur = {}, Cardinal ALigne = 0,
                     bool* ACoupe = nullptr) const {
        return FormaterTexteMemo(GetArticleOuVide(AMemo).Texte, AMode, ASeparateur, ALigne, ACoupe);
    }
};
