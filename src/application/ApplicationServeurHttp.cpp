#include "application/ApplicationServeurHttp.h"

#include "application/Composition.h"
#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(ApplicationServeurHttp, Descriptif,
                  u"SYLVARO.net. Gestion de plannings annuels pour l'enseignement supérieur et la formation.");

REALISER_CLASSE_ABSTRAITE(TApplicationServeurHttp)

void TApplicationServeurHttp::InitialiserServiceNT() {
    ServiceNT().FIdentifiant = u".NETSY100Service";
    ServiceNT().FTitre = u"Serveur Http SY100";
    ServiceNT().FDescription = RS_Descriptif;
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
