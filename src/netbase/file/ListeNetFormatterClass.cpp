#include "netbase/file/ListeNetFormatterClass.h"

#include "foundation/objects/Finalement.h"
#include "netbase/file/FichierReseau.h"
#include "platform/files/Fichiers.h"

TypeProduitOrvane TListeNetFormatterClass::ProduitEcriture() const {
    TFluxMemoire vide;
    return FEcriture ? FEcriture(vide, nullptr)->GetProduit() : PQ_NONASSIGNE;
}

ClasseNetFormatter TListeNetFormatterClass::ClasseLectureFlux(TFlux& AFlux, VueChaine AExtension) const {
    Finalement revenir([&, position = AFlux.Position()] { AFlux.DefinirPosition(position); });
    Word signature = 0;
    AFlux.DefinirPosition(0);
    if (AFlux.Taille() >= Int64(sizeof signature))
        CreerUnique<TBinaryFormatter>(AFlux)->ReadWord(signature);
    for (ClasseNetFormatter classe : FLecture) {
        AFlux.DefinirPosition(0);
        if (classe(AFlux, nullptr)->AccepteFichier(signature, AExtension))
            return classe;
    }
    return nullptr;
}

TypeIdentificationFichier TListeNetFormatterClass::VersionFlux(TFlux& AFlux, VueChaine AExtension) const {
    TypeIdentificationFichier fichier{.Classe = ClasseLectureFlux(AFlux, AExtension)};
    if (!fichier.Classe)
        return fichier;
    Finalement revenir([&, position = AFlux.Position()] { AFlux.DefinirPosition(position); });
    AFlux.DefinirPosition(0);
    std::unique_ptr<TNetFormatter> formatter = fichier.Classe(AFlux, nullptr);
    fichier.Produit = formatter->GetProduit();
    try {
        if (std::optional<TypeVersion> version = formatter->LireVersionFichier()) {
            fichier.Version = std::move(*version);
            fichier.Code = CI_VersionLue;
        }
    } catch (const Exception&) {
        fichier.Code = CI_FormatInconnu;
    }
    return fichier;
}

TypeIdentificationFichier TListeNetFormatterClass::VersionFichier(VueChaine AChemin) const {
    if (!FichierExiste(AChemin))
        return {.Code = CI_FichierAbsent};
    try {
        TFichierReseau fichier(AChemin, GOF_LectureSeule);
        return VersionFlux(fichier.Flux(), ExtensionDe(AChemin));
    } catch (const Exception&) {
        return {.Code = CI_FichierUtilise};
    }
}
