#pragma once
// The catalogue as the pages use it: groups of files, and what each space includes. The executable's files can't change while it
// runs, so whatever is made of them is made once.
#include <set>

#include "http/published/catalogue/DeclarationFichiersInternet.h"

class TDeclarationFichiersHttp : public TDeclarationFichiersInternet {
public:
    using TDeclarationFichiersInternet::TDeclarationFichiersInternet;
    using TFiltreFichiersServeurHttp = std::function<bool(const Fichier& AFichier)>;

    // In the order of their declarations.
    std::vector<const Fichier*> GetListeFichiers(const TFiltreFichiersServeurHttp& AFiltre, bool AVerifierPublie) const;
    // The bare names of a space's scripts, members of groups included.
    std::set<Chaine> GetListeFichiersJs(Byte AGenreEspace) const;
    // What the head of its page holds. The profile is an expression of the script.
    Chaine ComposeCssEtScriptDEspace(Byte AGenreEspace, VueChaine AProfilConnexion = {});

    Chaine GetCRC32Fichier(const Fichier* AFichier, Byte AEspace) const override;
    CorpsPartage GetStreamFichier(VueChaine ANomFichier, Byte AEspace) override;

protected:
    void Actualiser() override;
    CorpsPartage GetStreamFichierRegroupe(const Fichier& AGroupe, Byte AEspace) override;

private:
    struct Inclusions {
        Chaine Lignes;
        Cardinal NombreSuivis = 0;  // files whose loading the page shows
    };
    struct Memoire {
        std::array<bool, 3> Options = {};  // under which it was made
        std::map<Byte, Inclusions> ParEspace;
        std::map<std::pair<const Fichier*, Byte>, CorpsPartage> Contenus;
    };

    std::vector<const Fichier*> Membres(const Fichier& AGroupe, Byte AEspace) const;
    Inclusions ComposerInclusions(Byte AEspace) const;
    CorpsPartage ComposerContenu(const Fichier& AFichier, Byte AEspace);

    Memoire FMemoire;
};

// "E_3_C_code/": in front of a file's address, so that the address changes with the content.
Chaine PrefixeFichierPublie(Byte AEspace, VueChaine ACode);
