#include "foundation/credentials/CleTiree.h"

#include "foundation/settings/OvRegistre.h"
#include "platform/codecs/Cryptographie.h"

constexpr VueChaine CleRegistre = u"Software\\Orvane\\Sylvaro\\Serveur Http";

Chaine TCleTiree::Lire() const {
    return TRegistre(Chaine(CleRegistre)).LireMachineClef(Nom, Chaine());
}

Chaine TCleTiree::LireOuTirer() const {
    Chaine cle = Lire();
    if (cle.empty()) {
        Octets hasard(Longueur);
        RemplirAleatoire(hasard);
        cle = OctetsEnHexa(hasard).substr(0, Longueur);
        EcrireRegistre(RacineRegistre::Machine, CleRegistre, Nom, cle);
    }
    return cle;
}
