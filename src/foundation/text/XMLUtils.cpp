/*
 * Reads texts and integers from nodes that an XPath selects, and appends elements with their text.
 * The readers with a default build on TexteNoeud.
 */
#include "foundation/text/XMLUtils.h"

#include "platform/text/Nombres.h"

Chaine ValeurNoeud(TNoeudXml ANoeud, VueChaine AXPath) {
    return ANoeud.SelectionnerNoeud(AXPath).Valeur();
}

Chaine TexteNoeud(TNoeudXml ANoeud) {
    // Only texts directly under the node count, not those of nested elements.
    return ValeurNoeud(ANoeud, u"text()");
}

Chaine TexteNoeudOuDefaut(TNoeudXml ANoeud, VueChaine AXPath, VueChaine ADefaut) {
    TNoeudXml trouve = ANoeud.SelectionnerNoeud(AXPath);
    return trouve ? TexteNoeud(trouve) : Chaine(ADefaut);
}

Integer EntierNoeudOuDefaut(TNoeudXml ANoeud, VueChaine AXPath, Integer ADefaut) {
    // A text that LireInteger can't read gives the default too.
    return LireInteger(TexteNoeudOuDefaut(ANoeud, AXPath, u"")).value_or(ADefaut);
}

TNoeudXml CreerElement(TNoeudXml APere, VueChaine ANom, VueChaine ATexte) {
    TNoeudXml element = APere.AjouterElement(ANom);
    // An empty text adds no text node.
    if (!ATexte.empty())
        element.AjouterTexte(ATexte);
    return element;
}

TNoeudXml CreerElement(TNoeudXml APere, VueChaine ANom, Integer AValeur) {
    return CreerElement(APere, ANom, EntierEnTexte(AValeur));
}
