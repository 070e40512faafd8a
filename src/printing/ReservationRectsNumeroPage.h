#pragma once
// The places that printables keep for page numbers, which are written once the pages of each document are counted:
//
//     reservations.AjouterPage(numero, bloc.GetCellule(0, 3));
#include <map>

#include "printing/OptionsImpression.h"

class TReservationRectsNumeroPage {
public:
    TPoliceImpression Police = {.TailleMin = 3};
    TFontStyles Style;
    TAlignment Alignment = taRightJustify;
    bool LibellePage = true;  // "Page" stands before the number
    bool AvecPageTotale = true;
    bool AvecPageDeDocumentUnique = false;  // also where there is one page only

    // False when the page has a place already.
    bool AjouterPage(Integer ANumeroPage, const QRect& ARect);
    QRect GetRectPageNumero(Integer ANumeroPage) const;
    Integer Count() const { return Integer(FPlaces.size()); }
    void RetirerPage(Integer ANumeroPage) { FPlaces.erase(ANumeroPage); }
    void Vider() { FPlaces.clear(); }

    static Chaine StrPage();
    Chaine Texte(Integer ARang, Integer ANombre) const;
    Integer LargeurTexteEnPixels() const;  // what a number may need

private:
    std::map<Integer, QRect> FPlaces;
};
