#include "platform/files/Flux.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

#include "platform/Erreurs.h"
#include "platform/files/EchecEcriture.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(Flux, Ouverture, u"Impossible d'ouvrir le fichier \"%s\". %s");

void TFlux::LireTout(void* ADonnees, std::size_t ANombre) {
    if (Lire(ADonnees, ANombre) != ANombre)
        throw EReadError(RS_LectureFlux);
}

void TFlux::EcrireTout(const void* ADonnees, std::size_t ANombre) {
    if (Ecrire(ADonnees, ANombre) != ANombre)
        throw EchecEcriture();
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
    std::size_t fin = Fin();
    ANombre = std::min(ANombre, fin > FPosition ? fin - FPosition : 0);
    if (ANombre)
        std::memcpy(ADonnees, FOctets.data() + FPosition, ANombre);
    FPosition += ANombre;
    return ANombre;
}

std::size_t TFluxMemoire::Ecrire(const void* ADonnees, std::size_t ANombre) {
    if (!ANombre)
        return 0;
    std::size_t fin = FPosition + ANombre;
    if (fin > FOctets.size()) {
        FReserve = Fin();
        FOctets.resize(fin + std::clamp<std::size_t>(fin, 256, 65'536));
    }
    std::memcpy(FOctets.data() + FPosition, ADonnees, ANombre);
    FPosition = fin;
    return ANombre;
}

void TFluxMemoire::DefinirPosition(Int64 APosition) {
    std::size_t position = std::size_t(std::max<Int64>(APosition, 0));
    std::size_t fin = Fin();
    if (position > fin)
        DefinirTaille(Int64(fin));
    else if (FReserve != SansReserve)
        FReserve = fin;
    FPosition = position;
}

void TFluxMemoire::DefinirTaille(Int64 ATaille) {
    FOctets.resize(std::size_t(ATaille));
    FReserve = SansReserve;
    FPosition = std::min(FPosition, FOctets.size());
}

Octets& TFluxMemoire::Contenu() {
    FOctets.resize(Fin());
    FReserve = SansReserve;
    return FOctets;
}

TFluxFichier::TFluxFichier(VueChaine AChemin, ModeOuverture AMode) {
    int drapeaux = AMode == ModeOuverture::Lecture           ? O_RDONLY
                   : AMode == ModeOuverture::LectureEcriture ? O_RDWR
                   : AMode == ModeOuverture::Ajout           ? O_RDWR | O_CREAT | O_APPEND
                                                             : O_RDWR | O_CREAT | O_TRUNC;
    const std::string natif = CheminNatif(AChemin);
    FDescripteur = open(natif.c_str(), drapeaux | O_CLOEXEC, 0644);
    if (FDescripteur < 0)
        throw EFOpenError(RS_Ouverture.Formater(DeUtf8(natif), MessageSysteme(errno)));
}

TFluxFichier::~TFluxFichier() {
    if (!FProjection.empty())
        munmap(const_cast<Byte*>(FProjection.data()), FProjection.size());
    close(FDescripteur);
}

std::size_t TFluxFichier::Lire(void* ADonnees, std::size_t ANombre) {
    std::size_t total = 0;
    while (total < ANombre) {
        ssize_t lus = pread(FDescripteur, static_cast<Byte*>(ADonnees) + total, ANombre - total, FPosition);
        if (lus < 0 && errno == EINTR)
            continue;
        if (lus <= 0)
            break;
        total += std::size_t(lus);
        FPosition += lus;
    }
    return total;
}

std::size_t TFluxFichier::Ecrire(const void* ADonnees, std::size_t ANombre) {
    std::size_t total = 0;
    while (total < ANombre) {
        ssize_t ecrits = pwrite(FDescripteur, static_cast<const Byte*>(ADonnees) + total, ANombre - total, FPosition);
        if (ecrits < 0 && errno == EINTR)
            continue;
        if (ecrits <= 0)
            break;
        total += std::size_t(ecrits);
        FPosition += ecrits;
    }
    return total;
}

Int64 TFluxFichier::Taille() const {
    struct stat infos = {};
    fstat(FDescripteur, &infos);
    return infos.st_size;
}

void TFluxFichier::DefinirTaille(Int64 ATaille) {
    if (ftruncate(FDescripteur, ATaille) < 0)
        throw EchecEcriture();
}

bool TFluxFichier::AllerALaFin() {
    struct stat infos = {};
    fstat(FDescripteur, &infos);
    FPosition = infos.st_size;
    return infos.st_nlink > 0;
}

VueOctets TFluxFichier::Projeter() {
    constexpr std::size_t TailleFin = 4096;
    std::size_t taille = std::size_t(Taille());
    if (!FProjection.empty() || !taille)
        return FProjection;
    void* debut = mmap(nullptr, taille, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_NORESERVE, FDescripteur, 0);
    if (debut == MAP_FAILED)
        throw EReadError(RS_LectureFlux);
    FProjection = {static_cast<Byte*>(debut), taille};
    // What is written into the projection is its own from then on.
    std::size_t fin = std::min(taille, TailleFin);
    DefinirPosition(Int64(taille - fin));
    LireTout(static_cast<Byte*>(debut) + taille - fin, fin);
    return FProjection;
}
