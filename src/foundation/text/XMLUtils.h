#pragma once
// Values read through XPath, and elements made with their text.
#include "platform/text/Xml.h"

// Of the node that the path selects; empty when it selects none.
Chaine ValeurNoeud(TNoeudXml ANoeud, VueChaine AXPath);
// The node's first text.
Chaine TexteNoeud(TNoeudXml ANoeud);
// Of the node that the path selects. The default stands in for a missing node, not for an empty one.
Chaine TexteNoeudOuDefaut(TNoeudXml ANoeud, VueChaine AXPath, VueChaine ADefaut);
Integer EntierNoeudOuDefaut(TNoeudXml ANoeud, VueChaine AXPath, Integer ADefaut);

// The last child of its parent from now on.
TNoeudXml CreerElement(TNoeudXml APere, VueChaine ANom, VueChaine ATexte);
TNoeudXml CreerElement(TNoeudXml APere, VueChaine ANom, Integer AValeur);
