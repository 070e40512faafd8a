#include "foundation/credentials/CleTiree.h"

#include "foundation/settings/OvRegistre.h"
#include "platform/codecs/Cryptographie.h"

Chaine TCleTiree::Lire() const {
    return TRegistre(Chaine(CleRegistreServeurHttp)).LireMachineClef(Nom, Chaine());
}

Chaine TCleTiree::LireOuTirer() const {
    Chaine cle = Lire();
    if (cle.empty()) {
        Octets hasard(Longueur);
        RemplirAleatoire(hasard);
        cle = OctetsEnHexa(hasard).substr(0, Longueur);
        EcrireRegistre(RacineRegistre::Machine, CleRegistreServeurHttp, Nom, cle);
    }
    return cle;
}
