#include "netbase/file/FournisseurFluxLecture.h"

#include "netbase/engine/ErreursNetBase.h"
#include "netbase/file/FichierNetBase.h"

TEXTE_TRADUISIBLE(FournisseurFluxLecture, NonVerrouille, u"Fichier %s non verrouillé");

void TFournisseurFluxLecture::OuvrirFlux(TFluxMemoire& AFlux, TFichierNetBase& AFichier) {
    RemplirFlux(AFlux, AFichier);
    AFlux.DefinirPosition(0);
}

void TFournisseurFluxLectureFichiersVerrouilles::RemplirFlux(TFluxMemoire& AFlux, TFichierNetBase& AFichier) {
    TFichierReseau* ouvert = AFichier.GetFichierReseau();
    if (!ouvert)
        throw EExceptionLectureFichier(CreerErreur(RS_NonVerrouille, AFichier.GetNomFichier()));
    if (ouvert->Flux().Taille() > TailleMaxBase)
        throw EExceptionLectureFichier(ErreurBaseTropGrande());
    AFlux.Contenu() = ouvert->Contenu();
}

void TFournisseurFluxLectureFluxAgglomere::RemplirFlux(TFluxMemoire& AFlux, TFichierNetBase&) {
    // The base is nearly all that remains: growing to it step by step would hold it twice.
    AFlux.Contenu().reserve(std::size_t(std::min(FFormatter.GetStream().Reste(), TailleMaxBase)) + 0x20000);
    FFormatter.ReadStream(AFlux);
}
