#include "application/ApplicationServeurHttp.h"

#include "application/Composition.h"
#include "application/connection/Connexion.h"
#include "application/connection/FicheNetClient.h"
#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(ApplicationServeurHttp, Descriptif,
                  u"SYLVARO.net. Gestion de plannings annuels pour l'enseignement supérieur et la formation.");

REALISER_CLASSE_ABSTRAITE(TApplicationServeurHttp)

void TApplicationServeurHttp::InitialiserServiceNT() {
    TServiceNTOrvane& service = ServiceNT();
    service = {.FIdentifiant = u".NETSY100Service", .FTitre = u"Serveur Http SY100", .FDescription = RS_Descriptif};

    // Each planning has a service of its own.
    const TFicheNetClient* fiche = FicheNetClient();
    Cardinal profil = fiche ? fiche->ClientDonnees->GetNumeroProfilServeur() : 0;
    if (profil == 0 || !fiche->Identite())
        return;
    service.FIdentifiant += CardinalEnTexte(profil);
    service.FTitre += u" " + fiche->NomPlanning();
    service.FParametresLigneDeCommande =
        fiche->ParametresReseau().ConstruireParametresLigneDeCommande(fiche->NomPlanning());
}

void TApplicationServeurHttp::InitialiserApplication() {
    Derouler(Composition::Declarations);
    Derouler(Composition::Creation);
}

void TApplicationServeurHttp::LancerApplication() {
    Derouler(Composition::Lancement);
}

void TApplicationServeurHttp::TerminerApplication() {
    DeroulerToutes(Composition::Retrait);
}
