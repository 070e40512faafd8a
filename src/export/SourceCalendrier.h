#pragma once
// The text of one iCalendar file, line by line. Lines aren't folded, and no value can add one.
#include "platform/Types.h"

class TSourceCalendrier {
public:
    // Control characters become blanks.
    void Ajouter(VueChaine ANom, VueChaine AValeur);
    // The same for words that people read, which tell their language.
    void AjouterLibelle(VueChaine ANom, VueChaine AValeur);
    // Escaped, so that it reads back whole, line breaks included. A blank text adds no line.
    void AjouterTexte(VueChaine ANom, VueChaine ATexte);

    // What another source has made.
    void AjouterLignes(VueChaine ALignes) { FTexte += ALignes; }

    // These convert nothing: "20240916T083000", with a "Z" behind, and "20240916".
    void AjouterHeureLocale(VueChaine ANom, TDateTime AHeure);
    void AjouterHeureUtc(VueChaine ANom, TDateTime AHeure);
    void AjouterJour(VueChaine ANom, TDateTime AJour);

    Chaine Extraire() { return std::move(FTexte); }

private:
    void AjouterHeure(VueChaine ANom, TDateTime AHeure, VueChaine AZone);

    Chaine FTexte;
};
