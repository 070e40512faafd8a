/*
 * Judges a disk by trying to list the nearest existing folder on it. GetStatutDisque climbs from
 * the path to that folder and opens it; on failure StatutsDesErreurs turns the errno value into a
 * status, and DS_UnKnown stands for what the table lacks. LeDisqueEstPret reduces the status to
 * yes or no.
 */
#include "foundation/io/DisqueVolumeInformations.h"

#include <filesystem>

#include "platform/files/Fichiers.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(DisqueVolumeInformations, Indetermine, u"Le disque est dans un état indéterminé.");
TEXTE_TRADUISIBLE(DisqueVolumeInformations, AvecLecteur, u"%s (%s)");

namespace fs = std::filesystem;

namespace {

constexpr std::pair<int, EDiskStatus> StatutsDesErreurs[] = {
    {ENOENT, DS_PathNotFound},
    {ENOTDIR, DS_PathNotFound},
    {ENOMEDIUM, DS_NoDiskInDrive},
    {EACCES, DS_DiskIsUnAccessible},
    {EPERM, DS_DiskIsUnAccessible},
    {ENOSPC, DS_DiskIsFull},
    {EDQUOT, DS_DiskIsFull},
    {EIO, DS_DiskIsCorrupted},
    {EUCLEAN, DS_DiskIsCorrupted},
    {EMEDIUMTYPE, DS_DiskIsUnFormatted},
    {EROFS, DS_DiskIsWriteProtected},
    {ENETUNREACH, DS_NetworkUnReachable},
    {EHOSTDOWN, DS_NetworkUnReachable},
    {EHOSTUNREACH, DS_NetworkUnReachable},
    {ETIMEDOUT, DS_NetworkUnReachable},
    {ECONNABORTED, DS_NetworkUnReachable},
    {ESTALE, DS_NetworkUnReachable},
};

EDiskStatus StatutDeLErreur(int AErreur) {
    for (auto [erreur, statut] : StatutsDesErreurs) {
        if (erreur == AErreur)
            return statut;
    }
    return DS_UnKnown;
}

}  // namespace

EDiskStatus TDisqueInfos::GetStatutDisque(VueChaine AChemin, Chaine* AMessage) {
    // The first folder that exists, from the path up, lies on its disk.
    fs::path dossier = CheminNatif(AChemin);
    std::error_code erreur;
    // A missing name or a plain file leads to its parent: for /mnt/x/new/base.dat with only /mnt/x
    // there, the climb ends at /mnt/x. Other failures end it too, and opening the folder then
    // reports them.
    for (fs::file_type type;
         (type = fs::status(dossier, erreur).type()) == fs::file_type::not_found || type == fs::file_type::regular;)
        dossier = dossier.parent_path();

    fs::directory_iterator premier(dossier, erreur);
    if (!erreur)
        return premier == fs::directory_iterator() ? DS_DiskIsEmpty : DS_DiskHasFiles;
    EDiskStatus statut = StatutDeLErreur(erreur.value());
    // AMessage is written only here, so it keeps its former text when the folder could be opened.
    if (AMessage) {
        Chaine texte = statut == DS_UnKnown ? RS_Indetermine.Texte() : MessageSysteme(erreur.value());
        *AMessage = RS_AvecLecteur.Formater(texte, DeUtf8(dossier.string()));
    }
    return statut;
}

bool TDisqueInfos::LeDisqueEstPret(VueChaine AChemin, Chaine* AMessage) {
    EDiskStatus statut = GetStatutDisque(AChemin, AMessage);
    // DS_DiskIsFull comes from a failure, so AMessage may be filled although the answer is true.
    return statut == DS_DiskHasFiles || statut == DS_DiskIsEmpty || statut == DS_DiskIsFull;
}
