/*
 * Reshapes memo texts for display and splits them into lines, working on copies and leaving the
 * text given as it was.
 */
#include "objects/tables/courses/TableSy_MemoCours.h"

#include "foundation/text/ChainesUtiles.h"
#include "foundation/text/SautsDeLigne.h"
#include "platform/text/Texte.h"

CLASSE_TABLE(TXiMemoCours)

Chaine FormaterTexteMemo(VueChaine ATexte, TypeModeMemo AMode, VueChaine ASeparateur, Cardinal ALigne, bool* ACoupe) {
    std::size_t finLigne = ATexte.find_first_of(u"\r\n");
    if (ACoupe)
        *ACoupe = AMode == MemoPremiereLigne && finLigne != ATexte.npos;

    switch (AMode) {
        case MemoSurUneLigne: {
            Chaine texte(ATexte);
            // Pairs come before single characters: with ", " as separator, "a\r\nb" gives "a, b"
            // and not two separators.
            for (VueChaine saut : {u"\n\r", u"\r\n", u"\n", u"\r"})
                texte = Remplacer(texte, saut, ASeparateur);
            return texte;
        }
        case MemoPremiereLigne:
            // Without a line end, finLigne is npos and substr takes the whole text.
            return Chaine(ATexte.substr(0, finLigne));
        case MemoLigneDeRang: {
            TableauChaine lignes = LignesMemo(ATexte);
            return ALigne < lignes.size() ? lignes[ALigne] : Chaine(ATexte);
        }
        default:
            return Chaine(ATexte);
    }
}

TableauChaine LignesMemo(VueChaine ATexte) {
    TableauChaine lignes = DecouperChaine(AjusterSautsDeLigne(ATexte, StyleSautDeLigne::Lf), u"\n");
    // "a\nb\n" splits into "a", "b" and an empty piece, which goes. Only one is removed, so blank
    // lines before it still count.
    if (lignes.back().empty())
        lignes.pop_back();
    return lignes;
}
