#include "serialisation/translation/Traduction.h"

#include <mutex>

#include "platform/text/Format.h"
#include "serialisation/translation/TableTraductions.h"

namespace {

// Null while the French texts serve. Never freed at exit, since texts are still asked for while the program ends.
const TTableTraductions* Table = nullptr;
std::mutex Verrou;
UInt64 VersionDesTextes = 1;

Chaine Traduire(const TexteTraduisible& ATexte) {
    std::lock_guard verrou(Verrou);
    const Chaine* traduction = Table ? Table->ChercherTraduction(ATexte.Cle) : nullptr;
    return traduction ? *traduction : Chaine(ATexte.Francais);
}

}  // namespace

void TDictionnaireTraductions::PersonnaliserTraductions(IPersonnalisationTraductions& APersonnalisation) {
    // On a copy: whoever rewrites texts may ask for some, or fail.
    TTableTraductions table;
    if (Table)
        table = *Table;
    else
        table.AjouterTextesDuProgramme();
    table.PersonnaliserTraductions(APersonnalisation);
    Remplacer(std::move(table));
}

void TDictionnaireTraductions::Remplacer(TTableTraductions ATable) {
    std::unique_ptr<const TTableTraductions> ancienne;
    const TTableTraductions* nouvelle =
        ATable.EstCelleDuProgramme() ? nullptr : new TTableTraductions(std::move(ATable));
    {
        std::lock_guard verrou(Verrou);
        ancienne.reset(std::exchange(Table, nouvelle));
    }
    DefinirTraducteur(nouvelle ? Traduire : nullptr);
    ++VersionDesTextes;
}

UInt64 TDictionnaireTraductions::Version() {
    return VersionDesTextes;
}
