/*
 * Joins, expands and compares paths written with backslashes, and fills in environment variables.
 * EstAilleurs rules both Make and Etendre: a path with a drive or a server stands by itself and
 * gets no folder in front.
 */
#include "foundation/io/OvPath.h"

#include <cstdlib>

#include "platform/files/Fichiers.h"
#include "platform/text/Texte.h"

namespace {

bool EstAilleurs(VueChaine AChemin) {
    return (AChemin.size() >= 2 && AChemin[1] == u':') || AChemin.starts_with(u"\\\\");
}

Chaine Etendre(VueChaine AChemin) {
    return EstAilleurs(AChemin) ? Chaine(AChemin) : CheminComplet(AChemin);
}

}  // namespace

Chaine TPath::Make(VueChaine ADirectory, VueChaine AFileName, bool AExpand) {
    Chaine chemin;
    if (!EstAilleurs(AFileName)) {
        chemin = ADirectory;
        if (!chemin.empty() && !chemin.ends_with(u'\\'))
            chemin += u'\\';
    }
    chemin += AFileName;
    return AExpand ? Etendre(chemin) : chemin;
}

bool TPath::Exists(VueChaine APath) {
    return LireInfosFichier(APath).has_value();
}

bool TPath::Correspondent(VueChaine APath1, VueChaine APath2) {
    bool avecDossiers = !DossierDe(APath1).empty() && !DossierDe(APath2).empty();
    Chaine nom = avecDossiers ? Etendre(APath1) : Chaine(NomDeFichier(APath1));
    Chaine masque = avecDossiers ? Etendre(APath2) : Chaine(NomDeFichier(APath2));
    // Either side may be the mask, so both orders are tried.
    return CorrespondAuMasque(nom, masque) || CorrespondAuMasque(masque, nom);
}

Chaine TPath::SubstituerVariablesDEnvironnement(VueChaine APath) {
    Chaine resultat;
    while (true) {
        std::size_t debut = APath.find(u'%');
        std::size_t fin = debut == VueChaine::npos ? debut : APath.find(u'%', debut + 1);
        if (fin == VueChaine::npos)
            return resultat += APath;
        const char* valeur = std::getenv(EnUtf8(APath.substr(debut + 1, fin - debut - 1)).c_str());
        // An unset name is copied up to its second "%", which stays in APath to open the next one:
        // with x unset and HOME as /h, "50%x%HOME%" gives "50%x", then "/h". Each round shortens
        // APath, so the loop ends, and inserted values aren't searched again.
        resultat += APath.substr(0, valeur ? debut : fin);
        if (valeur)
            resultat += DeUtf8(valeur);
        APath.remove_prefix(valeur ? fin + 1 : fin);  // without one, the second "%" may begin a name
    }
}

Chaine RepertoireTemporaire() {
    CreerDossier(DossierTemporaire);
    return Chaine(DossierTemporaire);
}
