#include "platform/files/VerrouFichier.h"

#include <fcntl.h>
#include <unistd.h>

#include "platform/files/Fichiers.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(VerrouFichier, Verrou, u"Impossible de verrouiller le fichier \"%s\". %s");
TEXTE_TRADUISIBLE(VerrouFichier, Occupe, u"Le fichier \"%s\" est utilisé par un autre processus");

namespace {

// Each claim is a shared lock on one byte of the file. Two that exclude each other differ by their last bit.
enum Pretention { Lire, RefuserLecture, Ecrire, RefuserEcriture };

struct flock Zone(int APretention, short AType) {
    struct flock zone = {};
    zone.l_type = AType;
    zone.l_whence = SEEK_SET;
    zone.l_start = APretention;
    zone.l_len = 1;
    return zone;
}

// It claims before it looks: of two that come at once, one at least sees the other.
bool Pretendre(const TDescripteur& ADescripteur, Pretention APretention) {
    struct flock mienne = Zone(APretention, F_RDLCK);
    struct flock contraire = Zone(APretention ^ 1, F_WRLCK);
    return fcntl(ADescripteur.Numero(), F_OFD_SETLK, &mienne) == 0 &&
           fcntl(ADescripteur.Numero(), F_OFD_GETLK, &contraire) == 0 && contraire.l_type == F_UNLCK;
}

}  // namespace

TVerrouFichier::TVerrouFichier(VueChaine AChemin, TypeAccesFichier AAcces)
    : FDescripteur(open(CheminNatif(AChemin).c_str(), O_RDONLY | O_CLOEXEC)) {
    auto nom = [&] { return DeUtf8(CheminNatif(AChemin)); };
    if (const int erreur = errno; !FDescripteur.EstOuvert())
        throw EFOpenError(RS_Verrou.Formater(nom(), MessageSysteme(erreur)));
    bool libre = Pretendre(FDescripteur, Lire) && (!AAcces.Ecriture || Pretendre(FDescripteur, Ecrire)) &&
                 (!AAcces.RefuserLecture || Pretendre(FDescripteur, RefuserLecture)) &&
                 (!AAcces.RefuserEcriture || Pretendre(FDescripteur, RefuserEcriture));
    if (!libre)
        throw EFichierOccupe(RS_Occupe.Formater(nom()));
}

bool TVerrouFichier::Synchroniser() const {
    return fsync(FDescripteur.Numero()) == 0;
}
