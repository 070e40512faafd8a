#include "http/journals/ListeJournauxHttp.h"

#include "foundation/settings/ParametresEcritsALaMain.h"
#include "foundation/text/XMLFormateur.h"

namespace {

constexpr VueChaine Actif = u"ACTIF";
constexpr Integer VersionSection = 1;

}  // namespace

void TListeJournauxHttp::AjouterJournal(const Ref<IAdministrationJournal>& AJournal, VueChaine ASection) {
    bool nouveau = FJournaux.try_emplace(AJournal->GetNom(), TInfoJournal{AJournal, Chaine(ASection)}).second;
    if (!nouveau || ASection.empty() || !FPersistance)
        return;
    if (auto section = FPersistance->LireSection(ASection)) {
        AJournal->SetActif(LireNombre(section->Noeud.Enfant(Actif), 0) > 0);
        SignalerLesInconnus(section->Noeud, {{Actif}});
    }
}

Ref<IAdministrationJournal> TListeJournauxHttp::GetJournal(VueChaine ANom) const {
    auto trouve = FJournaux.find(ANom);
    return trouve == FJournaux.end() ? nullptr : trouve->second.Journal;
}

std::vector<Ref<IAdministrationJournal>> TListeJournauxHttp::GetListeJournaux() const {
    std::vector<Ref<IAdministrationJournal>> journaux;
    for (auto& [nom, infos] : FJournaux)
        journaux.push_back(infos.Journal);
    return journaux;
}

void TListeJournauxHttp::Activer(IAdministrationJournal& AJournal, bool AActif) {
    AJournal.SetActif(AActif);
    auto trouve = FJournaux.find(AJournal.GetNom());
    if (trouve == FJournaux.end() || trouve->second.Section.empty() || !FPersistance)
        return;
    TNoeudXml section = FPersistance->Section(trouve->second.Section, VersionSection, true);
    if (AActif)
        TXMLFormateur::AjouterElement(section, Actif, u"1", -1);
    FPersistance->Enregistrer();
}
