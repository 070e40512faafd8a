/*
 * Holds in memory the genres of files that a test works with, and gives it two helpers for
 * contents. TConfigurationDEssai is both the configuration and its own factory, so whoever asks
 * for one shares the same Genres, filled by the constructor and open to further calls of Ajouter.
 * Flux turns a text into a stream to store, and Disque shows afterwards what the program's folder
 * contains.
 */
#pragma once
// A folder of its own for each genre of external files, and what lies on the disk as one text.
#include <filesystem>
#include <numeric>
#include <set>

#include "Dossier.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

// SansDossier is deliberately not among the genres added below.
constexpr Cardinal Photos = 1, Rapports = 8, SansDossier = 5;

struct TConfigurationDEssai
    : Implemente<TObjetInterfacable, IConfigurationFichierExterne, IInstanciateurConfigurationFichierExterne> {
    TConfigurationDEssai() {
        Ajouter({Photos, u"\\www", u"Photos", {OGFEX_ASynchroniser, OGFEX_SuppressionFichiersObsoletes}});
        Ajouter({Rapports, u"\\base", u"Rapports", {OGFEX_SuppressionFichiersObsoletes}});
        for (Cardinal genre : {2, 3, 9, 10})
            Ajouter({genre, u"\\base", CardinalEnTexte(genre), {}});
        Ajouter({11, u"\\Courrier", {}, {}});
    }
    void Ajouter(const TInfosGenreFichierExterne& AInfos) {
        Genres.SetValeur(AInfos.Genre, std::make_unique<TInfosGenreFichierExterne>(AInfos));
    }

    Ref<IConfigurationFichierExterne> CreerConfiguration() override { return this; }
    // The pointer belongs to Genres, so it must not be deleted or kept beyond the entry.
    const TInfosGenreFichierExterne* GetInfosGenre(Cardinal AGenre) const override {
        return Genres.GetValeur(AGenre).get();
    }
    const TGenresFichierExterne& GetGenres() const override { return Genres; }
    void Initialiser(const Chaine&) override {}
    Chaine GetRepertoireTransaction() const override { return u"\\base"; }

    TGenresFichierExterne Genres;
};

inline Ref<TFluxSerialisable> Flux(std::string_view AContenu) {
    Ref<TFluxSerialisable> flux = Creer<TFluxSerialisable>();
    flux->EcrireTout(AContenu.data(), AContenu.size());
    return flux;
}

// "path=content " for each file, "path/ " for each empty folder.
inline std::string Disque() {
    // A set sorts the entries, since the directory iterator promises no order and the text is
    // meant for comparison.
    std::set<std::string> entrees;
    for (const std::filesystem::directory_entry& entree :
         std::filesystem::recursive_directory_iterator(DossierProgramme())) {
        // Cutting off the program's folder makes the result independent of where it lies.
        std::string chemin = entree.path().string().substr(DossierProgramme().size());
        // A folder that has something in it adds no entry of its own; it shows only in the paths
        // of its contents.
        if (entree.is_regular_file())
            entrees.insert(chemin + '=' + std::string(TexteDe(*LireFichier(DeUtf8(chemin)))) + ' ');
        else if (std::filesystem::is_empty(entree))
            entrees.insert(chemin + "/ ");
    }
    return std::accumulate(entrees.begin(), entrees.end(), std::string());
}
