#pragma once
// What another program finds in an archive that this one wrote.
#include <gtest/gtest.h>

#include "platform/files/Fichiers.h"

// "-tq" checks it, "-Z1" lists its names, "-p" writes what the file of that name holds.
inline std::string Unzip(const std::string& AOption, VueChaine AArchive, const std::string& ANom = "*") {
    const std::string commande = "unzip " + AOption + " '" + CheminNatif(AArchive) + "' '" + ANom + "'";
    FILE* sortie = popen(commande.c_str(), "r");
    std::string texte;
    char bloc[4096];
    for (std::size_t lus; (lus = fread(bloc, 1, sizeof bloc, sortie)) > 0;)
        texte.append(bloc, lus);
    EXPECT_EQ(pclose(sortie), 0) << commande;
    return texte;
}
