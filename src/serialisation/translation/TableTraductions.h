#pragma once
// The texts of one language by their names, which ignore case. The first text given to a name stays.
#include <unordered_map>

#include "platform/text/Texte.h"

struct IPersonnalisationTraductions;

class TTableTraductions {
public:
    // Adds what a language module holds, and answers how many texts that is:
    //
    //     <chaine cle="Unite_RS_Nom">Texte</chaine>
    //
    // with the entities of XML. Nothing else is looked at. Raises EConvertError on an entity that isn't one.
    std::size_t AjouterModule(VueChaine AModule);
    // Adds the program's own French texts.
    void AjouterTextesDuProgramme();

    const Chaine* ChercherTraduction(std::string_view ACle) const;
    // Whether every text of the program is there as the program has it.
    bool EstCelleDuProgramme() const;

    // In no particular order.
    void PersonnaliserTraductions(IPersonnalisationTraductions& APersonnalisation);

private:
    struct Hachage {
        using is_transparent = void;
        std::size_t operator()(std::string_view ACle) const;
    };
    struct Egalite {
        using is_transparent = void;
        bool operator()(std::string_view AGauche, std::string_view ADroite) const {
            return EgauxSansCasseAscii(AGauche, ADroite);
        }
    };
    std::unordered_map<std::string, Chaine, Hachage, Egalite> FTraductions;
};
