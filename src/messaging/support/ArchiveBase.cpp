/*
 * Prepares a base for its way to the support service: a private folder named after a new GUID, a
 * check that the base can be opened exclusively, and a zip of the base with its companion files.
 * The archive lies in the folder of a TDossierAssistance, whose destructor deletes it, so that
 * object must live until the archive has been read. CompacterBase doesn't call VerifierBaseLibre;
 * that is up to the caller.
 */
#include "messaging/support/ArchiveBase.h"

#include "foundation/io/CompresseurLibZip.h"
#include "foundation/text/ChainesUtiles.h"
#include "foundation/values/OvFactoryGUID.h"
#include "netbase/file/FichierReseau.h"
#include "netbase/file/FichiersAnnexes.h"
#include "platform/Erreurs.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(ArchiveBase, Dossier, u"Le dossier %s ne peut pas être créé.");
TEXTE_TRADUISIBLE(ArchiveBase, Utilisee, u"Archivage impossible ! La base choisie est en cours d'utilisation.");
TEXTE_TRADUISIBLE(ArchiveBase, Absente, u"La base de données n'existe pas ou le chemin d'accès n'est pas correct.");

namespace {

// Beside the executable stand the program's own files, with its keys and its account: what bears the base's name there may be one
// of them.
TableauChaine Compagnons(VueChaine ANomBase) {
    if (MemeChemin(DossierDe(CheminComplet(ANomBase)), DossierDe(CheminExecutable())))
        return {};
    return ListerFichiersAnnexes(ANomBase, {.Extensions = ExtensionsFichiersAnnexes(), .Exclusion = true});
}

}  // namespace

// The GUID is appended directly to AParent, which must therefore end with a separator.
TDossierAssistance::TDossierAssistance(VueChaine AParent)
    : FChemin(Chaine(AParent) + TOvFactoryGUID::CreateGUIDHexa() + u'\\') {
    if (!CreerDossier(AParent) || !CreerDossierPrive(FChemin))
        throw Exception(RS_Dossier.Formater(DeUtf8(CheminNatif(FChemin))));
}

TDossierAssistance::~TDossierAssistance() {
    SupprimerTout(FChemin);
}

void VerifierBaseLibre(VueChaine ANomBase) {
    if (!FichierExiste(ANomBase))
        throw Exception(RS_Absente);
    try {
        // This temporary is gone at the end of the statement, so the check itself doesn't keep the
        // base from being read by CompacterBase. Exceptions other than EFOpenError pass unchanged.
        TFichierReseau(ANomBase, GOF_LectureEcritureExclusive);
    } catch (const EFOpenError&) {
        throw Exception(RS_Utilisee);
    }
}

Chaine CompacterBase(VueChaine ANomBase, const TDossierAssistance& ADossier, std::stop_token AArret) {
    const Chaine archive = ADossier.Chemin() + NomFichierValide(SansExtension(NomDeFichier(ANomBase))) + u".zip";
    TCompresseurLibZip zip(archive);
    zip.BaseDirectory = DossierDe(ANomBase);
    TableauChaine fichiers = Compagnons(ANomBase);
    fichiers.emplace(fichiers.begin(), ANomBase);
    for (const Chaine& fichier : fichiers) {
        // A companion that can't be added gives up the archive just as the base does.
        if (!zip.AjouterFichier(fichier, true))
            throw Exception(RS_Absente);
    }
    zip.Enregistrer(AArret);
    return archive;
}
