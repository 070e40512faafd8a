#include "foundation/lifecycle/InstanceUnique.h"

#include <fcntl.h>
#include <sys/file.h>

#include "platform/Erreurs.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(InstanceUnique, DejaLancee,
                  u"Cette application ne peut être lancée qu'une seule fois sur ce poste. Elle fonctionne déjà dans le "
                  u"dossier \"%s\".");

void VerifierInstanceUnique() {
    // Opened for reading only, so that the file of another user will do. It stays open, and the file stays when the process
    // ends: removed, it would let two others lock two files of one name.
    std::string fichier = CheminNatif(CheminExecutable() + u".verrou");
    int verrou = open(fichier.c_str(), O_RDONLY | O_CREAT | O_CLOEXEC, 0644);
    if (verrou >= 0 && flock(verrou, LOCK_EX | LOCK_NB) == 0)
        return;
    int erreur = errno;
    if (erreur == EWOULDBLOCK)
        throw Exception(RS_DejaLancee.Formater(DeUtf8(DossierProgramme())));
    throw EOSError(DeUtf8(fichier), erreur);
}
