#include <gtest/gtest.h>

#include <filesystem>

#include "platform/text/Format.h"
#include "serialisation/translation/TableTraductions.h"

namespace {

// A translator gets every text that the program can show, as it stands.
TEST(ModuleDeLangue, LOutilTrouveTousLesTextesDuProgramme) {
    std::filesystem::path racine = std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path();
    FILE* outil = popen((racine / "tools/module-de-langue").c_str(), "r");
    std::string module;
    for (int c; (c = fgetc(outil)) != EOF;)
        module += char(c);
    ASSERT_EQ(pclose(outil), 0);

    TTableTraductions table;
    EXPECT_GT(table.AjouterModule(DeUtf8(module)), 0u);
    for (const TexteTraduisible* texte : TextesTraduisibles()) {
        const Chaine* traduction = table.ChercherTraduction(texte->Cle);
        EXPECT_TRUE(traduction && *traduction == texte->Francais) << texte->Cle;
    }
}

}  // namespace
