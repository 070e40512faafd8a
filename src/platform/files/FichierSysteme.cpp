/*
 * Writes a provisional file beside the target, then sets its owner, syncs it and renames it, each
 * step only if the one before succeeded.
 */
#include "platform/files/FichierSysteme.h"

#include <fcntl.h>

#include "platform/Erreurs.h"
#include "platform/files/Descripteur.h"
#include "platform/text/Texte.h"

void EcrireFichierSysteme(const std::string& AChemin, const std::string& AContenu, mode_t ADroits,
                          uid_t AProprietaire) {
    std::string provisoire = AChemin + ".partiel";
    // A leftover would make O_EXCL fail.
    unlink(provisoire.c_str());
    TDescripteur fichier(open(provisoire.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, ADroits));
    // An owner or group of -1 leaves that one as it is.
    if (fichier.EstOuvert() && write(fichier.Numero(), AContenu.data(), AContenu.size()) == ssize_t(AContenu.size()) &&
        fchown(fichier.Numero(), AProprietaire, gid_t(-1)) == 0 && fsync(fichier.Numero()) == 0 &&
        rename(provisoire.c_str(), AChemin.c_str()) == 0)
        return;
    // Kept first, since unlink may change errno.
    int erreur = errno;
    unlink(provisoire.c_str());
    throw EOSError(DeUtf8(AChemin), erreur);
}
