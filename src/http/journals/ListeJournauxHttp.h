#pragma once
// The server's journals by their names, for the pages that show them. Of some, the settings remember whether they are
// active.
#include <map>

#include "foundation/settings/PersistanceParametresApplicatif.h"
#include "http/journals/CustomJournal.h"

class TListeJournauxHttp {
public:
    // Without settings nothing is remembered.
    explicit TListeJournauxHttp(Ref<IPersistanceParametresApplicatif> APersistance)
        : FPersistance(std::move(APersistance)) {}

    // The section of the settings, where there is one, decides at once. A second journal of the same name is left out.
    void AjouterJournal(const Ref<IAdministrationJournal>& AJournal, VueChaine ASection = {});

    // Empty when there is none.
    Ref<IAdministrationJournal> GetJournal(VueChaine ANom) const;
    std::vector<Ref<IAdministrationJournal>> GetListeJournaux() const;  // by their names

    // Switches it on or off, and remembers.
    void Activer(IAdministrationJournal& AJournal, bool AActif);

private:
    struct TInfoJournal {
        Ref<IAdministrationJournal> Journal;
        Chaine Section;
    };

    Ref<IPersistanceParametresApplicatif> FPersistance;
    std::map<Chaine, TInfoJournal, std::less<>> FJournaux;
};
