#include "netbase/file/FichierReseau.h"

#include <thread>

#include "platform/files/EchecEcriture.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(FichierReseau, Creation, u"Impossible de créer le fichier %s");

namespace {

constexpr std::chrono::milliseconds PauseEntreEssais{100};
constexpr int NombreEssais = 100;

TypeAccesFichier AccesDuMode(TypeModeOuvertureFichier AMode) {
    return {.Ecriture = AMode == GOF_LectureEcriture || AMode == GOF_LectureEcritureExclusive,
            .RefuserLecture = AMode == GOF_LectureEcritureExclusive,
            .RefuserEcriture = AMode != GOF_LectureSeule};
}

}  // namespace

TFichierReseau::TFichierReseau(VueChaine AChemin, TypeModeOuvertureFichier AMode, TypeOptionsFichierReseau AOptions)
    : FChemin(AChemin), FAcces(AccesDuMode(AMode)) {
    bool existe = FichierExiste(FChemin);
    if (!existe && !AOptions.CreerSiAbsent)
        throw EFOpenError(RS_Creation.Formater(DeUtf8(CheminNatif(FChemin))));
    if (!existe)
        CreerVide();
    if (AOptions.Attendre)
        OuvrirEnAttendant();
    else
        Ouvrir();
    if (existe && AOptions.Recreer) {
        CreerVide();
        Ouvrir();
    }
}

TFichierReseau::TFichierReseau(TFichierReseau& ASource, VueChaine AChemin, TypeModeOuvertureFichier AMode,
                               TypeOptionsFichierReseau AOptions)
    : TFichierReseau(AChemin, AMode, AOptions) {
    if (ASource.Flux().Taille())
        Remplacer(ASource.Contenu());
}

void TFichierReseau::Ouvrir() {
    auto verrou = std::make_unique<TVerrouFichier>(FChemin, FAcces);
    FFlux = std::make_unique<TFluxFichier>(FChemin,
                                           FAcces.Ecriture ? ModeOuverture::LectureEcriture : ModeOuverture::Lecture);
    FVerrou = std::move(verrou);
}

void TFichierReseau::OuvrirEnAttendant() {
    for (int essai = 1; essai < NombreEssais; ++essai) {
        try {
            return Ouvrir();
        } catch (const EFichierOccupe&) {
            std::this_thread::sleep_for(PauseEntreEssais);
        }
    }
    Ouvrir();
}

void TFichierReseau::CreerVide() {
    try {
        RemplacerFichier(FChemin, {}, Lecteurs::Proprietaire);
    } catch (const EStreamError&) {
        throw EFOpenError(RS_Creation.Formater(DeUtf8(CheminNatif(FChemin))));
    }
}

Octets TFichierReseau::Contenu() {
    Octets contenu(std::size_t(FFlux->Taille()));
    FFlux->DefinirPosition(0);
    FFlux->LireTout(contenu.data(), contenu.size());
    return contenu;
}

void TFichierReseau::Remplacer(VueOctets AContenu) {
    if (!FAcces.Ecriture)
        throw EWriteError(RS_EcritureFlux);
    RemplacerFichier(FChemin, AContenu, Lecteurs::Proprietaire);
    Ouvrir();  // the lock was on the file that has just gone
}

void TFichierReseau::Ajouter(VueOctets AContenu) {
    Int64 taille = FFlux->Taille();
    FFlux->DefinirPosition(taille);
    if (FFlux->Ecrire(AContenu.data(), AContenu.size()) == AContenu.size())
        return;
    const EWriteError echec = EchecEcriture();
    FFlux->DefinirTaille(taille);  // half a block would make the whole file unreadable
    throw echec;
}

void TFichierReseau::Synchroniser() {
    if (!FVerrou->Synchroniser())
        throw EchecEcriture();
}
