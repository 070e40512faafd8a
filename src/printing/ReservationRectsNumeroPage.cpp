/*
 * Keeps one rectangle per page number and composes the text to be written into it.
 */
#include "printing/ReservationRectsNumeroPage.h"

#include "platform/text/Format.h"
#include "printing/DessinImp.h"

TEXTE_TRADUISIBLE(ReservationRectsNumeroPage, Page, u"Page");

Chaine TReservationRectsNumeroPage::StrPage() {
    return RS_Page;
}

bool TReservationRectsNumeroPage::AjouterPage(Integer ANumeroPage, const QRect& ARect) {
    // A second reservation for the same page changes nothing: try_emplace keeps the first
    // rectangle and answers false.
    return FPlaces.try_emplace(ANumeroPage, ARect).second;
}

QRect TReservationRectsNumeroPage::GetRectPageNumero(Integer ANumeroPage) const {
    auto place = FPlaces.find(ANumeroPage);
    return place == FPlaces.end() ? QRect() : place->second;
}

Chaine TReservationRectsNumeroPage::Texte(Integer ARang, Integer ANombre) const {
    Chaine texte = AvecPageTotale ? Formater(u"%d/%d", ARang, ANombre) : Formater(u"%d", ARang);
    return LibellePage ? RS_Page.Texte() + u" " + texte : texte;
}

Integer TReservationRectsNumeroPage::LargeurTexteEnPixels() const {
    // Measured on the sample 99/99, composed with the same options as the real text, so the label
    // and the total count in the width when they are on.
    return TDessinImp::TailleTexte(Police.Creer(Style), Texte(99, 99)).width();
}
