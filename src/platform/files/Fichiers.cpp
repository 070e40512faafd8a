/*
 * Translates the program's backslash paths into native ones below one root folder, and does the
 * file work on them. Decomposer splits a path and resolves its dots, SortDuDossier judges it, and
 * CheminNatif raises for a refused one. NatifOuRien turns that refusal into an empty path, on
 * which system calls fail, so functions that answer yes or no needn't raise. Replacements go
 * through Remplacer, which writes under a random name and renames. The root is shared without a
 * lock: set it before other threads ask for paths.
 */
#include "platform/files/Fichiers.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>

#include "platform/Erreurs.h"
#include "platform/PrioriteLigne.h"
#include "platform/codecs/Cryptographie.h"
#include "platform/files/Annuaires.h"
#include "platform/files/Descripteur.h"
#include "platform/files/Flux.h"
#include "platform/system/Processus.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

TEXTE_TRADUISIBLE(Fichiers, HorsDossier, u"Le chemin \"%s\" sort du dossier du programme");
TEXTE_TRADUISIBLE(Fichiers, Ecriture, u"Impossible d'écrire le fichier \"%s\" : %s");
TEXTE_TRADUISIBLE(Fichiers, HorsDAtteinte, u"\"%s\" est hors d'atteinte : %s");
TEXTE_TRADUISIBLE(Fichiers, Illisible, u"Le fichier \"%s\" est illisible ; il est conservé sous le nom \"%s\". %s");

namespace fs = std::filesystem;

namespace {

// Eight bytes make 16 hexadecimal digits; SupprimerRemplacementsInacheves derives its mask from
// the same constant.
constexpr std::size_t OctetsSuffixeProvisoire = 8;

std::string AvecBarre(std::string ADossier) {
    if (!ADossier.ends_with('/'))
        ADossier += '/';
    return ADossier;
}

// Never destroyed: files are still written while the program ends.
std::string& Racine() {
    // Read once, at the first use; a variable that is set but empty counts as missing.
    static std::string& racine = *new std::string([] {
        const char* voulu = std::getenv("SYSERVEURHTTP_DOSSIER");
        return AvecBarre(voulu && *voulu ? fs::absolute(voulu).string()
                                         : fs::path(CheminProcessus()).parent_path().string());
    }());
    return racine;
}

// Doesn't follow links: one whose target is missing still exists here, whereas Type answers 0 for
// it.
bool Existe(const std::string& ANatif) {
    struct stat infos;
    return lstat(ANatif.c_str(), &infos) == 0;
}

// The path's names from the program's folder on. Those that would leave it stay in front, as "..".
std::vector<VueChaine> Decomposer(VueChaine AChemin) {
    std::vector<VueChaine> noms;
    // The names are views into AChemin, which must outlive them. Without a further separator, fin
    // is the path's size and debut passes it, which ends the loop. The empty names that doubled or
    // final separators yield are dropped.
    for (std::size_t debut = 0; debut <= AChemin.size();) {
        std::size_t fin = std::min(AChemin.find_first_of(u"\\/", debut), AChemin.size());
        VueChaine nom = AChemin.substr(debut, fin - debut);
        debut = fin + 1;
        // A ".." takes back the name before it, unless there is none or that one is ".." itself:
        // "a\..\..\b" gives ".." and "b".
        if (nom == u".." && !noms.empty() && noms.back() != u"..")
            noms.pop_back();
        else if (!nom.empty() && nom != u".")
            noms.push_back(nom);
    }
    return noms;
}

// A colon names a drive or a hidden stream; a null would cut the path that the system sees.
bool SortDuDossier(VueChaine AChemin, const std::vector<VueChaine>& ANoms) {
    // A ".." that remains can only stand in front, so the first name tells. The length 2 is given
    // because the null would otherwise end the literal.
    return AChemin.find_first_of(VueChaine(u":\0", 2)) != VueChaine::npos || (!ANoms.empty() && ANoms[0] == u"..");
}

// Empty, which names no file, when the path is refused.
std::string NatifOuRien(VueChaine AChemin) {
    try {
        return CheminNatif(AChemin);
    } catch (const EFOpenError&) {
        return {};
    }
}

// Follows links. The 0 for what can't be reached equals neither S_IFREG nor S_IFDIR.
mode_t Type(const std::string& ANatif) {
    struct stat infos;
    return stat(ANatif.c_str(), &infos) == 0 ? infos.st_mode & S_IFMT : 0;
}

// The system counts seconds from 1970 in UTC, a date counts days: 43'200 seconds add 0.5. Only the
// sum is turned into local time.
TDateTime EnDate(const struct statx_timestamp& AMoment) {
    return EnLocale(EncoderDate(1970, 1, 1) + (double(AMoment.tv_sec) + AMoment.tv_nsec / 1e9) / 86'400);
}

}  // namespace

const std::string& DossierProgramme() {
    return Racine();
}
void DefinirDossierProgramme(std::string ADossier) {
    Racine() = AvecBarre(std::move(ADossier));
}

Chaine CheminExecutable() {
    static const Chaine& chemin = *new Chaine(u'\\' + DeUtf8(fs::path(CheminProcessus()).stem().string()));
    return chemin;
}

VueChaine DossierDe(VueChaine AChemin) {
    // Without a separator, npos + 1 wraps to 0 and the folder is empty.
    return AChemin.substr(0, AChemin.find_last_of(u"\\/:") + 1);
}
VueChaine NomDeFichier(VueChaine AChemin) {
    return AChemin.substr(DossierDe(AChemin).size());
}
VueChaine ExtensionDe(VueChaine AChemin) {
    return AChemin.substr(SansExtension(AChemin).size());
}
VueChaine SansExtension(VueChaine AChemin) {
    std::size_t point = AChemin.rfind(u'.');
    // A dot in the folder's part doesn't count: "\a.b\c" has its dot at 2 and a folder of 5
    // characters, thus no extension.
    return point == VueChaine::npos || point < DossierDe(AChemin).size() ? AChemin : AChemin.substr(0, point);
}

std::string CheminNatif(VueChaine AChemin) {
    std::vector<VueChaine> noms = Decomposer(AChemin);
    if (SortDuDossier(AChemin, noms))
        throw EFOpenError(RS_HorsDossier.Formater(AChemin));
    std::string natif = DossierProgramme();
    for (VueChaine nom : noms)
        natif = AvecBarre(std::move(natif)) + EnUtf8(nom);
    if (Existe(natif))  // most paths are written as the system has them
        return natif;

    natif = DossierProgramme();
    // Name by name, since each must be sought in the folder as the one before was really found:
    // with "Journaux" on the disk, "\JOURNAUX\x" goes on in "Journaux/". A name that is found
    // nowhere stays as written.
    for (VueChaine voulu : noms) {
        natif = AvecBarre(std::move(natif));
        std::string nom = EnUtf8(voulu);
        natif += Existe(natif + nom) ? nom : NomReel(natif, nom);
    }
    return natif;
}

Chaine CheminComplet(VueChaine AChemin) {
    Chaine complet;
    for (VueChaine nom : Decomposer(AChemin))
        (complet += u'\\') += nom;
    // A final separator is kept, as it marks a folder: "a/" gives "\a\". A path without names
    // gives "\".
    if (complet.empty() || AChemin.ends_with(u'\\') || AChemin.ends_with(u'/'))
        complet += u'\\';
    return complet;
}

Chaine CheminDansDossier(VueChaine ADossier, VueChaine ARelatif) {
    std::vector<VueChaine> noms = Decomposer(ARelatif);
    // The relative path is judged alone, before it is joined. Afterwards the folder's own names
    // would swallow its "..": "\Web" and "..\Temp" would quietly become "\Temp".
    if (ADossier.empty() || noms.empty() || SortDuDossier(ARelatif, noms))
        return {};
    return CheminComplet(Chaine(ADossier) + u'\\' + Chaine(ARelatif));
}

bool CorrespondAuMasque(VueChaine ANom, VueChaine AMasque) {
    Chaine nom = EnMinuscules(ANom), masque = AMasque == u"*.*" ? Chaine(u"*") : EnMinuscules(AMasque);
    // Walks both texts side by side and, on a mismatch, returns to the last "*" and lets it take
    // one more character. For "abab" and "*ab", the mask is used up after the first "ab"; the "*"
    // then takes "a", then "ab", and the rest fits. Earlier stars needn't be tried again.
    std::size_t n = 0, m = 0;
    // Behind the last "*" met, and where the name goes on when that "*" takes no more.
    std::size_t repriseMasque = Chaine::npos, repriseNom = 0;
    while (n < nom.size()) {
        if (m < masque.size() && masque[m] == u'*') {
            repriseMasque = ++m;
            repriseNom = n;
        } else if (m < masque.size() && (masque[m] == u'?' || masque[m] == nom[n])) {
            ++m;
            ++n;
        } else if (repriseMasque != Chaine::npos) {
            m = repriseMasque;
            n = ++repriseNom;
        } else {
            return false;
        }
    }
    // The name is used up; what remains of the mask may only be stars, which stand for nothing
    // here.
    return masque.find_first_not_of(u'*', m) == Chaine::npos;
}

bool FichierExiste(VueChaine AChemin) {
    return Type(NatifOuRien(AChemin)) == S_IFREG;
}
bool DossierExiste(VueChaine AChemin) {
    return Type(NatifOuRien(AChemin)) == S_IFDIR;
}

bool CreerDossier(VueChaine AChemin) {
    std::error_code erreur;
    // A folder that is there already is no error, so it answers true as well.
    fs::create_directories(NatifOuRien(AChemin), erreur);
    return !erreur;
}

bool CreerDossierPrive(VueChaine AChemin) {
    std::string natif = NatifOuRien(AChemin);
    return !natif.empty() && mkdir(natif.c_str(), 0700) == 0;
}

bool SupprimerFichier(VueChaine AChemin) {
    return unlink(NatifOuRien(AChemin).c_str()) == 0;
}

bool SupprimerDossierVide(VueChaine AChemin) {
    std::string natif = NatifOuRien(AChemin);
    // For a path without names, such as "\" or "a\..", CheminNatif gives exactly the root's text,
    // which this comparison catches.
    return natif != DossierProgramme() && rmdir(natif.c_str()) == 0;
}

bool SupprimerTout(VueChaine AChemin) {
    std::string natif = NatifOuRien(AChemin);
    std::error_code erreur;
    // remove_all answers 0 when there was nothing, but the largest number on failure, so the count
    // alone doesn't tell: the error must be checked too.
    return !natif.empty() && natif != DossierProgramme() && fs::remove_all(natif, erreur) > 0 && !erreur;
}

bool CopierFichier(VueChaine ASource, VueChaine ADestination) {
    std::string natif = NatifOuRien(ADestination), provisoire = natif + ".partiel";
    std::error_code erreur;
    if (natif.empty() || fs::exists(natif, erreur))
        return false;
    // A copy that was cut short must not pass for the file.
    if (fs::copy_file(NatifOuRien(ASource), provisoire, fs::copy_options::overwrite_existing, erreur))
        fs::rename(provisoire, natif, erreur);
    // Reached with an error from the copy or from the renaming; either way the provisional file
    // goes.
    if (erreur)
        unlink(provisoire.c_str());
    return !erreur;
}

bool RenommerFichier(VueChaine AAncien, VueChaine ANouveau) {
    std::string natif = NatifOuRien(ANouveau);
    std::error_code erreur;
    // rename would silently replace an existing file, hence the check. As the new name is found
    // whatever its case, a change of case alone is refused too.
    return !fs::exists(natif, erreur) && rename(NatifOuRien(AAncien).c_str(), natif.c_str()) == 0;
}

bool DefinirLectureSeule(VueChaine AChemin, bool ALectureSeule) {
    using enum fs::perms;
    // The two ways aren't symmetrical: all lose the right to write, only the owner gets it back.
    // 0664 becomes 0444, then 0644.
    fs::perms droits = ALectureSeule ? owner_write | group_write | others_write : owner_write;
    std::error_code erreur;
    fs::permissions(NatifOuRien(AChemin), droits, ALectureSeule ? fs::perm_options::remove : fs::perm_options::add,
                    erreur);
    return !erreur;
}

std::optional<InfosFichier> LireInfosFichier(VueChaine AChemin) {
    struct statx infos;
    // Follows links, so size and dates are the target's.
    if (statx(AT_FDCWD, NatifOuRien(AChemin).c_str(), 0, STATX_BASIC_STATS | STATX_BTIME, &infos) != 0)
        return std::nullopt;
    bool naissance = infos.stx_mask & STATX_BTIME;  // some file systems don't keep it
    return InfosFichier{Int64(infos.stx_size), EnDate(naissance ? infos.stx_btime : infos.stx_mtime),
                        EnDate(infos.stx_mtime)};
}

std::vector<EntreeDossier> ListerDossier(VueChaine AChemin, VueChaine AMasque) {
    std::vector<EntreeDossier> entrees;
    std::error_code erreur;
    // A folder that is refused or can't be read gives an empty list; an error on the way ends the
    // list with what was read so far.
    for (fs::directory_iterator entree(NatifOuRien(AChemin), erreur), fin; entree != fin; entree.increment(erreur)) {
        Chaine nom = DeUtf8(entree->path().filename().string());
        std::error_code ignoree;
        if (CorrespondAuMasque(nom, AMasque))
            entrees.push_back({std::move(nom), entree->is_directory(ignoree), entree->is_symlink(ignoree)});
    }
    std::sort(entrees.begin(), entrees.end(), [](auto& a, auto& b) { return ComparerSansCasse(a.Nom, b.Nom) < 0; });
    return entrees;
}

std::optional<Octets> LireFichier(VueChaine AChemin) {
    // CheminNatif rather than NatifOuRien: a refused path raises here instead of passing for a
    // missing file. A folder counts as no file.
    if (Type(CheminNatif(AChemin)) != S_IFREG)
        return std::nullopt;
    TFluxFichier flux(AChemin, ModeOuverture::Lecture);
    Octets contenu(std::size_t(flux.Taille()));
    flux.LireTout(contenu.data(), contenu.size());
    return contenu;
}

void ExigerAbsence(VueChaine AChemin) {
    fs::path present = CheminNatif(AChemin);
    struct stat infos;
    if (stat(present.c_str(), &infos) == 0)
        return;  // another program has just made it
    int code = errno;
    // Climbs to the nearest name that is there, be it as a link. If that one can be reached, the
    // rest is simply missing. Otherwise it is a dead link, and the message names its target: for
    // "/srv/data/x" with "data" pointing at an absent "/mnt/disk", it tells "/mnt/disk". Other
    // codes, such as a denied entry, raise at once.
    if (code == ENOENT) {
        while (!Existe(present))
            present = present.parent_path();
        if (fs::exists(present))
            return;
        present = present.parent_path() / fs::read_symlink(present);
    }
    throw EFOpenError(RS_HorsDAtteinte.Formater(DeUtf8(present.string()), MessageSysteme(code)));
}

namespace {

void Remplacer(VueChaine AChemin, VueOctets AContenu, Lecteurs ALecteurs, bool AAttendreLeDisque) {
    std::string natif = CheminNatif(AChemin);
    // canonical answers an empty path for a file that is missing and for one out of reach;
    // ExigerAbsence lets only the first go on.
    std::error_code ignoree;
    // A link goes on pointing at its file.
    if (fs::path cible = fs::canonical(natif, ignoree); !cible.empty())
        natif = cible.string();
    else
        ExigerAbsence(AChemin);
    // Taken after links are resolved: the provisional file must lie beside the real one, because
    // rename can't cross file systems.
    std::string dossier = natif.substr(0, natif.rfind('/') + 1);
    // A failure isn't looked at here, since the open below then fails and reports it.
    fs::create_directories(dossier, ignoree);
    Byte hasard[OctetsSuffixeProvisoire];
    RemplirAleatoire(hasard);
    std::string provisoire = natif + '.' + EnUtf8(OctetsEnHexa(hasard));
    bool pourTous = ALecteurs == Lecteurs::Tous;
    // Must follow the system call directly, as it reads errno, and does so before unlink can
    // change it.
    auto exiger = [&](bool AReussi) {
        if (AReussi)
            return;
        int code = errno;
        unlink(provisoire.c_str());
        throw EWriteError(RS_Ecriture.Formater(DeUtf8(natif), MessageSysteme(code)));
    };

    {
        TDescripteur fichier(open(provisoire.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, pourTous ? 0644 : 0600));
        exiger(fichier.EstOuvert());
        // Whoever restricted the old file meant its content.
        struct stat ancien;
        // Done before the first byte is written, so that the content is at no time open to more
        // readers than the old file was. Unlike open, fchmod isn't cut down by the umask.
        if (pourTous && stat(natif.c_str(), &ancien) == 0)
            exiger(fchmod(fichier.Numero(), ancien.st_mode & 0777) == 0);
        // write may take only a part, so the loop goes on with the rest; a call that a signal
        // interrupted is repeated.
        while (!AContenu.empty()) {
            ssize_t ecrits = write(fichier.Numero(), AContenu.data(), AContenu.size());
            if (ecrits < 0 && errno == EINTR)
                continue;
            exiger(ecrits > 0);
            AContenu = AContenu.subspan(std::size_t(ecrits));
        }
        // Must come before the renaming, or a power cut could leave the name on a file whose
        // content never reached the disk.
        exiger(!AAttendreLeDisque || fsync(fichier.Numero()) == 0);
    }
    exiger(rename(provisoire.c_str(), natif.c_str()) == 0);
    if (!AAttendreLeDisque)
        return;
    // The new name itself must reach the disk.
    TDescripteur contenant(open(dossier.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC));
    fsync(contenant.Numero());
}

}  // namespace

void RemplacerFichier(VueChaine AChemin, VueOctets AContenu, Lecteurs ALecteurs) {
    Remplacer(AChemin, AContenu, ALecteurs, true);
}

void RemplacerCopie(VueChaine AChemin, VueOctets AContenu) {
    Remplacer(AChemin, AContenu, Lecteurs::Tous, false);
}

void SupprimerRemplacementsInacheves(VueChaine AChemin) {
    const Chaine dossier(DossierDe(AChemin));
    // For "a.xcfg" this is "a.xcfg." and sixteen "?", the length of the random suffix that
    // Remplacer appends.
    const Chaine masque = Chaine(NomDeFichier(AChemin)) + u'.' + Chaine(2 * OctetsSuffixeProvisoire, u'?');
    for (const EntreeDossier& entree : ListerDossier(dossier, masque))
        SupprimerFichier(dossier + entree.Nom);
}

Chaine MettreDeCote(VueChaine AChemin, VueChaine ARaison) {
    Chaine nouveau = Chaine(AChemin) + FormaterDate(u"'.'yyyy-mm-dd'_'hh-nn-ss-zzz'.illisible'", Maintenant());
    const std::string natif = CheminNatif(AChemin), nouveauNatif = CheminNatif(nouveau);
    bool renomme = rename(natif.c_str(), nouveauNatif.c_str()) == 0;
    // When the renaming fails, the log gives the old path as the name under which the file is
    // kept.
    Consigner(RS_Illisible.Formater(DeUtf8(natif), DeUtf8(renomme ? nouveauNatif : natif), ARaison),
              PrioriteLigne::Erreur);
    return renomme ? nouveau : Chaine();
}
