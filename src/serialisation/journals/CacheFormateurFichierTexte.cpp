#include "serialisation/journals/CacheFormateurFichierTexte.h"

#include "platform/files/Fichiers.h"

TFormateurTexte* TCacheFormateurFichierTexte::Chercher(VueChaine ANomFichier) {
    bool ouvert =
        FFormateur && FNomFichier == ANomFichier && static_cast<TFluxFichier&>(FFormateur->GetStream()).AllerALaFin();
    return ouvert ? FFormateur.get() : nullptr;
}

TFormateurTexte& TCacheFormateurFichierTexte::Ouvrir(VueChaine ANomFichier, Chaine AEntete) {
    Fermer();
    CreerDossier(DossierDe(ANomFichier));
    TFluxFichier(ANomFichier, ModeOuverture::Ajout);  // makes it
    auto flux = std::make_unique<TFluxFichier>(ANomFichier, ModeOuverture::LectureEcriture);
    flux->AllerALaFin();
    FFormateur = CreerUnique<TFormateurTexte>(std::move(flux));
    FFormateur->SetEntete(std::move(AEntete));
    FNomFichier = ANomFichier;
    return *FFormateur;
}
