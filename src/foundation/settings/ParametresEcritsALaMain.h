#pragma once
// People write in the settings file. What isn't understood there doesn't count, and they would wait in vain for its effect: the
// log tells them, at the start. So each section is read by these, and once; its name is one of those that Composition.cpp lists.
#include "platform/text/Xml.h"

// "\sylvaro.xcfg".
Chaine FichierParametres();

// To be raised, and to end the program: what the file closes would stand open without it.
Exception ParametresIllisibles(VueChaine AFichier, const Chaine& ACause);
// One line of the log about the file, whatever it quotes.
void AvertirDesParametres(const Chaine& ALigne);

// Without the blanks around it, which only lay it out. Raises that exception when the element holds others.
Chaine LireTexte(TNoeudXml AElement);
// ASinon where there is no such element, or no number in it.
Integer LireNombre(TNoeudXml AElement, Integer ASinon);

// What a group holds besides comments and the blanks that lay it out.
std::vector<TNoeudXml> ContenuDuGroupe(TNoeudXml AGroupe);
// Tells of all but these elements, and of those that stand there twice.
void SignalerLesInconnus(TNoeudXml AGroupe, std::span<const VueChaine> AConnus);
