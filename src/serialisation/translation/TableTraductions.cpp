/*
 * Fills a map of texts by name, from a language module or from the program's own French, and looks
 * names up in it. Since an entry already there is kept, the order of calls decides: French texts
 * added after a module only fill its gaps. Traduction.cpp searches the table in use under a lock
 * and copies the text out.
 */
#include "serialisation/translation/TableTraductions.h"

#include "foundation/text/ChainesUtiles.h"
#include "foundation/text/EntitesSgml.h"
#include "foundation/text/SautsDeLigne.h"
#include "platform/text/Format.h"
#include "serialisation/translation/Traduction.h"

std::size_t TTableTraductions::AjouterModule(VueChaine AModule) {
    TEntitesXml entites;
    std::size_t avant = FTraductions.size();
    while (true) {
        ExtraireJusquASeparateur(AModule, u"cle=\"");
        VueChaine cle = ExtraireJusquASeparateur(AModule, u"\">");
        // Without a closing tag ahead, the entry just begun is dropped. The difference in size
        // counts new names only: three entries, two of them under one name, add 2 to an empty
        // table.
        if (AModule.find(u"</chaine>") == VueChaine::npos)
            return FTraductions.size() - avant;
        VueChaine valeur = ExtraireJusquASeparateur(AModule, u"</chaine>");
        FTraductions.try_emplace(EnUtf8(DecoderEntites(cle, entites)),
                                 AjusterSautsDeLigne(DecoderEntites(valeur, entites)));
    }
}

void TTableTraductions::AjouterTextesDuProgramme() {
    for (const TexteTraduisible* texte : TextesTraduisibles())
        FTraductions.try_emplace(texte->Cle, texte->Francais);
}

const Chaine* TTableTraductions::ChercherTraduction(std::string_view ACle) const {
    auto traduction = FTraductions.find(ACle);
    return traduction == FTraductions.end() ? nullptr : &traduction->second;
}

bool TTableTraductions::EstCelleDuProgramme() const {
    return std::ranges::all_of(TextesTraduisibles(), [this](const TexteTraduisible* ATexte) {
        // A missing name makes it false; names that the program doesn't know are not looked at.
        const Chaine* traduction = ChercherTraduction(ATexte->Cle);
        return traduction && *traduction == ATexte->Francais;
    });
}

void TTableTraductions::PersonnaliserTraductions(IPersonnalisationTraductions& APersonnalisation) {
    for (auto& [cle, valeur] : FTraductions)
        APersonnalisation.PersonnaliserValeur(valeur);
}

// FNV-1a.
std::size_t TTableTraductions::Hachage::operator()(std::string_view ACle) const {
    UInt64 hachage = 0xCBF29CE484222325;
    // Folded to lower case because names that Egalite holds equal must hash alike, or find would
    // miss them.
    for (char c : ACle)
        hachage = (hachage ^ MinusculeAscii(Byte(c))) * 0x100000001B3;
    return hachage;
}
