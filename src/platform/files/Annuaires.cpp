/*
 * Keeps the names of folders in memory, sorted by their small-letter form, and lets inotify keep
 * them current. NomReel first applies the changes that wait, then asks for the folder's watch,
 * reads the folder if its number is new, and looks the name up, all under one mutex. When events
 * were lost, too many folders are watched or the time is up, watches and names are dropped
 * together and built again on demand.
 */
#include "platform/files/Annuaires.h"

#include <sys/inotify.h>
#include <unistd.h>

#include <filesystem>
#include <map>
#include <mutex>
#include <set>

#include "platform/text/Texte.h"
#include "platform/time/Horloge.h"

namespace fs = std::filesystem;

namespace {

constexpr std::uint32_t Arrivees = IN_CREATE | IN_MOVED_TO, Departs = IN_DELETE | IN_MOVED_FROM;

// Checked before a folder is added: with 100 known, one more still gets in, and the next call
// finds 101 and begins anew.
constexpr std::size_t DossiersMax = 100;
// The system doesn't hear of everything that happens on other machines' disks: now and then all is read again.
constexpr UInt64 DureeMax = 60 * FrequencePerformance;

using TAnnuaire = std::set<std::pair<Chaine, std::string>>;  // names in small letters, and as they are

std::pair<Chaine, std::string> Entree(std::string ANom) {
    Chaine minuscules = EnMinuscules(DeUtf8(ANom));
    return {std::move(minuscules), std::move(ANom)};
}

class TAnnuaires {
public:
    TAnnuaires() { Recommencer(); }

    std::string NomReel(const std::string& ADossier, const std::string& ANom) {
        std::lock_guard verrou(FVerrou);
        SuivreLesChangements();
        // A folder that is watched already keeps its number.
        int numero = inotify_add_watch(FVeille, ADossier.c_str(), Arrivees | Departs);
        // The watch comes before the reading, so a change made meanwhile arrives as an event; a
        // set takes the same name twice without harm.
        auto [place, nouveau] = FAnnuaires.try_emplace(numero);
        TAnnuaire& annuaire = place->second;
        if (nouveau)
            Lire(ADossier, annuaire);
        Chaine cherche = EnMinuscules(DeUtf8(ANom));
        // The empty second part sorts before real names, so this finds the first entry with these
        // small letters. Of "Index.htm" and "index.htm", the former wins.
        auto entree = annuaire.lower_bound({cherche, {}});
        std::string nom = entree != annuaire.end() && entree->first == cherche ? entree->second : ANom;
        if (numero < 0)  // nobody will tell what changes
            FAnnuaires.erase(place);
        return nom;
    }

private:
    static void Lire(const std::string& ADossier, TAnnuaire& AAnnuaire) {
        std::error_code erreur;
        // An error turns the iterator into the end: a folder that can't be read counts as empty,
        // and names come back as given.
        for (fs::directory_iterator entree(ADossier, erreur), fin; entree != fin; entree.increment(erreur))
            AAnnuaire.insert(Entree(entree->path().filename().string()));
    }

    void SuivreLesChangements() {
        bool perdu = FAnnuaires.size() > DossiersMax || CompteurPerformance() - FDebut > DureeMax;
        alignas(inotify_event) char tampon[16'384];
        // The descriptor doesn't block: once no event is left, read fails and the loop ends.
        for (ssize_t lus; !perdu && (lus = read(FVeille, tampon, sizeof tampon)) > 0;) {
            for (const char* suite = tampon; suite < tampon + lus;) {
                const auto& changement = *reinterpret_cast<const inotify_event*>(suite);
                // The name stands behind the structure, and len counts the nulls that pad it.
                suite += sizeof changement + changement.len;
                perdu |= bool(changement.mask & IN_Q_OVERFLOW);
                Appliquer(changement);
            }
        }
        if (perdu)
            Recommencer();
    }

    void Appliquer(const inotify_event& AChangement) {
        auto annuaire = FAnnuaires.find(AChangement.wd);
        if (annuaire == FAnnuaires.end())
            return;
        if (AChangement.mask & Arrivees)
            annuaire->second.insert(Entree(AChangement.name));
        else if (AChangement.mask & Departs)
            annuaire->second.erase(Entree(AChangement.name));
        else if (AChangement.mask & IN_IGNORED)  // the folder is gone
            FAnnuaires.erase(annuaire);
    }

    void Recommencer() {
        // Closing ends all watches, and their numbers mean nothing to the next descriptor, so the
        // map must be emptied with it. The first time there is only -1 to close, which does
        // nothing.
        close(FVeille);
        FVeille = inotify_init1(IN_NONBLOCK | IN_CLOEXEC);
        FDebut = CompteurPerformance();
        FAnnuaires.clear();
    }

    std::mutex FVerrou;
    int FVeille = -1;
    UInt64 FDebut;
    std::map<int, TAnnuaire> FAnnuaires;  // by the number under which the system watches the folder
};

}  // namespace

std::string NomReel(const std::string& ADossier, const std::string& ANom) {
    // Never destroyed: files are still written while the program ends.
    static TAnnuaires& annuaires = *new TAnnuaires;
    return annuaires.NomReel(ADossier, ANom);
}
