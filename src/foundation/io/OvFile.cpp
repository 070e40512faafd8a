/*
 * Answers questions about single files and does small jobs on them, keeping no state between
 * calls. Times and size come from LireInfosFichier, with a default InfosFichier standing in when
 * it gives nothing. DroitReelDEcrireDansRepertoire and NomFichierTemporaire rest on names from a
 * fresh GUID, so that CreerVide doesn't meet an existing file.
 */
#include "foundation/io/OvFile.h"

#include <sys/stat.h>

#include "foundation/io/OvPath.h"
#include "foundation/text/ChainesUtiles.h"
#include "foundation/values/OvFactoryGUID.h"
#include "platform/Erreurs.h"
#include "platform/files/Fichiers.h"
#include "platform/files/Flux.h"
#include "platform/text/Texte.h"

namespace {

bool CreerVide(VueChaine AChemin) {
    try {
        // The unnamed stream ends with this statement, so the file is closed before the caller
        // deletes or reopens it.
        TFluxFichier(AChemin, ModeOuverture::Creation);
        return true;
    } catch (const EStreamError&) {
        return false;
    }
}

}  // namespace

bool TFile::Exists(VueChaine APath) {
    return FichierExiste(APath);
}
bool TFile::IsReadOnly(VueChaine APath) {
    struct stat infos;
    // Looks at the owner's write bit alone, not at whether this process may write.
    return Exists(APath) && stat(CheminNatif(APath).c_str(), &infos) == 0 && !(infos.st_mode & S_IWUSR);
}

bool TFile::Delete(VueChaine APath) {
    return SupprimerFichier(APath);
}

TDateTime TFile::CreationTime(VueChaine APath) {
    return LireInfosFichier(APath).value_or(InfosFichier()).Creation;
}
TDateTime TFile::LastWriteTime(VueChaine APath) {
    return LireInfosFichier(APath).value_or(InfosFichier()).Modification;
}
Int64 TFile::GetSize(VueChaine APath) {
    return LireInfosFichier(APath).value_or(InfosFichier()).Taille;
}

bool TFile::SameFile(VueChaine APath1, VueChaine APath2) {
    TFluxFichier fichier1(APath1, ModeOuverture::Lecture), fichier2(APath2, ModeOuverture::Lecture);
    if (fichier1.Taille() != fichier2.Taille())
        return false;
    Octets bloc1(65'536), bloc2(65'536);
    // The second file is asked for just as many bytes as the first gave, which keeps the blocks
    // aligned: 70,000 bytes go as 65,536 and 4,464 when reads come full. Two empty files skip the
    // loop and are the same.
    while (std::size_t lus = fichier1.Lire(bloc1.data(), bloc1.size())) {
        if (fichier2.Lire(bloc2.data(), lus) != lus || std::memcmp(bloc1.data(), bloc2.data(), lus) != 0)
            return false;
    }
    return true;
}

Chaine TFile::ExactFileCase(VueChaine APath) {
    if (NomDeFichier(APath).empty() || !TPath::Exists(APath))
        return {};
    std::string natif = CheminNatif(APath);
    // Without any "/", rfind gives npos and npos + 1 is 0, so the whole text is taken.
    return TPath::Make(CheminComplet(DossierDe(APath)), DeUtf8(natif.substr(natif.rfind('/') + 1)));
}

Chaine TFile::ExpandName(VueChaine APath) {
    return DossierDe(APath).empty() ? CheminComplet(APath) : Chaine(APath);
}

Chaine TFile::ReplaceIllegalChars(VueChaine APath, Char AReplaceTo, VueChaine AExtraIllegal) {
    Chaine resultat(APath);
    RemplacerCaracteres(resultat, u"\\/:*?\"<>|" + Chaine(AExtraIllegal), VueChaine(&AReplaceTo, 1));
    return resultat;
}

bool TFile::DroitReelDEcrireDansRepertoire(VueChaine APathRep) {
    Chaine essai = TPath::Make(APathRep, TOvFactoryGUID::CreateGUID());
    // Both steps must succeed: a folder where a file can be made but not removed gives false.
    return CreerVide(essai) && Delete(essai);
}

Chaine TFile::NomFichierTemporaire(VueChaine APathRep, VueChaine APrefixe, VueChaine AExtension) {
    // At most 3 characters of the prefix are kept: "report" gives "rep" before the GUID.
    Chaine nom = Chaine(APrefixe.substr(0, 3)) + TOvFactoryGUID::CreateGUIDHexa();
    Chaine chemin = TPath::Make(APathRep.empty() ? RepertoireTemporaire() : Chaine(APathRep), nom);
    // The extension is appended as it is, so it must bring its own dot.
    if (!AExtension.empty())
        return chemin + Chaine(AExtension);
    chemin += u".tmp";
    return CreerVide(chemin) ? chemin : Chaine();
}
