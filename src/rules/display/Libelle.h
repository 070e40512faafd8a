#pragma once
// A label under way, made of those fields of an article that the display flags ask for.
#include "objects/values/Type_ParametreAffichage.h"
#include "platform/text/Texte.h"

struct TLibelle {
    TypeParametresAffichage Parametres;
    VueChaine Separateur = {};
    Chaine Texte = {};

    bool Avec(TypeParametreAffichage AParametre) const { return Parametres.Contient(AParametre); }
    // An empty field adds nothing, and the first needs no separator.
    void Ajouter(TypeParametreAffichage AParametre, VueChaine AChamp);
    // Of a person, with no separator: in capitals, and as initials, when asked.
    void AjouterNom(VueChaine ANom);
    void AjouterPrenom(VueChaine APrenom);
    // Gives up the text, or the default when it has stayed empty and one is wanted.
    Chaine Ou(VueChaine AParDefaut);
};
