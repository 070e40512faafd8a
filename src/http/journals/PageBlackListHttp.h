#pragma once
// The pages that show the scores of the clients' addresses and who is connected to the web spaces. A journal keeps both
// as they are every few minutes, in one such page a day.
#include "http/settings/BlackListServeurHttp.h"

// The start of each of these pages, which ends open, and the journal's end. The form filters what the page shows.
Chaine ComposerEnteteLog(bool AAvecFormulaire);
constexpr VueChaine PiedLog = u"</HEAD>\r\n</BODY>\r\n</HTML>";

// Addresses that called today.
Chaine ComposerPageBlackListEnCours(IBlackListServeurHttp& ABlackList);
// The sessions come as calls of the page's scripts, in a SCRIPT element:
//     AjouterConnexion (espace, nom, ip, connexion, dernière opération, session, total des requêtes);
//     AjouterNombreConnectes (…);  // connected to each of the five spaces, then waiting there
Chaine ComposerPageConnexionEnCours(VueChaine AConnexionEnCours);
// Both, as one entry of the journal.
Chaine ComposerInstantane(IBlackListServeurHttp& ABlackList, VueChaine AConnexionEnCours);
