#pragma once
// The settings of a session of the secretariat: those that its user has in the product's client, with what he hides there,
// and the rights of his group. Without stored preferences, those of a new user.
#include "web/settings/ParametresUtilisateurHttp.h"

class TParametresUtilisateur;

class TParametresUtilisateurHttpSecretariat : public TParametresUtilisateurHttp {
public:
    using TParametresUtilisateurHttp::TParametresUtilisateurHttp;

    bool EstMatiereVisible(Cardinal ANumeroMatiere) const override;
    // A part is hidden with its class; a room group shows as long as one of its rooms does.
    bool EstRessourceVisible(Cardinal ANumeroRessource, Cardinal ANumeroGroupe = 0) const override;
    bool EstEleveVisible(Cardinal ANumeroEleve) const override;
    bool EstCalendrierVisible(Cardinal ANumeroCalendrier) const override;

protected:
    bool Charger(TBaseXiSy& ABaseXi, TypeHttpEspace AGenreEspace, IFormatter* AFormatter,
                 Cardinal ANumeroUtilisateur) override;

private:
    void AppliquerPreferences(const TParametresUtilisateur& APreferences);
    void AppliquerDroits(Cardinal AGroupe);

    TypeEnsembleCardinal FListeIdentMatieresInvisible;
    TypeEnsembleCardinal FListeIdentRessourcesInvisible;
    TypeEnsembleCardinal FListeIdentElevesInvisible;
    TypeEnsembleCardinal FListeIdentCalendriersInvisible;
};
