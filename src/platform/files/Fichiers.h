#pragma once
// The files of the system, all below one folder: the executable's, or the one that the environment variable
// SYSERVEURHTTP_DOSSIER names.
//
// The system writes its paths with backslashes, from that folder ("\Journaux\ServeurHttp\"), and ignores letter case. They
// are translated here and nowhere else; a path that would leave the folder is refused with EFOpenError. Symbolic links that
// whoever runs the server put there are followed.
#include "platform/Types.h"

// The folder itself, a native path that ends with "/". Tests give one of their own.
const std::string& DossierProgramme();
void DefinirDossierProgramme(std::string ADossier);

// "\" and the executable's name without extension, in front of the files that are named after it: "\sylvaro" + ".xcfg".
Chaine CheminExecutable();
// Folders of the system: of the user's data, shared by all users of the machine, for what lasts no longer than the work that
// needs it. They end with "\".
constexpr VueChaine DossierApplicationData = u"\\AppData\\";
constexpr VueChaine DossierMachine = u"\\ProgramData\\";
constexpr VueChaine DossierTemporaire = u"\\Temp\\";

// The parts of a path: the folder with its last "\", what stands behind it, the extension with its dot, and everything but the
// extension.
VueChaine DossierDe(VueChaine AChemin);
VueChaine NomDeFichier(VueChaine AChemin);
VueChaine ExtensionDe(VueChaine AChemin);
VueChaine SansExtension(VueChaine AChemin);

// An existing file or folder is found whatever the case of its name; a new one gets the name as written.
std::string CheminNatif(VueChaine AChemin);
// The same path from the folder on, without "." and "..": "a/.\\b" gives "\a\b". One that leaves the folder keeps its "..".
Chaine CheminComplet(VueChaine AChemin);
// The one way to join a folder and a path that comes from outside. Empty, which names no file, when the path would leave
// that folder or names nothing in it, and when no folder is given.
Chaine CheminDansDossier(VueChaine ADossier, VueChaine ARelatif);
// "*" stands for any characters, "?" for one, "*.*" for every name. Letter case is ignored.
bool CorrespondAuMasque(VueChaine ANom, VueChaine AMasque);

// These raise nothing: a path that is refused names no file.
bool FichierExiste(VueChaine AChemin);
bool DossierExiste(VueChaine AChemin);
// With its parents. False when it can't be made.
bool CreerDossier(VueChaine AChemin);
// A new one, in a folder that exists, which only its owner can read. False when there is something under that name.
bool CreerDossierPrive(VueChaine AChemin);
bool SupprimerFichier(VueChaine AChemin);
// The program's own folder is never removed.
bool SupprimerDossierVide(VueChaine AChemin);
// A file, or a folder with all it holds; of a link, the link alone. False when something stays.
bool SupprimerTout(VueChaine AChemin);
// Both answer false when the destination exists already or can't be written.
bool CopierFichier(VueChaine ASource, VueChaine ADestination);
bool RenommerFichier(VueChaine AAncien, VueChaine ANouveau);
bool DefinirLectureSeule(VueChaine AChemin, bool ALectureSeule);

struct InfosFichier {
    Int64 Taille = 0;
    TDateTime Creation, Modification;  // local time
};
std::optional<InfosFichier> LireInfosFichier(VueChaine AChemin);

struct EntreeDossier {
    Chaine Nom;
    bool EstDossier;  // also through a link
    bool EstLien;
};
// In the order of their names.
std::vector<EntreeDossier> ListerDossier(VueChaine AChemin, VueChaine AMasque = u"*.*");

// Empty when the file doesn't exist; raises EFOpenError or EReadError when it can't be read.
std::optional<Octets> LireFichier(VueChaine AChemin);
// For whoever would begin anew without that file. Raises EFOpenError when it isn't missing but out of reach: behind a link whose
// target isn't there, as on a disk that isn't mounted, or in a folder that may not be entered.
void ExigerAbsence(VueChaine AChemin);

// Who may read a file that is written. For all, one that replaces another takes its permissions.
enum class Lecteurs { Tous, Proprietaire };

// Writes aside, syncs and renames, so that either the old content or the new one is there, whole. Makes the folder where it is
// missing. Raises EWriteError or EFOpenError.
void RemplacerFichier(VueChaine AChemin, VueOctets AContenu, Lecteurs ALecteurs = Lecteurs::Tous);
// For all, without the wait for the disk: for a copy that is checked before it is used, since a power cut may leave it empty.
void RemplacerCopie(VueChaine AChemin, VueOctets AContenu);
// Removes what programs that were killed while they replaced that file have left beside it. It reads the whole folder, and
// makes a replacement that is under way fail.
void SupprimerRemplacementsInacheves(VueChaine AChemin);

// Gives a damaged file another name, which tells when, and logs it with the reason; answers that name, empty when it couldn't
// be renamed.
Chaine MettreDeCote(VueChaine AChemin, VueChaine ARaison = {});
