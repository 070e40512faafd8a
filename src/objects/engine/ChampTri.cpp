/*
 * Sorts the numbers of all articles with the comparison and writes each one's position, from 1,
 * into the rank field, through the table so that its hooks follow.
 */
#include "objects/engine/ChampTri.h"

TChampTri_::TChampTri_(TXi_& AXi, const char* AChamp, Comparaison AComparaison)
    : FXi(AXi), FDecalage(ChercherChamp(*AXi.Record().Type, AChamp).Decalage), FComparaison(std::move(AComparaison)) {}

void TChampTri_::Update() {
    TableauCardinal numeros = FXi.TrierNumeros(FXi.TousLesNumeros(), false, FComparaison);
    RecordXi record = CreerRecord(FXi.Record());
    Cardinal& rang = *reinterpret_cast<Cardinal*>(static_cast<Byte*>(record.get()) + FDecalage);
    for (Cardinal i = 0; i < numeros.size(); ++i) {
        FXi.Lire(numeros[i], record.get());
        // std::exchange stores the new rank and returns the old one, so an article already at its
        // rank isn't modified.
        if (std::exchange(rang, i + 1) != i + 1)
            FXi.ModifierArticle(numeros[i], record.get());
    }
}
