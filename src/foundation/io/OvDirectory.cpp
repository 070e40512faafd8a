/*
 * Answers questions about folders and copies, deletes or protects what they hold. Most of the work
 * starts from a listing by ListerDossier, whose entries TPath::Make joins to the folder again;
 * copying, counting and changing rights call themselves for subfolders. Where a leading "."
 * matters it leaves out folders, not files, and deletion and rights disregard it. No state is kept
 * between calls.
 */
#include "foundation/io/OvDirectory.h"

#include "foundation/io/OvFile.h"
#include "foundation/io/OvPath.h"
#include "platform/files/Fichiers.h"

namespace {

constexpr Integer CSIDL_APPDATA = 0x1A;
constexpr Integer CSIDL_LOCAL_APPDATA = 0x1C;
constexpr Integer CSIDL_COMMON_APPDATA = 0x23;

bool EstCache(const EntreeDossier& AEntree) {
    return AEntree.Nom.starts_with(u'.');
}

template <class Condition>
TableauChaine Noms(const std::vector<EntreeDossier>& AEntrees, Condition ACondition) {
    TableauChaine noms;
    for (const EntreeDossier& entree : AEntrees) {
        if (ACondition(entree))
            noms.push_back(entree.Nom);
    }
    return noms;
}

}  // namespace

bool TDirectory::Exists(VueChaine APath) {
    return DossierExiste(APath);
}

bool TDirectory::CreateDirectory(VueChaine APath) {
    return !APath.empty() && CreerDossier(APath) && DossierExiste(APath);
}

bool TDirectory::CopyDirectory(VueChaine APath, VueChaine APathDest, bool AAvecRecopieDesRepertoireVide,
                               const Ref<IProgression>& AProgression) {
    // A missing source makes the answer false from the start. Through &= the copy goes on after a
    // failure, but the answer stays false.
    bool complet = DossierExiste(APath);
    for (const EntreeDossier& entree : ListerDossier(APath)) {
        Chaine source = TPath::Make(APath, entree.Nom), destination = TPath::Make(APathDest, entree.Nom);
        if (!entree.EstDossier) {
            // The destination is made here, when a file needs it, so a folder without any file to
            // copy doesn't appear unless AAvecRecopieDesRepertoireVide asks for it. A file that is
            // there already counts as copied and isn't overwritten.
            complet &= CreateDirectory(APathDest) && (TFile::Exists(destination) || CopierFichier(source, destination));
            // Advances for files that were skipped or failed as well.
            if (AProgression)
                AProgression->Progresser(1);
        } else if (!EstCache(entree)) {
            if (AAvecRecopieDesRepertoireVide)
                complet &= CreateDirectory(destination);
            complet &= CopyDirectory(source, destination, AAvecRecopieDesRepertoireVide, AProgression);
        }
    }
    return complet;
}

bool TDirectory::DeleteContent(VueChaine APath, VueChaine AFiltre) {
    if (APath.empty())  // meant for some folder, and not for all files of the program
        return false;
    auto entrees = ListerDossier(APath, AFiltre);
    // Entries that begin with "." aren't spared. When nothing fits the filter, all_of answers
    // true.
    return std::all_of(entrees.begin(), entrees.end(),
                       [&](const EntreeDossier& e) { return SupprimerTout(TPath::Make(APath, e.Nom)); });
}

bool TDirectory::Delete(VueChaine APath, bool ARecursive) {
    return ARecursive ? DossierExiste(APath) && SupprimerTout(APath) : SupprimerDossierVide(APath);
}

TableauChaine TDirectory::GetDirectories(VueChaine APath) {
    return Noms(ListerDossier(APath), [](auto& e) { return e.EstDossier && !EstCache(e); });
}

TableauChaine TDirectory::GetFiles(VueChaine APath, VueChaine AMasque, bool UniquementLesFichiers) {
    // Files pass whatever their name; folders only when UniquementLesFichiers is false, and then
    // without those that begin with ".".
    return Noms(ListerDossier(APath, AMasque),
                [&](auto& e) { return !e.EstDossier || (!UniquementLesFichiers && !EstCache(e)); });
}

Integer TDirectory::FilesCount(VueChaine APath) {
    return AllFilesCount(APath, u"*.*", false);
}

Integer TDirectory::AllFilesCount(VueChaine APath, VueChaine AFiltre, bool AvecSousRepertoire) {
    Integer nombre = 0;
    for (const EntreeDossier& entree : ListerDossier(APath, AFiltre)) {
        // A subfolder adds its files, not itself: two files beside a folder of three give 5 with
        // AvecSousRepertoire and 2 without, if all fit the filter.
        if (!entree.EstDossier)
            ++nombre;
        else if (AvecSousRepertoire && !EstCache(entree))
            nombre += AllFilesCount(TPath::Make(APath, entree.Nom), AFiltre, true);
    }
    return nombre;
}

Chaine TDirectory::SpecialFolder(Integer ACSIDL_Folder) {
    switch (ACSIDL_Folder) {
        // The roaming and the local folder of the user are one and the same here.
        case CSIDL_APPDATA:
        case CSIDL_LOCAL_APPDATA:
            return Chaine(DossierApplicationData);
        case CSIDL_COMMON_APPDATA:
            return Chaine(DossierMachine);
        default:
            return {};
    }
}

Chaine TDirectory::DeleteDirectoryUnauthorizedChar(VueChaine ADirectoryName) {
    return TFile::ReplaceIllegalChars(ADirectoryName, u'_');
}

bool TDirectory::SetReadOnly(VueChaine APath, bool AReadOnly, VueChaine AFiltre) {
    for (const EntreeDossier& entree : ListerDossier(APath, AFiltre)) {
        Chaine chemin = TPath::Make(APath, entree.Nom);
        // A change made through a link would reach its target, which may lie outside APath.
        if (entree.EstLien)
            continue;
        // The recursive call passes no filter, so everything changes inside a subfolder that fits.
        // Folders are only walked, not changed themselves. The first failure ends the walk, and
        // files already changed stay so.
        if (!(entree.EstDossier ? SetReadOnly(chemin, AReadOnly) : DefinirLectureSeule(chemin, AReadOnly)))
            return false;
    }
    return true;
}
