#pragma once
// The text of one iCalendar file, line by line, in UTF-8. Lines aren't folded, and no value can add one.
#include "platform/Types.h"

class TSourceCalendrier {
public:
    // Control characters become blanks.
    void Ajouter(std::string_view ANom, VueChaine AValeur);
    // The same for words that people read, which tell their language.
    void AjouterLibelle(std::string_view ANom, VueChaine AValeur);
    // Escaped, so that it reads back whole, line breaks included. A blank text adds no line.
    void AjouterTexte(std::string_view ANom, VueChaine ATexte);

    // What another source has made.
    void AjouterLignes(std::string_view ALignes) { FTexte += ALignes; }
    // A line that ends with a number, in two steps: the first may be that of another source.
    void CommencerLigne(std::string_view ANom, VueChaine AValeur);
    void TerminerLigne(Cardinal ANombre);

    // These convert nothing: "20240916T083000", with a "Z" behind, and "20240916".
    void AjouterHeureLocale(std::string_view ANom, TDateTime AHeure);
    void AjouterHeureUtc(std::string_view ANom, TDateTime AHeure);
    void AjouterJour(std::string_view ANom, TDateTime AJour);

    std::string Extraire() { return std::move(FTexte); }

private:
    void AjouterHeure(std::string_view ANom, TDateTime AHeure, std::string_view AZone);

    std::string FTexte;
};
