#include "users/preferences/Preference.h"

TableauChaine TParametresUtilisateurUtilitaire::Evenement(TypeOperation AOperation, VueChaine ANomParametre) {
    return {RacineApplication, u"UTILISATEUR", ElementOperation[AOperation], Chaine(ANomParametre)};
}

TPreferences::TPreferences(TPreferences* AProprietaire) {
    if (AProprietaire)
        AProprietaire->FParties.push_back(this);
}

bool TPreferences::SontModifies() const {
    return FSontModifies || std::ranges::any_of(FParties, &TPreferences::SontModifies);
}

void TPreferences::SetSontModifies(bool AModifies) {
    FSontModifies = AModifies;
    if (AModifies)
        return;
    for (TPreferences* partie : FParties)
        partie->SetSontModifies(false);
}

void TPreferences::SetPublisher(TPublisherStd* APublisher) {
    FPublisher = APublisher;
    for (TPreferences* partie : FParties)
        partie->SetPublisher(APublisher);
}

void TPreferences::Publier(VueChaine ANomParametre, const void* AValeur) const {
    if (FPublisher)
        FPublisher->Notifier(TParametresUtilisateurUtilitaire::Evenement(cNotifApresModification, ANomParametre),
                             AValeur);
}
