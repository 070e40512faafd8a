#pragma once
// A page that this program wrote, as a browser sees it.
#include <unistd.h>

#include <cstdio>

#include "platform/files/Fichiers.h"
#include "platform/text/Texte.h"

// What a script returns that runs once the page has loaded; markup characters in it come as entities.
inline std::string ExecuterDansPage(VueChaine AChemin, std::string_view AScript) {
    Octets page = LireFichier(AChemin).value_or(Octets());
    std::string contenu(page.begin(), page.end());
    contenu += "<SCRIPT>addEventListener ('load', function () { document.body.textContent = (function () {" +
               std::string(AScript) + "}) (); });</SCRIPT>";
    RemplacerFichier(u"\\navigateur\\page.html", OctetsDe(contenu));

    std::string dossier = CheminNatif(u"\\navigateur");
    std::string commande = "HOME='" + dossier +
                           "' timeout 120 chromium --headless --disable-gpu --disable-dev-shm-usage " +
                           (geteuid() == 0 ? "--no-sandbox " : "") + "--user-data-dir='" + dossier +
                           "/profil' --dump-dom 'file://" + dossier + "/page.html' 2>/dev/null";
    std::string sortie;
    std::FILE* tube = popen(commande.c_str(), "r");
    char bloc[4096];
    while (std::size_t lus = std::fread(bloc, 1, sizeof bloc, tube))
        sortie.append(bloc, lus);
    pclose(tube);
    std::size_t debut = sortie.find('>', sortie.rfind("<body")) + 1;
    return sortie.substr(debut, sortie.rfind("</body>") - debut);
}
