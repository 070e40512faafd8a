#pragma once
// What the program remembers from one run to the next, under the registry key of its product and version: the bases last
// opened, counters, switches. Before InitialiserRegistre there is nothing to read and nothing is written.
#include "foundation/product/TypeVersion.h"
#include "foundation/settings/OvRegistre.h"

// The key is "Software\Orvane\SYLVARO\10.0\" for version 10.0.5 of SYLVARO. Where it doesn't say yet how many bases are
// remembered, half of ANombreBasesMax is written.
void InitialiserRegistre(const TypeVersion& AVersion, Integer ANombreBasesMax);
// That key; empty before it is known.
const Chaine& CleRegistreProduit();

// Values of the machine; reading turns to those of the user where the machine has none, and answers an empty text where
// neither has.
Chaine LireValeurSession(VueChaine ANom);
void EcrireValeurSession(VueChaine ANom, const Chaine& AValeur);

// The bases last opened, 1 for the latest, 20 at the most. A base opened again goes to the head.
Chaine LireBaseMemorisee(Integer AIndice);
void MemoriserBase(VueChaine AChemin);
// The latest one, to be proposed when a file is opened. Where it has another extension and is gone, or none is remembered,
// that is a mask such as "\Bases\*.syv", or nothing with AViderSiMasque.
Chaine NomFichierDerniereBase(VueChaine AExtension, VueChaine ANomParDefaut, bool AViderSiMasque);

// Files kept for each user beside a base: their folder is the base's path without its extension.
Chaine RepertoireBase(VueChaine AChemin);
Chaine MasqueFichiersUtilisateurs(VueChaine AChemin);
Chaine NomFichierPreferencesUtilisateur(VueChaine AChemin, Byte AGenre, Cardinal ANumero);
Chaine NomFichierImpressionUtilisateur(VueChaine AChemin, Byte AGenre, Cardinal ANumero);
