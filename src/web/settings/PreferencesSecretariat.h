#pragma once
// All that the data server keeps for one user, for the time that it takes to make the settings of his session from it. Only
// one exists at a time: the preferences, and the calendars that they hide, are the program's current ones meanwhile.
#include "users/preferences/SupParametresUtilisateur.h"
#include "users/preferences/display/SupChoixAffichagePlanning.h"
#include "web/settings/ParametresUtilisateurHttp.h"
#include "web/settings/Visibilites.h"

class TPreferencesSecretariat {
public:
    // Those of a new user.
    explicit TPreferencesSecretariat(TBaseXiSy& ABaseXi);
    ~TPreferencesSecretariat();

    // False when the stream is none of preferences, is cut or is damaged; what was read until then stays.
    bool Lire(IFormatter& AFormatter);

    std::shared_ptr<const TypeAffichagesHttp> Affichages() const;
    TypeEnsembleCardinal IdentsCalendriersInvisibles() const;

    TParametresUtilisateur Preferences;
    TXiVisibilite Matieres, Ressources, Eleves;

private:
    void LireVisibilites(IFormatter& AFormatter, TFluxPreferences& AFlux);
    void PublierContenus(TypeAffichagesHttp& AAffichages) const;
    void ChoisirLibelles(TypeAffichagesHttp::Onglet& AOnglet) const;

    const TBaseXiSy& FBaseXi;
    TXiInfoAfficheePlanning FInfosAffichees;
};
