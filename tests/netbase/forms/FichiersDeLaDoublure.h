#pragma once
// The stand-in data server as a writer and a reader of base files, in the program's folder.
#include <filesystem>
#include <fstream>

#include "platform/files/Fichiers.h"
#include "platform/text/Texte.h"

// A Python program of the project, by its path from the root. Raises when it fails.
inline void ExecuterScript(const std::string& AScript, const std::string& AArguments) {
    std::filesystem::path racine = std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path();
    std::string commande =
        "cd '" + DossierProgramme() + "' && /usr/bin/python3 '" + racine.string() + "/" + AScript + "' " + AArguments;
    if (std::system(commande.c_str()))
        throw std::runtime_error(AScript + " failed: " + AArguments);
}

inline void ExecuterDoublure(const std::string& AArguments) {
    ExecuterScript("tools/doublure", AArguments);
}

inline Octets FichierDeLaDoublure(const std::string& ANom) {
    std::ifstream fichier(DossierProgramme() + ANom, std::ios::binary);
    return {std::istreambuf_iterator<char>(fichier), {}};
}

// What the stand-in finds in a base file: table, ident, field and value.
inline std::vector<std::array<std::string, 4>> LireParLaDoublure(const Octets& AFichier) {
    std::ofstream(DossierProgramme() + "lu.syv", std::ios::binary) << TexteDe(AFichier);
    ExecuterDoublure("lire lu.syv > lu.txt");
    std::ifstream texte(DossierProgramme() + "lu.txt");
    std::vector<std::array<std::string, 4>> lignes;
    for (std::array<std::string, 4> ligne; std::getline(texte, ligne[0], '\t');) {
        std::getline(std::getline(std::getline(texte, ligne[1], '\t'), ligne[2], '\t'), ligne[3]);
        lignes.push_back(ligne);
    }
    return lignes;
}
