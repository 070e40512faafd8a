#pragma once
// The pages in which a browser shows what happened on the server: events in a table, below a form of four rows of
// criteria that mark the events they fit, each in its colour.
#include "serialisation/journals/PageJournal.h"

// The access journal's page, which ends open for calls of
//     AjouterEvenement (heure, ip, méthode, requête, statut, session, système, navigateur, message, xForwardedFor)
Chaine ComposerPageJournal(bool AAvecFormulaire);

// What the page of the blacklist's journal has in common with it. Its own scripts declare the kinds of criteria:
//     var Criteres = [{Nom: "IP", Titre: Textes.IP, Largeur: 100, Correspond: (critère, évènement) => …}, …];
// and then use:
//     ConstruireTableauRequetes (visible, tris, boutons)  the form; without "tris" it doesn't ask for an order
//     Titres (colonnes)                                   a row's cells, from [title, width]
//     LireRequete ()                                      what it asks for: Debut, Fin, Masquer, Criteres
//     EstDansPeriode (requête, minutes)                   minutes since midnight
//     ComposerCriteres (requête, évènement)               a square for each row that fits, empty when none does
//     CorrespondIP (critère, ip)                          "10.1.*" fits "10.1.2.3 (#4)"
extern const VueChaine StylePageHttp;
extern const TypeScriptsPage ScriptsRequete;
