#include "users/network/NetFormattersBaseUtilisateurs.h"

#include "netbase/engine/ErreursNetBase.h"
#include "users/network/NetBaseUtilisateurs.h"
#include "users/network/NetFormatterBaseUtilisateursAncienne.h"

namespace {

TEXTE_TRADUISIBLE(NetFormattersBaseUtilisateurs, MauvaisProduit, u"Fichier profils avec mauvais nom de produit");

bool EcrireImage(TNetFormatter& AFichier, const TableauChaine& ANomsExclus, IBinaryFormatter& AImage) {
    auto* blocs = dynamic_cast<INetFormatterMonoFichier*>(&AFichier);
    if (!blocs)
        return false;
    try {
        blocs->EcrireSquelette(blocs->ConstruireSquelette(nullptr), AImage, {}, ANomsExclus);
        return true;
    } catch (const Exception&) {
        JournaliserErreurBase(ResultatExceptionCourante());
        return false;
    }
}

}  // namespace

Ref<IResultat> TNetFormatterBaseUtilisateurs::LireEnteteFichier() {
    Ref<IResultat> resultat = TNetDatabaseFormatter::LireEnteteFichier();
    const auto& base = dynamic_cast<const TNetBaseUtilisateurs&>(Fichier().GetNetBase());
    if (!base.EstNomProduitAccepte(EnteteNetFichier().VersionBase.NomApplication))
        throw EExceptionLectureStream(CreerErreur(RS_MauvaisProduit));
    return resultat;
}

TListeNetFormatterClassBaseUtilisateurs::TListeNetFormatterClassBaseUtilisateurs()
    : TListeNetFormatterClass(
          ClasseFormatter<TNetFormatterBaseUtilisateurs>,
          {ClasseFormatter<TNetFormatterBaseUtilisateurs>, ClasseFormatter<TNetFormatterBaseUtilisateursAncienne>}) {}

void EcrireImageBaseSansDonnees(TNetBase& ANetBase, const TableauChaine& ANomsDonnees, IBinaryFormatter& ACible) {
    ClasseNetFormatter classe = ANetBase.IdentifierFichierOuvert().Classe;
    if (!classe)
        throw EExceptionFormatFichierInconnu();
    TFichierNetBase& fichier = ANetBase.GetFichier();

    TFluxMemoire image;
    auto formatterImage = CreerUnique<TBinaryFormatter>(image);
    formatterImage->SetEncoding(ACible.GetEncoding());
    if (EcrireImage(*classe(fichier.GetFichierReseau()->Flux(), &fichier), ANomsDonnees, *formatterImage))
        ACible.WriteStream(image);
    else
        ANetBase.EcrireFichierDansFormatter(ACible, true);
}
