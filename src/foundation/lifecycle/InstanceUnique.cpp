#include "foundation/lifecycle/InstanceUnique.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/socket.h>
#include <sys/stat.h>
#include <sys/un.h>

#include "platform/Erreurs.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(InstanceUnique, DejaLancee,
                  u"Cette application ne peut être lancée qu'une seule fois sur ce poste. Elle fonctionne déjà dans le "
                  u"dossier \"%s\".");

namespace {

std::string CheminVerrou() {
    return CheminNatif(CheminExecutable() + u".verrou");
}

// Named after the lock, however its folder is called. The name is the kernel's too, and goes with the socket.
struct TypeAdresseDesAppels {
    TypeAdresseDesAppels() {
        struct stat verrou = {};
        stat(CheminVerrou().c_str(), &verrou);
        const std::string nom = "orvane-" + std::to_string(verrou.st_dev) + '-' + std::to_string(verrou.st_ino);
        nom.copy(Adresse.sun_path + 1, sizeof Adresse.sun_path - 1);
        Taille = socklen_t(offsetof(sockaddr_un, sun_path) + 1 + nom.size());
    }
    const sockaddr* Nom() const { return reinterpret_cast<const sockaddr*>(&Adresse); }

    sockaddr_un Adresse = {.sun_family = AF_UNIX, .sun_path = {}};
    socklen_t Taille;
};

TDescripteur PriseDesAppels() {
    return TDescripteur(socket(AF_UNIX, SOCK_DGRAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0));
}

}  // namespace

void VerifierInstanceUnique() {
    // Opened for reading only, so that the file of another user will do. It stays open, and the file stays when the process
    // ends: removed, it would let two others lock two files of one name.
    std::string fichier = CheminVerrou();
    int verrou = open(fichier.c_str(), O_RDONLY | O_CREAT | O_CLOEXEC, 0644);
    if (verrou >= 0 && flock(verrou, LOCK_EX | LOCK_NB) == 0)
        return;
    int erreur = errno;
    if (erreur == EWOULDBLOCK)
        throw Exception(RS_DejaLancee.Formater(DeUtf8(DossierProgramme())));
    throw EOSError(DeUtf8(fichier), erreur);
}

TAppelsDesAutresInstances::TAppelsDesAutresInstances(TBoucle::Tache AAppel)
    : FPrise(PriseDesAppels()), FSurveillance(TBoucle::Principale(), FPrise.Numero(), [this, AAppel](bool, bool) {
          char appel;
          bool appelee = false;
          while (recv(FPrise.Numero(), &appel, sizeof appel, 0) >= 0)
              appelee = true;
          if (appelee)
              AAppel();
      }) {
    const TypeAdresseDesAppels adresse;
    if (bind(FPrise.Numero(), adresse.Nom(), adresse.Taille) == 0)
        FSurveillance.Attendre(true, false);
}

void TAppelsDesAutresInstances::Appeler() {
    const TypeAdresseDesAppels adresse;
    sendto(PriseDesAppels().Numero(), "", 1, MSG_NOSIGNAL, adresse.Nom(), adresse.Taille);
}
