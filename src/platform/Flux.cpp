#include "platform/Flux.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include "platform/Erreurs.h"
#include "platform/Fichiers.h"
#include "platform/Format.h"
#include "platform/Texte.h"

TEXTE_TRADUISIBLE(Flux, Lecture, u"Erreur de lecture du flux");
TEXTE_TRADUISIBLE(Flux, Ecriture, u"Erreur d'écriture dans le flux");
TEXTE_TRADUISIBLE(Flux, Ouverture, u"Impossible d'ouvrir le fichier \"%s\". %s");

void TFlux::LireTout(void* ADonnees, std::size_t ANombre) {
    if (Lire(ADonnees, ANombre) != ANombre)
        throw EReadError(RS_Lecture);
}

void TFlux::EcrireTout(const void* ADonnees, std::size_t ANombre) {
    if (Ecrire(ADonnees, ANombre) != ANombre)
        throw EWriteError(RS_Ecriture);
}

Int64 TFlux::Copier(TFlux& ASource, Int64 ANombre) {
    Byte bloc[65'536];
    Int64 copies = 0;
    while (copies < ANombre) {
        std::size_t lus = ASource.Lire(bloc, std::size_t(std::min<Int64>(ANombre - copies, sizeof bloc)));
        if (!lus)
            break;
        EcrireTout(bloc, lus);
        copies += Int64(lus);
    }
    return copies;
}

std::size_t TFluxMemoire::Lire(void* ADonnees, std::size_t ANombre) {
    std::size_t reste = FOctets.size() > FPosition ? FOctets.size() - FPosition : 0;
    ANombre = std::min(ANombre, reste);
    if (ANombre)
        std::memcpy(ADonnees, FOctets.data() + FPosition, ANombre);
    FPosition += ANombre;
    return ANombre;
}

std::size_t TFluxMemoire::Ecrire(const void* ADonnees, std::size_t ANombre) {
    const Byte* donnees = static_cast<const Byte*>(ADonnees);
    if (FPosition > FOctets.size())
        FOctets.resize(FPosition);
    std::size_t remplaces = std::min(ANombre, FOctets.size() - FPosition);
    std::copy_n(donnees, remplaces, FOctets.begin() + std::ptrdiff_t(FPosition));
    FOctets.insert(FOctets.end(), donnees + remplaces, donnees + ANombre);
    FPosition += ANombre;
    return ANombre;
}

void TFluxMemoire::DefinirTaille(Int64 ATaille) {
    FOctets.resize(std::size_t(ATaille));
    FPosition = std::min(FPosition, FOctets.size());
}

TFluxFichier::TFluxFichier(VueChaine AChemin, ModeOuverture AMode) {
    int drapeaux = AMode == ModeOuverture::Lecture           ? O_RDONLY
                   : AMode == ModeOuverture::LectureEcriture ? O_RDWR
                   : AMode == ModeOuverture::Ajout           ? O_RDWR | O_CREAT | O_APPEND
                                                             : O_RDWR | O_CREAT | O_TRUNC;
    FDescripteur = open(CheminNatif(AChemin).c_str(), drapeaux | O_CLOEXEC, 0644);
    if (FDescripteur < 0)
        throw EFOpenError(RS_Ouverture.Formater(AChemin, MessageSysteme(errno)));
}

TFluxFichier::~TFluxFichier() {
    close(FDescripteur);
}

std::size_t TFluxFichier::Lire(void* ADonnees, std::size_t ANombre) {
    std::size_t total = 0;
    while (total < ANombre) {
        ssize_t lus = read(FDescripteur, static_cast<Byte*>(ADonnees) + total, ANombre - total);
        if (lus < 0 && errno == EINTR)
            continue;
        if (lus <= 0)
            break;
        total += std::size_t(lus);
    }
    return total;
}

std::size_t TFluxFichier::Ecrire(const void* ADonnees, std::size_t ANombre) {
    std::size_t total = 0;
    while (total < ANombre) {
        ssize_t ecrits = write(FDescripteur, static_cast<const Byte*>(ADonnees) + total, ANombre - total);
        if (ecrits < 0 && errno == EINTR)
            continue;
        if (ecrits <= 0)
            break;
        total += std::size_t(ecrits);
    }
    return total;
}

Int64 TFluxFichier::Position() const {
    return lseek(FDescripteur, 0, SEEK_CUR);
}
void TFluxFichier::DefinirPosition(Int64 APosition) {
    lseek(FDescripteur, APosition, SEEK_SET);
}

Int64 TFluxFichier::Taille() const {
    struct stat infos = {};
    fstat(FDescripteur, &infos);
    return infos.st_size;
}

void TFluxFichier::DefinirTaille(Int64 ATaille) {
    if (ftruncate(FDescripteur, ATaille) < 0)
        throw EWriteError(RS_Ecriture);
}
