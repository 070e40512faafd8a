// The call by which a session loads its settings, and gets them: no week can be consulted before it. Those of a secretary are
// her own preferences, which the data server holds: she waits for them in the queue.
#include "netbase/transfer/UtilitairesTransfertBase.h"
#include "platform/text/Format.h"
#include "serialisation/formatters/BinaryFormatter.h"
#include "users/tables/TableUTI_Utilisateur.h"
#include "web/entries/RequeteHttpSaisie.h"
#include "web/functions/UtilitaireHttpDroits.h"
#include "web/settings/ParametresUtilisateurHttp.h"
#include "web/settings/UtilitaireHttpParametresUtilisateur.h"

namespace {

// Whether they were read from the formatter, which may be null.
bool Charger(TAppelHttp& AAppel, IFormatter* AFormatter) {
    const TypeParametresHttpSession& session = AAppel.Session;
    return session.ParametresUtilisateurHttp->ChargerParametresUtilisateur(session.GenreEspace, AFormatter,
                                                                           session.NumeroAccesUtilisateur) &&
           AFormatter;
}

void Repondre(TAppelHttp& AAppel) {
    AAppel.Utilitaires.Utilitaire<TUtilitaireHttpParametresUtilisateur>().AjouterParametres(AAppel.Reponse,
                                                                                            AAppel.Session);
}

class TDialogueServeurHttpServeurParametreUtilisateur : public TDialogueServeurHttpServeur {
public:
    explicit TDialogueServeurHttpServeurParametreUtilisateur(Cardinal AIdent) : FIdent(AIdent) {}

    bool EstUneSaisie() const override { return false; }

    void Executer(const Ref<TDictionnaireFlux>&) override {
        try {
            TFluxMemoire recu = TUtilitairesTransfertBase::RecupererParametresUtilisateur(nullptr, {.Ident = FIdent},
                                                                                          GBD_BasePubliee, {});
            Creer<TBinaryFormatterWithSize>(recu)->ReadStream(FPreferences);
        } catch (const std::exception&) {
            FPreferences.DefinirTaille(0);
            EcrireDansJournalSaisie(Formater(u"Demande parametres utilisateurs> [Erreur] %s; %s",
                                             ClasseExceptionCourante(), MessageExceptionCourante()));
        }
    }

    void ConstruireReponse(TAppelHttp& AAppel) override {
        FPreferences.DefinirPosition(0);
        if (!Charger(AAppel, FPreferences.Taille() ? Creer<TBinaryFormatter>(FPreferences).Get() : nullptr))
            AjouterMessageErreur(AAppel.Reponse);
        Repondre(AAppel);
    }

private:
    const Cardinal FIdent;  // in the user base
    TFluxMemoire FPreferences;
};

class TRequeteHttpDemandeParametreUtilisateur : public TRequeteHttpSaisie {
public:
    using TRequeteHttpSaisie::TRequeteHttpSaisie;

    void Executer(TAppelHttp& AAppel) override {
        const TypeParametresHttpSession& session = AAppel.Session;
        // It enters nothing, so a group that may only consult gets its settings like any other.
        if (!AAppel.Fonction.Espaces.Contient(session.GenreEspace) || !session.PeutSaisir(*AAppel.Fonction.Saisie))
            return RefuserFauteDeDroits(AAppel.Reponse);
        const bool avecPreferences = session.GenreEspace == HttpEspace_Secretariat &&
                                     !session.ParametresUtilisateurHttp->EstCharge() &&
                                     !TXml::GetBoolean(AAppel.Requete, u"ForcerDefaut");
        if (avecPreferences && EnregistrerSaisie(AAppel) == RER_OK)
            return;
        Charger(AAppel, nullptr);
        Repondre(AAppel);
    }

private:
    std::unique_ptr<TDialogueServeurHttpServeur> CreerTraitementReponseSaisie(const TAppelHttp& AAppel) const override {
        const TypeUtilisateur* utilisateur =
            Utilitaire<TUtilitaireHttpDroits>().UtilisateurDeCopie(AAppel.Session.NumeroAccesUtilisateur);
        return utilisateur ? std::make_unique<TDialogueServeurHttpServeurParametreUtilisateur>(utilisateur->Ident)
                           : nullptr;
    }
};

const Fonction<TRequeteHttpDemandeParametreUtilisateur> DemandeParametreUtilisateur({
    .Nom = u"DemandeParametreUtilisateur",
    .Espaces = TousSaufAccueil,
    .Saisie = SaisieSurServeur_DemandeParametreUtilisateur,
    .GenreSaisie = 9,
});

}  // namespace
