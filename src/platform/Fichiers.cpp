#include "platform/Fichiers.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>

#include "platform/Dates.h"
#include "platform/Erreurs.h"
#include "platform/Flux.h"
#include "platform/Format.h"
#include "platform/Horloge.h"
#include "platform/Texte.h"

TEXTE_TRADUISIBLE(Fichiers, HorsDossier, u"Le chemin \"%s\" sort du dossier du programme");
TEXTE_TRADUISIBLE(Fichiers, Ecriture, u"Impossible d'écrire le fichier \"%s\" : %s");

namespace fs = std::filesystem;

namespace {

std::string AvecBarre(std::string ADossier) {
    if (!ADossier.ends_with('/'))
        ADossier += '/';
    return ADossier;
}

fs::path Executable() {
    std::error_code erreur;
    return fs::read_symlink("/proc/self/exe", erreur);
}

// Never destroyed: files are still written while the program ends.
std::string& Racine() {
    static std::string& racine = *new std::string([] {
        const char* voulu = std::getenv("SYSERVEURHTTP_DOSSIER");
        return AvecBarre(voulu && *voulu ? fs::absolute(voulu).string() : Executable().parent_path().string());
    }());
    return racine;
}

// The entry of a folder that bears this name in any case; the name itself when there is none.
std::string NomReel(const std::string& ADossier, const std::string& ANom) {
    struct stat infos;
    if (lstat((ADossier + ANom).c_str(), &infos) == 0)
        return ANom;
    Chaine cherche = EnMinuscules(DeUtf8(ANom));
    std::error_code erreur;
    for (const auto& entree : fs::directory_iterator(ADossier, erreur)) {
        std::string nom = entree.path().filename().string();
        if (EnMinuscules(DeUtf8(nom)) == cherche)
            return nom;
    }
    return ANom;
}

mode_t Type(VueChaine AChemin) {
    struct stat infos;
    return stat(CheminNatif(AChemin).c_str(), &infos) == 0 ? infos.st_mode & S_IFMT : 0;
}

// A descriptor that closes itself.
struct Descripteur {
    int Valeur;
    ~Descripteur() {
        if (Valeur >= 0)
            close(Valeur);
    }
};

}  // namespace

const std::string& DossierProgramme() {
    return Racine();
}
void DefinirDossierProgramme(std::string ADossier) {
    Racine() = AvecBarre(std::move(ADossier));
}

Chaine CheminExecutable() {
    static const Chaine chemin = u'\\' + DeUtf8(Executable().stem().string());
    return chemin;
}

VueChaine DossierDe(VueChaine AChemin) {
    return AChemin.substr(0, AChemin.find_last_of(u"\\/:") + 1);
}
VueChaine ExtensionDe(VueChaine AChemin) {
    return AChemin.substr(SansExtension(AChemin).size());
}
VueChaine SansExtension(VueChaine AChemin) {
    std::size_t point = AChemin.rfind(u'.');
    return point == VueChaine::npos || point < DossierDe(AChemin).size() ? AChemin : AChemin.substr(0, point);
}

std::string CheminNatif(VueChaine AChemin) {
    std::vector<std::string> noms;
    for (std::size_t debut = 0; debut <= AChemin.size();) {
        std::size_t fin = std::min(AChemin.find_first_of(u"\\/", debut), AChemin.size());
        VueChaine nom = AChemin.substr(debut, fin - debut);
        debut = fin + 1;
        if (nom.empty() || nom == u".")
            continue;
        // A colon names a drive or a hidden stream; a null would cut the path that the system sees.
        bool interdit = nom.find_first_of(VueChaine(u":\0", 2)) != nom.npos;
        if (interdit || (nom == u".." && noms.empty()))
            throw EFOpenError(RS_HorsDossier.Formater(AChemin));
        if (nom == u"..")
            noms.pop_back();
        else
            noms.push_back(EnUtf8(nom));
    }
    std::string natif = DossierProgramme();
    for (std::size_t i = 0; i < noms.size(); ++i) {
        natif += NomReel(natif, noms[i]);
        if (i + 1 < noms.size())
            natif += '/';
    }
    return natif;
}

bool FichierExiste(VueChaine AChemin) {
    return Type(AChemin) == S_IFREG;
}
bool DossierExiste(VueChaine AChemin) {
    return Type(AChemin) == S_IFDIR;
}

bool CreerDossier(VueChaine AChemin) {
    std::error_code erreur;
    fs::create_directories(CheminNatif(AChemin), erreur);
    return !erreur;
}

bool SupprimerFichier(VueChaine AChemin) {
    return unlink(CheminNatif(AChemin).c_str()) == 0;
}

std::optional<Octets> LireFichier(VueChaine AChemin) {
    if (!FichierExiste(AChemin))
        return std::nullopt;
    TFluxFichier flux(AChemin, ModeOuverture::Lecture);
    Octets contenu(std::size_t(flux.Taille()));
    flux.LireTout(contenu.data(), contenu.size());
    return contenu;
}

void RemplacerFichier(VueChaine AChemin, VueOctets AContenu, Lecteurs ALecteurs) {
    std::string natif = CheminNatif(AChemin);
    std::string dossier = natif.substr(0, natif.rfind('/') + 1);
    std::error_code ignoree;
    fs::create_directories(dossier, ignoree);
    std::string provisoire = natif + ".XXXXXX";
    auto exiger = [&](bool AReussi) {
        if (AReussi)
            return;
        int code = errno;
        unlink(provisoire.c_str());
        throw EWriteError(RS_Ecriture.Formater(AChemin, MessageSysteme(code)));
    };

    {
        Descripteur fichier{mkostemp(provisoire.data(), O_CLOEXEC)};
        exiger(fichier.Valeur >= 0);
        while (!AContenu.empty()) {
            ssize_t ecrits = write(fichier.Valeur, AContenu.data(), AContenu.size());
            if (ecrits < 0 && errno == EINTR)
                continue;
            exiger(ecrits > 0);
            AContenu = AContenu.subspan(std::size_t(ecrits));
        }
        exiger(fchmod(fichier.Valeur, ALecteurs == Lecteurs::Tous ? 0644 : 0600) == 0);
        exiger(fsync(fichier.Valeur) == 0);
    }
    exiger(rename(provisoire.c_str(), natif.c_str()) == 0);
    // The new name itself must reach the disk.
    Descripteur contenant{open(dossier.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)};
    fsync(contenant.Valeur);
}

Chaine MettreDeCote(VueChaine AChemin) {
    Chaine nouveau = Chaine(AChemin) + FormaterDate(u"'.'yyyy-mm-dd'_'hh-nn-ss-zzz'.illisible'", Maintenant());
    bool renomme = rename(CheminNatif(AChemin).c_str(), CheminNatif(nouveau).c_str()) == 0;
    return renomme ? nouveau : Chaine();
}
