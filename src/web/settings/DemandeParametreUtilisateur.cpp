// The call by which a session loads its settings, and gets them: no week can be consulted before it.
#include "web/functions/FonctionHttp.h"
#include "web/settings/ParametresUtilisateurHttp.h"
#include "web/settings/UtilitaireHttpParametresUtilisateur.h"

TEXTE_TRADUISIBLE(DemandeParametreUtilisateur, DroitsInsuffisants,
                  u"Vos droits sont insuffisants pour effectuer cette saisie.");

namespace {

class TRequeteHttpDemandeParametreUtilisateur : public TConteneurHttpUtilitaires {
public:
    using TConteneurHttpUtilitaires::TConteneurHttpUtilitaires;

    void Executer(TAppelHttp& AAppel) override {
        const TypeParametresHttpSession& session = AAppel.Session;
        // It enters nothing, so a group that may only consult gets its settings like any other.
        if (!AAppel.Fonction.Espaces.Contient(session.GenreEspace) || !session.PeutSaisir(*AAppel.Fonction.Saisie)) {
            AjouterMessageErreur(AAppel.Reponse, RS_DroitsInsuffisants.Texte());
            return;
        }
        session.ParametresUtilisateurHttp->ChargerParametresUtilisateur(session.GenreEspace, nullptr,
                                                                        session.NumeroAccesUtilisateur);
        Utilitaire<TUtilitaireHttpParametresUtilisateur>().AjouterParametres(AAppel.Reponse, session);
    }
};

const Fonction<TRequeteHttpDemandeParametreUtilisateur> DemandeParametreUtilisateur({
    .Nom = u"DemandeParametreUtilisateur",
    .Espaces = TousSaufAccueil,
    .Saisie = SaisieSurServeur_DemandeParametreUtilisateur,
    .GenreSaisie = 9,
});

}  // namespace
