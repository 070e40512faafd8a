#pragma once
// The program's folder while a test runs: empty at first, removed at the end.
#include <filesystem>

#include "platform/files/Fichiers.h"

class DossierDEssai {
public:
    DossierDEssai() : FPrecedent(DossierProgramme()) {
        std::string modele = (std::filesystem::temp_directory_path() / "sylvaro-XXXXXX").string();
        DefinirDossierProgramme(mkdtemp(modele.data()));
    }
    ~DossierDEssai() {
        std::filesystem::remove_all(DossierProgramme());
        DefinirDossierProgramme(FPrecedent);
    }
    DossierDEssai(const DossierDEssai&) = delete;

private:
    std::string FPrecedent;
};
