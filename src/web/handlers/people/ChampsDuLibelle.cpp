#include "web/handlers/people/ChampsDuLibelle.h"

#include "web/helpers/Separateurs.h"

Chaine JoindreChamps(std::vector<Chaine> AChamps) {
    Chaine libelle;
    VueChaine separateur;
    for (Chaine& champ : AChamps) {
        libelle.append(separateur).append(SansSeparateurs(std::move(champ)));
        separateur = u"#|#";
    }
    return libelle;
}
